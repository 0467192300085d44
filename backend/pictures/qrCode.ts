/** How many bytes of text, and of repair, the codes hold that are 21, 25, 29, 33 and 37 squares wide. */
const sizes = [
  [19, 7],
  [34, 10],
  [55, 15],
  [80, 20],
  [108, 26],
] as const

/** Powers of two in the field of 256 numbers that the repair bytes are reckoned in. */
const powers: number[] = []
for (let value = 1; powers.length < 255; value = (value << 1) ^ (value > 127 ? 0x11d : 0)) powers.push(value)
const times = (a: number, b: number) => (a && b ? (powers[(powers.indexOf(a) + powers.indexOf(b)) % 255] as number) : 0)

/** What remains of the bytes after a division by the polynomial with that many roots. */
function repairBytes(bytes: number[], count: number) {
  let divisor = [1]
  for (const root of powers.slice(0, count)) {
    divisor = [...divisor, 0].map((factor, place) => factor ^ times(divisor[place - 1] ?? 0, root))
  }
  const rest = [...bytes, ...Array<number>(count).fill(0)]
  for (const place of bytes.keys()) {
    const lead = rest[place] ?? 0
    for (const [step, factor] of divisor.entries()) rest[place + step] = (rest[place + step] ?? 0) ^ times(factor, lead)
  }
  return rest.slice(bytes.length)
}

const bitsOf = (value: number, count: number) => [...value.toString(2).padStart(count, '0')].map(Number)

/** The text's bits with their repair: its kind and length first, and filled up to the code's size. */
function contentBits(text: Uint8Array, room: number, repair: number) {
  const bits = [...bitsOf(4, 4), ...bitsOf(text.length, 8), ...[...text].flatMap((byte) => bitsOf(byte, 8)), 0, 0, 0, 0]
  const bytes = Array.from({ length: text.length + 2 }, (_, place) =>
    Number.parseInt(bits.slice(place * 8, place * 8 + 8).join(''), 2),
  )
  for (let filling = 0xec; bytes.length < room; filling ^= 0xec ^ 0x11) bytes.push(filling)
  return [...bytes, ...repairBytes(bytes, repair)].flatMap((byte) => bitsOf(byte, 8))
}

/** Dark squares are 1, light ones 0. Those that are still free are undefined. */
class Squares {
  readonly rows: (number | undefined)[][]

  constructor(readonly width: number) {
    this.rows = Array.from({ length: width }, () => Array(width).fill(undefined))
  }

  put(x: number, y: number, value: number) {
    const row = this.rows[y]
    if (row && x >= 0 && x < this.width) row[x] = value
  }

  /** Squares around a point, each in the next, by which readers find the code. */
  putRings(x: number, y: number, light: number[]) {
    const reach = Math.max(2, ...light)
    for (let dy = -reach; dy <= reach; dy++) {
      for (let dx = -reach; dx <= reach; dx++)
        this.put(x + dx, y + dy, Number(!light.includes(Math.max(Math.abs(dx), Math.abs(dy)))))
    }
  }

  /** Two columns at a time, from the right, up and down by turns. Every other square is turned over, so that no areas form. */
  fill(bits: number[]) {
    const columns = Array.from({ length: (this.width - 1) / 2 }, (_, turn) => this.width - 1 - turn * 2)
    for (const [turn, column] of columns.entries()) {
      const right = column > 6 ? column : column - 1
      for (let step = 0; step < this.width; step++) {
        const y = turn % 2 ? step : this.width - 1 - step
        for (const x of [right, right - 1]) {
          if (this.rows[y]?.[x] === undefined) this.put(x, y, (bits.shift() ?? 0) ^ Number((x + y) % 2 === 0))
        }
      }
    }
  }
}

/** Tells readers how much repair there is and which squares are turned over. */
const format = bitsOf(0b111011111000100, 15)

/** What is the same in all codes of a size. */
function frame(width: number) {
  const squares = new Squares(width)
  for (let at = 0; at < width; at++) {
    squares.put(at, 6, Number(at % 2 === 0))
    squares.put(6, at, Number(at % 2 === 0))
  }
  if (width > 21) squares.putRings(width - 7, width - 7, [1])
  squares.putRings(3, 3, [2, 4])
  squares.putRings(width - 4, 3, [2, 4])
  squares.putRings(3, width - 4, [2, 4])
  for (const [place, bit] of format.entries()) {
    if (place < 8) squares.put(place < 6 ? place : place + 1, 8, bit)
    else squares.put(8, place === 8 ? 7 : 14 - place, bit)
    if (place < 7) squares.put(8, width - 1 - place, bit)
    else squares.put(width - 15 + place, 8, bit)
  }
  squares.put(8, width - 8, 1)
  return squares
}

/** A code that phones read, for up to 106 bytes of text. */
export function drawQrCode(content: string) {
  const text = new TextEncoder().encode(content)
  const version = sizes.findIndex(([room]) => text.length + 2 <= room)
  const [room, repair] = sizes[version] ?? []
  if (!room || !repair) throw new RangeError('too long for a code')
  const squares = frame(21 + version * 4)
  squares.fill(contentBits(text, room, repair))
  const dark = squares.rows.flatMap((row, y) => row.map((value, x) => (value ? `M${x} ${y}h1v1h-1z` : '')))
  const width = squares.width + 8
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-4 -4 ${width} ${width}" width="400" height="400" shape-rendering="crispEdges">
    <path d="M-4-4h${width}v${width}h-${width}z" fill="#fff"/><path d="${dark.join('')}"/></svg>`
}
