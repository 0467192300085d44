import { isRefused } from '~/api/client/request'
import { makeState } from '~/device/makeState'
import { type DataKind, LatestRequest } from '~/stores/LatestRequest'
import { messageOf } from '~/ui/feedback/feedback'

/**
 * Data that a page needs. It is loaded at once, and reloaded when outdated, see `LatestRequest`. If that fails, the old data
 * stays. Only an order is removed if the back end refuses it, since it may be gone.
 */
export class Query<T> {
  value?: T
  failure = ''
  readonly request: LatestRequest

  constructor(
    private readonly fetch: () => Promise<T>,
    about?: DataKind,
  ) {
    this.request = new LatestRequest(about)
    makeState(this)
    this.refresh()
  }

  /** A running request is ignored. */
  set(value: T) {
    this.request.cancel()
    this.apply(value)
  }

  /** An earlier failure stays until the response, so that the page doesn't change back and forth. */
  refresh() {
    return this.request.resend(this.fetch, this.apply, (error) => {
      if (this.request.dataKind === 'order' && isRefused(error)) this.value = undefined
      if (this.value === undefined) this.failure = messageOf(error)
      else this.request.handleReloadError(error)
    })
  }

  private apply(value: T) {
    this.value = value
    this.failure = ''
  }
}
