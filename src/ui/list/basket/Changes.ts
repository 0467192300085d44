import { makeState } from '~/device/makeState'

/** What one tap asked for. A later tap is another change, even where it asks for the same. */
export interface Change<Value> {
  value: Value
}

/**
 * What the user has changed in a list that the back end keeps, under the ids of its items. It shows at once, stays once the back end
 * has taken it, and goes when the back end refuses or the list is read anew.
 */
export class Changes<Value> {
  private wanted: ReadonlyMap<string, Change<Value>> = new Map()
  private taken: ReadonlyMap<string, Value> = new Map()

  constructor() {
    makeState(this)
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

  want(ids: string[], value: Value): Change<Value> {
    const change = { value }
    this.wanted = new Map([...this.wanted, ...ids.map((id) => [id, change] as const)])
    return change
  }

  /** All items that the user wants so by now, and that the back end has not taken yet. */
  owed(value: Value) {
    return [...this.wanted].flatMap(([id, change]) => (change.value === value && this.taken.get(id) !== value ? id : []))
  }

  /** The back end knows the items so from now on. */
  take(ids: string[], value: Value) {
    this.taken = new Map([...this.taken, ...ids.map((id) => [id, value] as const)])
  }

  /** The change is fulfilled, or refused. Newer ones stay. */
  settle(change: Change<Value>) {
    this.wanted = new Map([...this.wanted].filter(([, wanted]) => wanted !== change))
  }

  /** The list knows by now what was taken. */
  forget() {
    this.taken = new Map()
  }
}
