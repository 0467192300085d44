import { mayHaveArrived } from '~/api/road/request'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { withLoading } from '~/ui/feedback/feedback'
import { cropImage, drawOnPhoto, type PhotoSourceOptions, pickPhotoFromCameraOrAlbum } from './openers'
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
  upload: (photo: File) => Promise<Sent>
}

/** A photo's whole way to the back end. Answers nothing when the user turned back, or when it failed, which was said then. */
export async function sendPhoto<Sent>({ watermark, upload, ...choice }: PhotoRoad<Sent>) {
  const prepare = watermark ? watermarkCustomsPhoto : shrinkImageForUpload
  const photo = await pickPhoto(choice)
  return photo && untilSent(async () => upload(await prepare(photo)))
}

/** Several photos, one after the other. Those that got through stay when a later one fails. */
export async function sendPhotos(photos: File[], upload: (photo: File) => Promise<unknown>) {
  let sent = 0
  if (!photos.length) return
  await untilSent(async () => {
    for (const photo of photos.slice(sent)) {
      await upload(await shrinkImageForUpload(photo))
      sent++
    }
  })
}

const lost = Symbol('no answer')

/** Nobody takes a photo twice because the line died: it can be sent once more as it is. */
export async function untilSent<Sent>(send: () => Promise<Sent>): Promise<Sent | undefined> {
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
