import { makeState } from '~/device/makeState'
import type { Paged } from './Paged'

/** So many lists are kept beside the one that shows. */
const keptLists = 8

/** A list for each choice, such as each category. One that was open before shows again at once, as it was and then as it is. */
export class PagedChoice<Item> {
  list: Paged<Item>
  private readonly kept = new Map<string, Paged<Item>>()

  constructor(
    public value: string,
    private readonly open: (value: string) => Paged<Item>,
  ) {
    makeState(this)
    this.list = this.open(value)
  }

  /** Shows the list of another choice. The same one again reads its list anew. */
  choose(value: string) {
    const known = value === this.value ? this.list : this.kept.get(value)
    this.kept.set(this.value, this.list)
    this.kept.delete(value)
    for (const oldest of [...this.kept.keys()].slice(0, -keptLists)) this.kept.delete(oldest)
    if (known?.hasLoaded) {
      if (value === this.value) known.refresh()
      else known.catchUp()
    } else if (known?.isLoading === false) known.refresh()
    this.value = value
    this.list = known ?? this.open(value)
  }

  /** Reads the list anew, and forgets the others. */
  async refresh() {
    this.kept.clear()
    await this.list.refresh()
  }

  /** Reads the list again where the user is in it, and forgets the others: for whoever has just signed in. */
  async catchUp() {
    this.kept.clear()
    await this.list.catchUp()
  }

  /** Reads anew what has changed, and forgets the other lists: it may have come from one of them, or gone there. */
  async reloadAround(isItem: (item: Item) => boolean) {
    this.kept.clear()
    await this.list.reloadAround(isItem)
  }

  /** Takes items out of every list. */
  remove(isItem: (item: Item) => boolean) {
    for (const list of [this.list, ...this.kept.values()]) list.remove(isItem)
  }
}
