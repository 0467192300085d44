/** One lap of the path: the column and row of each field, counted from the lower left. */
const lap = '00 01 11 21 31 41 51 52 53 54 44 34 33 23 13 14 04 05 06 16 17 27 37 36 46 56 57 58 48 49 39 29 19 09'
  .split(' ')
  .map((place) => ({ column: Number(place[0]), row: Number(place[1]) }))
const rowsOfLap = 10

function placeOf(field: number) {
  const { column, row } = lap[field % lap.length] ?? { column: 0, row: 0 }
  // Fields that don't fit into the first lap continue above it, in another one.
  return { column, row: row + Math.floor(field / lap.length) * rowsOfLap }
}

const topRow = (fields: number) => Math.max(0, ...Array.from({ length: fields }, (_, field) => placeOf(field).row))

/** The board's measures are those of a phone that is 414 wide. */
const boardWidth = 414
export const lapHeight = 65 * rowsOfLap
export const boardHeight = (fields: number) => (fields ? 65 * topRow(fields) + 116 : 0)

export function middleOf(field: number, fields: number) {
  const { column, row } = placeOf(field)
  return { x: 63 * column + 49, y: 65 * (topRow(fields) - row) + 58 }
}

export const onBoard = (length: number) => `calc(${length} * 100cqw / ${boardWidth})`
export const at = ({ x, y }: { x: number; y: number }) => ({ left: onBoard(x), top: onBoard(y) })
