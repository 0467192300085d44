import { departments, type Product } from '../catalogue/kinds/index.ts'
import { lazy } from '../catalogue/lists.ts'
import { findPictureName } from './index.ts'
import { cutout, filledShare, loadSharp } from './material.ts'
import { placesOn } from './photo.ts'
import { subjectOf } from './subject.ts'

/** The width and height at which pictures are compared, in pixels. */
const resolution = 24

const products = departments.flatMap(({ kinds }) => kinds.flatMap((kind) => kind.products))

const sides = ['front', 'side'] as const

const knownProducts = lazy(() =>
  Promise.all(
    products.flatMap((product) =>
      sides.map(async (side) => ({ product, pixels: await cutout({ name: product.thing }, side, resolution, filledShare) })),
    ),
  ),
)

function difference(thing: Uint8Array, picture: Uint8Array) {
  let sum = 0
  let count = 0
  for (let point = 0; point < resolution * resolution; point++) {
    if ((thing[point * 4 + 3] as number) < 200) continue
    count++
    for (let channel = 0; channel < 3; channel++)
      sum += Math.abs((thing[point * 4 + channel] as number) - (picture[point * 3 + channel] as number))
  }
  return sum / count
}

interface SeenProduct {
  product: Product
  box: number[]
}

/**
 * Recognises the products on a picture, the main one first. It knows the catalogue's own photos by name. For any other picture,
 * it returns the product with the most similar colours.
 */
export async function recognise(bytes: Uint8Array): Promise<[SeenProduct, ...SeenProduct[]]> {
  const subject = subjectOf((await findPictureName(bytes)) ?? '')
  const [main, ...others] = (subject ? placesOn(subject) : []).flatMap(({ thing, box }) => {
    const product = products.find((one) => one.thing === thing.name)
    return product ? { product, box } : []
  })
  return main ? [main, ...others] : [{ product: await findLikeliest(bytes), box: [0.5, 0.5, filledShare, filledShare] }]
}

async function findLikeliest(bytes: Uint8Array) {
  const sharp = await loadSharp()
  // Compares only the middle, where most photos have their thing.
  const all = Math.round(resolution / filledShare)
  const edge = Math.round((all - resolution) / 2)
  const seen = await sharp(bytes)
    .resize(all, all, { fit: 'cover' })
    .extract({ left: edge, top: edge, width: resolution, height: resolution })
    .removeAlpha()
    .raw()
    .toBuffer()
  const compared = (await knownProducts()).map(({ product, pixels }) => ({ product, far: difference(pixels, seen) }))
  return compared.reduce((best, other) => (other.far < best.far ? other : best)).product
}
