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

  /** Shows the list of another choice. The same one again begins its list anew. */
  choose(value: string) {
    const isSame = value === this.value
    const known = isSame ? this.list : this.kept.get(value)
    this.kept.set(this.value, this.list)
    this.kept.delete(value)
    for (const oldest of [...this.kept.keys()].slice(0, -keptLists)) this.kept.delete(oldest)
    // A first page that is still on its way will do.
    if (known?.hasLoaded || known?.isLoading === false) void (isSame ? known.refresh() : known.catchUp())
    this.value = value
    this.list = known ?? this.open(value)
  }

  /** Takes items out of every list. */
  remove(isItem: (item: Item) => boolean) {
    for (const list of [this.list, ...this.kept.values()]) list.remove(isItem)
  }
}
