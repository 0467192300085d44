import { hearingOfOrders } from '~/api/road/orderNumbers'
import { isRefused } from '~/api/road/request'
import { makeState } from '~/device/makeState'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { messageOf } from '~/ui/feedback/feedback'
import { missReload } from './reloads'

/**
 * What a page cannot do without. It is asked for at once, and what is there stays when a later request fails. Only an order may be gone by
 * then, so what was asked for by an order's number gives way to the reason of a refusal.
 */
export class Loaded<T> {
  value?: T
  /** Why there is nothing. */
  failure = ''
  /** What is there may be out of date, since it could not be read again. */
  isBehind = false
  /** The answer changes without this page's doing, so `LoadedView` reads it again when there may be news. */
  isAlive: boolean
  private isOfOrder = false
  private readonly answer = new NewestAnswer()

  /** Only answers that change by themselves need `isAlive`. Those asked for by an order's number turn so without it. */
  constructor(
    private readonly read: () => Promise<T>,
    { isAlive = false } = {},
  ) {
    this.isAlive = isAlive
    makeState(this)
    this.refresh()
  }

  /** Something that was changed has answered how it is now. What was asked for before doesn't count any more. */
  take(value: T) {
    this.answer.drop()
    this.put(value)
  }

  refresh() {
    this.failure = ''
    const read = () => hearingOfOrders(this.followOrder, this.read)
    return this.answer.askAgain(read, this.put, (error) => {
      if (this.isOfOrder && isRefused(error)) this.value = undefined
      this.isBehind = this.value !== undefined
      if (this.isBehind) missReload(error)
      else this.failure = messageOf(error)
    })
  }

  private followOrder() {
    this.isOfOrder = true
    this.isAlive = true
  }

  private put(value: T) {
    this.value = value
    this.failure = ''
    this.isBehind = false
  }
}
