import { departments, type Product } from '../catalogue/kinds/index.ts'
import { nameOf } from './index.ts'
import { cutout, filled, library } from './material.ts'
import { placesOn } from './photo.ts'
import { subjectOf } from './subject.ts'

/** The number of points across and down in which pictures are compared. */
const points = 24

const products = departments.flatMap(({ kinds }) => kinds.flatMap((kind) => kind.products))

let known: Promise<{ product: Product; pixels: Uint8Array }[]> | undefined

const sides = ['front', 'side'] as const

/** Loads small pictures of each product, to compare others with. */
const lookAtItems = () =>
  Promise.all(
    products.flatMap((product) =>
      sides.map(async (side) => ({ product, pixels: await cutout({ name: product.thing }, side, points, filled) })),
    ),
  )

/** How much a picture differs from a thing, in the points that the thing covers. */
function difference(thing: Uint8Array, picture: Uint8Array) {
  let sum = 0
  let count = 0
  for (let point = 0; point < points * points; point++) {
    if ((thing[point * 4 + 3] as number) < 200) continue
    count++
    for (let channel = 0; channel < 3; channel++)
      sum += Math.abs((thing[point * 4 + channel] as number) - (picture[point * 3 + channel] as number))
  }
  return sum / count
}

/** A product that was recognised on a picture, and where it is there. */
interface Seen {
  product: Product
  box: number[]
}

/**
 * Recognises the products on a picture, the main one first. On the marketplace's own photos they are certain; on any other picture
 * they are guessed by its colours.
 */
export async function recognise(bytes: Uint8Array): Promise<[Seen, ...Seen[]]> {
  const subject = subjectOf((await nameOf(bytes)) ?? '')
  const [main, ...others] = (subject ? placesOn(subject) : []).flatMap(({ thing, box }) => {
    const product = products.find((one) => one.thing === thing.name)
    return product ? { product, box } : []
  })
  return main ? [main, ...others] : [{ product: await guess(bytes), box: [0.5, 0.5, filled, filled] }]
}

async function guess(bytes: Uint8Array) {
  known ??= lookAtItems()
  const sharp = await library()
  // Most photos have their thing in the middle.
  const all = Math.round(points / filled)
  const edge = Math.round((all - points) / 2)
  const seen = await sharp(bytes)
    .resize(all, all, { fit: 'cover' })
    .extract({ left: edge, top: edge, width: points, height: points })
    .removeAlpha()
    .raw()
    .toBuffer()
  const compared = (await known).map(({ product, pixels }) => ({ product, far: difference(pixels, seen) }))
  return compared.reduce((best, other) => (other.far < best.far ? other : best)).product
}
