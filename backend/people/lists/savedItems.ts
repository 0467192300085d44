import { type Random, randomFrom } from '../../catalogue/random.ts'
import { day, now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { isNewcomer } from '../standing.ts'

/** Something that a shopper keeps, and since when. */
export interface SavedItem<Thing> {
  thing: Thing
  at: number
}

/** Things that a shopper keeps, by their ids. Keeping a thing again moves it to the end. */
export class SavedItems<Thing> extends Map<string, SavedItem<Thing>> {
  constructor(readonly idOf: (thing: Thing) => string) {
    super()
  }

  get latestFirst() {
    return [...this.values()].reverse()
  }

  put(thing: Thing, at = now()) {
    const id = this.idOf(thing)
    this.delete(id)
    this.set(id, { thing, at })
  }
}

interface Habit<Thing> {
  idOf: (thing: Thing) => string
  /** Chooses the thing that a member has kept at this place. Place 1 is the latest; `last` is the one before it in time. */
  pick: (random: Random, place: number, last?: Thing) => Thing
  /** How many things a member has kept, and over how many days. */
  times: number
  days: number
}

/** The things that a member has kept before they signed in here. Newcomers have none. */
export function seedItems<Thing>(shopper: Shopper, purpose: string, { idOf, pick, times, days }: Habit<Thing>) {
  const shelf = new SavedItems(idOf)
  const random = randomFrom(`${purpose} ${shopper.phone}`)
  const step = (days * day) / times
  let last: Thing | undefined
  for (let place = isNewcomer(shopper) ? 0 : times; place > 0; place--) {
    last = pick(random, place, last)
    shelf.put(last, now() - Math.round((place - random.next()) * step))
  }
  return shelf
}
