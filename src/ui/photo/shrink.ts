import { shrinkingFailed } from './encodeWithin'
import { namedAfterFormat } from './format'
import { redrawPhoto } from './redraw'

/** What the back end takes, in bytes, with a little room. */
const uploadLimit = 5_120_000

/** A photo that fits is left as it is. */
export async function shrinkImageForUpload(photo: Blob, limit = uploadLimit): Promise<File> {
  if (photo.size <= limit) return namedAfterFormat(photo)
  return redrawPhoto(photo, { sizeLimit: limit }).catch((cause) => {
    throw new Error(shrinkingFailed, { cause })
  })
}

/** Writes over an identity paper that it serves the customs only. */
export const watermarkCustomsPhoto = (photo: Blob) => redrawPhoto(photo, { watermark: '海关清关专用', sizeLimit: uploadLimit })
