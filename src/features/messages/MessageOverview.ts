import { makeAutoObservable } from 'mobx'
import { ensureLoggedInAsync } from '~/features/signin/guard'
import { messageCenter } from '~/stores/user/counts'
import { userStore } from '~/stores/user/user'
import { messageOf } from '~/ui/feedback/feedback'

/** Keeps the kinds of messages fresh, and knows why there are none. */
export class MessageOverview {
  failure = ''

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  async refresh() {
    this.failure = userStore.isLoggedIn ? '' : '登录已失效，请重新登录'
    try {
      await messageCenter.refresh()
    } catch (error) {
      this.failure = messageOf(error)
    }
  }

  /** Whose session has ended signs in first. */
  async retry() {
    if (await ensureLoggedInAsync()) await this.refresh()
  }
}
