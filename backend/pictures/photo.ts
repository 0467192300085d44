import { cutout, filledShare, groundPixels, loadSharp } from './material.ts'
import type { Subject, Thing } from './subject.ts'

/** In fractions of the photo's shorter side. */
interface Spot {
  /** The distance between the middles of the thing and the photo. */
  x: number
  y: number
  size: number
}

const middle: Spot = { x: 0, y: 0, size: 1 }
/** The item, and another thing behind it. */
const pair: [Spot, Spot] = [
  { x: -0.17, y: 0.06, size: 0.7 },
  { x: 0.22, y: -0.1, size: 0.55 },
]

/** `part` is how much of the picture is visible, from the middle. */
const views = [
  { side: 'front', part: 0.88 },
  { side: 'front', part: 0.74 },
  { side: 'side', part: 0.88 },
  { side: 'side', part: 0.74 },
  { side: 'front', part: 0.6 },
  { side: 'side', part: 0.6 },
] as const
const face = { side: 'front', part: 0.78 } as const

const viewOf = ({ isFace, view }: Subject) => (isFace ? face : (views[view] ?? views[0]))

const arrange = ({ things }: Subject) =>
  things.slice(0, 2).map((thing, index): [Thing, Spot] => [thing, things[1] ? (pair[index] as Spot) : middle])

/** The things on a photo, the item first. Each has its middle, width and height as fractions of the photo's size. */
export function placesOn(subject: Subject) {
  const share = filledShare / viewOf(subject).part
  return arrange(subject).map(([thing, { x, y, size }]) => ({ thing, box: [0.5 + x, 0.5 + y, size * share, size * share] }))
}

/** Returns a WebP file. */
export async function takePhoto(subject: Subject, width: number): Promise<Uint8Array> {
  const sharp = await loadSharp()
  const height = Math.round(width / subject.ratio)
  // Pages crop wide photos, so things have more space around them there.
  const shorter = Math.min(width, height) * (subject.ratio > 1 ? 0.88 : 1)
  const { side, part } = viewOf(subject)
  const things = arrange(subject).map(async ([thing, { x, y, size }]) => {
    const points = Math.round(shorter * size)
    return {
      input: await cutout(thing, side, points, part),
      raw: { width: points, height: points, channels: 4 as const },
      left: Math.round(width / 2 + x * shorter - points / 2),
      top: Math.round(height / 2 + y * shorter - points / 2),
    }
  })
  return sharp(await groundPixels(`${subject.ground} ${width} ${height}`), { raw: { width, height, channels: 3 } })
    .composite((await Promise.all(things)).reverse())
    .webp({ quality: 80, effort: 4 })
    .toBuffer()
}
