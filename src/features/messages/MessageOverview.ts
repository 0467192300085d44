import { makeState } from '~/device/makeState'
import { messageCenter } from '~/stores/user/counts'
import { messageOf } from '~/ui/feedback/feedback'

/** Keeps the kinds of messages fresh, and knows why there are none. */
export class MessageOverview {
  failure = ''

  constructor() {
    makeState(this)
  }

  async refresh() {
    this.failure = ''
    try {
      await messageCenter.refresh()
    } catch (error) {
      this.failure = messageOf(error)
    }
  }
}
