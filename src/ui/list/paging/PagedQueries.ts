import { makeState } from '~/device/makeState'
import type { PagedQuery } from './PagedQuery'

const maxHiddenLists = 8

/**
 * A list for each value of a choice, such as each category. A list that the user has opened before shows again at once, and is
 * then updated.
 */
export class PagedQueries<Item> {
  list: PagedQuery<Item>
  private readonly lists = new Map<string, PagedQuery<Item>>()

  constructor(
    public value: string,
    private readonly createList: (value: string) => PagedQuery<Item>,
  ) {
    makeState(this)
    this.list = this.createList(value)
  }

  /** Choosing the same value again reloads its list from the start. */
  choose(value: string) {
    const isSame = value === this.value
    const loadedList = isSame ? this.list : this.lists.get(value)
    this.lists.set(this.value, this.list)
    this.lists.delete(value)
    for (const oldest of [...this.lists.keys()].slice(0, -maxHiddenLists)) this.lists.delete(oldest)
    // If the first page is still loading, it isn't requested again.
    if (loadedList?.hasLoaded || loadedList?.isLoading === false) void (isSame ? loadedList.refresh() : loadedList.catchUp())
    this.value = value
    this.list = loadedList ?? this.createList(value)
  }

  remove(isItem: (item: Item) => boolean) {
    for (const list of [this.list, ...this.lists.values()]) list.remove(isItem)
  }
}
