import { NoResponseError } from '~/api/client/request'
import { UserFacingError } from '~/device/UserFacingError'
import { withMatchingExtension } from '../format'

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
  area?: Area
  strokes?: Stroke[]
  watermark?: string
  /** In bytes. */
  sizeLimit?: number
}

export interface RedrawingTask extends Redrawing {
  source: Blob | ImageBitmap
}

export async function redrawPhoto(photo: Blob, redrawing: Redrawing): Promise<File> {
  const source = photo.type.startsWith('image/svg') ? await drawVector(photo) : photo
  const drawn = await runInWorker({ ...redrawing, source })
  return withMatchingExtension(photo instanceof File ? new File([drawn], photo.name) : drawn)
}

/** Turns an SVG into a bitmap, which a worker can't do. */
async function drawVector(photo: Blob) {
  const picture = new Image()
  picture.src = URL.createObjectURL(photo)
  await picture.decode().finally(() => URL.revokeObjectURL(picture.src))
  return createImageBitmap(picture)
}

/** Ending the worker frees its memory at once. */
function runInWorker(task: RedrawingTask) {
  const worker = new Worker(new URL('./redrawWorker.ts', import.meta.url), { type: 'module' })
  const result = new Promise<Blob>((resolve, reject) => {
    const fail = (reason = '') => {
      console.debug(`加载图片失败: ${reason}`)
      reject(new UserFacingError(reason || '图片处理失败，请换一张试试'))
    }
    worker.onmessage = ({ data }: MessageEvent<Blob | string>) => (typeof data === 'string' ? fail(data) : resolve(data))
    // An error with a message is a fault in the worker. Without one, the worker's code didn't load.
    worker.onerror = (event) => (event.message ? fail() : reject(new NoResponseError()))
  })
  worker.postMessage(task)
  return result.finally(() => worker.terminate())
}
