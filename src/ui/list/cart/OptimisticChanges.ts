import { makeState } from '~/device/makeState'

/** A change by one tap. A later tap is another change, even if its value is the same. */
export interface OptimisticChange<Value> {
  value: Value
}

/**
 * The user's changes to a list in the back end, by the ids of the items. A change shows at once. It is removed when the back end
 * refuses it, or when the list is reloaded.
 */
export class OptimisticChanges<Value> {
  private wanted: ReadonlyMap<string, OptimisticChange<Value>> = new Map()
  private taken: ReadonlyMap<string, Value> = new Map()

  constructor() {
    makeState(this)
  }

  /** `listed` is the value in the last loaded list. */
  of(id: string, listed: Value) {
    return this.wanted.get(id)?.value ?? this.takenOf(id, listed)
  }

  /** The value of an item in the back end. */
  takenOf(id: string, listed: Value) {
    return this.taken.get(id) ?? listed
  }

  get isEmpty() {
    return !this.wanted.size && !this.taken.size
  }

  want(ids: string[], value: Value): OptimisticChange<Value> {
    const change = { value }
    this.wanted = new Map([...this.wanted, ...ids.map((id) => [id, change] as const)])
    return change
  }

  /** The items with this value that the back end hasn't accepted yet. */
  owed(value: Value) {
    return [...this.wanted].flatMap(([id, change]) => (change.value === value && this.taken.get(id) !== value ? id : []))
  }

  /** Records that the back end has accepted this value for the items. */
  take(ids: string[], value: Value) {
    this.taken = new Map([...this.taken, ...ids.map((id) => [id, value] as const)])
  }

  /** Removes a change that the back end has accepted or refused. Newer changes stay. */
  settle(change: OptimisticChange<Value>) {
    this.wanted = new Map([...this.wanted].filter(([, wanted]) => wanted !== change))
  }

  /** Forgets all accepted changes, since the reloaded list includes them. */
  forget() {
    this.taken = new Map()
  }
}
