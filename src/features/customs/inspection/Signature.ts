import { observable } from 'mobx'
import { makeState } from '~/device/makeState'

export const penWidth = 5

const point = (x: number, y: number) => `${Math.round(x)} ${Math.round(y)}`

/** The user's signature, written with a finger: an SVG path for each touch, in pixels of the page. */
export class Signature {
  readonly strokes = observable.array<string>()

  constructor() {
    makeState(this)
  }

  start(x: number, y: number) {
    this.strokes.push(`M${point(x, y)}h0`)
  }

  goTo(x: number, y: number) {
    const last = this.strokes.length - 1
    this.strokes[last] += `L${point(x, y)}`
  }

  clear() {
    this.strokes.clear()
  }

  async picture({ width, height }: { width: number; height: number }) {
    const canvas = new OffscreenCanvas(Math.trunc(width), Math.trunc(height))
    const pen = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
    Object.assign(pen, { lineWidth: penWidth, lineCap: 'round', lineJoin: 'round' })
    for (const stroke of this.strokes) pen.stroke(new Path2D(stroke))
    return canvas.convertToBlob({ type: 'image/png' })
  }
}
