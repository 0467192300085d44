import { type Colour, colours } from '../pictures/colours.ts'
import { flatGrounds, type Ground } from '../pictures/grounds.ts'
import type { Chance } from './chance.ts'
import type { Item } from './kinds/index.ts'

/** The addresses of the photos of one listing: the main one, a close one, another side, and what comes with it. */
export function picturesOf(item: Item, grounds: Ground[], chance: Chance, colour?: Colour) {
  const thing = productOf(item, colour)
  const beside = item.pictures[1]
  const ground = chance.oneOf(grounds.filter((name) => !blends(thing, name)))
  const other = chance.oneOf(grounds.filter((name) => name !== ground && flatGrounds.has(name) !== flatGrounds.has(ground)))
  const withMore = beside && chance.percent(55)
  const decoration = !withMore && chance.percent(24) ? `-with-${chance.oneOf(decorations)}` : ''
  const address = (name: string) => `/picture/${name}.webp`
  return [
    address(`${thing}${withMore ? `-${beside}` : decoration}-${ground}`),
    address(`${thing}-${ground}-1`),
    address(`${thing}-${other ?? ground}-2`),
    ...(chance.percent(60) ? [address(`${thing}-${ground}-3`)] : []),
    ...(beside && !withMore ? [address(`${thing}-${beside}-${other ?? ground}`)] : []),
  ]
}

/** The product alone, as names of photos say it. */
export function productOf({ pictures: [main = ''] }: Item, colour?: Colour) {
  const hasOwnColour = main.split('-').some((word) => word in colours)
  return colour && !hasOwnColour ? `${main}-${colour}` : main
}

/** Blossoms, leaves and ribbons. */
const decorations = ['1f338', '1f33c', '1f342', '1f380', '1f33f']

/** Black things are lost on black, white ones on white. */
const blends = (thing: string, ground: Ground) =>
  (/black|navy|brown|^265f/.test(thing) && ground === 'dark') ||
  (thing.endsWith('white') && (ground === 'studio' || ground === 'marble'))
