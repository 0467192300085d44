import { runInAction } from 'mobx'
import { rethrow } from '~/api/client/changes'
import { appEvents, type Changes, type EventKind } from '~/api/client/events'
import { makeState } from '~/device/makeState'
import { reportFailedReload } from './reloads'

/**
 * What data is about, which decides when it becomes stale. `order`: one order. `purchases`: lists of orders, money, and other
 * data that orders, bids, wishes and coupons change. Both also change without an event, since the warehouse goes on working.
 */
export type DataKind = keyof Changes | 'purchases'

const changesByItself = (kind?: DataKind) => kind === 'order' || kind === 'purchases'

function eventsFor(kind?: DataKind): EventKind[] {
  if (!kind) return []
  const changes: EventKind[] = kind === 'purchases' ? ['order', 'auction', 'freeBuyCart', 'coupon'] : [kind]
  return changesByItself(kind) ? [...changes, 'absence'] : changes
}

/** An `sentAt` that is always stale. */
const longAgo = -1

/**
 * Sends the requests of a state object, and accepts only the latest response. `onResponse` is called with a response, `onError`
 * with an error, each in one action, so that pages never render half of it. Neither is called for a request that a newer one has
 * overtaken. Without `onError`, the caller gets the error.
 */
export class LatestRequest {
  private lastSent = 0
  private lastSettled = 0
  /** `appEvents.count` at the latest request. Undefined before the first one. */
  private sentAt?: number

  constructor(readonly dataKind?: DataKind) {
    makeState(this)
  }

  get isPending() {
    return this.lastSettled < this.lastSent
  }

  /** Whether an event since the latest request may have changed the data, or a reload has failed. */
  get isStale() {
    const { sentAt, dataKind } = this
    return sentAt !== undefined && (sentAt === longAgo || appEvents.hasEvent(sentAt, eventsFor(dataKind)))
  }

  /** Sends a request for something else. Responses to earlier requests no longer count. */
  send<T>(request: () => Promise<T>, onResponse: (response: T) => unknown, onError?: (error: unknown) => unknown) {
    this.cancel()
    return this.resend(request, onResponse, onError)
  }

  /**
   * Repeats a request. Responses to earlier ones still count until the new one arrives, since a slow connection might otherwise
   * never bring any.
   */
  async resend<T>(
    request: () => Promise<T>,
    onResponse: (response: T) => unknown,
    onError: (error: unknown) => unknown = rethrow,
  ) {
    const turn = ++this.lastSent
    this.sentAt = appEvents.count
    let write: () => unknown
    try {
      const response = await request()
      write = () => onResponse(response)
    } catch (error) {
      if (turn < this.lastSent) return
      write = () => onError(error)
    }
    if (turn <= this.lastSettled) return
    await runInAction(() => {
      this.lastSettled = turn
      return write()
    })
  }

  /** Ignores all pending responses, since the app already has newer data. */
  cancel() {
    this.lastSettled = this.lastSent
    this.sentAt = appEvents.count
  }

  /** A reload has failed, and the old data is still shown. Only a user who has asked for the reload is told. */
  handleReloadError(error: unknown) {
    this.invalidate()
    reportFailedReload(error)
  }

  invalidate() {
    if (this.sentAt !== undefined) this.sentAt = longAgo
  }

  /** Another page covers the data. From now on, it is stale if it also changes without an event. */
  handleCovered() {
    if (changesByItself(this.dataKind)) this.invalidate()
  }
}
