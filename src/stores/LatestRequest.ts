import { runInAction } from 'mobx'
import { appEvents, type Changes, type EventKind } from '~/api/client/events'
import { makeState } from '~/device/makeState'
import { reportFailedReload } from './reloads'

/**
 * What an answer is about, which decides when it is old. `order` is one order. `purchases` is what changes with orders, such as a list of
 * them, or the user's money: also bids, wishes and coupons change it. Both change by themselves, too, since the warehouse works on.
 */
export type DataKind = keyof Changes | 'purchases'

const changesByItself = (about?: DataKind) => about === 'order' || about === 'purchases'

/** What makes an answer about this old. */
function newsFor(about?: DataKind): EventKind[] {
  if (!about) return []
  const changes: EventKind[] = about === 'purchases' ? ['order', 'auction', 'freeBuyCart', 'coupon'] : [about]
  return changesByItself(about) ? [...changes, 'absence'] : changes
}

/** Stands for a request after which more has happened than anybody can count. */
const longAgo = -1

/**
 * Sends the requests of a state object, and lets only the newest answer into it. `put` writes an answer, `fail` a failure, each in
 * one step, so that pages never draw half of it. Neither runs for a request that a newer one has overtaken. Without `fail` the
 * caller gets the request's error.
 */
export class LatestRequest {
  private asked = 0
  private settled = 0
  /** How much had happened in the app when the newest request was sent. Missing until there is one. */
  private askedAt?: number

  constructor(readonly about?: DataKind) {
    makeState(this)
  }

  /** Whether an answer is still to come. */
  get isPending() {
    return this.settled < this.asked
  }

  /** Whether something has happened since the newest request that may have changed the answer, or the answer couldn't be read again. */
  get isStale() {
    const { askedAt, about } = this
    return askedAt !== undefined && (askedAt === longAgo || appEvents.hasNews(askedAt, newsFor(about)))
  }

  /** Sends a request for something else than before. Answers to earlier requests no longer count. */
  send<T>(request: () => Promise<T>, put: (answer: T) => unknown, fail?: (error: unknown) => unknown) {
    this.drop()
    return this.resend(request, put, fail)
  }

  /**
   * Sends the same request again. Answers to earlier ones still count until the new one is there; otherwise a
   * slow line might never bring any.
   */
  async resend<T>(request: () => Promise<T>, put: (answer: T) => unknown, fail: (error: unknown) => unknown = raise) {
    const turn = ++this.asked
    this.askedAt = appEvents.count
    let write: () => unknown
    try {
      const answer = await request()
      write = () => put(answer)
    } catch (error) {
      if (turn < this.asked) return
      write = () => fail(error)
    }
    if (turn <= this.settled) return
    await runInAction(() => {
      this.settled = turn
      return write()
    })
  }

  /** Ignores all answers that are still on their way, since newer news is known. */
  drop() {
    this.settled = this.asked
    this.askedAt = appEvents.count
  }

  /** The answer couldn't be read again, and the old one still shows. Only a user who has asked for it hears of that. */
  miss(error: unknown) {
    this.invalidate()
    reportFailedReload(error)
  }

  /** The answer is old, whatever has happened. What was never asked for isn't. */
  invalidate() {
    if (this.askedAt !== undefined) this.askedAt = longAgo
  }

  /** Another page covers the answer. From now on it is old if it changes by itself. */
  neglect() {
    if (changesByItself(this.about)) this.invalidate()
  }
}

const raise = (error: unknown) => {
  throw error
}
