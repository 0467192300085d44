/** Waits until the phone has a moment, but not for long: what is on the screen goes first. */
export const idle = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: 500 })
    else setTimeout(resolve)
  })

/** Waits until a page that is just being drawn has its pictures, too. The phone may well have a moment before they arrive. */
export async function pageSettled() {
  await new Promise((resolve) => setTimeout(resolve, 300))
  await idle()
}
