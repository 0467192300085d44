import { compareStructural, when } from 'mobx'
import { jsonToObject } from '~/api/client/read'
import { isRefused } from '~/api/client/request'
import { type CardPageInfo, type CardPageParams, pageGetCardPageList, pageIndex } from '~/api/content/pages'
import { pageSettled } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { linkedPage } from '~/navigation/links'
import { connection, importWithRetry } from '~/stores/config/connection'
import { LatestRequest } from '~/stores/LatestRequest'
import { reportFailedReload } from '~/stores/reloads'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import type { Card } from './card'
import type { TabsCard } from './kinds/tabs'
import { cachedPage } from './page/cachedPage'
import { type CardPagePart, PageTabs } from './page/PageTabs'
import { parseCardList } from './registry'
import { trackCardEvent } from './statistics'

interface CardPageOptions {
  /** The id of the card page. Left out for the app's home page. An empty id means a page that doesn't exist. */
  page_id?: string
  isPaged?: boolean
  /** When the user taps a tab, the back end is only told which tabs are chosen in this bar and those above it. */
  sendsTabsAbove?: boolean
}

/**
 * How many cards fill the screen, even with blanks and headings among them: 12 on a phone, more on a tablet. They don't wait for
 * the code of the others.
 */
export const cardsOnFirstScreen = Math.max(12, Math.ceil((globalThis.window?.innerHeight ?? 0) / 78))

interface Content extends CardPagePart {
  phase: 'empty' | 'begun' | 'whole' | 'renewing' | 'outdated'
  failure: string
  /** Why the user sees other cards than they have asked for. `PageCards` tells them, unless they have left the page. */
  notice: string
  /** The value of `connection.reconnects` when the page became outdated. */
  missedAt: number
}

type CardPageRecord = Awaited<ReturnType<CardPage['fetchRecord']>>

interface NewestPage {
  record: CardPageRecord
  /** What to show if the request failed, and the record is the stored one. */
  missed?: Partial<Content>
}

/** A page of cards, which the back end puts together. The first part is loaded at once. */
export class CardPage {
  cards: readonly Card[] = []
  info?: CardPageInfo
  private phase: Content['phase'] = 'empty'
  hasMore = false
  failure = ''
  notice = ''
  readonly tabs: PageTabs
  private readonly request = new LatestRequest()
  private missedAt = 0
  private readonly cached

  constructor(private readonly options: CardPageOptions = {}) {
    this.tabs = new PageTabs((params) => this.fetchPart(params), options.sendsTabsAbove)
    this.cached = cachedPage(options, () => this.fetchRecord(this.pagingAfter('')))
    makeState(this)
    this.refresh()
  }

  get isLoading() {
    return this.request.isPending
  }

  get hasLoaded() {
    return this.phase !== 'empty'
  }

  get isOutdated() {
    return this.phase === 'outdated'
  }

  /**
   * Whether the last reload failed, and the connection has returned since. `PageCards` then calls `catchUp` if the user sees the
   * page.
   */
  get isReloadDue() {
    return this.isOutdated && connection.reconnects > this.missedAt && !this.isLoading
  }

  showNotice() {
    if (this.notice) showToastMessage(this.notice)
    this.notice = ''
  }

  /** The old cards stay until the new ones are loaded, and the chosen tabs stay chosen. */
  refresh() {
    return this.hasLoaded ? this.renew(() => this.fetchStart()) : this.showFirst()
  }

  /** Reloads the page as far as the user has read it, so that they keep their place. */
  async catchUp() {
    if (!this.hasLoaded) return
    await this.renew(async () => {
      const { length } = this.cards
      let page = await this.fetchStart()
      let last = page.cards.at(-1)
      while (last && page.hasMore && page.cards.length < length) {
        const { cards, hasMore } = await this.fetchAfter(last)
        page = { ...page, cards: [...page.cards, ...cards], hasMore }
        last = cards.at(-1)
      }
      return page
    })
  }

  private show(content: Partial<Content>) {
    Object.assign(this, content)
  }

  /** If that fails, the page stays as it is until the connection returns. */
  private async renew(fetch: () => Promise<CardPagePart>) {
    if (this.phase !== 'begun') this.phase = 'renewing'
    await this.load(fetch, this.showWhole, (error) => {
      reportFailedReload(error)
      if (this.phase === 'begun') return this.showFirst()
      this.show(outdated())
    })
  }

  /**
   * Loads the page for the first time. The version of the last visit shows first, if the phone has one, and only changed cards
   * are drawn again. `hasMore` is `true` until the code of all cards is loaded, so that links to later cards wait.
   */
  private async showFirst() {
    const { last: storedRecord } = this.cached
    const newest = this.fetchNewest(storedRecord)
    // If this request fails, that shows after the first cards, so the browser mustn't report it before.
    newest.catch(() => {})
    await this.load(
      async () => parseFirstScreen(storedRecord ?? (await newest).record),
      (part) => {
        this.show({ ...part, phase: 'begun', hasMore: true })
        // Called here, since the page would otherwise count as idle in between.
        return this.showRest(newest)
      },
      this.showFailure,
    )
  }

  private async showRest(newest: Promise<NewestPage>) {
    await this.load(
      async () => {
        await pageSettled()
        const { record, missed } = await newest
        // If the code of a card can't be loaded, it is requested again, and the page keeps what it shows.
        const cards = await importWithRetry(() => parseCardList(record.card_list))
        const part = this.partOf(this.keepUnchanged(cards), record.has_more)
        return { part: { ...part, info: record.page_info }, missed }
      },
      ({ part, missed }) => {
        const opened = this.showWhole(part)
        if (missed) this.show(missed)
        return opened
      },
      this.showFailure,
    )
  }

  /** If the request fails, resolves with the stored page, unless the back end has withdrawn that. */
  private async fetchNewest(storedRecord?: CardPageRecord): Promise<NewestPage> {
    try {
      return { record: await this.cached.fetch() }
    } catch (error) {
      const isWithdrawn = isRefused(error) && this.options.page_id !== undefined
      if (isWithdrawn) this.cached.clear()
      if (!storedRecord || isWithdrawn) throw error
      return { record: storedRecord, missed: { ...outdated(), notice: messageOf(error) } }
    }
  }

  /** Returns the old objects of cards that are the same, so that React draws only the others. */
  private keepUnchanged(cards: Card[]) {
    return cards.map((card, index) => {
      const currentCard = this.cards[index]
      return currentCard && compareStructural(currentCard, card) ? currentCard : card
    })
  }

  private showFailure(error: unknown) {
    this.show({ phase: 'empty', cards: [], failure: messageOf(error) })
  }

  /** If the user has tapped a tab meanwhile, that opens now. */
  private showWhole(page: CardPagePart) {
    this.show({ ...page, phase: 'whole' })
    const tapped = this.tabs.updateBars(page.cards)
    return tapped && this.openTab(tapped.bar, tapped.page_id)
  }

  /** The tap is reported once the tab's cards are there. */
  async openTab(bar: TabsCard, page_id: string) {
    this.tabs.tap(bar, page_id)
    // While the page loads, the tab waits: `showWhole` opens it afterwards.
    if (this.phase === 'begun' || this.phase === 'renewing') return
    await this.load(
      () => this.tabs.fetchTab(bar, page_id, this),
      (page) => {
        this.show(page)
        this.tabs.finishTap(bar, page_id)
        trackCardEvent(bar, page_id)
      },
      (error) => {
        this.notice = messageOf(error)
      },
    )
  }

  /** An outdated page is reloaded first, since another card may be the last one by now. */
  async loadMore() {
    if (this.isReloadDue) return this.catchUp()
    const last = this.cards.at(-1)
    if (!last || !this.hasMore || this.isLoading) return
    await this.load(
      () => this.fetchAfter(last),
      ({ cards, hasMore }) => {
        this.cards = [...this.cards, ...cards]
        this.hasMore = hasMore
      },
      (error) => {
        this.failure = messageOf(error)
      },
    )
  }

  async loadUntil(isEnough: () => boolean | Promise<boolean>) {
    await when(() => this.hasLoaded)
    while (!(await isEnough()) && this.hasMore && !this.failure) {
      await this.loadMore()
      await when(() => !this.isLoading)
    }
  }

  private async load<Result>(
    fetch: () => Promise<Result>,
    onResponse: (result: Result) => unknown,
    onError: (error: unknown) => unknown,
  ) {
    this.failure = this.notice = ''
    await this.request.send(fetch, onResponse, (error) => {
      this.tabs.cancelTap()
      return onError(error)
    })
  }

  /** The next visit begins with this part. */
  private async fetchStart() {
    return this.tabs.restore(await this.partFrom(this.cached.fetch()))
  }

  /** If the back end sends the same part again, the page ends there instead of growing without end. */
  private async fetchAfter({ page_id, page_card_id }: Card): Promise<CardPagePart> {
    const ext_info = { page_id, page_card_id, sort: '' }
    const part = await this.fetchPart({ ext_info, ...this.pagingAfter(page_card_id) })
    return part.cards.at(-1)?.page_card_id === page_card_id ? { cards: [], hasMore: false } : part
  }

  private fetchPart(params: CardPageParams & { paging?: object }) {
    return this.partFrom(this.fetchRecord(params))
  }

  private async partFrom(response: ReturnType<CardPage['fetchRecord']>): Promise<CardPagePart> {
    const { card_list, page_info, has_more } = await response
    return { ...this.partOf(await parseCardList(card_list), has_more), info: page_info }
  }

  private async fetchRecord(params: CardPageParams & { paging?: object }) {
    const { page_id } = this.options
    if (page_id !== undefined) return pageGetCardPageList({ page_id, ...params })
    await linkedPage.arrival
    return pageIndex(params)
  }

  private pagingAfter(page_card_id: string) {
    return this.options.isPaged ? { paging: { is_paging: 1, page_card_id } } : {}
  }

  /** The next part is requested by the id of the last card, so without that id there is none. */
  private partOf(cards: readonly Card[], has_more: boolean): CardPagePart {
    return { cards, hasMore: Boolean(this.options.isPaged && has_more && cards.at(-1)?.page_card_id) }
  }
}

async function parseFirstScreen({ card_list, page_info }: CardPageRecord) {
  const firstCards = card_list.slice(0, cardsOnFirstScreen)
  fetchPictures(firstCards)
  return { cards: await parseCardList(firstCards), info: page_info }
}

const outdated = (): Partial<Content> => ({ phase: 'outdated', missedAt: connection.reconnects })

const pictures = /(?<=")(https?:\/)?\/[^"]+\.(webp|png|jpe?g|svg)\b[^"]*/g

/** Loads the first pictures of each card while the cards are being drawn. For a banner, that is only the one in view. */
function fetchPictures(cards: unknown[]) {
  if (!globalThis.Image) return
  for (const card of cards) {
    const inView = jsonToObject(card)?.type === 'banner' ? 1 : 5
    for (const url of [...new Set(JSON.stringify(card).match(pictures))].slice(0, inView)) new Image().src = url
  }
}
