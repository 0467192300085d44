import { canLoad, findFallback } from './pictureFallback'

/** Loads pictures for something that needs all of them. Fails if one can't be loaded from any host. */
export const loadPictures = (...addresses: string[]) =>
  Promise.all(
    addresses.filter(Boolean).map(async (address) => {
      if (!(await canLoad(address)) && !(await findFallback(address, ''))) throw new Error(`no picture at ${address}`)
    }),
  )

/** Waits up to three seconds for pictures. For things that appear after a tap, such as a prize, even without their pictures. */
export const awaitPictures = (...addresses: string[]) =>
  Promise.race([loadPictures(...addresses).catch(() => {}), new Promise((resolve) => setTimeout(resolve, 3000))])
