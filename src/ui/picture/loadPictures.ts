import { delay } from '~/device/clock'
import { checkLoads, findFallback } from './pictureFallback'

/** Fails if one can't be loaded from any host. */
export const loadPictures = (...urls: string[]) =>
  Promise.all(
    urls.filter(Boolean).map(async (url) => {
      if (!(await checkLoads(url)) && !(await findFallback(url, ''))) throw new Error(`no picture at ${url}`)
    }),
  )

/** For things that appear after a tap, such as a prize, even without their pictures. */
export const awaitPictures = (...urls: string[]) => Promise.race([loadPictures(...urls).catch(() => {}), delay(3000)])
