/** A drawing with soft edges: red, green, blue and opacity of each point, the colours already weakened by the opacity. */
export interface Bitmap {
  width: number
  height: number
  data: Uint8Array | Uint8ClampedArray
}

/** Where a drawing goes on a picture, in points of the picture. */
export interface Place {
  /** The middle of the drawing. */
  x: number
  y: number
  width: number
  height: number
  /** By how many degrees the drawing is turned. */
  turn?: number
  isFlipped?: boolean
  /** How steeply the drawing's horizontal lines rise or fall, as if it were seen from one side. */
  slope?: number
}

/** Lays a drawing over a picture without opacity: red, green and blue of each point. */
export function stamp(picture: Uint8Array, pictureWidth: number, drawing: Bitmap, place: Place) {
  const { x, y, width, height, turn = 0, isFlipped, slope = 0 } = place
  const [sin, cos] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)]
  const reachX = (Math.abs(width * cos) + Math.abs(height * sin)) / 2
  const reachY = (Math.abs(width * sin) + Math.abs(height * cos) + Math.abs(width * slope)) / 2
  const bottom = Math.min(picture.length / 3 / pictureWidth, Math.ceil(y + reachY))
  const right = Math.min(pictureWidth, Math.ceil(x + reachX))
  const stepX = ((isFlipped ? -1 : 1) * drawing.width) / width
  const stepY = drawing.height / height
  for (let row = Math.max(0, Math.floor(y - reachY)); row < bottom; row++) {
    const down = row + 0.5 - y
    for (let column = Math.max(0, Math.floor(x - reachX)); column < right; column++) {
      const across = column + 0.5 - x
      const fromX = (across * cos + down * sin) * stepX + drawing.width / 2 - 0.5
      const fromY = (down * cos - across * (sin + slope)) * stepY + drawing.height / 2 - 0.5
      blend(picture, (row * pictureWidth + column) * 3, drawing, fromX, fromY)
    }
  }
}

/** Mixes the four points around a place in the drawing into one point of the picture. */
function blend(picture: Uint8Array, at: number, { data, width, height }: Bitmap, x: number, y: number) {
  const left = Math.floor(x)
  const top = Math.floor(y)
  // The points at the edge have no neighbours to be mixed with. They are left out, since they are empty anyway.
  if (left < 0 || top < 0 || left >= width - 1 || top >= height - 1) return
  const right = x - left
  const below = y - top
  const first = (top * width + left) * 4
  const second = first + width * 4
  const shares = [(1 - right) * (1 - below), right * (1 - below), (1 - right) * below, right * below] as const
  const mixed = (channel: number) =>
    (data[first + channel] as number) * shares[0] +
    (data[first + 4 + channel] as number) * shares[1] +
    (data[second + channel] as number) * shares[2] +
    (data[second + 4 + channel] as number) * shares[3]
  const opacity = mixed(3)
  if (!opacity) return
  const rest = 1 - opacity / 255
  for (let channel = 0; channel < 3; channel++) picture[at + channel] = (picture[at + channel] as number) * rest + mixed(channel)
}
