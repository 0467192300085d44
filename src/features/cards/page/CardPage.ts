import { makeAutoObservable, observable, observableRef, when } from 'mobx'
import { type CardPageInfo, type CardPagePlace, pageGetCardPageList, pageIndex } from '~/api/pages'
import { idle } from '~/device/idle'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import type { Card } from '../card'
import type { TabsCard } from '../kinds/tabs'
import { parseCardList } from '../registry'

interface CardPageOptions {
  /** Without one it is the app's home page. */
  page_id?: string
  /** The back end hands the page out part by part. */
  isPaged?: boolean
}

interface Part {
  cards: readonly Card[]
  hasMore: boolean
  info?: CardPageInfo
}

/** So many cards fill a screen. They don't wait for the code of those after them. */
export const firstScreen = 10

export const isTabsCard = (card: Card): card is TabsCard => card.type === 'tabs'

/** A page made of cards. Its first part is asked for at once; only the newest load writes into it. */
export class CardPage {
  cards: readonly Card[] = []
  info?: CardPageInfo
  /** The first part has arrived. */
  hasLoaded = false
  hasMore = false
  isLoading = false
  /** Why the first or the next part is missing. */
  failure = ''
  private newest = 0
  private isRenewing = false
  /** The tab that was chosen last, while its cards are on their way. */
  private awaited?: { bar: TabsCard; page_id: string }
  /** The tabs whose cards show, where it isn't the first of the bar. */
  private readonly shown = observable.map<Card, string>([], { deep: false })
  /** What each tab of a bar has shown so far. */
  private readonly kept = new WeakMap<Card, Map<string, Part>>()

  constructor(private readonly options: CardPageOptions = {}) {
    makeAutoObservable<this, 'options' | 'newest' | 'kept' | 'awaited'>(
      this,
      { cards: observableRef, info: observableRef, awaited: observableRef, options: false, newest: false, kept: false },
      { autoBind: true },
    )
    this.refresh()
  }

  /** Reads the page from its start. What is there stays until the answer comes. */
  async refresh() {
    const isFirst = !this.hasLoaded
    let awaited: CardPage['awaited']
    this.isRenewing = true
    await this.load(
      (put) => this.read(this.after(''), isFirst ? put : undefined),
      (part) => {
        awaited = this.awaited
        this.shown.clear()
        this.hasLoaded = true
        Object.assign(this, part)
      },
      (message) => {
        if (!isFirst) return showToastMessage(message)
        // Its first cards may show already, while the code of the others is lost.
        Object.assign(this, { hasLoaded: false, cards: [] })
        this.fail(message)
      },
    )
    // A tab that was tapped meanwhile opens on the new page.
    const bar = this.cards.filter(isTabsCard).find(({ page_card_id }) => page_card_id === awaited?.bar.page_card_id)
    if (bar && awaited) await this.openTab(bar, awaited.page_id)
  }

  /** Reads on after the last card. */
  async more() {
    const last = this.cards.at(-1)
    if (!last || !this.hasMore || this.isLoading) return
    const { page_id, page_card_id } = last
    const ext_info = JSON.stringify({ page_id, page_card_id, sort: '' })
    await this.load(
      () => this.read({ ext_info, ...this.after(page_card_id) }),
      ({ cards, hasMore }) => {
        this.cards = [...this.cards, ...cards]
        this.hasMore = hasMore
      },
      this.fail,
    )
  }

  /** Shows the cards of a tab below its bar. Those of the tab before are kept for the way back. */
  async openTab(bar: TabsCard, page_id: string) {
    this.awaited = { bar, page_id }
    // It follows once the page has been read anew.
    if (this.isRenewing) return
    const from = this.cards.indexOf(bar) + 1
    const kept = this.kept.get(bar) ?? new Map<string, Part>()
    this.kept.set(bar, kept.set(this.shownTab(bar), { cards: this.cards.slice(from), hasMore: this.hasMore }))
    const ext_info = JSON.stringify({ page_id, page_card_id: bar.page_card_id })
    const ext_data = JSON.stringify(
      this.cards.filter(isTabsCard).map((tabs) => ({ page_id: this.chosenTab(tabs), page_card_id: tabs.page_card_id })),
    )
    await this.load(
      async () => kept.get(page_id) ?? this.read({ ext_info, ext_data }),
      ({ cards, hasMore }) => {
        this.cards = [...this.cards.slice(0, from), ...cards]
        this.hasMore = hasMore
        this.shown.set(bar, page_id)
      },
      showToastMessage,
    )
  }

  /** The tab to mark: the one tapped last, even while its cards are on their way. */
  chosenTab(bar: TabsCard) {
    return this.awaited?.bar === bar ? this.awaited.page_id : this.shownTab(bar)
  }

  isAwaiting(bar: Card) {
    return this.awaited?.bar === bar
  }

  /** Reads on until that is enough, or until the page ends. */
  async readUntil(isEnough: () => boolean | Promise<boolean>) {
    await when(() => this.hasLoaded)
    while (!(await isEnough()) && this.hasMore && !this.failure) {
      await this.more()
      await when(() => !this.isLoading)
    }
  }

  private shownTab(bar: TabsCard) {
    return this.shown.get(bar) ?? bar.list[0]?.page_id ?? ''
  }

  private after(page_card_id: string) {
    return this.options.isPaged ? { paging: JSON.stringify({ is_paging: 1, page_card_id }) } : {}
  }

  private fail(message: string) {
    this.failure = message
  }

  /** Hands the first cards to `begin` as soon as they can be drawn. */
  private async read(place: CardPagePlace & { paging?: string }, begin?: (part: Part) => void): Promise<Part> {
    const { page_id, isPaged } = this.options
    const { card_list, page_info, has_more } = await (page_id ? pageGetCardPageList({ page_id, ...place }) : pageIndex(place))
    const first = await parseCardList(begin ? card_list.slice(0, firstScreen) : [])
    if (begin) {
      begin({ cards: first, hasMore: true, info: page_info })
      await idle()
    }
    const cards = [...first, ...(await parseCardList(begin ? card_list.slice(firstScreen) : card_list))]
    // The next part is asked for by the last card's id.
    return { cards, hasMore: Boolean(isPaged && has_more && cards.at(-1)?.page_card_id), info: page_info }
  }

  /** What comes of a load is dropped once there is a newer one. */
  private async load(
    read: (put: (part: Part) => void) => Promise<Part>,
    put: (part: Part) => void,
    fail: (message: string) => void,
  ) {
    const load = ++this.newest
    const isNewest = () => load === this.newest
    this.isLoading = true
    this.failure = ''
    try {
      const putIfNewest = (part: Part) => {
        if (isNewest()) put(part)
      }
      putIfNewest(await read(putIfNewest))
    } catch (error) {
      if (isNewest()) fail(messageOf(error))
    } finally {
      if (isNewest()) {
        this.isLoading = false
        this.isRenewing = false
        this.awaited = undefined
      }
    }
  }
}
