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
  private pending: ReadonlyMap<string, OptimisticChange<Value>> = new Map()
  private accepted: ReadonlyMap<string, Value> = new Map()

  constructor() {
    makeState(this)
  }

  /** `listed` is the value in the last loaded list. */
  currentValue(id: string, listValue: Value) {
    return this.pending.get(id)?.value ?? this.acceptedValue(id, listValue)
  }

  acceptedValue(id: string, listValue: Value) {
    return this.accepted.get(id) ?? listValue
  }

  get isEmpty() {
    return !this.pending.size && !this.accepted.size
  }

  add(ids: string[], value: Value): OptimisticChange<Value> {
    const change = { value }
    this.pending = new Map([...this.pending, ...ids.map((id) => [id, change] as const)])
    return change
  }

  pendingIds(value: Value) {
    return [...this.pending].flatMap(([id, change]) => (change.value === value && this.accepted.get(id) !== value ? id : []))
  }

  accept(ids: string[], value: Value) {
    this.accepted = new Map([...this.accepted, ...ids.map((id) => [id, value] as const)])
  }

  /** Newer changes stay. */
  remove(change: OptimisticChange<Value>) {
    this.pending = new Map([...this.pending].filter(([, other]) => other !== change))
  }

  clearAccepted() {
    this.accepted = new Map()
  }
}
