import { observable } from 'mobx'
import { createContext, useContext } from 'react'
import { scrollerOf } from '~/ui/list/Scroller'
import type { CardPage } from '../CardPage'
import type { Card } from '../card'
import type { AnchorCard } from '../kinds/anchor'
import type { TabsCard } from '../kinds/tabs'

const CardPlacesContext = createContext<CardPlaces | undefined>(undefined)
export const CardPlacesProvider = CardPlacesContext.Provider
/** Undefined if the card isn't on a card page. */
export const useCardPlaces = () => useContext(CardPlacesContext)

const isAnchorCard = (card: Card): card is AnchorCard => card.type === 'anchor'

export const staysOnTop = (card: Card) =>
  (card.type === 'anchor' || card.type === 'tabs') && (card as AnchorCard | TabsCard).conf.fixed === 'sticky'

/** The places of a page's cards on the screen. Scrolls to a card, and marks in the bars how far the user has read. */
export class CardPlaces {
  private scroller: HTMLElement | null = null
  private readonly starts = new Map<Card, Element>()
  private readonly bars = new Map<Card, HTMLElement>()
  private readonly barSizes = new ResizeObserver(() => this.stackBars())
  /** The marked tab of each anchor bar. A bar without one marks its first tab. */
  private readonly anchors = observable.map<Card, string>([], { deep: false })
  /** Says which card the page is scrolling to, until the user scrolls by themselves. */
  private isWanted?: (card: Card) => boolean

  constructor(readonly page: CardPage) {}

  attach = (element: Element | null) => {
    this.scroller = scrollerOf(element)
    const listening = new AbortController()
    const options = { passive: true, signal: listening.signal }
    this.scroller?.addEventListener('scroll', this.handleScroll, options)
    for (const touch of ['pointerdown', 'wheel', 'keydown']) this.scroller?.addEventListener(touch, this.stopScrolling, options)
    return () => {
      listening.abort()
      this.scroller = null
    }
  }

  addStart(card: Card, element: Element) {
    this.starts.set(card, element)
    return () => void this.starts.delete(card)
  }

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
    console.debug(`[Anchor] tab did press ${page_card_id}`)
    this.anchors.set(bar, page_card_id)
    return this.goTo((card) => card === this.targetOf(bar, page_card_id))
  }

  async startAt(page_card_id: string) {
    const isWanted = (card: Card) => card.page_card_id === page_card_id
    await this.goTo(isWanted)
    const { cards } = this.page
    if (this.isWanted === isWanted) this.markAnchors((target) => cards.indexOf(target) <= cards.findIndex(isWanted))
  }

  /**
   * Scrolls to a card, and first loads the part of the page that holds it. If the user scrolls meanwhile, the page stays where
   * they are.
   */
  private async goTo(isWanted: (card: Card) => boolean) {
    this.isWanted = isWanted
    await this.page.loadUntil(async () => {
      do await new Promise(requestAnimationFrame)
      while (this.scroller && this.starts.size < this.page.cards.length)
      if (!this.scroller || this.isWanted !== isWanted) return true
      const card = this.page.cards.find(isWanted)
      return card !== undefined && this.jumpTo(card)
    })
  }

  async openTab(bar: TabsCard, page_id: string) {
    await this.page.openTab(bar, page_id)
    if (this.page.tabs.chosenTab(bar) === page_id && this.distanceTo(bar) < 0) this.jumpTo(bar)
  }

  private targetOf(bar: AnchorCard, page_card_id: string) {
    const { cards } = this.page
    const from = cards.indexOf(bar)
    return cards.find((card, index) => index > from && card.page_card_id === page_card_id)
  }

  /** Returns `false` if the page ends too early for that. */
  private jumpTo(card: Card) {
    if (!this.scroller) return false
    console.debug(`[Card] begin jump targetId = ${card.page_card_id} position = ${this.distanceTo(card)}`)
    this.scroller.scrollTop += this.distanceTo(card)
    return this.distanceTo(card) < 1
  }

  /** How far a card is below the bars that stay at the top. */
  private distanceTo(card: Card) {
    const start = this.starts.get(card)
    if (!start || !this.scroller) return Number.POSITIVE_INFINITY
    return start.getBoundingClientRect().top - this.scroller.getBoundingClientRect().top - this.heightOfBars(card)
  }

  /** One pixel less than their sum: on fine screens, other cards would show through between two bars. */
  private heightOfBars(lastCard: Card) {
    const { cards } = this.page
    return cards.slice(0, cards.indexOf(lastCard)).reduce((height, card) => height + (this.bars.get(card)?.offsetHeight ?? 0), -1)
  }

  private stackBars() {
    console.debug(`[Hover] onChange size = ${this.bars.size}`)
    for (const [card, bar] of this.bars) {
      const height = this.heightOfBars(card)
      console.debug(`[Tab] hoverHeightFor: ${height}`)
      bar.style.top = `${height}px`
    }
  }

  /**
   * Stops scrolling to a card when the user touches the page. Before the page is loaded, a touch only means a tap on "try again".
   */
  private stopScrolling = () => {
    if (this.page.hasLoaded) this.isWanted = undefined
  }

  handleScroll = () => {
    if (!this.isWanted) this.markAnchors((target) => this.distanceTo(target) < 1)
  }

  private markAnchors(isReached: (target: Card) => boolean) {
    for (const bar of this.page.cards.filter(isAnchorCard)) {
      const lastAnchor = bar.list.findLast(({ page_card_id }) => {
        const target = this.targetOf(bar, page_card_id)
        return target && isReached(target)
      })
      if (lastAnchor) this.anchors.set(bar, lastAnchor.page_card_id)
    }
  }
}
