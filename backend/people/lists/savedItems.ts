import { type Random, randomFrom } from '../../catalogue/random.ts'
import { day, now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { isNewcomer } from '../standing.ts'

export interface SavedItem<Value> {
  value: Value
  at: number
}

/** Saving a thing again moves it to the end. */
class SavedItems<Value> extends Map<string, SavedItem<Value>> {
  constructor(readonly idOf: (value: Value) => string) {
    super()
  }

  get latestFirst() {
    return [...this.values()].reverse()
  }

  put(value: Value, at = now()) {
    const id = this.idOf(value)
    this.delete(id)
    this.set(id, { value, at })
  }
}

interface Habit<Value> {
  idOf: (value: Value) => string
  /** Picks the thing at this place. Place 1 is the latest; `last` is the one that was saved before this one. */
  pick: (random: Random, index: number, last?: Value) => Value
  /** How many things a member has saved, and over how many days. */
  times: number
  days: number
}

export function seedItems<Value>(shopper: Shopper, purpose: string, { idOf, pick, times, days }: Habit<Value>) {
  const shelf = new SavedItems(idOf)
  const random = randomFrom(`${purpose} ${shopper.phone}`)
  const step = (days * day) / times
  let last: Value | undefined
  for (let index = isNewcomer(shopper) ? 0 : times; index > 0; index--) {
    last = pick(random, index, last)
    shelf.put(last, now() - Math.round((index - random.next()) * step))
  }
  return shelf
}
