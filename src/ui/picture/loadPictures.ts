import { loads, rescuePicture } from './rescue'

/** Has pictures at hand for what shows only whole. Fails where one of them can't be had from any of its hosts. */
export const loadPictures = (...addresses: string[]) =>
  Promise.all(
    addresses.filter(Boolean).map(async (address) => {
      if (!(await loads(address)) && !(await rescuePicture(address, ''))) throw new Error(`no picture at ${address}`)
    }),
  )

/** Waits for pictures, though not for long: what answers a tap, such as a prize, shows without them, too. */
export const awaitPictures = (...addresses: string[]) =>
  Promise.race([loadPictures(...addresses).catch(() => {}), new Promise((resolve) => setTimeout(resolve, 3000))])
