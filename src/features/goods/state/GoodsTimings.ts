import { observable } from 'mobx'
import { stopwatch } from '~/device/clock'
import { makeState } from '~/device/makeState'

/** How long the page waited for what, for developers. */
export class GoodsTimings {
  /** Which request of a load came last; 0 before any. */
  attempt = 0
  /** In seconds, one for each request. */
  readonly requests = observable.array<number>()
  /** What was measured of each look at the pictures. */
  readonly pictures = observable.array<string[]>([], { deep: false })
  /** What the back end tells of its own work. */
  readonly replies = observable.array<unknown>([], { deep: false })

  constructor() {
    makeState(this)
  }

  begin(attempt: number) {
    this.attempt = attempt
    const taken = stopwatch()
    return (reply: unknown) => {
      this.requests.push(taken() / 1000)
      this.replies.push(reply)
    }
  }

  reset() {
    this.attempt = 0
    for (const list of [this.requests, this.pictures, this.replies]) list.clear()
  }
}
