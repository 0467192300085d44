import { observable } from 'mobx'
import { stopwatch } from '~/device/clock'
import { makeState } from '~/device/makeState'

/** How long the page waited for its requests and pictures, for developers. */
export class GoodsTimings {
  /** How many requests were sent to load the goods; 0 before the first. */
  attempt = 0
  /** How long each request took, in seconds. */
  readonly requests = observable.array<number>()
  /** What was measured at each check of the pictures. */
  readonly pictures = observable.array<string[]>([], { deep: false })
  /** What the back end says about its own work, for each reply. */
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
