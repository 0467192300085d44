import { type Colour, isTint } from '../../pictures/colours.ts'
import type { Ground } from '../../pictures/grounds.ts'
import type { Chance } from '../chance.ts'
import type { Item } from '../kinds/index.ts'

/** The ground on which lists show all goods, so that they look calm. The goods differ in the `views` of `pictures/photo.ts`. */
const listGround: Ground = 'studio'
const listViews = ['', '-2', '-4', '-5', '-6']

/**
 * The addresses of a listing's photos: first the one that lists show, then a close one, and then some that the seller has taken from
 * other sides or with other things.
 */
export function picturesOf(item: Item, grounds: Ground[], chance: Chance, colour?: Colour) {
  const thing = productOf(item, colour)
  const beside = item.pictures[1]
  const ground = chance.oneOf(grounds.filter((name) => name !== listGround && !blends(thing, name)))
  const withMore = beside && chance.percent(55)
  const address = (name: string) => `/picture/${name}.webp`
  return [
    address(`${thing}${withMore ? `-${beside}` : ''}-${listGround}${chance.oneOf(listViews)}`),
    address(`${thing}-${listGround}-1`),
    address(`${thing}-${ground}-2`),
    ...(chance.percent(60) ? [address(`${thing}-${ground}-3`)] : []),
    ...(beside && !withMore ? [address(`${thing}-${beside}-${ground}`)] : []),
  ]
}

/** The first part of a photo's name, which says what the product is and its colour: `colour`, or else the one in the item's name. */
export function productOf({ name, pictures: [main = ''] }: Item, colour = named(name)) {
  const hasOwnColour = main.split('-').some(isTint)
  return colour && !hasOwnColour ? `${main}-${colour}` : main
}

const colourWords: [RegExp, Colour][] = [
  [/ブラック|(^| )黒( |$)/, 'black'],
  [/ホワイト|(^| )白( |$)/, 'white'],
  [/ブラウン|(^| )茶( |$)/, 'brown'],
  [/レッド|(^| )赤( |$)/, 'red'],
  [/ブルー|(^| )青( |$)/, 'blue'],
  [/グリーン|(^| )緑( |$)/, 'green'],
  [/ネイビー|(^| )紺( |$)/, 'navy'],
  [/ベージュ/, 'beige'],
  [/ピンク/, 'pink'],
]
const named = (name: string) => colourWords.find(([word]) => word.test(name))?.[1]

/** How many goods of a list `apart` looks through for one that differs from its neighbours. */
const lookahead = 40
const screenful = 8

/** Puts goods apart that look alike, as far as the order allows: neighbours are other things, and a screenful repeats no picture. */
export function apart<Shown extends { item: Item; pictures: string[] }>(list: Shown[]): Shown[] {
  const left = [...list]
  const placed: Shown[] = []
  const findNext = () => {
    const [neighbours, screen] = [placed.slice(-2), placed.slice(1 - screenful)]
    const isNew = ({ pictures }: Shown) => screen.every((other) => other.pictures[0] !== pictures[0])
    const isOther = (one: Shown) => isNew(one) && neighbours.every(({ item }) => item.pictures[0] !== one.item.pictures[0])
    const near = left.slice(0, lookahead)
    return near.find(isOther) ?? near.find(isNew) ?? left[0]
  }
  for (let next = findNext(); next; next = findNext()) {
    placed.push(next)
    left.splice(left.indexOf(next), 1)
  }
  return placed
}

/** Whether a thing can't be told from the ground: a black one on black, or a white one on white. */
const blends = (thing: string, ground: Ground) =>
  (/black|navy|brown|^265f/.test(thing) && ground === 'dark') || (thing.endsWith('white') && ground === 'marble')

/** Knives may neither be shown nor sent to China. Pictures are named after the emojis that they are drawn from. */
export const showsKnife = (picture = '') => picture.includes('1f52a')
