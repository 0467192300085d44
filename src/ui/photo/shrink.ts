import { NoResponseError } from '~/api/client/request'
import { uploadLimit } from '~/api/content/upload'
import { stopwatch } from '~/device/clock'
import { UserFacingError } from '~/device/UserFacingError'
import { redrawPhoto } from './editing/redraw'
import { shrinkingFailed } from './encodeWithin'
import { withMatchingExtension } from './format'

/** Smaller ones stay as they are, except HEIC, which few phones can show. */
export async function shrinkImageForUpload(photo: Blob, limit = uploadLimit): Promise<File> {
  const named = await withMatchingExtension(photo)
  const isTooLarge = photo.size > limit
  if (!isTooLarge && named.type !== 'image/heic') return named
  return redrawPhoto(photo, { sizeLimit: limit }).catch((cause) => {
    // If the worker's code didn't load while offline, the error says so, and the same photo can be sent again.
    throw isTooLarge && !(cause instanceof NoResponseError) ? new UserFacingError(shrinkingFailed, { cause }) : cause
  })
}

/** Whether a photo failed because it is too large, and not because it can't be converted. */
export const staysTooLarge = ({ cause }: Error) => cause instanceof UserFacingError && cause.message === shrinkingFailed

/** The maximum size of a file for customs, in bytes: a little less than for the back end. */
const customsLimit = 5_120_000

/** The new file has no name. */
export async function watermarkCustomsPhoto(photo: Blob) {
  const elapsed = stopwatch()
  const watermarkedPhoto = await redrawPhoto(photo, { watermark: '海关清关专用', sizeLimit: customsLimit })
  console.debug(`watermark time: ${elapsed() / 1000}`)
  return new Blob([watermarkedPhoto], { type: watermarkedPhoto.type })
}
