import { UserFacingError } from '~/device/UserFacingError'
import '~/device/quietConsole'
import { encodeWithin } from '../encodeWithin'
import type { RedrawingTask, Stroke } from './redraw'

/** The longest edge of a photo, in pixels. Some phones can't draw more, and no screen shows them. */
const maxEdge = 4096

addEventListener('message', async ({ data }: MessageEvent<RedrawingTask>) => postMessage(await redraw(data).catch(reasonOf)))

const reasonOf = (error: unknown) => (error instanceof UserFacingError ? error.message : '')

async function redraw({ source, area, strokes = [], watermark, sizeLimit = Number.POSITIVE_INFINITY }: RedrawingTask) {
  const photo = await createImageBitmap(source)
  const { x, y, width, height } = area ?? { x: 0, y: 0, width: photo.width, height: photo.height }
  const scale = Math.min(1, maxEdge / Math.max(width, height))
  const { canvas, pen } = createCanvas(width * scale, height * scale)
  pen.setTransform(scale, 0, 0, scale, -x * scale, -y * scale)
  pen.drawImage(photo, 0, 0)
  photo.close()
  drawStrokes(pen, strokes)
  pen.resetTransform()
  if (watermark) drawWatermark(pen, watermark)
  return encodeWithin(sizeLimit, (quality, part) => scaleCanvas(canvas, part).convertToBlob({ type: 'image/jpeg', quality }))
}

/** White, since a JPEG would turn transparent areas black. */
function createCanvas(width: number, height: number) {
  const canvas = new OffscreenCanvas(Math.round(width), Math.round(height))
  const pen = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
  pen.fillStyle = 'white'
  pen.fillRect(0, 0, width, height)
  pen.imageSmoothingQuality = 'high'
  return { canvas, pen }
}

function scaleCanvas(canvas: OffscreenCanvas, scale: number) {
  if (scale === 1) return canvas
  const smaller = createCanvas(canvas.width * scale, canvas.height * scale)
  smaller.pen.drawImage(canvas, 0, 0, smaller.canvas.width, smaller.canvas.height)
  return smaller.canvas
}

function drawStrokes(pen: OffscreenCanvasRenderingContext2D, strokes: Stroke[]) {
  pen.lineCap = pen.lineJoin = 'round'
  for (const { path, color, width } of strokes) {
    pen.strokeStyle = color
    pen.lineWidth = width
    pen.stroke(new Path2D(path))
  }
}

function drawWatermark(pen: OffscreenCanvasRenderingContext2D, text: string) {
  const unit = pen.canvas.width / 634
  const height = 35 * unit
  pen.font = `700 ${25 * unit}px "PingFang SC", "Noto Sans CJK SC", sans-serif`
  pen.fillStyle = 'rgb(255 255 255 / 0.2)'
  // Gives the watermark an outline, so that it is legible on pale papers.
  pen.strokeStyle = 'rgb(0 0 0 / 0.2)'
  pen.lineWidth = unit
  pen.textBaseline = 'top'
  const width = pen.measureText(text).width
  const gap = 60 * unit
  for (let y = 0; y < pen.canvas.height; y += height + gap) {
    for (let x = 0; x < pen.canvas.width; x += width + gap) {
      pen.save()
      pen.translate(x, y)
      pen.rotate((330 / 180) * Math.PI)
      pen.fillText(text, 0, 0)
      pen.strokeText(text, 0, 0)
      pen.restore()
    }
  }
}
