import { observable } from 'mobx'
import { stopwatch } from '~/device/clock'
import { makeState } from '~/device/makeState'

/** The durations of the page's requests and pictures, for developers. */
export class GoodsTimings {
  attempt = 0
  /** In seconds. */
  readonly requests = observable.array<number>()
  readonly pictures = observable.array<string[]>([], { deep: false })
  readonly responses = observable.array<unknown>([], { deep: false })

  constructor() {
    makeState(this)
  }

  startAttempt(attempt: number) {
    this.attempt = attempt
    const elapsed = stopwatch()
    return (response: unknown) => {
      this.requests.push(elapsed() / 1000)
      this.responses.push(response)
    }
  }

  reset() {
    this.attempt = 0
    for (const list of [this.requests, this.pictures, this.responses]) list.clear()
  }
}
