import { compareStructural } from 'mobx'
import { makeState } from '~/device/makeState'
import { type DataKind, LatestRequest } from '~/stores/LatestRequest'
import { messageOf } from '~/ui/feedback/feedback'

interface Page<Item, Cursor> {
  items: Item[]
  /** The cursor of the next page. Without one, the list ends. */
  next?: Cursor | null
}

/** Reads one page of a list. The cursor says which one: a page number, a date or the last id. The first page has none. */
export type FetchPage<Item, Cursor> = (cursor?: Cursor) => Promise<Page<Item, Cursor>>

/** For pages counted from 1. The first page with fewer items than `size` is the last. If any may be short, use 1. */
export const byPageNumber =
  <Item>(size: number, read: (page: number) => Promise<Item[]>): FetchPage<Item, number> =>
  async (page = 1) => {
    const items = await read(page)
    return { items, next: items.length < size ? undefined : page + 1 }
  }

/**
 * Some back ends never end a list: they repeat the last page, or start again. So a list ends after a repeated page, or after this
 * many pages without a new item. Fewer may mean that new items have moved the others down.
 */
const maxPagesWithoutNewItems = 5

const hasNoNewItems = (pages: LoadedPage<unknown>[]) =>
  pages.length >= maxPagesWithoutNewItems && pages.slice(-maxPagesWithoutNewItems).every(({ size }) => !size)

interface LoadedPage<Item> {
  cursor: unknown
  /** Without items of earlier pages. */
  items: readonly Item[]
  /** The number of items before the user removed any. */
  size: number
}

/**
 * A list that the back end sends page by page. Changes move items between pages, so all pages on the screen are reloaded in one
 * go. Those above are outdated then, and are reloaded when the user scrolls near them.
 */
export class PagedQuery<Item> {
  private pages: LoadedPage<Item>[] = []
  /** The cursor of the next page. Undefined if the list is complete. */
  private next?: unknown
  /** The number of pages at the start that may be outdated. */
  private outdatedCount = 0
  /** The items near the screen. Until the list is rendered, this means all. */
  private visibleRange = { from: 0, to: Number.POSITIVE_INFINITY }
  /** What the user has removed since the latest request, whose response may still contain it. */
  private removed: ((item: Item) => boolean)[] = []
  readonly request: LatestRequest
  hasLoaded = false
  failure = ''

  /**
   * Loads the first page at once. Of several items with the same id, only the first is kept. `readId` returns an item's id, by
   * default its `id`.
   */
  constructor(
    // biome-ignore lint/suspicious/noExplicitAny: the cursor's type concerns only the reader and the back end
    private readonly fetchPage: FetchPage<Item, any>,
    private readonly readId = (item: Item): unknown => (item as { id?: unknown }).id,
    about?: DataKind,
  ) {
    this.request = new LatestRequest(about)
    makeState(this)
    this.refresh()
  }

  /** An item without an id differs from all others. */
  private idOf(item: Item) {
    return this.readId(item) || item
  }

  get items(): readonly Item[] {
    return this.pages.flatMap(({ items }) => items)
  }

  get isLoading() {
    return this.request.isPending
  }

  get hasMore() {
    return !this.hasLoaded || Boolean(this.next)
  }

  get isEmpty() {
    return !this.hasMore && !this.items.length
  }

  /** The key of an item's row: its id, or its index if it has none. */
  keyOf(item: Item, index: number) {
    const id = this.idOf(item)
    return typeof id === 'object' ? `#${index}` : String(id)
  }

  /** Loads the list again from the first page, when the user asks for it. The old items stay until it arrives. */
  refresh() {
    this.failure = ''
    return this.loadPages(0, () => 1, this.hasLoaded ? this.request.handleReloadError : this.fail)
  }

  /** Reloads the visible items, and keeps the user's place. For changes made elsewhere. */
  async catchUp() {
    if (!this.hasLoaded) return this.refresh()
    this.outdatedCount = this.pages.length
    await this.renew()
  }

  /**
   * Loads pages until the list is longer. If the visible pages are outdated, they are reloaded together with the next one, which
   * may not follow them any more.
   */
  async loadMore() {
    if (!this.hasMore || this.isLoading) return
    this.failure = ''
    const { isStale } = this.request
    const stayStale = () => isStale && this.request.invalidate()
    const index = this.firstOutdatedPage ?? this.pages.length
    const reading = this.loadPages(
      index,
      () => this.items.length + 1,
      (error) => {
        stayStale()
        this.fail(error)
      },
    )
    // The next page doesn't update those before it.
    if (index === this.pages.length) stayStale()
    await reading
  }

  /** The component that renders the list reports here which items are near the screen. */
  setVisibleRange(from: number, to: number) {
    this.visibleRange = { from, to }
    if (!this.isLoading) void this.renew()
  }

  /** Removes items without a request. If pages are numbered, call `catchUp` next: later items have moved up a page. */
  remove(isItem: (item: Item) => boolean) {
    this.removed.push(isItem)
    this.pages = this.withoutRemoved(this.pages)
  }

  private withoutRemoved(pages: LoadedPage<Item>[]) {
    const stays = (item: Item) => !this.removed.some((isRemoved) => isRemoved(item))
    return pages.map((page) => ({ ...page, items: page.items.filter(stays) }))
  }

  /**
   * The first page to reload, or `undefined` if all pages near the screen are new. If items were removed from a page above the
   * screen, it is that page, since all later items have moved up.
   */
  private get firstOutdatedPage() {
    const firstVisible = this.items[Math.min(this.visibleRange.from, this.items.length - 1)]
    const isFirst = ({ items, size }: LoadedPage<Item>) => items.length < size || items.some((item) => item === firstVisible)
    const index = Math.max(0, this.pages.findIndex(isFirst))
    return index < this.outdatedCount ? index : undefined
  }

  private async renew() {
    const index = this.firstOutdatedPage
    if (index === undefined) return
    console.debug(`[Order] reload page ${index + 1}`)
    await this.loadPages(index, () => Math.min(this.visibleRange.to, this.items.length), this.request.handleReloadError)
  }

  private async loadPages(index: number, minLength: () => number, fail: (error: unknown) => void) {
    this.removed = []
    await this.request.send(
      () => this.fetchPages(index, minLength),
      ({ pages, next }) => {
        this.pages = this.withoutRemoved(pages)
        this.next = next
        this.outdatedCount = Math.min(this.outdatedCount, index)
        this.hasLoaded = true
        this.failure = ''
        // The user may have scrolled up to outdated pages meanwhile.
        return this.renew()
      },
      fail,
    )
  }

  /** Reads pages from an index on, until the list is as long as wanted. */
  private async fetchPages(index: number, minLength: () => number): Promise<{ pages: LoadedPage<Item>[]; next?: unknown }> {
    const pages = this.pages.slice(0, index)
    const oldPage = this.pages[index]
    let cursor = oldPage ? oldPage.cursor : this.next
    let response = await this.fetchPage(cursor)
    if (this.mayOverlap(pages.at(-1), response.items)) return this.fetchPages(index - 1, minLength)
    const knownIds = new Set(pages.flatMap(({ items }) => items.map(this.idOf)))
    let previousIds: unknown[] | undefined
    while (true) {
      const ids = response.items.map(this.idOf)
      const newItems: Item[] = []
      for (const item of response.items) {
        if (!knownIds.has(this.idOf(item))) newItems.push(item)
        knownIds.add(this.idOf(item))
      }
      pages.push({ cursor, items: newItems, size: newItems.length })
      const isEndless = compareStructural(ids, previousIds) || hasNoNewItems(pages)
      cursor = isEndless ? undefined : response.next
      if (!cursor || knownIds.size >= minLength()) return { pages, next: cursor }
      previousIds = ids
      response = await this.fetchPage(cursor)
    }
  }

  /**
   * Whether new items may have moved the list down, so that the previous page has to be reloaded, too. This concerns only items
   * without an id, since one of them can't be told from another that looks the same.
   */
  private mayOverlap(previousPage: LoadedPage<Item> | undefined, items: Item[]) {
    const lastItem = previousPage?.items.at(-1)
    const looksSame = (item: Item) => item !== lastItem && compareStructural(item, lastItem)
    return lastItem !== undefined && items.some((item) => !this.readId(item) && looksSame(item))
  }

  private fail(error: unknown) {
    console.debug(`debugInt loadMore error: ${error}`)
    this.failure = messageOf(error)
  }
}
