import { canLoad, findFallback } from './pictureFallback'

/** Loads pictures for something that only shows with all of them. Fails if one of them can't be had from any of its hosts. */
export const loadPictures = (...addresses: string[]) =>
  Promise.all(
    addresses.filter(Boolean).map(async (address) => {
      if (!(await canLoad(address)) && !(await findFallback(address, ''))) throw new Error(`no picture at ${address}`)
    }),
  )

/** Waits a short while for pictures. What answers a tap, such as a prize, then shows even without them. */
export const awaitPictures = (...addresses: string[]) =>
  Promise.race([loadPictures(...addresses).catch(() => {}), new Promise((resolve) => setTimeout(resolve, 3000))])
