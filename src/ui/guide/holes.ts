import type { Guide, Note } from './guides'

export interface Box {
  left: number
  top: number
  right: number
  bottom: number
}

/** In the overlay's coordinates. */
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

const clamp = (index: number, limit: number) => Math.min(Math.max(index, 0), limit)

const spanOf = (boxes: Box[]): Box => ({
  left: Math.min(...boxes.map((box) => box.left)),
  top: Math.min(...boxes.map((box) => box.top)),
  right: Math.max(...boxes.map((box) => box.right)),
  bottom: Math.max(...boxes.map((box) => box.bottom)),
})

/** For targets off the screen, an area in its middle. */
const middleOf = (width: number, height: number): Box => ({
  left: 40,
  top: height / 2 - 36,
  right: width - 40,
  bottom: height / 2 + 36,
})

/** If a guide has several targets, each has one note. */
export const notesFor = (notes: Note[], drawn: boolean[]) => (drawn.length > 1 ? notes.filter((_, index) => drawn[index]) : notes)
