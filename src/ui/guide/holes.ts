import type { Guide, Note } from './guides'

export interface Box {
  left: number
  top: number
  right: number
  bottom: number
}

/** The places of the dark layer that stay clear, in its own coordinates. */
export function holesOf(guide: Pick<Guide, 'grow' | 'apart'>, targets: Box[], width: number, height: number): Box[] {
  const [left, top, right, bottom] = guide.grow ?? [0, 0, 0, 0]
  const grown = (guide.apart ? targets : [spanOf(targets)]).map((box) => ({
    left: clamp(box.left - left, width),
    top: clamp(box.top - top, height),
    right: clamp(box.right + right, width),
    bottom: clamp(box.bottom + bottom, height),
  }))
  return grown.map((box) => (box.left < box.right && box.top < box.bottom ? box : middleOf(width, height)))
}

const clamp = (place: number, limit: number) => Math.min(Math.max(place, 0), limit)

const spanOf = (boxes: Box[]): Box => ({
  left: Math.min(...boxes.map((box) => box.left)),
  top: Math.min(...boxes.map((box) => box.top)),
  right: Math.max(...boxes.map((box) => box.right)),
  bottom: Math.max(...boxes.map((box) => box.bottom)),
})

/** Stands in for a target that is off the screen. */
const middleOf = (width: number, height: number): Box => ({
  left: 40,
  top: height / 2 - 36,
  right: width - 40,
  bottom: height / 2 + 36,
})

/** Where a guide has several targets, each note speaks of one of them, and is left out with it. */
export const notesFor = (notes: Note[], drawn: boolean[]) => (drawn.length > 1 ? notes.filter((_, place) => drawn[place]) : notes)
