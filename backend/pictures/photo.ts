import { type Bitmap, stamp } from './bitmap.ts'
import { flatGrounds } from './grounds.ts'
import { type Cutout, cutout, groundPixels, library, margin } from './material.ts'
import type { Subject, Thing } from './subject.ts'

/** Things that always lie or hang, such as clothes and cards. They throw no shadow on a floor. */
const neverStand =
  /^(1f33[8cf]|1f342|1f380|1f39f|1f3a8|1f3ab|1f3b4|1f0cf|1f452|1f45[34567a8]|1f4[bc]f|1f4c0|1f4d[3-9abc]|1f4ff|1f576|1f58|1f5bc|1f944|1f962|1f9e[2-6]|1faa|2328|270f|2702)/

/** The place of a thing on a picture, as fractions of the picture's width and height; and its size, as a fraction of the shorter side. */
interface Spot {
  size: number
  x: number
  foot: number
  turn: number
  isFlipped?: boolean
  slope?: number
}

/** The ways in which one product is photographed again: from the front, closer, from the other side, a part of it, and from its sides. */
const views: Spot[] = [
  { size: 0.64, x: 0.5, foot: 0.82, turn: 0 },
  { size: 0.92, x: 0.56, foot: 0.9, turn: -6 },
  { size: 0.6, x: 0.48, foot: 0.82, turn: 5, isFlipped: true },
  { size: 1.25, x: 0.34, foot: 0.9, turn: 8, isFlipped: true },
  { size: 0.66, x: 0.5, foot: 0.83, turn: -4, slope: 0.09 },
  { size: 0.66, x: 0.5, foot: 0.83, turn: 4, slope: -0.09, isFlipped: true },
  { size: 0.72, x: 0.5, foot: 0.85, turn: -9 },
]
const face: Spot = { size: 0.86, x: 0.5, foot: 0.96, turn: 0 }

/** Says where each thing stands on a photo. Those at the back come first, since they are drawn first. */
function arrange({ things, view, isFace }: Subject): [Thing, Spot][] {
  const spot = isFace ? face : (views[view % views.length] ?? face)
  const [main, beside] = things
  if (!main) return []
  if (!beside) return [[main, spot]]
  return [
    [beside, { ...spot, size: spot.size * 0.5, x: spot.x + 0.27, foot: 0.78, turn: 12 }],
    [main, { ...spot, size: spot.size * 0.92, x: spot.x - 0.09, foot: 0.82, turn: spot.turn - 4 }],
  ]
}

/** The place of each thing on a photo, the main one first: its middle, its width and its height, as fractions of the photo's size. */
export const placesOn = (subject: Subject) =>
  arrange(subject)
    .reverse()
    .map(([thing, { size, x, foot }]) => ({ thing, box: [x, Math.max(size, foot) - size / 2, size, size] }))

/** Composes a picture as a shop would take it: on its ground, with its shadow. Answers a webp file. */
export async function takePhoto(subject: Subject, width: number): Promise<Uint8Array> {
  const sharp = await library()
  const height = Math.round(width / subject.ratio)
  const picture = new Uint8Array(await groundPixels(`${subject.ground} ${width} ${height}`))
  for (const [{ code, colour = '' }, spot] of arrange(subject)) {
    const thing = await cutout(`${code} ${colour}`)
    const scale = (spot.size * Math.min(width, height)) / Math.max(thing.drawing.width, thing.drawing.height)
    const narrowing = 1 - Math.abs(spot.slope ?? 0)
    const size = { width: thing.drawing.width * scale * narrowing, height: thing.drawing.height * scale }
    const place = { ...spot, ...size, x: spot.x * width }
    const lies = flatGrounds.has(subject.ground) || neverStand.test(code)
    if (lies) lay(picture, width, thing, { ...place, y: (spot.foot - 0.31) * height })
    else stand(picture, width, thing, { ...place, y: spot.foot * height - size.height / 2 })
  }
  return sharp(picture, { raw: { width, height, channels: 3 } })
    .webp({ quality: 80, effort: 1 })
    .toBuffer()
}

interface Put extends Spot {
  width: number
  height: number
  y: number
}

/** Draws a thing that lies on its back or hangs on a wall. The shadow has the shape of the whole thing, and falls to the lower right. */
function lay(picture: Uint8Array, pictureWidth: number, { drawing, shadow }: Cutout, place: Put) {
  const away = Math.min(pictureWidth * 0.014, place.width * 0.03)
  const grown = { width: shadow.width / (shadow.width - 2 * margin), height: shadow.height / (shadow.height - 2 * margin) }
  const shade = { width: place.width * grown.width, height: place.height * grown.height }
  stamp(picture, pictureWidth, shadow, { ...place, ...shade, x: place.x + away, y: place.y + away * 1.5 })
  stamp(picture, pictureWidth, drawing, place)
}

/** Draws a thing that stands. It has a wide soft shadow below it, and a dark one where it touches the floor. */
function stand(picture: Uint8Array, pictureWidth: number, { drawing, foot }: Cutout, place: Put) {
  const { x, width, isFlipped } = place
  const floor = place.y + place.height / 2
  const middle = ((foot.from + foot.to) / 2 - 0.5) * (isFlipped ? -width : width)
  const reach = (foot.to - foot.from) * width
  const wide = { x: x + middle / 2 + width * 0.04, y: floor, width: reach * 0.5 + width * 0.7, height: width * 0.14 }
  stamp(picture, pictureWidth, floorShade, wide)
  stamp(picture, pictureWidth, floorShade, { x: x + middle, y: floor - 1, width: reach * 1.15, height: width * 0.05 })
  stamp(picture, pictureWidth, drawing, { ...place, turn: 0 })
}

/** The shadow on a floor: dark in the middle, and lighter towards its edge. */
const floorShade: Bitmap = (() => {
  const [width, height] = [48, 48]
  const data = new Uint8Array(width * height * 4)
  for (let at = 0; at < width * height; at++) {
    const distance = Math.hypot((at % width) - 23.5, Math.floor(at / width) - 23.5) / 23.5
    data.set(
      [16, 10, 9].map((channel) => channel * 0.5 * Math.max(0, 1 - distance)),
      at * 4,
    )
    data[at * 4 + 3] = 128 * Math.max(0, 1 - distance)
  }
  return { width, height, data }
})()
