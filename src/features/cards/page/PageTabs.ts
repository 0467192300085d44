import { observable } from 'mobx'
import type { CardPageInfo, CardPageParams } from '~/api/content/pages'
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
  private pendingTap?: { bar: TabsCard; page_id: string }
  /** The tab whose cards show below each bar, by the bar's id. */
  private readonly shownTabs = observable.map<string, string>()
  /** The cards that each tab of a bar has shown before. */
  private readonly cached = new WeakMap<Card, Map<string, CardPagePart>>()

  constructor(
    private readonly fetchPart: (params: CardPageParams) => Promise<CardPagePart>,
    private readonly sendsTabsAbove = false,
  ) {
    makeState(this)
  }

  chosenTab(bar: TabsCard) {
    return this.pendingTap?.bar === bar ? this.pendingTap.page_id : this.shownTab(bar)
  }

  isAwaiting(bar: Card) {
    return this.pendingTap?.bar === bar
  }

  tap(bar: TabsCard, page_id: string) {
    this.pendingTap = { bar, page_id }
  }

  /**
   * The page with the cards of the tapped tab below its bar. Those of the last tab are kept, in case the user comes back to it.
   */
  async fetchTab(bar: TabsCard, page_id: string, { cards, hasMore }: CardPagePart) {
    const cached = this.cached.get(bar) ?? new Map<string, CardPagePart>()
    const cardsBelow = cards.slice(cards.indexOf(bar) + 1)
    this.cached.set(bar, cached.set(this.shownTab(bar), { cards: cardsBelow, hasMore }))
    return putBelow(bar, cards, cached.get(page_id) ?? (await this.fetchChosen(bar, cards)))
  }

  finishTap(bar: TabsCard, page_id: string) {
    this.shownTabs.set(bar.page_card_id, page_id)
    this.pendingTap = undefined
  }

  /** Called when the cards of the tapped tab can't be loaded. The tab before stays chosen. */
  cancelTap() {
    this.pendingTap = undefined
  }

  /** A reloaded page has the cards of the first tabs. This replaces them by those of the chosen ones. */
  async restore(page: CardPagePart, from = 0): Promise<CardPagePart> {
    const isFirstChosen = (bar: TabsCard) => this.shownTab(bar) === bar.list[0]?.page_id
    const bar = page.cards.slice(from).find((card): card is TabsCard => isTabsCard(card) && !isFirstChosen(card))
    if (!bar) return page
    const part = await this.fetchChosen(bar, page.cards)
    return this.restore({ ...page, ...putBelow(bar, page.cards, part) }, page.cards.indexOf(bar) + 1)
  }

  /**
   * Updates the chosen tabs after the page was reloaded. Returns the tab that the user has tapped meanwhile, if its bar is still
   * there.
   */
  updateBars(cards: readonly Card[]) {
    const { pendingTap } = this
    const bars = cards.filter(isTabsCard)
    this.shownTabs.replace(bars.map((bar) => [bar.page_card_id, this.shownTab(bar)]))
    this.pendingTap = undefined
    const bar = bars.find(({ page_card_id }) => page_card_id === pendingTap?.bar.page_card_id)
    return bar && pendingTap && { bar, page_id: pendingTap.page_id }
  }

  private shownTab(bar: TabsCard) {
    const pageId = this.shownTabs.get(bar.page_card_id)
    return (bar.list.find(({ page_id }) => page_id === pageId) ?? bar.list[0])?.page_id ?? ''
  }

  private fetchChosen(bar: TabsCard, cards: readonly Card[]) {
    const choice = (tabs: TabsCard) => ({ page_id: this.chosenTab(tabs), page_card_id: tabs.page_card_id })
    const sentCards = this.sendsTabsAbove ? cards.slice(0, cards.indexOf(bar) + 1) : cards
    return this.fetchPart({
      ext_info: choice(bar),
      ext_data: sentCards.filter(isTabsCard).map(choice),
    })
  }
}

const putBelow = (bar: Card, cards: readonly Card[], { cards: newCards, hasMore }: CardPagePart): CardPagePart => ({
  cards: [...cards.slice(0, cards.indexOf(bar) + 1), ...newCards],
  hasMore,
})
