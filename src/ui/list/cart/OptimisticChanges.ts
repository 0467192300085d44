import { makeState } from '~/device/makeState'

/** What the user asked for with one tap. A later tap is another change, even if it asks for the same. */
export interface OptimisticChange<Value> {
  value: Value
}

/**
 * What the user has changed in a list that the back end keeps, by the ids of the items. A change shows at once, and stays when the back end
 * has taken it. It goes when the back end refuses it, or when the list is read again.
 */
export class OptimisticChanges<Value> {
  private wanted: ReadonlyMap<string, OptimisticChange<Value>> = new Map()
  private taken: ReadonlyMap<string, Value> = new Map()

  constructor() {
    makeState(this)
  }

  /** The value of an item as the user sees it. `listed` is its value in the list that was read last. */
  of(id: string, listed: Value) {
    return this.wanted.get(id)?.value ?? this.takenOf(id, listed)
  }

  /** The value of an item as the back end knows it. */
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

  /** The items to which the user has given this value, and for which the back end has not taken it yet. */
  owed(value: Value) {
    return [...this.wanted].flatMap(([id, change]) => (change.value === value && this.taken.get(id) !== value ? id : []))
  }

  /** Notes that the back end has taken this value for the items. */
  take(ids: string[], value: Value) {
    this.taken = new Map([...this.taken, ...ids.map((id) => [id, value] as const)])
  }

  /** Removes a change that the back end has taken or refused. Newer changes stay. */
  settle(change: OptimisticChange<Value>) {
    this.wanted = new Map([...this.wanted].filter(([, wanted]) => wanted !== change))
  }

  /** Forgets what the back end has taken: the list that was just read has it. */
  forget() {
    this.taken = new Map()
  }
}
