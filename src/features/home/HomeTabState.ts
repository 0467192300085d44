import { reaction, when } from 'mobx'
import { now, timeSince } from '~/device/clock'
import { foreground } from '~/device/foreground'
import { pageStands } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { CardPage } from '~/features/cards/CardPage'
import { connection } from '~/stores/config/connection'
import { userStore } from '~/stores/user/user'
import type { HomeFeeds } from './feeds/HomeFeeds'

/** By then sales have ended, and what was to be won tonight is sold. */
const longAbsence = 30 * 60_000

type FeedsModule = typeof import('./feeds/HomeFeedList')

/** The home tab: its cards, and the feeds below them. It lives as long as the app. */
export class HomeTabState {
  readonly cards = new CardPage()
  /** Their code and their first posts leave the first screen its moment. */
  feeds?: { state: HomeFeeds; View: FeedsModule['HomeFeedList'] }
  hasLostFeeds = false

  constructor() {
    makeState(this)
    when(
      () => this.cards.cards.length > 0 && !this.cards.isLoading,
      () => void pageStands().then(this.openFeeds),
    )
    // The cards differ from user to user. Who signs out without a connection gets the new ones once it is back.
    reaction(
      () => userStore.currentUserId,
      () => when(() => !connection.isLost, this.cards.refresh),
    )
    let leftAt = 0
    reaction(
      () => foreground.isActive,
      (isActive) => {
        if (!isActive) leftAt = now()
        else if (timeSince(leftAt) > longAbsence) void this.cards.refresh()
      },
    )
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
