import { makeAutoObservable, observableRef } from 'mobx'

/**
 * What the user has changed in a list that the back end keeps, under the ids of its items. It shows at once, stays once the back end
 * has taken it, and goes when the back end refuses or the list is read anew.
 */
export class Changes<Value> {
  private wanted: ReadonlyMap<string, Value> = new Map()
  private taken: ReadonlyMap<string, Value> = new Map()

  constructor() {
    makeAutoObservable<this, 'wanted' | 'taken'>(this, { wanted: observableRef, taken: observableRef })
  }

  /** How an item stands. `listed` is what the list says of it. */
  of(id: string, listed: Value) {
    return this.wanted.get(id) ?? this.takenOf(id, listed)
  }

  /** How the back end knows the item. */
  takenOf(id: string, listed: Value) {
    return this.taken.get(id) ?? listed
  }

  get isEmpty() {
    return !this.wanted.size && !this.taken.size
  }

  want(ids: string[], value: Value) {
    this.wanted = new Map([...this.wanted, ...ids.map((id) => [id, value] as const)])
  }

  /** What was asked for is done, or refused. A newer wish stays. */
  settle(ids: string[], value: Value, isTaken: boolean) {
    const settled = new Set(ids)
    if (isTaken) this.taken = new Map([...this.taken, ...ids.map((id) => [id, value] as const)])
    this.wanted = new Map([...this.wanted].filter(([id, wish]) => !settled.has(id) || wish !== value))
  }

  /** The list knows by now what was taken. */
  forget() {
    this.taken = new Map()
  }
}
