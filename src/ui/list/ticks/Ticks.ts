import { observable } from 'mobx'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'

/** Knows what is ticked: `Ticks`, or somebody who lets the back end keep it, such as the cart. */
export interface Ticking<Item> {
  isTicked: (item: Item) => boolean
  tick: (items: Item[], isTicked: boolean) => unknown
  /** Says why an item can't be ticked, and nothing if it can. */
  whyNot?: (item: Item) => string
}

interface Rules<Item> {
  /** One without an id can't be ticked. */
  idOf: (item: Item) => string
  whyNot?: (item: Item) => string
}

/**
 * To let the user choose many of a list: `new Ticks(() => list.items, { idOf })`, drawn by `TickRow` or `TickBox` and by `TickBar`. Act on
 * `ticked`, which holds only what is in the list now, and `clear` it after that, and when another list takes its place.
 */
export class Ticks<Item> implements Ticking<Item> {
  private readonly ids = observable.set<string>()
  /** What the list gets later is ticked too. */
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

  whyNot(item: Item) {
    return this.rules.whyNot?.(item) ?? ''
  }

  tick(items: Item[], isTicked: boolean) {
    const free = items.filter(this.canTick)
    if (!free.length && items[0]) showToastMessage(this.whyNot(items[0]))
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
    return Boolean(this.rules.idOf(item)) && !this.whyNot(item)
  }
}
