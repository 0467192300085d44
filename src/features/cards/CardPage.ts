import { compareStructural, when } from 'mobx'
import { type CardPageInfo, type CardPagePlace, type CardPageRecord, pageGetCardPageList, pageIndex } from '~/api/content/pages'
import { jsonToObject } from '~/api/road/read'
import { ApiError } from '~/api/road/request'
import { pageStands } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { arrivalOf, connection } from '~/stores/config/connection'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import type { Card } from './card'
import type { TabsCard } from './kinds/tabs'
import { keptPage } from './page/keptPage'
import { type CardPagePart, PageTabs } from './page/PageTabs'
import { parseCardList } from './registry'
import { trackCardEvent } from './statistics'

interface CardPageOptions {
  /** The number of a card page. Left out for the app's home page; an empty one is a page that the back end doesn't know. */
  page_id?: string
  /** The back end hands the page out part by part. */
  isPaged?: boolean
  /** With a tapped tab, the back end learns only of the bars down to its own, and not of those whose cards go. */
  tellsTabsAbove?: boolean
}

/** So many cards fill a screen, also where blanks and headings stand between them. They don't wait for the code of those after them. */
export const firstScreen = 12

/** A page made of cards. Its first part is asked for at once. */
export class CardPage {
  cards: readonly Card[] = []
  info?: CardPageInfo
  /** The first part has arrived. */
  hasLoaded = false
  hasMore = false
  /** Why the first or the next part is missing. */
  failure = ''
  readonly tabs: PageTabs
  private readonly answer = new NewestAnswer()
  private isRenewing = false
  /** What it was at the last visit, to begin with. */
  private readonly kept

  constructor(private readonly options: CardPageOptions = {}) {
    this.tabs = new PageTabs((place) => this.read(place), options.tellsTabsAbove)
    this.kept = keptPage(options.page_id, () => this.ask(this.after('')))
    makeState(this)
    this.refresh()
  }

  get isLoading() {
    return this.answer.isAwaited
  }

  /** Reads the page from its start. What is there stays until the answer comes, and the chosen tabs stay chosen. */
  async refresh() {
    this.isRenewing = true
    if (!this.hasLoaded) return this.begin()
    await this.load(() => this.readStart(), this.renew, showToastMessage)
  }

  /**
   * Reads the page anew as far as the user has got, so that he keeps his place. He hasn't asked for it, so without an answer the page
   * stays as it is.
   */
  async catchUp() {
    if (!this.hasLoaded) return
    this.isRenewing = true
    const { length } = this.cards
    const readAsFar = async () => {
      let page = await this.readStart()
      for (let last = page.cards.at(-1); last && page.hasMore && page.cards.length < length; last = page.cards.at(-1)) {
        const { cards, hasMore } = await this.readAfter(last)
        page = { ...page, cards: [...page.cards, ...cards], hasMore }
      }
      return page
    }
    await this.load(readAsFar, this.renew, (message) => writeUserLog('[CardPage] catchUp', message))
  }

  /**
   * The first cards show as soon as they can be drawn: they don't wait for the code of the others. Until those are there, too, the
   * page counts as being renewed and as having more, so that a tapped tab, and whoever looks for a card further down, wait for them.
   * Where the page is kept since the last visit, it begins with that: a card which is still the same isn't drawn anew then.
   */
  private async begin() {
    const { last } = this.kept
    const asked = this.kept.ask()
    const whole = last ? asked.catch((error) => this.stayWith(last, error)) : asked
    // Its failure shows once the first cards stand, and counts as nobody's until then.
    whole.catch(() => {})
    const fail = (message: string) => {
      Object.assign(this, { hasLoaded: false, cards: [], failure: message })
    }
    await this.load(
      async () => {
        const { card_list, page_info } = last ?? (await whole)
        fetchPictures(card_list.slice(0, firstScreen))
        return { cards: await parseCardList(card_list.slice(0, firstScreen)), info: page_info }
      },
      (first) => {
        Object.assign(this, first, { hasLoaded: true, hasMore: true, isRenewing: true })
        const readOthers = async () => {
          await pageStands()
          const { card_list, page_info, has_more } = await whole
          // A card whose code fails to load is tried again, while the page keeps what it shows.
          const cards = await arrivalOf(() => parseCardList(card_list))
          const same = (card: Card, place: number) => {
            const shown = first.cards[place]
            return shown && compareStructural(shown, card) ? shown : card
          }
          return { ...this.partOf(cards.map(same), has_more), info: page_info }
        }
        return this.load(readOthers, this.renew, fail)
      },
      fail,
    )
  }

  /** The page of the last visit is all that there is until the back end is back. One that is refused may have been withdrawn. */
  private stayWith(last: CardPageRecord, error: unknown) {
    if (this.options.page_id !== undefined && error instanceof ApiError) {
      this.kept.forget()
      throw error
    }
    showToastMessage(messageOf(error))
    const { returns } = connection
    when(() => connection.returns > returns, this.refresh)
    return last
  }

  /** Takes the page as it is now. A tab that was tapped meanwhile opens on it. */
  private renew(page: CardPagePart) {
    Object.assign(this, page)
    const tapped = this.tabs.moveTo(page.cards)
    return tapped && this.openTab(tapped.bar, tapped.page_id)
  }

  /** Shows the cards of a tab below its bar. The tap counts once they are there. */
  async openTab(bar: TabsCard, page_id: string) {
    this.tabs.tap(bar, page_id)
    // While the page is being read anew, the tab's own list waits: it is loaded right after.
    if (this.isRenewing) return
    await this.load(
      () => this.tabs.open(bar, page_id, this),
      (page) => {
        Object.assign(this, page)
        this.tabs.show(bar, page_id)
        trackCardEvent(bar, page_id)
      },
      showToastMessage,
    )
  }

  /** Reads on after the last card. */
  async more() {
    const last = this.cards.at(-1)
    if (!last || !this.hasMore || this.isLoading) return
    await this.load(
      () => this.readAfter(last),
      ({ cards, hasMore }) => {
        this.cards = [...this.cards, ...cards]
        this.hasMore = hasMore
      },
      (message) => {
        this.failure = message
      },
    )
  }

  /** Reads on until that is enough, or until the page ends. */
  async readUntil(isEnough: () => boolean | Promise<boolean>) {
    await when(() => this.hasLoaded)
    while (!(await isEnough()) && this.hasMore && !this.failure) {
      await this.more()
      await when(() => !this.isLoading)
    }
  }

  /** Only the newest load counts. */
  private async load<Answer>(read: () => Promise<Answer>, put: (answer: Answer) => unknown, fail: (message: string) => unknown) {
    this.failure = ''
    await this.answer.ask(
      read,
      (answer) => {
        this.isRenewing = false
        return put(answer)
      },
      (error) => {
        this.isRenewing = false
        this.tabs.giveUp()
        fail(messageOf(error))
      },
    )
  }

  /** The first part, with the tabs that are chosen. */
  private async readStart() {
    return this.tabs.restore(await this.read(this.after('')))
  }

  private readAfter({ page_id, page_card_id }: Card) {
    return this.read({ ext_info: JSON.stringify({ page_id, page_card_id, sort: '' }), ...this.after(page_card_id) })
  }

  private async read(place: CardPagePlace & { paging?: string }): Promise<CardPagePart> {
    const { card_list, page_info, has_more } = await this.ask(place)
    return { ...this.partOf(await parseCardList(card_list), has_more), info: page_info }
  }

  private ask(place: CardPagePlace & { paging?: string }) {
    const { page_id } = this.options
    return page_id === undefined ? pageIndex(place) : pageGetCardPageList({ page_id, ...place })
  }

  private after(page_card_id: string) {
    return this.options.isPaged ? { paging: JSON.stringify({ is_paging: 1, page_card_id }) } : {}
  }

  /** The next part is asked for by the last card's id. */
  private partOf(cards: readonly Card[], has_more: boolean): CardPagePart {
    return { cards, hasMore: Boolean(this.options.isPaged && has_more && cards.at(-1)?.page_card_id) }
  }
}

const pictures = /(?<=")(https?:\/)?\/[^"]+\.(webp|png|jpe?g|svg)\b[^"]*/g

/** Fetches the first pictures of each card while the cards are being drawn: of a banner only the one that is in view. */
function fetchPictures(cards: unknown[]) {
  if (!globalThis.Image) return
  for (const card of cards) {
    const inView = jsonToObject(card)?.type === 'banner' ? 1 : 5
    for (const address of [...new Set(JSON.stringify(card).match(pictures))].slice(0, inView)) new Image().src = address
  }
}
