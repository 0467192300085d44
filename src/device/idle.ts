import { delay } from './clock'
/** Waits until the browser is idle, for half a second at most, so that the screen is updated first. */
export const idle = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: 500 })
    else setTimeout(resolve)
  })

export const idleSettings = {
  /** Waits until the code of all opened pages has loaded. Set by `navigation/`. */
  pagesLoaded: async () => {},
}

/** Waits until a new page has its pictures, too, and no other page is loading. The browser may be idle before they arrive. */
export async function pageSettled() {
  await delay(300)
  await idleSettings.pagesLoaded()
  await idle()
}
