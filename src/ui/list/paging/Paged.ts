import { makeState } from '~/device/makeState'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { messageOf } from '~/ui/feedback/feedback'
import { missReload } from '~/ui/state/reloads'

interface Page<Item, Mark> {
  items: Item[]
  /** The mark of the page after this one; an empty one ends the list. */
  next?: Mark | null
}

/** Reads the page at a mark: a page number, a cursor, the last id, whatever the back end goes by. The first page has none. */
export type ReadPage<Item, Mark> = (mark?: Mark) => Promise<Page<Item, Mark>>

/** For pages that are counted from 1: the first one with fewer items than `size` is the last. Where any may be short, `size` is 1. */
export const numbered =
  <Item>(size: number, read: (page: number) => Promise<Item[]>): ReadPage<Item, number> =>
  async (page = 1) => {
    const items = await read(page)
    return { items, next: items.length < size ? undefined : page + 1 }
  }

/** A page that is in the list. */
interface KnownPage<Item> {
  mark: unknown
  /** What no page before it has brought. */
  items: readonly Item[]
  /** How many of them there were before any were taken out. */
  size: number
}

/**
 * A list that the back end hands out page by page. It may change at any time, and its items then move from one page to another. So no page
 * is ever read again alone: what the user sees is read again in one stretch of pages, which takes the place of all that was there from its
 * first page on. What lies above is old then, and is read again when it comes near the screen.
 */
export class Paged<Item> {
  private pages: KnownPage<Item>[] = []
  /** The mark of the page after them. Without one the list is at its end. */
  private next?: unknown
  /** So many pages at the start may have changed since they were read. */
  private old = 0
  /** The places of the items near the screen. All count as near until the list is drawn. */
  private near = { from: 0, to: Number.POSITIVE_INFINITY }
  /** What was taken out since the newest request: its answer may still hold it. */
  private removed: ((item: Item) => boolean)[] = []
  private readonly answer = new NewestAnswer()
  readonly isAlive: boolean
  /** The first page has arrived. */
  hasLoaded = false
  /** Why the first or the next page is missing. */
  failure = ''
  /** What is there may be out of date, since it could not be read again. */
  isBehind = false

  /** The first page is asked for at once. Of items with the same id, which moving pages may bring, the first stays. */
  constructor(
    // biome-ignore lint/suspicious/noExplicitAny: what a mark is stays between the reader and the back end
    private readonly readPage: ReadPage<Item, any>,
    private readonly idOf: (item: Item) => unknown = (item) => item,
    /** The list changes by itself, or with the user's orders: what draws it then reads it again when there may be news. */
    { isAlive = false } = {},
  ) {
    this.isAlive = isAlive
    makeState(this)
    this.refresh()
  }

  get items(): readonly Item[] {
    return this.pages.flatMap(({ items }) => items)
  }

  get isLoading() {
    return this.answer.isAwaited
  }

  get hasMore() {
    return !this.hasLoaded || Boolean(this.next)
  }

  get isEmpty() {
    return !this.hasMore && !this.items.length
  }

  /** Begins anew with the first page, for a user who asks for that. What is there stays until it comes. */
  refresh() {
    this.failure = ''
    return this.read(0, () => 1, this.hasLoaded ? this.fallBehind : this.miss)
  }

  /** Reads again what the user sees, who keeps his place. For all that changes by itself, or is changed elsewhere. */
  async catchUp() {
    if (!this.hasLoaded) return this.refresh()
    this.old = this.pages.length
    await this.renew()
  }

  /** Reads on until there is more. The next page may not follow an old one any more: then it comes in one stretch with those on the screen. */
  async more() {
    if (!this.hasMore || this.isLoading) return
    this.failure = ''
    await this.read(this.oldPlace ?? this.pages.length, () => this.items.length + 1, this.miss)
  }

  /** Hears from whoever draws the list which items are near the screen. */
  seeNear(from: number, to: number) {
    this.near = { from, to }
    if (!this.isLoading) void this.renew()
  }

  /** Takes items out without asking the back end. Where pages are counted, `catchUp` then brings what has moved up. */
  remove(isItem: (item: Item) => boolean) {
    this.removed.push(isItem)
    this.pages = this.withoutRemoved(this.pages)
  }

  private withoutRemoved(pages: KnownPage<Item>[]) {
    const stays = (item: Item) => !this.removed.some((isRemoved) => isRemoved(item))
    return pages.map((page) => ({ ...page, items: page.items.filter(stays) }))
  }

  /**
   * The page with which a stretch begins that makes the screen new. There is none while all pages near the screen are new. Where something
   * was taken out of a page further up, all below it has moved up, so the stretch begins there already.
   */
  private get oldPlace() {
    const above = this.items[Math.min(this.near.from, this.items.length) - 1]
    const isFirst = ({ items, size }: KnownPage<Item>) => items.length < size || items.some((item) => item === above)
    const place = Math.max(0, this.pages.findIndex(isFirst))
    return place < this.old ? place : undefined
  }

  /** Reads what is near the screen again if it is old. */
  private async renew() {
    const place = this.oldPlace
    if (place === undefined) return
    await this.read(place, () => Math.min(this.near.to, this.items.length), this.fallBehind)
  }

  private async read(place: number, wanted: () => number, fail: (error: unknown) => void) {
    this.removed = []
    await this.answer.ask(
      () => this.readStretch(place, wanted),
      ({ pages, next }) => {
        this.pages = this.withoutRemoved(pages)
        this.next = next
        this.old = Math.min(this.old, place)
        this.hasLoaded = true
        this.failure = ''
        this.isBehind = false
        // The user may have scrolled up to old pages meanwhile.
        return this.renew()
      },
      fail,
    )
  }

  /** Reads pages from a place on, each by the mark that came with the one before it, until the list is as long as wanted. */
  private async readStretch(place: number, wanted: () => number) {
    const pages = this.pages.slice(0, place)
    const idsOf = (known: KnownPage<Item>[]) => known.flatMap(({ items }) => items.map(this.idOf))
    const shown = new Set(idsOf(pages))
    // What lies on old pages may have moved down since. When it comes again, that doesn't mean that the back end repeats itself.
    const sent = new Set(idsOf(pages.slice(this.old)))
    const former = this.pages[place]
    let mark = former ? former.mark : this.next
    let pagesWithoutNews = 0
    do {
      const { items, next } = await this.readPage(mark)
      const added: Item[] = []
      const sentBefore = sent.size
      for (const item of items) {
        const id = this.idOf(item)
        if (!shown.has(id)) added.push(item)
        shown.add(id)
        sent.add(id)
      }
      pages.push({ mark, items: added, size: added.length })
      pagesWithoutNews = sent.size > sentBefore ? 0 : pagesWithoutNews + 1
      // Some back ends leave one page empty and go on. Others go on for ever behind their last item.
      mark = pagesWithoutNews < 2 ? next : undefined
    } while (mark && shown.size < wanted())
    return { pages, next: mark }
  }

  private miss(error: unknown) {
    console.debug(`debugInt loadMore error: ${error}`)
    this.failure = messageOf(error)
  }

  private fallBehind(error: unknown) {
    this.isBehind = true
    missReload(error)
  }
}
