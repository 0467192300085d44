import { departments, type Product } from '../catalogue/kinds/index.ts'
import { lazy } from '../catalogue/lists.ts'
import { findPictureName } from './index.ts'
import { cutout, filledShare, loadSharp } from './material.ts'
import { placesOn } from './photo.ts'
import { subjectOf } from './subject.ts'

/** The width and height at which things are compared, in pixels. */
const resolution = 20
/** The size of a whole photo at this scale, and of cropped ones. */
const sizes = [18, 16, 12]

const products = departments.flatMap(({ kinds }) => kinds.flatMap((kind) => kind.products))

const sides = ['front', 'side'] as const

const knownProducts = lazy(() =>
  Promise.all(
    products.flatMap((product) =>
      sides.map(async (side) => ({ product, pixels: await cutout({ name: product.thing }, side, resolution) })),
    ),
  ),
)

/**
 * How much a picture differs from a thing on the same background, which the picture's left and right edges show. `start` is the
 * thing's pixel in the picture's top left corner. Stops at `limit`.
 */
function difference(thing: Uint8Array, start: number, picture: Uint8Array, size: number, limit: number) {
  let sum = 0
  for (let row = 0; row < size && sum < limit; row++) {
    const first = row * size * 3
    const last = first + (size - 1) * 3
    for (let column = 0; column < size; column++) {
      const point = (start + row * resolution + column) * 4
      const opacity = (thing[point + 3] as number) / 255
      for (let channel = 0; channel < 3; channel++) {
        const ground = ((picture[first + channel] as number) + (picture[last + channel] as number)) / 2
        const expected = ground + ((thing[point + channel] as number) - ground) * opacity
        sum += Math.abs(expected - (picture[first + column * 3 + channel] as number))
      }
    }
  }
  return sum
}

interface SeenProduct {
  product: Product
  box: number[]
}

/**
 * Recognises the products on a picture, the main one first. It knows the catalogue's own photos by name. For any other picture,
 * it returns the product that looks most similar.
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
  let likeliest = products[0] as Product
  let least = Number.POSITIVE_INFINITY
  for (const size of sizes) {
    const picture = await sharp(bytes).resize(size, size, { fit: 'cover' }).removeAlpha().raw().toBuffer()
    for (const { product, pixels } of await knownProducts())
      for (let top = 0; top <= resolution - size; top++)
        for (let left = 0; left <= resolution - size; left++) {
          const far = difference(pixels, top * resolution + left, picture, size, least * size ** 2) / size ** 2
          if (far < least) [least, likeliest] = [far, product]
        }
  }
  return likeliest
}
