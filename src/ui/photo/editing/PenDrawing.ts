import { observable } from 'mobx'
import { makeState } from '~/device/makeState'
import type { Stroke } from './redraw'

export const penColors = ['#ea4141', '#ffcf00', '#2f7df6', '#ffffff']

/** What a finger draws on a photo. Places are in pixels of the photo. */
export class PenDrawing {
  /** None until the photo shows. */
  size?: { width: number; height: number }
  readonly strokes = observable.array<Stroke>()
  color = penColors[0] as string

  constructor() {
    makeState(this)
  }

  fit({ naturalWidth, naturalHeight }: HTMLImageElement) {
    this.size = { width: naturalWidth, height: naturalHeight }
  }

  start(x: number, y: number) {
    if (!this.size) return
    const width = Math.max(this.size.width, this.size.height) / 120
    this.strokes.push({ path: `M${place(x, y)}h0`, color: this.color, width })
  }

  goTo(x: number, y: number) {
    const stroke = this.strokes.at(-1)
    if (stroke) stroke.path += `L${place(x, y)}`
  }

  choose(color: string) {
    this.color = color
  }

  undo() {
    this.strokes.pop()
  }
}

const place = (x: number, y: number) => `${Math.round(x)} ${Math.round(y)}`
