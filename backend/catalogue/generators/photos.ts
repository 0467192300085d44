import type { Colour } from '../../pictures/colours.ts'
import { type Ground, grounds } from '../../pictures/grounds.ts'
import { photoUrl } from '../../pictures/urls.ts'
import type { Product } from '../kinds/index.ts'
import type { Random } from '../random.ts'

/** The background of all items in lists, so that these look calm. */
const listGround: Ground = 'studio'
const otherGrounds = Object.keys(grounds).filter((ground) => ground !== listGround)

/** The URLs of an item's photos: from the front, from the other side, closer, and on another background. */
export function picturesOf(product: Product, random: Random, colour?: Colour) {
  const thing = thingOf(product, colour)
  // Some sellers begin with the other side, so that items of the same product differ in lists.
  const sides = random.percent(35) ? [`${listGround}-2`, listGround] : [listGround, `${listGround}-2`]
  return [...sides, `${listGround}-1`, random.oneOf(otherGrounds)].map((shot) => photoUrl(`${thing}-${shot}`))
}

export const thingOf = ({ thing }: Product, colour?: Colour) => (colour ? `${thing}-${colour}` : thing)

/** `spreadOut` searches this many items for one that differs from its neighbours. */
const lookahead = 40
const screenful = 8

/** Separates similar items, if possible: neighbours show different things, and a screenful repeats no picture or name. */
export function spreadOut<Shown extends { product: Product; nameZh: string; pictures: string[] }>(list: Shown[]): Shown[] {
  const left = [...list]
  const placed: Shown[] = []
  const findNext = () => {
    const [neighbours, screen] = [placed.slice(-2), placed.slice(1 - screenful)]
    const isNew = ({ pictures, nameZh }: Shown) =>
      screen.every((other) => other.pictures[0] !== pictures[0] && other.nameZh !== nameZh)
    const isOther = (one: Shown) => isNew(one) && neighbours.every(({ product }) => product.thing !== one.product.thing)
    const near = left.slice(0, lookahead)
    return near.find(isOther) ?? near.find(isNew) ?? left[0]
  }
  for (let next = findNext(); next; next = findNext()) {
    placed.push(next)
    left.splice(left.indexOf(next), 1)
  }
  return placed
}

/** Whether a picture's name contains the code of a knife. Knives can't be shown in China or shipped there. */
export const showsKnife = (picture = '') => picture.includes('1f52a')
