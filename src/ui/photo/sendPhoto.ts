import { mayHaveArrived } from '~/api/road/request'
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
  /** A picture that is there already; otherwise the user picks one. */
  photo?: File
  crop?: boolean
  draw?: boolean
}

/** Answers nothing when the user turned back on the way. */
export async function pickPhoto({ photo, crop, draw, extraItems }: PhotoChoice) {
  let chosen = photo ?? (await pickPhotoFromCameraOrAlbum({ extraItems }))
  if (chosen && crop) chosen = await cropImage({ photo: chosen })
  if (chosen && draw) chosen = await drawOnPhoto({ photo: chosen })
  return chosen
}

interface PhotoRoad<Sent> extends PhotoChoice {
  /** Says on the photo that it serves the customs only. */
  watermark?: boolean
  /** Gets a photo that is small enough for the back end. */
  upload: (photo: Blob) => Promise<Sent>
}

/** A photo's whole way to the back end. Answers nothing when the user turned back, or when it failed, which was said then. */
export async function sendPhoto<Sent>({ watermark, upload, ...choice }: PhotoRoad<Sent>) {
  const prepare = watermark ? watermarkCustomsPhoto : shrinkImageForUpload
  const photo = await pickPhoto(choice)
  return photo && untilSent(async () => upload(await prepare(photo)))
}

/** Sends several photos, one after the other and none twice. Answers those that got through, also when a later one fails. */
export async function sendPhotos<Sent>(photos: File[], upload: (photo: File) => Promise<Sent>) {
  const sent: Sent[] = []
  if (!photos.length) return sent
  await untilSent(async () => {
    for (const photo of photos.slice(sent.length)) sent.push(await upload(await shrinkImageForUpload(photo)))
  })
  return sent
}

interface PhotosFor<Sent> {
  /** How many there are already, and how many there can be. */
  known: number
  most: number
  upload: (photo: File) => Promise<Sent>
}

/** Lets the user take or choose photos, as many as there is room for, and sends them. Answers those that got through. */
export async function addPhotos<Sent>({ known, most, upload }: PhotosFor<Sent>) {
  const hasRoomFor = (photos: File[]) => {
    const isTooMuch = known + photos.length > most
    if (isTooMuch) showToastMessage(`最多上传${most}张图片`)
    return !isTooMuch
  }
  return sendPhotos(await pickPhotosFromCameraOrAlbum(hasRoomFor), upload)
}

const lost = Symbol('no answer')

/** Sends a photo, and offers to send the same one again when the line has died. */
async function untilSent<Sent>(send: () => Promise<Sent>): Promise<Sent | undefined> {
  const answer = await withLoading(() =>
    send().catch((error) => {
      if (mayHaveArrived(error)) return lost
      throw error
    }),
  )
  if (answer !== lost) return answer as Sent | undefined
  const content = '网络不给力。照片还在，网络恢复后可以再传一次。'
  return (await showConfirmDialog({ title: '照片没有传上去', content, confirmText: '再传一次' })) ? untilSent(send) : undefined
}
