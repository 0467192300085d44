import { departments, type Item } from '../catalogue/kinds/index.ts'
import { productOf } from '../catalogue/making/photos.ts'
import { dye, type Tint } from './colours.ts'
import { nameOf } from './index.ts'
import { library } from './material.ts'
import { placesOn } from './photo.ts'
import { emojiFile, subjectOf, type Thing } from './subject.ts'

/** The number of points across and down in which pictures are compared. */
const points = 24

const items = departments.flatMap(({ kinds }) => kinds.flatMap((kind) => kind.items))

let known: Promise<{ item: Item; drawing: Uint8Array | Uint8ClampedArray }[]> | undefined

/** Loads a small drawing of each article, to compare pictures with. Several articles may have the same one. */
async function lookAtItems() {
  const sharp = await library()
  const drawings = [...new Map(items.map((item) => [productOf(item), item]))]
  return Promise.all(
    drawings.map(async ([name, item]) => {
      const [code = '', colour] = name.split('-') as [string, Tint | undefined]
      const fit = { fit: 'contain', background: '#0000' } as const
      const cut = await sharp(emojiFile(code)).trim({ background: '#0000', threshold: 12 }).toBuffer()
      const data = new Uint8Array(await sharp(cut).resize(points, points, fit).ensureAlpha().raw().toBuffer())
      return { item, drawing: colour ? dye({ width: points, height: points, data }, colour).data : data }
    }),
  )
}

/** How much a picture differs from a drawing, in the points that the drawing covers. */
function difference(drawing: Uint8Array | Uint8ClampedArray, picture: Uint8Array) {
  let sum = 0
  let count = 0
  for (let point = 0; point < points * points; point++) {
    if ((drawing[point * 4 + 3] as number) < 200) continue
    count++
    for (let channel = 0; channel < 3; channel++)
      sum += Math.abs((drawing[point * 4 + channel] as number) - (picture[point * 3 + channel] as number))
  }
  return sum / count
}

/** An article that was recognised on a picture, and where it is there. */
interface Seen {
  item: Item
  box: number[]
}

/** Finds the article that has this drawing, in the same colour if there is one. */
const itemDrawnAs = ({ code, colour }: Thing) =>
  items.find(({ pictures }) => pictures[0] === [code, colour].filter(Boolean).join('-')) ??
  items.find(({ pictures }) => pictures[0]?.split('-')[0] === code)

/**
 * Recognises the articles on a picture, the main one first. On the marketplace's own photos they are certain; on any other picture
 * they are guessed by its colours.
 */
export async function recognise(file: Blob): Promise<[Seen, ...Seen[]]> {
  const bytes = new Uint8Array(await file.arrayBuffer())
  const subject = subjectOf((await nameOf(bytes)) ?? '')
  const [main, ...others] = (subject ? placesOn(subject) : []).flatMap(({ thing, box }) => {
    const item = itemDrawnAs(thing)
    return item ? { item, box } : []
  })
  return main ? [main, ...others] : [{ item: await guess(bytes), box: [0.5, 0.5, 0.66, 0.66] }]
}

async function guess(bytes: Uint8Array) {
  known ??= lookAtItems()
  const sharp = await library()
  const seen = await sharp(bytes)
    // Photos have their thing in the middle: see `views` in photo.ts.
    .resize(38, 38, { fit: 'cover' })
    .extract({ left: 7, top: 7, width: points, height: points })
    .removeAlpha()
    .raw()
    .toBuffer()
  const compared = (await known).map(({ item, drawing }) => ({ item, far: difference(drawing, seen) }))
  return compared.reduce((best, other) => (other.far < best.far ? other : best)).item
}
