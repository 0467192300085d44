import { isRefused } from '~/api/client/request'
import { makeState } from '~/device/makeState'
import { type DataKind, LatestRequest } from '~/stores/LatestRequest'
import { messageOf } from '~/ui/feedback/feedback'

/**
 * An answer that a page needs. It is asked for at once, and read again when it is old, see `LatestRequest`. If that fails, the old answer
 * stays; only an order goes when the back end refuses, since it may be gone.
 */
export class Query<T> {
  value?: T
  /** Why the answer could not be loaded. */
  failure = ''
  readonly request: LatestRequest

  constructor(
    private readonly read: () => Promise<T>,
    about?: DataKind,
  ) {
    this.request = new LatestRequest(about)
    makeState(this)
    this.refresh()
  }

  /** Takes a newer answer, which the back end has sent after a change. A request that is still running no longer counts. */
  take(value: T) {
    this.request.drop()
    this.put(value)
  }

  refresh() {
    this.failure = ''
    return this.request.resend(this.read, this.put, (error) => {
      if (this.request.about === 'order' && isRefused(error)) this.value = undefined
      if (this.value === undefined) this.failure = messageOf(error)
      else this.request.miss(error)
    })
  }

  private put(value: T) {
    this.value = value
    this.failure = ''
  }
}
