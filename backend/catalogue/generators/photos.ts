import type { Colour } from '../../pictures/colours.ts'
import { type Ground, grounds } from '../../pictures/grounds.ts'
import { photoUrl } from '../../pictures/urls.ts'
import type { Product } from '../kinds/index.ts'
import type { Random } from '../random.ts'

/** The pale backgrounds of items in lists. Several, so that two items of one product look like two sellers' photos. */
const listGrounds: Ground[] = ['studio', 'ivory', 'dew', 'frost', 'petal']
const otherGrounds = (Object.keys(grounds) as Ground[]).filter((ground) => !listGrounds.includes(ground))

/** The URLs of an item's photos: from the front, from the other side, closer, and on another background. */
export function picturesOf(product: Product, random: Random, colour?: Colour) {
  const thing = thingOf(product, colour)
  const look = random.integer(0, 99)
  const ground = listGrounds[look % listGrounds.length]
  // Some sellers begin with the other side, so that items of the same product differ in lists.
  const sides = look < 35 ? [`${ground}-2`, ground] : [ground, `${ground}-2`]
  return [...sides, `${ground}-1`, random.oneOf(otherGrounds)].map((shot) => photoUrl(`${thing}-${shot}`))
}

const listPhoto = new RegExp(`^/picture/(.+)-(?:${listGrounds.join('|')})`)

/** The thing on a photo of `picturesOf`, with its colour. Returns nothing for other pictures. */
export const thingOnPhoto = (url = '') => listPhoto.exec(url)?.[1]

export const thingOf = ({ thing }: Product, colour?: Colour) => (colour ? `${thing}-${colour}` : thing)

/** `spreadOut` searches this many items for one that differs from its neighbours. */
const lookahead = 60
/** With two cards of one thing this far apart, 20 neighbours show no more than two. */
const thingDistance = 10
const pictureDistance = 20

/** Separates similar items. If too few things differ, the one that was shown longest ago comes next. */
export function spreadOut<Shown extends { product: Product; pictures: string[] }>(list: Shown[]): Shown[] {
  const left = [...list]
  const placed: Shown[] = []
  /** Where each thing and each picture was placed last. */
  const lastPlaces = new Map<string | undefined, number>()
  const distanceTo = (shown: string | undefined) => placed.length - (lastPlaces.get(shown) ?? -pictureDistance)
  const isOther = ({ product, pictures }: Shown) =>
    distanceTo(product.thing) >= thingDistance && distanceTo(pictures[0]) >= pictureDistance
  const byDistance = (a: Shown, b: Shown) =>
    distanceTo(b.product.thing) - distanceTo(a.product.thing) || distanceTo(b.pictures[0]) - distanceTo(a.pictures[0])
  const findNext = () => {
    const near = left.slice(0, lookahead)
    return near.find(isOther) ?? near.sort(byDistance)[0]
  }
  for (let next = findNext(); next; next = findNext()) {
    lastPlaces.set(next.product.thing, placed.length).set(next.pictures[0], placed.length)
    placed.push(next)
    left.splice(left.indexOf(next), 1)
  }
  return placed
}

/** Whether a picture's name contains the code of a knife. Knives can't be shown in China or shipped there. */
export const showsKnife = (picture = '') => picture.includes('1f52a')
