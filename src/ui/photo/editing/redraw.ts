import { SilentError } from '~/api/road/request'
import { SaidError } from '~/device/SaidError'
import { namedAfterFormat } from '../format'

/** In pixels of the photo. */
export interface Area {
  x: number
  y: number
  width: number
  height: number
}

/** A line drawn with a finger: an SVG path in pixels of the photo. */
export interface Stroke {
  path: string
  color: string
  width: number
}

interface Redrawing {
  /** The part to keep. */
  area?: Area
  strokes?: Stroke[]
  /** Written all over it, faintly. */
  watermark?: string
  /** In bytes. */
  sizeLimit?: number
}

export interface RedrawingTask extends Redrawing {
  source: Blob | ImageBitmap
}

/** Draws a photo anew as a JPEG, away from the page, which stays free to move. */
export async function redrawPhoto(photo: Blob, redrawing: Redrawing): Promise<File> {
  const source = photo.type.startsWith('image/svg') ? await drawVector(photo) : photo
  const drawn = await runInWorker({ ...redrawing, source })
  return namedAfterFormat(photo instanceof File ? new File([drawn], photo.name) : drawn)
}

/** Only a page can draw these. */
async function drawVector(photo: Blob) {
  const picture = new Image()
  picture.src = URL.createObjectURL(photo)
  await picture.decode().finally(() => URL.revokeObjectURL(picture.src))
  return createImageBitmap(picture)
}

/** A worker for each photo: ending it gives its memory back at once. */
function runInWorker(task: RedrawingTask) {
  const worker = new Worker(new URL('./redrawWorker.ts', import.meta.url), { type: 'module' })
  const answer = new Promise<Blob>((resolve, reject) => {
    const fail = (reason = '') => reject(new SaidError(reason || '图片处理失败，请换一张试试'))
    worker.onmessage = ({ data }: MessageEvent<Blob | string>) => (typeof data === 'string' ? fail(data) : resolve(data))
    // An error with a message is a fault in the worker. One without means that its code could not be loaded.
    worker.onerror = (event) => (event.message ? fail() : reject(new SilentError()))
  })
  worker.postMessage(task)
  return answer.finally(() => worker.terminate())
}
