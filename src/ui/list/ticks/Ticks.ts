import { observable } from 'mobx'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'

/** Stores which items are ticked: a `Ticks`, or an object whose ticks are in the back end, such as the cart. */
export interface TickState<Item> {
  isTicked: (item: Item) => boolean
  tick: (items: Item[], isTicked: boolean) => unknown
  /** Returns why an item can't be ticked, or an empty text if it can. */
  disabledReason?: (item: Item) => string
}

interface Rules<Item> {
  /** An item without an id can't be ticked. */
  idOf: (item: Item) => string
  disabledReason?: (item: Item) => string
}

/**
 * Lets the user tick items of a list: `new Ticks(() => list.items, { idOf })`, shown by `TickRow` or `TickBox` and by `TickBar`.
 * `ticked` contains only items that are in the list now. Call `clear` after using them, and when another list replaces this one.
 */
export class Ticks<Item> implements TickState<Item> {
  private readonly ids = observable.set<string>()
  /** All are ticked, including items that the list loads later. */
  private isAll = false

  constructor(
    private readonly items: () => readonly Item[],
    private readonly rules: Rules<Item>,
  ) {
    makeState(this)
  }

  get ticked() {
    return this.items().filter(this.isTicked)
  }

  isTicked(item: Item) {
    return this.canTick(item) && (this.isAll || this.ids.has(this.rules.idOf(item)))
  }

  disabledReason(item: Item) {
    return this.rules.disabledReason?.(item) ?? ''
  }

  tick(items: Item[], isTicked: boolean) {
    const free = items.filter(this.canTick)
    if (!free.length && items[0]) showToastMessage(this.disabledReason(items[0]))
    if (this.isAll) this.ids.replace(this.ticked.map(this.rules.idOf))
    this.isAll = false
    for (const id of free.map(this.rules.idOf)) isTicked ? this.ids.add(id) : this.ids.delete(id)
    const all = this.items().filter(this.canTick)
    this.isAll = all.length > 0 && all.every(this.isTicked)
  }

  clear() {
    this.ids.clear()
    this.isAll = false
  }

  private canTick(item: Item) {
    return Boolean(this.rules.idOf(item)) && !this.disabledReason(item)
  }
}
