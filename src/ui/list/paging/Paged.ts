import { compareStructural } from 'mobx'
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

/** For pages that are counted from 1: the first one that isn't full is the last. */
export const numbered =
  <Item>(size: number, read: (page: number) => Promise<Item[]>): ReadPage<Item, number> =>
  async (page = 1) => {
    const items = await read(page)
    return { items, next: items.length < size ? undefined : page + 1 }
  }

/** A list that the back end hands out page by page. */
export class Paged<Item> {
  private pages: { mark?: unknown; items: Item[] }[] = []
  private next?: unknown
  readonly isAlive: boolean
  private readonly answer = new NewestAnswer()
  /** What was taken out since the newest load began: its answer may still hold it. */
  private removed: ((item: Item) => boolean)[] = []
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
    this.pages = []
    this.next = undefined
    this.hasLoaded = false
    return this.read(0)
  }

  async more() {
    if (this.hasMore && !this.isLoading) await this.read(this.pages.length, this.next)
  }

  /**
   * Reads the pages again that hold such items, and every page after one from which an item has gone or come. What has left its page, or
   * was in none, may be anywhere: then all are read. The list keeps its length, so that nobody loses their place.
   */
  async reloadAround(isItem: (item: Item) => boolean) {
    if (!this.hasLoaded) return this.refresh()
    const holds = ({ items }: { items: Item[] }) => items.some(isItem)
    this.removed = []
    await this.answer.ask(
      async () => {
        const known = this.pages
        // Of a single page there is nothing to spare, and it isn't read twice for an item that has left it.
        const canSpare = known.length > 1 && known.some(holds)
        return (canSpare && (await this.readAgain(known, holds))) || this.readAgain(known, () => true)
      },
      (read) => {
        if (!read) return
        this.isBehind = false
        this.pages = read.pages.map((page) => ({ ...page, items: this.withoutRemoved(page.items) }))
        this.next = read.next
      },
      (error) => {
        this.isBehind = true
        missReload(error)
      },
    )
  }

  /** Reads all pages again that are there, since time may have changed them. */
  catchUp() {
    return this.reloadAround(() => true)
  }

  /** Answers nothing when one of the wanted pages has lost what it was wanted for. */
  private async readAgain(known: { mark?: unknown; items: Item[] }[], isWanted: (page: { items: Item[] }) => boolean) {
    const pages: typeof known = []
    let next = this.next
    let hasMoved = false
    for (const [place, page] of known.entries()) {
      if (!hasMoved && !isWanted(page)) {
        pages.push(page)
        continue
      }
      const mark = hasMoved ? next : page.mark
      const read = await this.readPage(mark)
      if (!isWanted(read)) return undefined
      pages.push({ mark, items: read.items })
      const isLast = place === known.length - 1
      hasMoved ||= !compareStructural(read.items.map(this.idOf), page.items.map(this.idOf))
      if (hasMoved || isLast) next = read.next === mark ? undefined : read.next
      if (hasMoved && !next) break
    }
    return { pages, next }
  }

  /** Takes items out without asking the back end. Where pages are counted, `reloadAround` also gets those that moved up. */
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
        this.pages = [...this.pages.slice(0, place), { mark, items: this.withoutRemoved(items) }]
        this.next = next === mark ? undefined : next
        this.hasLoaded = true
        if (!place) this.isBehind = false
      },
      (error) => {
        const leavesGap = place === this.pages.length
        this.isBehind ||= !leavesGap
        if (leavesGap) this.failure = messageOf(error)
        else missReload(error)
      },
    )
  }
}
