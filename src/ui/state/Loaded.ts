import { hearingOfOrders } from '~/api/road/orderNumbers'
import { isRefused } from '~/api/road/request'
import { makeState } from '~/device/makeState'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { messageOf } from '~/ui/feedback/feedback'
import { missReload } from './reloads'

/**
 * An answer that a page needs. It is asked for at once. If a later request fails, the old answer stays; only one about an order goes when
 * the back end refuses, since the order may be gone.
 */
export class Loaded<T> {
  value?: T
  /** Why the answer could not be loaded. */
  failure = ''
  /** The answer may be out of date, since it could not be read again. */
  isBehind = false
  /** The answer changes by itself, so `LoadedView` reads it again when there may be news. */
  isAlive: boolean
  private isOfOrder = false
  private readonly answer = new NewestAnswer()

  /** `isAlive` is for answers that change by themselves. Those that are asked for by an order's number are alive without it. */
  constructor(
    private readonly read: () => Promise<T>,
    { isAlive = false } = {},
  ) {
    this.isAlive = isAlive
    makeState(this)
    this.refresh()
  }

  get isSinceReturn() {
    return this.answer.isSinceReturn
  }

  /** Takes a newer answer, which the back end has sent after a change. A request that is still running no longer counts. */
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
