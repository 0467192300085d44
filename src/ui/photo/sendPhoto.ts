import { isLostResponse } from '~/api/client/request'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import {
  cropImage,
  drawOnPhoto,
  type PhotoSourceOptions,
  pickPhotoFromCameraOrAlbum,
  pickPhotosFromCameraOrAlbum,
} from './openers'
import { shrinkImageForUpload, watermarkCustomsPhoto } from './shrink'

interface PhotoChoice extends PhotoSourceOptions {
  /** Without it, the user picks one. */
  photo?: File
  crop?: boolean
  draw?: boolean
}

export async function pickPhoto({ photo, crop, draw, extraItems }: PhotoChoice) {
  let chosen = photo ?? (await pickPhotoFromCameraOrAlbum({ extraItems }))
  if (chosen && crop) chosen = await cropImage({ photo: chosen })
  if (chosen && draw) chosen = await drawOnPhoto({ photo: chosen })
  return chosen
}

interface SendOptions<Result> extends PhotoChoice {
  /** Adds the text that only customs may use the photo. */
  watermark?: boolean
  /** Called with the photo once it is small enough. */
  upload: (photo: Blob) => Promise<Result>
}

/** Returns nothing if the user cancels, or if it fails, which a toast says. */
export async function sendPhoto<Result>({ watermark, upload, ...choice }: SendOptions<Result>) {
  const prepare = watermark ? watermarkCustomsPhoto : shrinkImageForUpload
  const photo = await pickPhoto(choice)
  return photo && sendWithRetry(async () => upload(await prepare(photo)))
}

/** One after another, none of them twice. Returns those that arrived, even if a later one fails. */
export async function sendPhotos<Result>(photos: File[], upload: (photo: File) => Promise<Result>) {
  const sent: Result[] = []
  if (!photos.length) return sent
  await sendWithRetry(async () => {
    for (const photo of photos.slice(sent.length)) sent.push(await upload(await shrinkImageForUpload(photo)))
  })
  return sent
}

interface PhotosFor<Result> {
  /** The number of photos that the form has. `max` is the maximum. */
  currentCount: number
  max: number
  upload: (photo: File) => Promise<Result>
}

export async function addPhotos<Result>({ currentCount, max, upload }: PhotosFor<Result>) {
  const canAdd = (photos: File[]) => {
    const isTooMuch = currentCount + photos.length > max
    if (isTooMuch) showToastMessage(`最多上传${max}张图片`)
    return !isTooMuch
  }
  return sendPhotos(await pickPhotosFromCameraOrAlbum(canAdd), upload)
}

const lost = Symbol('no answer')

async function sendWithRetry<Result>(send: () => Promise<Result>): Promise<Result | undefined> {
  const result = await withLoading(() =>
    send().catch((error) => {
      if (isLostResponse(error)) return lost
      throw error
    }),
  )
  if (result !== lost) return result as Result | undefined
  const content = '网络不给力。照片还在，网络恢复后可以再传一次。'
  return (await showConfirmDialog({ title: '照片没有传上去', content, confirmText: '再传一次' }))
    ? sendWithRetry(send)
    : undefined
}
