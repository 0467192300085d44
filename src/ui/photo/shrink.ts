import { NoResponseError } from '~/api/client/request'
import { UserFacingError } from '~/device/UserFacingError'
import { redrawPhoto } from './editing/redraw'
import { shrinkingFailed } from './encodeWithin'
import { namedAfterFormat } from './format'

/** The largest file that the back end takes, in bytes. */
const uploadLimit = 5 * 1024 * 1024

/**
 * Makes a photo small enough for the back end. One that is small enough already stays as it is, unless its format
 * is one that few phones can show.
 */
export async function shrinkImageForUpload(photo: Blob, limit = uploadLimit): Promise<File> {
  const named = await namedAfterFormat(photo)
  const isTooLarge = photo.size > limit
  if (!isTooLarge && named.type !== 'image/heic') return named
  return redrawPhoto(photo, { sizeLimit: limit }).catch((cause) => {
    // If no code could be loaded for lack of a network, the error says so, and the same photo can be sent again.
    throw isTooLarge && !(cause instanceof NoResponseError) ? new UserFacingError(shrinkingFailed, { cause }) : cause
  })
}

/** Whether a photo failed because it stays too large, and not because it can't be drawn. */
export const staysTooLarge = ({ cause }: Error) => cause instanceof UserFacingError && cause.message === shrinkingFailed

/** The largest file that customs take, in bytes: a little less than the back end does. */
const customsLimit = 5_120_000

/**
 * Writes on a photo of an identity paper that only customs may use it. The new file no longer has the name that it had on the phone.
 */
export async function watermarkCustomsPhoto(photo: Blob) {
  const marked = await redrawPhoto(photo, { watermark: '海关清关专用', sizeLimit: customsLimit })
  return new Blob([marked], { type: marked.type })
}
