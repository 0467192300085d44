import { SilentError } from '~/api/road/request'
import { SaidError } from '~/device/SaidError'
import { redrawPhoto } from './editing/redraw'
import { shrinkingFailed } from './encodeWithin'
import { namedAfterFormat } from './format'

/** What the back end takes, in bytes. */
const uploadLimit = 5 * 1024 * 1024

/** A photo that fits is left as it is, unless few others could see it. */
export async function shrinkImageForUpload(photo: Blob, limit = uploadLimit): Promise<File> {
  const named = await namedAfterFormat(photo)
  const isTooLarge = photo.size > limit
  if (!isTooLarge && named.type !== 'image/heic') return named
  return redrawPhoto(photo, { sizeLimit: limit }).catch((cause) => {
    // After a dead line, the same photo can be sent again.
    throw isTooLarge && !(cause instanceof SilentError) ? new SaidError(shrinkingFailed, { cause }) : cause
  })
}

/** Tells a photo that stays too large from one that can't be drawn. */
export const staysTooLarge = ({ cause }: Error) => cause instanceof SaidError && cause.message === shrinkingFailed

/** What the customs take, in bytes: a little less than the back end does. */
const customsLimit = 5_120_000

/** Writes over an identity paper that it serves the customs only. What comes out has lost the name that the photo had on the phone. */
export async function watermarkCustomsPhoto(photo: Blob) {
  const marked = await redrawPhoto(photo, { watermark: '海关清关专用', sizeLimit: customsLimit })
  return new Blob([marked], { type: marked.type })
}
