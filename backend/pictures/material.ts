import type { Bitmap } from './bitmap.ts'
import { dye, type Tint } from './colours.ts'
import { type Ground, grounds } from './grounds.ts'
import { emojiFile } from './subject.ts'

/** The library that works on photos. It is loaded with the first one, so that the server starts quickly. */
export const library = async () => (await import('sharp')).default

/** Makes each thing only once, and keeps the newest ones. */
function kept<Value>(most: number, make: (key: string) => Promise<Value>) {
  const made = new Map<string, Promise<Value>>()
  return (key: string) => {
    const value = made.get(key) ?? make(key)
    made.delete(key)
    made.set(key, value)
    if (made.size > most) made.delete(made.keys().next().value ?? '')
    return value
  }
}

/** The points of a ground. It is named by a text such as "linen 400 400". */
export const groundPixels = kept(60, async (key) => {
  const sharp = await library()
  const [ground, width, height] = key.split(' ') as [Ground, string, string]
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 400 400" preserveAspectRatio="xMidYMid slice">${grounds[ground]}</svg>`
  return sharp(Buffer.from(svg)).removeAlpha().raw().toBuffer()
})

export interface Cutout {
  drawing: Bitmap
  /** Where the drawing touches the floor, as fractions of its width. */
  foot: { from: number; to: number }
  /** The shadow of the drawing when it lies on the ground. It is smaller than the drawing, since it has no sharp edges. */
  shadow: Bitmap
}

export const margin = 10

/** An emoji without the empty space around it, for a text such as "1f45c red". */
export const cutout = kept(120, async (key): Promise<Cutout> => {
  const sharp = await library()
  const [code = '', colour] = key.split(' ') as [string, Tint | '']
  const cut = sharp(emojiFile(code)).trim({ background: '#0000', threshold: 12 }).raw()
  const { data, info } = await cut.toBuffer({ resolveWithObject: true })
  const { width, height } = info
  const soft = sharp(data, { raw: { width, height, channels: 4 } })
    .resize(64)
    .extend({ top: margin, bottom: margin, left: margin, right: margin, background: '#0000' })
    .blur(2.4)
    .raw()
  const shadow = await soft.toBuffer({ resolveWithObject: true })
  const drawing = { width, height, data: weakened(data, 1, 1) }
  return {
    drawing: colour ? dye(drawing, colour) : drawing,
    foot: footOf(drawing),
    shadow: { width: shadow.info.width, height: shadow.info.height, data: weakened(shadow.data, 0, 0.46) },
  }
})

/** Finds where the lowest rows of a drawing begin and end. */
function footOf({ data, width, height }: Bitmap) {
  const low = data.subarray(Math.floor(height * 0.95) * width * 4)
  const columns = Array.from({ length: low.length / 4 }, (_, at) => at)
    .filter((at) => (low[at * 4 + 3] as number) > 100)
    .map((at) => at % width)
  return columns.length ? { from: Math.min(...columns) / width, to: Math.max(...columns) / width } : { from: 0, to: 1 }
}

/** Multiplies colours by their opacity, as a `Bitmap` needs them. A shadow has no colours, and less opacity. */
const weakened = (data: Uint8Array, colours: 0 | 1, opacity: number) =>
  data.map((value, at) => (at % 4 === 3 ? value * opacity : (value * colours * (data[at | 3] as number)) / 255))
