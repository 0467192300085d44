import { makeAutoObservable, reaction, when } from 'mobx'
import { CardPage } from '~/features/cards/page/CardPage'
import { userStore } from '~/stores/user'
import { HomeFeeds } from './HomeFeeds'

/** The home tab: its cards, and below them the feeds, which wait until the cards are there. It lives as long as the app. */
export class HomeTabState {
  readonly cards = new CardPage()
  feeds?: HomeFeeds

  constructor() {
    makeAutoObservable(this, { cards: false }, { autoBind: true })
    when(
      () => this.cards.cards.length > 0,
      () => {
        this.feeds = new HomeFeeds()
      },
    )
    // The back end lays the page out for whoever looks at it.
    reaction(() => userStore.currentUserId, this.refresh)
  }

  async refresh() {
    await Promise.all([this.cards.refresh(), this.feeds?.refresh()])
  }
}
