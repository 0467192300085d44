import { type Chance, chanceOf } from '../../catalogue/chance.ts'
import { day, now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { isNewcomer } from '../standing.ts'

/** Something that a shopper keeps, and since when. */
export interface Kept<Thing> {
  thing: Thing
  at: number
}

/** Things under their ids, each of them once. */
export class Shelf<Thing> extends Map<string, Kept<Thing>> {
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
  /** `place` 1 is the latest. */
  pick: (chance: Chance, place: number) => Thing
  /** How often a member picks something, and for how long now. */
  times: number
  days: number
}

/** What a member has gathered until now. Newcomers have nothing yet. */
export function gathered<Thing>(shopper: Shopper, purpose: string, { idOf, pick, times, days }: Habit<Thing>) {
  const shelf = new Shelf(idOf)
  const chance = chanceOf(`${purpose} ${shopper.phone}`)
  const step = (days * day) / times
  for (let place = isNewcomer(shopper) ? 0 : times; place > 0; place--)
    shelf.put(pick(chance, place), now() - Math.round((place - chance.next()) * step))
  return shelf
}
