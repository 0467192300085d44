import { observable } from 'mobx'
import { makeState } from '~/device/makeState'
import type { Stroke } from './redraw'

export const pens = [
  { name: '红色画笔', color: '#ea4141' },
  { name: '黄色画笔', color: '#ffcf00' },
  { name: '蓝色画笔', color: '#2f7df6' },
  { name: '白色画笔', color: '#ffffff' },
] as const

/** All positions are in pixels of the photo. */
export class PenDrawing {
  /** Undefined until the photo has loaded. */
  size?: { width: number; height: number }
  readonly strokes = observable.array<Stroke>()
  color: string = pens[0].color
  private isDrawing = false

  constructor() {
    makeState(this)
  }

  fit({ naturalWidth, naturalHeight }: HTMLImageElement) {
    this.size = { width: naturalWidth, height: naturalHeight }
  }

  start(x: number, y: number) {
    this.isDrawing = false
    this.goTo(x, y)
  }

  /** A line that starts outside the photo begins where the finger enters it. */
  goTo(x: number, y: number) {
    const stroke = this.strokes.at(-1)
    if (this.isDrawing && stroke) {
      stroke.path += `L${point(x, y)}`
      return
    }
    const { width = 0, height = 0 } = this.size ?? {}
    this.isDrawing = x >= 0 && y >= 0 && x < width && y < height
    if (this.isDrawing) this.strokes.push({ path: `M${point(x, y)}h0`, color: this.color, width: Math.max(width, height) / 120 })
  }

  choose(color: string) {
    this.color = color
  }

  undo() {
    this.strokes.pop()
  }
}

const point = (x: number, y: number) => `${Math.round(x)} ${Math.round(y)}`
