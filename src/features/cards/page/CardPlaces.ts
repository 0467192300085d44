import { observable } from 'mobx'
import { createContext, useContext } from 'react'
import { scrollerOf } from '~/ui/list/Scroller'
import type { CardPage } from '../CardPage'
import type { Card } from '../card'
import type { AnchorCard } from '../kinds/anchor'
import type { TabsCard } from '../kinds/tabs'

const CardPlacesContext = createContext<CardPlaces | undefined>(undefined)
export const CardPlacesProvider = CardPlacesContext.Provider
/** The page around a card. Cards that stand alone have none. */
export const useCardPlaces = () => useContext(CardPlacesContext)

const isAnchorCard = (card: Card): card is AnchorCard => card.type === 'anchor'

/** Bars stay at the top of the page while the cards below them scroll. */
export const staysOnTop = (card: Card) =>
  (card.type === 'anchor' || card.type === 'tabs') && (card as AnchorCard | TabsCard).conf.fixed === 'sticky'

/** Where the cards of a page are on the screen: leads to them, and marks on the bars how far the reader has got. */
export class CardPlaces {
  private scroller: HTMLElement | null = null
  private readonly starts = new Map<Card, Element>()
  private readonly bars = new Map<Card, HTMLElement>()
  private readonly barSizes = new ResizeObserver(() => this.stackBars())
  /** The marked tab of each bar of anchors, unless it is the first. */
  private readonly anchors = observable.map<Card, string>([], { deep: false })
  /** Tells the card that was jumped to, until the reader takes over and scrolls. */
  private isWanted?: (card: Card) => boolean

  constructor(readonly page: CardPage) {}

  /** Listens to the scroller around the page until the answered function is called. */
  attach = (element: Element | null) => {
    this.scroller = scrollerOf(element)
    const listening = new AbortController()
    const options = { passive: true, signal: listening.signal }
    this.scroller?.addEventListener('scroll', this.follow, options)
    for (const touch of ['pointerdown', 'wheel', 'keydown']) this.scroller?.addEventListener(touch, this.letGo, options)
    return () => {
      listening.abort()
      this.scroller = null
    }
  }

  /** Remembers where a card begins. */
  addStart(card: Card, element: Element) {
    this.starts.set(card, element)
    return () => void this.starts.delete(card)
  }

  /** Keeps a bar at the top, below those that come before it. */
  addBar(card: Card, element: HTMLElement) {
    this.bars.set(card, element)
    this.barSizes.observe(element)
    return () => {
      this.bars.delete(card)
      this.barSizes.unobserve(element)
    }
  }

  chosenAnchor(bar: AnchorCard) {
    return this.anchors.get(bar) ?? bar.list[0]?.page_card_id
  }

  goToAnchor(bar: AnchorCard, page_card_id: string) {
    this.anchors.set(bar, page_card_id)
    return this.goTo((card) => card === this.targetOf(bar, page_card_id))
  }

  /** Begins the page at a card, and marks on the bars to which of their tabs it belongs. */
  async beginAt(page_card_id: string) {
    const isWanted = (card: Card) => card.page_card_id === page_card_id
    await this.goTo(isWanted)
    const { cards } = this.page
    if (this.isWanted === isWanted) this.mark((target) => cards.indexOf(target) <= cards.findIndex(isWanted))
  }

  /** Jumps to a card, which may be on a part of the page that is still to be read. Who scrolls meanwhile stays there. */
  private async goTo(isWanted: (card: Card) => boolean) {
    this.isWanted = isWanted
    await this.page.readUntil(async () => {
      do await new Promise(requestAnimationFrame)
      while (this.scroller && this.starts.size < this.page.cards.length)
      if (!this.scroller || this.isWanted !== isWanted) return true
      const card = this.page.cards.find(isWanted)
      return card !== undefined && this.jumpTo(card)
    })
  }

  /** Shows what belongs to a tab, from its start. */
  async openTab(bar: TabsCard, page_id: string) {
    await this.page.openTab(bar, page_id)
    if (this.page.tabs.chosen(bar) === page_id && this.wayTo(bar) < 0) this.jumpTo(bar)
  }

  private targetOf(bar: AnchorCard, page_card_id: string) {
    const { cards } = this.page
    const from = cards.indexOf(bar)
    return cards.find((card, place) => place > from && card.page_card_id === page_card_id)
  }

  /** Brings a card to the top. Answers false when the page ends too early for that. */
  private jumpTo(card: Card) {
    if (!this.scroller) return false
    this.scroller.scrollTop += this.wayTo(card)
    return this.wayTo(card) < 1
  }

  /** How far a card is below the bars that stay above it. */
  private wayTo(card: Card) {
    const start = this.starts.get(card)
    if (!start || !this.scroller) return Number.POSITIVE_INFINITY
    return start.getBoundingClientRect().top - this.scroller.getBoundingClientRect().top - this.heightOfBars(card)
  }

  /** A pixel less than it is: where the screen's pixels are finer, other cards would peep out at a bar's edges. */
  private heightOfBars(below: Card) {
    const { cards } = this.page
    return cards.slice(0, cards.indexOf(below)).reduce((height, card) => height + (this.bars.get(card)?.offsetHeight ?? 0), -1)
  }

  private stackBars() {
    for (const [card, bar] of this.bars) bar.style.top = `${this.heightOfBars(card)}px`
  }

  /** Who touches the page wants to stay where they are. Before there is one, the touch is a tap on "try again". */
  private letGo = () => {
    if (this.page.hasLoaded) this.isWanted = undefined
  }

  /** Marks on the bars how far the reader has got, unless he is still being led to a card. */
  follow = () => {
    if (!this.isWanted) this.mark((target) => this.wayTo(target) < 1)
  }

  /** Marks the last tab of each bar whose card has been reached. */
  private mark(isReached: (target: Card) => boolean) {
    for (const bar of this.page.cards.filter(isAnchorCard)) {
      const reached = bar.list.findLast(({ page_card_id }) => {
        const target = this.targetOf(bar, page_card_id)
        return target && isReached(target)
      })
      if (reached) this.anchors.set(bar, reached.page_card_id)
    }
  }
}
