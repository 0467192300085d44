import { makeAutoObservable, observableRef } from 'mobx'

/** One change of one or many items. Later wishes for the same are other ones, even where they ask for the same value. */
export interface Wish<Value> {
  ids: string[]
  value: Value
}

/**
 * What the user has changed in a list that the back end keeps, under the ids of its items. It shows at once, stays once the back end
 * has taken it, and goes when the back end refuses or the list is read anew.
 */
export class Changes<Value> {
  private wanted: ReadonlyMap<string, Wish<Value>> = new Map()
  private taken: ReadonlyMap<string, Value> = new Map()

  constructor() {
    makeAutoObservable<this, 'wanted' | 'taken'>(this, { wanted: observableRef, taken: observableRef })
  }

  /** How an item stands. `listed` is what the list says of it. */
  of(id: string, listed: Value) {
    return this.wanted.get(id)?.value ?? this.takenOf(id, listed)
  }

  /** How the back end knows the item. */
  takenOf(id: string, listed: Value) {
    return this.taken.get(id) ?? listed
  }

  get isEmpty() {
    return !this.wanted.size && !this.taken.size
  }

  want(ids: string[], value: Value): Wish<Value> {
    const wish = { ids, value }
    this.wanted = new Map([...this.wanted, ...ids.map((id) => [id, wish] as const)])
    return wish
  }

  /** What was asked for is done, or refused. Newer wishes stay. */
  settle(wish: Wish<Value>, isTaken: boolean) {
    if (isTaken) this.taken = new Map([...this.taken, ...wish.ids.map((id) => [id, wish.value] as const)])
    this.wanted = new Map([...this.wanted].filter(([, wanted]) => wanted !== wish))
  }

  /** The list knows by now what was taken. */
  forget() {
    this.taken = new Map()
  }
}
