import { compareStructural } from 'mobx'
import { makeState } from '~/device/makeState'
import { type DataKind, LatestRequest } from '~/stores/LatestRequest'
import { messageOf } from '~/ui/feedback/feedback'

interface Page<Item, Mark> {
  items: Item[]
  /** The mark of the page after this one. An empty mark ends the list. */
  next?: Mark | null
}

/** Reads one page of a list. The mark tells the back end which: a page number, a cursor or the last id. The first page has none. */
export type ReadPage<Item, Mark> = (mark?: Mark) => Promise<Page<Item, Mark>>

/** Reads a list whose pages are counted from 1. The first with fewer items than `size` is the last. If any may be short, `size` is 1. */
export const byPageNumber =
  <Item>(size: number, read: (page: number) => Promise<Item[]>): ReadPage<Item, number> =>
  async (page = 1) => {
    const items = await read(page)
    return { items, next: items.length < size ? undefined : page + 1 }
  }

/**
 * Some back ends never say that a list is complete: they repeat their last page for ever, or start over. A page like the one before it
 * ends the list, and so do that many pages in a row without a new item. Fewer only mean that new items have moved the others down.
 */
const maxPagesWithoutNews = 5

/** How items are told apart, unless the list says otherwise: by their `id`. An item without one is the same as no other. */
const ownId = (item: unknown) => (item as { id?: unknown }).id || item

/** A page that the app has read. */
interface KnownPage<Item> {
  mark: unknown
  /** The page's items, without those that an earlier page has brought already. */
  items: readonly Item[]
  /** How many items the page had before the user removed any. */
  size: number
}

/**
 * A list that the back end hands out page by page. When it changes, items move from one page to another, so a page is never read again
 * alone. Instead, all pages from the first one on the screen to the last are read again in one go. The pages above the screen are old then,
 * and are read again when the user scrolls near them.
 */
export class PagedQuery<Item> {
  private pages: KnownPage<Item>[] = []
  /** The mark of the page after the last one that was read. Without it, the list is complete. */
  private next?: unknown
  /** How many pages at the start may have changed since they were read. */
  private old = 0
  /** Which items are near the screen. All of them count as near until the list is drawn. */
  private near = { from: 0, to: Number.POSITIVE_INFINITY }
  /** What the user has removed since the newest request: its answer may still have it. */
  private removed: ((item: Item) => boolean)[] = []
  readonly request: LatestRequest
  /** Whether the first page has arrived. */
  hasLoaded = false
  /** Why the first or the next page could not be loaded. */
  failure = ''

  /** Asks for the first page at once. If pages bring items with the same id, only the first of these is kept. */
  constructor(
    // biome-ignore lint/suspicious/noExplicitAny: what a mark is stays between the reader and the back end
    private readonly readPage: ReadPage<Item, any>,
    private readonly idOf: (item: Item) => unknown = ownId,
    about?: DataKind,
  ) {
    this.request = new LatestRequest(about)
    makeState(this)
    this.refresh()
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

  /** The key of an item's row, which stays the same as long as the item has an id. Without one, it is the item's place. */
  keyOf(item: Item, place: number) {
    const id = this.idOf(item)
    return typeof id === 'object' ? `#${place}` : String(id)
  }

  /** Begins again with the first page, when the user asks for that. The old items stay until it arrives. */
  refresh() {
    this.failure = ''
    return this.read(0, () => 1, this.hasLoaded ? this.request.miss : this.fail)
  }

  /** Reads again what the user sees, and keeps their place in the list. For changes that the user hasn't made here. */
  async catchUp() {
    if (!this.hasLoaded) return this.refresh()
    this.old = this.pages.length
    await this.renew()
  }

  /**
   * Reads pages until the list is longer. If the pages on the screen are old, they are read again together with the next one,
   * which may not follow them any more.
   */
  async more() {
    if (!this.hasMore || this.isLoading) return
    this.failure = ''
    const { isStale: isOld } = this.request
    const stayOld = () => isOld && this.request.invalidate()
    const place = this.oldPlace ?? this.pages.length
    const reading = this.read(
      place,
      () => this.items.length + 1,
      (error) => {
        stayOld()
        this.fail(error)
      },
    )
    // A next page makes those before it no newer.
    if (place === this.pages.length) stayOld()
    await reading
  }

  /** Hears which items are near the screen from the component that draws the list. */
  setVisibleRange(from: number, to: number) {
    this.near = { from, to }
    if (!this.isLoading) void this.renew()
  }

  /**
   * Removes items without asking the back end. Where pages are counted, call `catchUp` then: later items have moved up to earlier pages.
   */
  remove(isItem: (item: Item) => boolean) {
    this.removed.push(isItem)
    this.pages = this.withoutRemoved(this.pages)
  }

  private withoutRemoved(pages: KnownPage<Item>[]) {
    const stays = (item: Item) => !this.removed.some((isRemoved) => isRemoved(item))
    return pages.map((page) => ({ ...page, items: page.items.filter(stays) }))
  }

  /**
   * The first page that must be read again to bring the screen up to date, or `undefined` if all pages near the screen are new. If items
   * were removed from a page above the screen, all later ones have moved up, so it is that page.
   */
  private get oldPlace() {
    const near = this.items[Math.min(this.near.from, this.items.length - 1)]
    const isFirst = ({ items, size }: KnownPage<Item>) => items.length < size || items.some((item) => item === near)
    const place = Math.max(0, this.pages.findIndex(isFirst))
    return place < this.old ? place : undefined
  }

  /** Reads the pages near the screen again if they are old. */
  private async renew() {
    const place = this.oldPlace
    if (place === undefined) return
    await this.read(place, () => Math.min(this.near.to, this.items.length), this.request.miss)
  }

  private async read(place: number, wanted: () => number, fail: (error: unknown) => void) {
    this.removed = []
    await this.request.send(
      () => this.readStretch(place, wanted),
      ({ pages, next }) => {
        this.pages = this.withoutRemoved(pages)
        this.next = next
        this.old = Math.min(this.old, place)
        this.hasLoaded = true
        this.failure = ''
        // The user may have scrolled up to old pages meanwhile, so this looks again.
        return this.renew()
      },
      fail,
    )
  }

  /** Reads pages from a place on, one after the other, until the list is as long as wanted. */
  private async readStretch(place: number, wanted: () => number): Promise<{ pages: KnownPage<Item>[]; next?: unknown }> {
    const pages = this.pages.slice(0, place)
    const known = new Set(pages.flatMap(({ items }) => items.map(this.idOf)))
    /**
     * Without an id, an item can't be told from another that looks the same. So if a page has the last one that is known, new items may have
     * moved the list down, and the page before is read again, too.
     */
    const end = pages.at(-1)?.items.at(-1)
    const mayOverlap = (items: readonly Item[]) =>
      end !== undefined && items.some((item) => !known.has(this.idOf(item)) && compareStructural(item, end))
    const isNew = (item: Item) => !known.has(this.idOf(item)) && known.add(this.idOf(item))
    const former = this.pages[place]
    let mark = former ? former.mark : this.next
    let last: unknown[] | undefined
    let pagesWithoutNews = 0
    do {
      const { items, next } = await this.readPage(mark)
      if (!last && mayOverlap(items)) return this.readStretch(place - 1, wanted)
      const added = items.filter(isNew)
      pages.push({ mark, items: added, size: added.length })
      pagesWithoutNews = added.length ? 0 : pagesWithoutNews + 1
      const ids = items.map(this.idOf)
      const isRepeated = compareStructural(ids, last)
      last = ids
      mark = isRepeated || pagesWithoutNews === maxPagesWithoutNews ? undefined : next
    } while (mark && known.size < wanted())
    return { pages, next: mark }
  }

  private fail(error: unknown) {
    console.debug(`debugInt loadMore error: ${error}`)
    this.failure = messageOf(error)
  }
}
