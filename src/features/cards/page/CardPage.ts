import { makeAutoObservable, observable, observableRef, when } from 'mobx'
import { type CardPageInfo, type CardPagePlace, pageGetCardPageList, pageIndex } from '~/api/content/pages'
import { pageStands } from '~/device/idle'
import { arrivalOf } from '~/stores/config/connection'
import { NewestAnswer } from '~/stores/NewestAnswer'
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

/** A page made of cards. Its first part is asked for at once. */
export class CardPage {
  cards: readonly Card[] = []
  info?: CardPageInfo
  /** The first part has arrived. */
  hasLoaded = false
  hasMore = false
  /** Why the first or the next part is missing. */
  failure = ''
  private readonly answer = new NewestAnswer()
  private isRenewing = false
  /** The tab that was chosen last, while its cards are on their way. */
  private awaited?: { bar: TabsCard; page_id: string }
  /** The tab whose cards show below each bar, by the bar's id. */
  private readonly shown = observable.map<string, string>()
  /** What each tab of a bar has shown so far. */
  private readonly kept = new WeakMap<Card, Map<string, Part>>()

  constructor(private readonly options: CardPageOptions = {}) {
    makeAutoObservable<this, 'options' | 'answer' | 'kept' | 'awaited'>(
      this,
      { cards: observableRef, info: observableRef, awaited: observableRef, options: false, answer: false, kept: false },
      { autoBind: true },
    )
    this.refresh()
  }

  get isLoading() {
    return this.answer.isAwaited
  }

  /** Reads the page from its start. What is there stays until the answer comes, and the chosen tabs stay chosen. */
  async refresh() {
    this.isRenewing = true
    if (!this.hasLoaded) return this.begin()
    await this.load(async () => this.withChosenTabs(await this.read(this.after(''))), this.renew, showToastMessage)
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
    const kept = this.kept.get(bar) ?? new Map<string, Part>()
    const below = this.cards.slice(this.cards.indexOf(bar) + 1)
    this.kept.set(bar, kept.set(this.shownTab(bar), { cards: below, hasMore: this.hasMore }))
    await this.load(
      async () => kept.get(page_id) ?? this.readTab(bar, this.cards),
      (part) => {
        Object.assign(this, putBelow(bar, this.cards, part))
        this.shown.set(bar.page_card_id, page_id)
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

  /**
   * The first cards show as soon as they can be drawn: they don't wait for the code of the others. Until those are there, too, the
   * page counts as being renewed and as having more, so that a tapped tab, and whoever looks for a card further down, wait for them.
   */
  private async begin() {
    const fail = (message: string) => {
      Object.assign(this, { hasLoaded: false, cards: [], failure: message })
    }
    await this.load(
      async () => {
        const { card_list, page_info, has_more } = await this.ask(this.after(''))
        return { first: await parseCardList(card_list.slice(0, firstScreen)), card_list, page_info, has_more }
      },
      ({ first, card_list, page_info, has_more }) => {
        Object.assign(this, { cards: first, info: page_info, hasLoaded: true, hasMore: true, isRenewing: true })
        const readOthers = async () => {
          await pageStands()
          // Whose code is lost on the way comes later, and takes nothing from the screen.
          const others = await arrivalOf(() => parseCardList(card_list.slice(firstScreen)))
          return this.partOf([...first, ...others], has_more)
        }
        return this.load(readOthers, this.renew, fail)
      },
      fail,
    )
  }

  /** Takes the page as it is now. A tab that was tapped meanwhile opens on it. */
  private renew(part: Part, awaited: CardPage['awaited']) {
    Object.assign(this, part)
    const bars = this.cards.filter(isTabsCard)
    this.shown.replace(bars.map((bar) => [bar.page_card_id, this.shownTab(bar)]))
    const bar = bars.find(({ page_card_id }) => page_card_id === awaited?.bar.page_card_id)
    return bar && awaited && this.openTab(bar, awaited.page_id)
  }

  /** Puts the cards of the chosen tabs where a new answer has those of the first ones. */
  private async withChosenTabs(part: Part, from = 0): Promise<Part> {
    const isFirstChosen = (bar: TabsCard) => this.shownTab(bar) === bar.list[0]?.page_id
    const bar = part.cards.slice(from).find((card): card is TabsCard => isTabsCard(card) && !isFirstChosen(card))
    if (!bar) return part
    const below = await this.readTab(bar, part.cards)
    return this.withChosenTabs({ ...part, ...putBelow(bar, part.cards, below) }, part.cards.indexOf(bar) + 1)
  }

  private shownTab(bar: TabsCard) {
    const shown = this.shown.get(bar.page_card_id)
    return (bar.list.find(({ page_id }) => page_id === shown) ?? bar.list[0])?.page_id ?? ''
  }

  private after(page_card_id: string) {
    return this.options.isPaged ? { paging: JSON.stringify({ is_paging: 1, page_card_id }) } : {}
  }

  private fail(message: string) {
    this.failure = message
  }

  private ask(place: CardPagePlace & { paging?: string }) {
    const { page_id } = this.options
    return page_id ? pageGetCardPageList({ page_id, ...place }) : pageIndex(place)
  }

  private async read(place: CardPagePlace & { paging?: string }): Promise<Part> {
    const { card_list, page_info, has_more } = await this.ask(place)
    return { ...this.partOf(await parseCardList(card_list), has_more), info: page_info }
  }

  /** The cards of the tab that is chosen in a bar. */
  private async readTab(bar: TabsCard, cards: readonly Card[]) {
    const ext_info = JSON.stringify({ page_id: this.chosenTab(bar), page_card_id: bar.page_card_id })
    const ext_data = JSON.stringify(
      cards.filter(isTabsCard).map((tabs) => ({ page_id: this.chosenTab(tabs), page_card_id: tabs.page_card_id })),
    )
    return this.read({ ext_info, ext_data })
  }

  /** The next part is asked for by the last card's id. */
  private partOf(cards: readonly Card[], has_more: boolean): Part {
    return { cards, hasMore: Boolean(this.options.isPaged && has_more && cards.at(-1)?.page_card_id) }
  }

  /** Only the newest load counts. When it ends, well or not, no tab is awaited any more; `put` is told which one was. */
  private async load<Answer>(
    read: () => Promise<Answer>,
    put: (answer: Answer, awaited: CardPage['awaited']) => unknown,
    fail: (message: string) => unknown,
  ) {
    const settle = () => {
      const { awaited } = this
      this.isRenewing = false
      this.awaited = undefined
      return awaited
    }
    this.failure = ''
    await this.answer.ask(
      read,
      (answer) => put(answer, settle()),
      (error) => {
        settle()
        fail(messageOf(error))
      },
    )
  }
}

const putBelow = (bar: Card, cards: readonly Card[], { cards: below, hasMore }: Part): Part => ({
  cards: [...cards.slice(0, cards.indexOf(bar) + 1), ...below],
  hasMore,
})
