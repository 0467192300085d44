import { reaction, when } from 'mobx'
import { now, timeSince } from '~/device/clock'
import { foreground } from '~/device/foreground'
import { pageSettled } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { CardPage } from '~/features/cards/CardPage'
import { connection } from '~/stores/config/connection'
import { userStore } from '~/stores/user/user'
import type { HomeFeeds } from './feeds/HomeFeeds'

/** After an absence of this length, in milliseconds, the cards are loaded again: sales and auctions may have ended. */
const longAbsence = 30 * 60_000

type FeedsModule = typeof import('./feeds/HomeFeedList')

/** Exists as long as the app runs. */
export class HomeTabState {
  readonly cards = new CardPage()
  /** Only loaded after the first screen. */
  feeds?: { state: HomeFeeds; View: FeedsModule['HomeFeedList'] }
  hasLostFeeds = false

  private leftAt = 0

  constructor() {
    console.debug('[Home] init state')
    makeState(this)
    when(() => this.cards.cards.length > 0 && !this.cards.isLoading, this.openFeedsSoon)
    reaction(() => userStore.currentUserId, this.reloadForNewUser)
    reaction(() => foreground.isActive, this.reloadAfterAbsence)
  }

  private async openFeedsSoon() {
    await pageSettled()
    await this.openFeeds()
  }

  /** Each user has other cards. If a user signs out without a network, the new ones are loaded once it is back. */
  private reloadForNewUser() {
    when(() => !connection.isLost, this.cards.refresh)
  }

  private reloadAfterAbsence(isActive: boolean) {
    if (!isActive) this.leftAt = now()
    else if (timeSince(this.leftAt) > longAbsence) void this.cards.refresh()
  }

  async refresh() {
    await Promise.all([this.cards.refresh(), this.feeds?.state.refresh()])
  }

  async openFeeds() {
    this.hasLostFeeds = false
    try {
      const { HomeFeedList, HomeFeeds } = await import('./feeds/HomeFeedList')
      this.feeds = { state: new HomeFeeds(), View: HomeFeedList }
    } catch {
      this.hasLostFeeds = true
    }
  }
}
