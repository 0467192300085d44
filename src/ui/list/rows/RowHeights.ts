/**
 * Rounds a height to 64ths of a pixel, as browsers do in layouts. If an empty box were a little lower than the rows that it
 * replaces, all rows below would move and be painted again.
 */
const toLayout = (height: number) => Math.round(height * 64) / 64

export class RowHeights {
  private readonly heights: number[] = []
  private total = 0
  private count = 0

  get isEmpty() {
    return !this.count
  }

  /** Records the heights of consecutive rows. `edges` contains the start of each, and the end of the last one. */
  record(first: number, edges: readonly number[]) {
    for (const [index, edge] of edges.slice(1).entries()) this.set(first + index, toLayout(edge - (edges[index] ?? edge)))
  }

  sum(from: number, to: number) {
    let sum = 0
    for (let row = from; row < to; row++) sum += this.heightOf(row)
    return sum
  }

  rowAt(distance: number, rows: number) {
    let row = 0
    for (let edge = this.heightOf(0); edge <= distance && row < rows - 1; edge += this.heightOf(row)) row++
    return row
  }

  /**
   * The rows between two distances from the start of the list, and a little beyond. If the empty box above them touched the line,
   * it would be near from the start, and never come near.
   */
  rowsBetween(top: number, bottom: number, rows: number) {
    return { from: this.rowAt(top - 1, rows), to: this.rowAt(bottom, rows) + 1 }
  }

  private set(row: number, height: number) {
    const oldHeight = this.heights[row]
    if (oldHeight === undefined) this.count++
    this.total += height - (oldHeight ?? 0)
    this.heights[row] = height
  }

  private heightOf(row: number) {
    return this.heights[row] ?? (this.count ? this.total / this.count : 100)
  }
}

const heightsByList = new WeakMap<object, RowHeights[]>()

export function heightsOf(list: object, column = 0) {
  const columns = heightsByList.get(list) ?? []
  heightsByList.set(list, columns)
  columns[column] ??= new RowHeights()
  return columns[column]
}
