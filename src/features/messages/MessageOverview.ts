import { makeState } from '~/device/makeState'
import { messageCenter } from '~/stores/user/counts'
import { messageOf } from '~/ui/feedback/feedback'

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
