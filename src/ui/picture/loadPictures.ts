import { checkLoads, findFallback } from './pictureFallback'

/** Fails if one can't be loaded from any host. */
export const loadPictures = (...addresses: string[]) =>
  Promise.all(
    addresses.filter(Boolean).map(async (address) => {
      if (!(await checkLoads(address)) && !(await findFallback(address, ''))) throw new Error(`no picture at ${address}`)
    }),
  )

/** For things that appear after a tap, such as a prize, even without their pictures. */
export const awaitPictures = (...addresses: string[]) =>
  Promise.race([loadPictures(...addresses).catch(() => {}), new Promise((resolve) => setTimeout(resolve, 3000))])
