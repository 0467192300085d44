import type { Sharp } from 'sharp'
import { dye } from './colours.ts'
import { type Ground, grounds, surfaces } from './grounds.ts'
import { emojiFile, type Thing, thingFile } from './subject.ts'

/** The library for photos. It is loaded with the first one, so that the server starts quickly. */
export const loadSharp = async () => (await import('sharp')).default

/** The least recently used result is dropped first. */
function cached<Value>(maxCount: number, make: (key: string) => Promise<Value>) {
  const cache = new Map<string, Promise<Value>>()
  return (key: string) => {
    const value = cache.get(key) ?? make(key)
    cache.delete(key)
    cache.set(key, value)
    if (cache.size > maxCount) cache.delete(cache.keys().next().value ?? '')
    return value
  }
}

/** The pixels of a background, with red, green and blue for each. The key has its name, width and height: "linen 400 400". */
export const groundPixels = cached(60, async (key) => {
  const sharp = await loadSharp()
  const [ground, width, height] = key.split(' ') as [Ground, string, string]
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 400 400" preserveAspectRatio="xMidYMid slice">${grounds[ground]}</svg>`
  const pixels = await sharp(Buffer.from(svg)).removeAlpha().raw().toBuffer()
  return surfaces.has(ground) ? inPerspective(pixels, Number(width), Number(height)) : pixels
})

/** A surface looks this many times smaller at the back than at the front. */
const depth = 2.2

/** Turns a surface as seen from above into one as seen from the front. */
function inPerspective(from: Uint8Array, width: number, height: number) {
  const seen = new Uint8Array(from.length)
  for (let row = 0; row < height; row++) {
    // This row shows the surface `near` times as large as at the back.
    const near = 1 + (depth - 1) * (row / height)
    const fromRow = Math.min(height - 1, Math.floor((height * (1 - 1 / near)) / (1 - 1 / depth)))
    for (let column = 0; column < width; column++) {
      const fromColumn = Math.floor(width / 2 + (column - width / 2) / near)
      const at = (fromRow * width + fromColumn) * 3
      const to = (row * width + column) * 3
      seen[to] = from[at] as number
      seen[to + 1] = from[at + 1] as number
      seen[to + 2] = from[at + 2] as number
    }
  }
  return seen
}

/** The width and height of pictures of things, in pixels. */
const square = 640
/** The part of its square that a thing fills. Its shadow needs some more. */
export const filledShare = 0.7

async function drawnThing(code: string) {
  const sharp = await loadSharp()
  const size = square * filledShare
  const fit = { fit: 'inside' } as const
  const cut = await sharp(emojiFile(code)).trim({ background: '#0000', threshold: 12 }).toBuffer()
  const { data, info } = await sharp(cut).resize(size, size, fit).toBuffer({ resolveWithObject: true })
  const top = Math.round((square - info.height) / 2)
  const shadow = `<svg xmlns="http://www.w3.org/2000/svg" width="${square}" height="${square}"><radialGradient id="s"><stop stop-opacity=".4"/><stop offset="1" stop-opacity="0"/></radialGradient>
    <ellipse cx="${square / 2}" cy="${top + info.height * 0.985}" rx="${info.width * 0.52}" ry="${info.width * 0.07}" fill="url(#s)"/></svg>`
  return sharp(Buffer.from(shadow))
    .composite([{ input: data, top, left: Math.round((square - info.width) / 2) }])
    .png()
    .toBuffer()
}

function middleOf(picture: Sharp, width: number, part: number) {
  const edge = Math.round((width * (1 - part)) / 2)
  return picture.extract({ left: edge, top: edge, width: width - 2 * edge, height: width - 2 * edge })
}

/**
 * The pixels of a thing without background, with red, green, blue and opacity for each. `points` is the width and height, and
 * `part` crops the picture to its middle.
 */
export async function cutout({ name, colour }: Thing, side: 'front' | 'side', points: number, part = 1) {
  const sharp = await loadSharp()
  const all = sharp(thingFile(name, side) ?? (await drawnThing(name)))
  const pixels = await (part < 1 ? middleOf(all, (await all.metadata()).width, part) : all)
    .resize(points, points)
    .ensureAlpha()
    .raw()
    .toBuffer()
  if (colour) dye(pixels, colour)
  return pixels
}
