import { observable } from 'mobx'
import type { CardPageInfo, CardPagePlace } from '~/api/content/pages'
import { makeState } from '~/device/makeState'
import type { Card } from '../card'
import type { TabsCard } from '../kinds/tabs'

export interface CardPagePart {
  cards: readonly Card[]
  hasMore: boolean
  info?: CardPageInfo
}

export const isTabsCard = (card: Card): card is TabsCard => card.type === 'tabs'

/** The chosen tab of each bar on a card page. All cards below a bar belong to its chosen tab. */
export class PageTabs {
  /** The tab that the user has tapped last, while its cards are loading. */
  private tapped?: { bar: TabsCard; page_id: string }
  /** The tab whose cards show below each bar, by the bar's id. */
  private readonly shown = observable.map<string, string>()
  /** The cards that each tab of a bar has shown before. */
  private readonly cached = new WeakMap<Card, Map<string, CardPagePart>>()

  constructor(
    private readonly fetchPart: (place: CardPagePlace) => Promise<CardPagePart>,
    private readonly sendsTabsAbove = false,
  ) {
    makeState(this)
  }

  chosenTab(bar: TabsCard) {
    return this.tapped?.bar === bar ? this.tapped.page_id : this.shownTab(bar)
  }

  isAwaiting(bar: Card) {
    return this.tapped?.bar === bar
  }

  tap(bar: TabsCard, page_id: string) {
    this.tapped = { bar, page_id }
  }

  /**
   * The page with the cards of the tapped tab below its bar. Those of the last tab are kept, in case the user comes back to it.
   */
  async fetchTab(bar: TabsCard, page_id: string, { cards, hasMore }: CardPagePart) {
    const cached = this.cached.get(bar) ?? new Map<string, CardPagePart>()
    const below = cards.slice(cards.indexOf(bar) + 1)
    this.cached.set(bar, cached.set(this.shownTab(bar), { cards: below, hasMore }))
    return putBelow(bar, cards, cached.get(page_id) ?? (await this.fetchChosen(bar, cards)))
  }

  finishTap(bar: TabsCard, page_id: string) {
    this.shown.set(bar.page_card_id, page_id)
    this.tapped = undefined
  }

  /** Called when the cards of the tapped tab can't be loaded. The tab before stays chosen. */
  cancelTap() {
    this.tapped = undefined
  }

  /** A reloaded page has the cards of the first tabs. This replaces them by those of the chosen ones. */
  async restore(page: CardPagePart, from = 0): Promise<CardPagePart> {
    const isFirstChosen = (bar: TabsCard) => this.shownTab(bar) === bar.list[0]?.page_id
    const bar = page.cards.slice(from).find((card): card is TabsCard => isTabsCard(card) && !isFirstChosen(card))
    if (!bar) return page
    const below = await this.fetchChosen(bar, page.cards)
    return this.restore({ ...page, ...putBelow(bar, page.cards, below) }, page.cards.indexOf(bar) + 1)
  }

  /**
   * Updates the chosen tabs after the page was reloaded. Returns the tab that the user has tapped meanwhile, if its bar is still
   * there.
   */
  updateBars(cards: readonly Card[]) {
    const { tapped } = this
    const bars = cards.filter(isTabsCard)
    this.shown.replace(bars.map((bar) => [bar.page_card_id, this.shownTab(bar)]))
    this.tapped = undefined
    const bar = bars.find(({ page_card_id }) => page_card_id === tapped?.bar.page_card_id)
    return bar && tapped && { bar, page_id: tapped.page_id }
  }

  private shownTab(bar: TabsCard) {
    const shown = this.shown.get(bar.page_card_id)
    return (bar.list.find(({ page_id }) => page_id === shown) ?? bar.list[0])?.page_id ?? ''
  }

  private fetchChosen(bar: TabsCard, cards: readonly Card[]) {
    const choice = (tabs: TabsCard) => ({ page_id: this.chosenTab(tabs), page_card_id: tabs.page_card_id })
    const sent = this.sendsTabsAbove ? cards.slice(0, cards.indexOf(bar) + 1) : cards
    return this.fetchPart({
      ext_info: choice(bar),
      ext_data: sent.filter(isTabsCard).map(choice),
    })
  }
}

const putBelow = (bar: Card, cards: readonly Card[], { cards: below, hasMore }: CardPagePart): CardPagePart => ({
  cards: [...cards.slice(0, cards.indexOf(bar) + 1), ...below],
  hasMore,
})
