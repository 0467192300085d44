import { loads, rescuePicture } from './rescue'

/** Has pictures at hand for what shows only whole. Fails where one of them can't be had from any of its hosts. */
export const loadPictures = (...addresses: string[]) =>
  Promise.all(
    addresses.filter(Boolean).map(async (address) => {
      if (!(await loads(address)) && !(await rescuePicture(address, ''))) throw new Error(`no picture at ${address}`)
    }),
  )
