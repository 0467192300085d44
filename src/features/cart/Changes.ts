import { observable } from 'mobx'

/**
 * What the user has changed in a list that the back end keeps, under the ids of its items. It shows at once, stays once the back end
 * has taken it, and goes when the back end refuses or the list is read anew.
 */
export class Changes<Value> {
  private readonly wanted = observable.map<string, Value>({}, { deep: false })
  private readonly taken = observable.map<string, Value>({}, { deep: false })

  /** How an item stands. `listed` is what the list says of it. */
  of(id: string, listed: Value) {
    return this.wanted.get(id) ?? this.taken.get(id) ?? listed
  }

  /** How the back end knows the item. */
  takenOf(id: string, listed: Value) {
    return this.taken.get(id) ?? listed
  }

  get isEmpty() {
    return !this.wanted.size && !this.taken.size
  }

  want(ids: string[], value: Value) {
    for (const id of ids) this.wanted.set(id, value)
  }

  /** What was asked for is done, or refused. A newer wish stays. */
  settle(ids: string[], value: Value, isTaken: boolean) {
    for (const id of ids) {
      if (isTaken) this.taken.set(id, value)
      if (this.wanted.get(id) === value) this.wanted.delete(id)
    }
  }

  /** The list knows by now what was taken. */
  forget() {
    this.taken.clear()
  }
}
