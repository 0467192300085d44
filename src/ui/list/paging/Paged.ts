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

interface KnownPage<Item> {
  mark?: unknown
  items: Item[]
  /** The page may have changed since it was read. */
  isOld?: boolean
  /** By how many places its items have moved up since, as others have gone. */
  shift?: number
}

/** A list that the back end hands out page by page. */
export class Paged<Item> {
  private pages: KnownPage<Item>[] = []
  private next?: unknown
  readonly isAlive: boolean
  private readonly answer = new NewestAnswer()
  /** What was taken out since the newest load began: its answer may still hold it. */
  private removed: ((item: Item) => boolean)[] = []
  /** The places of the items near the screen. All count as near until the list is drawn. */
  private near = { from: 0, to: Number.POSITIVE_INFINITY }
  /** How many items the first page had. */
  private size = 0
  /** Stands for the list until another one takes its turn, which is then looked at from its start. */
  turn = {}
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
    const seen = new Set()
    return this.pages.flatMap(({ items }) =>
      items.filter((item) => {
        const id = this.idOf(item)
        return !seen.has(id) && seen.add(id)
      }),
    )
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

  /** Reads the list from its start. What is there stays until the answer comes. */
  refresh() {
    return this.read(0)
  }

  /** Forgets the list and reads another: for a new filter, order or tab. */
  restart() {
    this.turn = {}
    this.pages = []
    this.next = undefined
    this.hasLoaded = false
    return this.read(0)
  }

  /**
   * Reads the next page. Where pages are counted and items have gone, its first ones have moved up into the last that are known: those
   * are read again before it, and may bring enough.
   */
  async more() {
    if (!this.hasMore || this.isLoading) return
    const known = this.items.length
    const end = this.pages.length
    const { isOld, shift = 0 } = this.pages[end - 1] ?? {}
    const moved = Math.max(Number(isOld ?? false), Math.ceil(shift / Math.max(this.size, 1)))
    this.failure = ''
    for (let place = Math.max(end - moved, 0); place < end; place++)
      if (!(await this.readAgain(place, undefined, (error) => this.missMore(error)))) return
    if (this.items.length <= known && this.hasMore) await this.read(this.pages.length, this.next)
  }

  private missMore(error: unknown) {
    console.debug(`debugInt loadMore error: ${error}`)
    this.failure = messageOf(error)
  }

  /** Hears from whoever draws the list which items are near the screen, and reads old pages again there. */
  seeNear(from: number, to: number) {
    this.near = { from, to }
    if (!this.isLoading) void this.renew()
  }

  /**
   * Reads the pages again that hold such items. What has left its page may have moved up, so that pages above are old from then on.
   * What was in none may be anywhere: then the whole list is old.
   */
  async reloadAround(isItem: (item: Item) => boolean) {
    if (!this.hasLoaded) return this.refresh()
    const holding = this.pages.flatMap(({ items }, place) => (items.some(isItem) ? place : []))
    if (!holding.length) return this.catchUp()
    for (const place of holding) {
      const before = this.count(place, isItem)
      if (!(await this.readAgain(place, isItem))) return
      const gone = before - this.count(place, isItem)
      if (gone) this.age((page, other) => (other < place ? { ...page, isOld: true } : page))
      this.moveUp(place, gone)
    }
  }

  /** Time may have changed all pages that are there. Those near the screen are read again now, the others when they come near. */
  async catchUp() {
    if (!this.hasLoaded) return this.refresh()
    this.age((page) => ({ ...page, isOld: true }))
    await this.renew()
  }

  /** Takes out what is gone for good. Of the pages that held it only the first is read again, for what has moved up. */
  async drop(isItem: (item: Item) => boolean) {
    const place = this.pages.findIndex(({ items }) => items.some(isItem))
    if (place < 0) return
    this.moveUp(place, this.items.filter(isItem).length)
    this.remove(isItem)
    await this.readAgain(place)
  }

  private count(place: number, isItem: (item: Item) => boolean) {
    return this.pages[place]?.items.filter(isItem).length ?? 0
  }

  private age(aged: (page: KnownPage<Item>, place: number) => KnownPage<Item>) {
    this.pages = this.pages.map(aged)
  }

  private moveUp(place: number, by: number) {
    if (by) this.age((page, other) => (other > place ? { ...page, shift: (page.shift ?? 0) + by } : page))
  }

  private async renew(): Promise<void> {
    let start = 0
    const place = this.pages.findIndex(({ items, isOld }) => {
      const isNear = (start < this.near.to && start + items.length > this.near.from) || !this.items.length
      start += items.length
      return isOld && isNear
    })
    if (place >= 0 && (await this.readAgain(place))) await this.renew()
  }

  /** Answers whether the page was read, and nothing else has been asked for meanwhile. What is `sought` isn't missed where it has gone. */
  private async readAgain(place: number, sought = (_: Item) => false, fail = missReload) {
    const known = this.pages[place]
    if (!known) return false
    let isRead = false
    this.removed = []
    await this.answer.ask(
      () => this.readPage(known.mark),
      ({ items, next }) => {
        isRead = true
        this.isBehind = false
        this.failure = ''
        const kept = known.items.filter((item) => !sought(item))
        this.putAgain(place, { ...known, items: kept }, { items, next: next === known.mark ? undefined : next })
      },
      (error) => {
        this.isBehind = true
        fail(error)
      },
    )
    return isRead
  }

  /**
   * Puts a page in the place of its older self. What isn't on it any more may have moved to a neighbour that hasn't been read since: there
   * it stays until then, and nobody misses it.
   */
  private putAgain(place: number, known: KnownPage<Item>, { items, next }: Page<Item, unknown>) {
    const [now, before] = [new Set(items.map(this.idOf)), new Set(known.items.map(this.idOf))]
    const left = (from: number, to?: number) =>
      this.withoutRemoved(known.items.slice(from, to)).filter((item) => !now.has(this.idOf(item)))
    const firstKept = known.items.findIndex((item) => now.has(this.idOf(item)))
    const lastKept = items.findLastIndex((item) => before.has(this.idOf(item)))
    const newer = items.slice(0, Math.max(lastKept, 0)).filter((item) => !before.has(this.idOf(item))).length

    const pages = [...this.pages]
    pages[place] = { mark: known.mark, items: this.withoutRemoved(items) }
    const [above, below] = [pages[place - 1], pages[place + 1]]
    if (above?.isOld || above?.shift)
      pages[place - 1] = { ...above, items: [...above.items, ...left(0, firstKept < 0 ? undefined : firstKept)] }
    if (below) pages[place + 1] = { ...below, mark: next, items: [...(newer ? left(-newer) : []), ...below.items] }
    this.pages = next ? pages : pages.slice(0, place + 1)
    if (!next || !below) this.next = next
  }

  /** Takes items out without asking the back end. Where pages are counted, `drop` also gets those that moved up. */
  remove(isItem: (item: Item) => boolean) {
    this.removed.push(isItem)
    this.pages = this.pages.map((page) => ({ ...page, items: this.withoutRemoved(page.items) }))
  }

  /** Puts a changed item in the place of the one with its id. */
  replace(changed: Item) {
    const id = this.idOf(changed)
    const put = (item: Item) => (this.idOf(item) === id ? changed : item)
    this.pages = this.pages.map((page) => ({ ...page, items: page.items.map(put) }))
  }

  private withoutRemoved(items: Item[]) {
    return items.filter((item) => !this.removed.some((isRemoved) => isRemoved(item)))
  }

  private async read(place: number, mark?: unknown) {
    this.removed = []
    this.failure = ''
    await this.answer.ask(
      () => this.readPage(mark),
      ({ items, next }) => {
        const known = new Set(this.pages.slice(0, place).flatMap((page) => page.items.map(this.idOf)))
        // Some back ends go on for ever behind their last item. Others leave one page empty, and have more on the next.
        const isFirstEmpty = !items.length && this.pages[place - 1]?.items.length
        const isEnd = next === mark || (place > 0 && !isFirstEmpty && items.every((item) => known.has(this.idOf(item))))
        this.pages = [...this.pages.slice(0, place), { mark, items: this.withoutRemoved(items) }]
        this.next = isEnd ? undefined : next
        this.hasLoaded = true
        if (place) return
        this.isBehind = false
        this.size = items.length
      },
      (error) => {
        const leavesGap = place === this.pages.length
        this.isBehind ||= !leavesGap
        if (leavesGap) this.missMore(error)
        else missReload(error)
      },
    )
  }
}
