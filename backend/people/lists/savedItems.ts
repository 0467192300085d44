import { type Random, randomFrom } from '../../catalogue/random.ts'
import { day, now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { isNewcomer } from '../standing.ts'

export interface SavedItem<Thing> {
  thing: Thing
  at: number
}

/** Saving a thing again moves it to the end. */
class SavedItems<Thing> extends Map<string, SavedItem<Thing>> {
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
  /** Picks the thing at this place. Place 1 is the latest; `last` is the one that was saved before this one. */
  pick: (random: Random, index: number, last?: Thing) => Thing
  /** How many things a member has saved, and over how many days. */
  times: number
  days: number
}

export function seedItems<Thing>(shopper: Shopper, purpose: string, { idOf, pick, times, days }: Habit<Thing>) {
  const shelf = new SavedItems(idOf)
  const random = randomFrom(`${purpose} ${shopper.phone}`)
  const step = (days * day) / times
  let last: Thing | undefined
  for (let index = isNewcomer(shopper) ? 0 : times; index > 0; index--) {
    last = pick(random, index, last)
    shelf.put(last, now() - Math.round((index - random.next()) * step))
  }
  return shelf
}
