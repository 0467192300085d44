/** Waits until the phone has a moment, but not for long: what is on the screen goes first. */
export const idle = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: 500 })
    else setTimeout(resolve)
  })

export const idleSettings = {
  /** Waits until the pages that the user has opened have their code. The navigation sets it. */
  pagesLoaded: async () => {},
}

/**
 * Waits until a page that is just being drawn has its pictures, too, and until no other page is loading. The phone may well have a moment
 * before they arrive.
 */
export async function pageSettled() {
  await new Promise((resolve) => setTimeout(resolve, 300))
  await idleSettings.pagesLoaded()
  await idle()
}
