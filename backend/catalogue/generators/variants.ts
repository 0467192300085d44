import type { Goods } from '../goods.ts'
import { randomFrom } from '../random.ts'
import { findSite } from '../sites.ts'
import { picturesOf } from './photos.ts'
import { withStock } from './stock.ts'
import { type ColourName, colourNames } from './wording.ts'

interface Variants {
  colours: string[]
  sizes: string[]
  /** Each variant, with the indexes of its colour and size in the lists above. */
  list: { goods: Goods; colour: number; size: number }[]
}

const coloursEach = 4

/** Includes this item. Returns nothing for items without colours, and on second-hand sites. */
export function variantsOf(goods: Goods): Variants | undefined {
  const original = goods.variantOf ?? goods
  const { colour: ownColour, product, siteId } = original
  if (!ownColour || findSite(siteId)?.isSecondHand) return undefined
  const first = randomFrom(original.pid).integer(0, colourNames.length - 1)
  const others = [...colourNames.slice(first), ...colourNames.slice(0, first)].filter((colour) => colour !== ownColour)
  const colours = colourNames.filter((colour) => [ownColour, ...others].indexOf(colour) < coloursEach)
  const { sizes } = product
  return {
    colours: colours.map(([, , name]) => name),
    sizes,
    list: colours.flatMap((colour, index) =>
      (sizes.length ? sizes : [undefined]).map((size, sizePlace) => ({
        goods: colour === ownColour && size === original.size ? original : variant(original, colour, size),
        colour: index,
        size: sizePlace,
      })),
    ),
  }
}

function variant(original: Goods, colour: ColourName, size: string | undefined): Goods {
  const pid = `${original.pid}-${colour[0]}${size ? `-${size.replace('.', '_')}` : ''}`
  const random = randomFrom(pid)
  const renamed = (name: string, language: 1 | 2) =>
    name
      .split(' ')
      .map((word) => (word === original.colour?.[language] ? colour[language] : word === original.size ? size : word))
      .join(' ')
  const goods = {
    ...original,
    pid,
    variantOf: original,
    colour,
    size,
    name: renamed(original.name, 1),
    nameZh: renamed(original.nameZh, 2),
    pictures: picturesOf(original.product, randomFrom(`${original.pid}${colour[0]}`), colour[0]),
  }
  return withStock(goods, random.percent(18) ? 0 : random.integer(1, 40))
}
