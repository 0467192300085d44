/**
 * Browsers lay out in parts of a pixel, but tell places less exactly while a page is scrolled. A row that is replaced by a hair less
 * room moves all that follow, and they are painted anew.
 */
const toLayout = (height: number) => Math.round(height * 64) / 64

/** The heights of the rows that were in the page, and a guess at all others. */
export class RowHeights {
  private readonly seen: number[] = []
  private total = 0
  private count = 0

  get isEmpty() {
    return !this.count
  }

  /** Takes where consecutive rows begin, and where the last of them ends. */
  see(first: number, edges: readonly number[]) {
    for (const [place, edge] of edges.slice(1).entries()) this.set(first + place, toLayout(edge - (edges[place] ?? edge)))
  }

  sum(from: number, to: number) {
    let sum = 0
    for (let row = from; row < to; row++) sum += this.of(row)
    return sum
  }

  /** The row at a distance below the start of the first; the nearest where there is none. */
  rowAt(distance: number, rows: number) {
    let row = 0
    for (let edge = this.of(0); edge <= distance && row < rows - 1; edge += this.of(row)) row++
    return row
  }

  /**
   * The rows from one distance below the start of the first to another. They reach beyond both: a room above them that touched the
   * line would count as near already, and never come near again.
   */
  between(top: number, bottom: number, rows: number) {
    return { from: this.rowAt(top - 1, rows), to: this.rowAt(bottom, rows) + 1 }
  }

  private set(row: number, height: number) {
    const before = this.seen[row]
    if (before === undefined) this.count++
    this.total += height - (before ?? 0)
    this.seen[row] = height
  }

  private of(row: number) {
    return this.seen[row] ?? (this.count ? this.total / this.count : 100)
  }
}

const known = new WeakMap<object, RowHeights[]>()

/** The heights of a list's rows, for as long as there is that list. One in two columns has two of them. */
export function heightsOf(list: object, column = 0) {
  const columns = known.get(list) ?? []
  known.set(list, columns)
  columns[column] ??= new RowHeights()
  return columns[column]
}
