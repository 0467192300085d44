import { runInAction } from 'mobx'
import { makeState } from '~/device/makeState'
import { connection } from './config/connection'

/**
 * Sends the requests of a state object, and lets only the newest answer into it. `put` writes an answer, `fail` a failure, each in
 * one step, so that pages never draw half of it. Neither runs for a request that a newer one has overtaken. Without `fail` the
 * caller gets the request's error.
 */
export class NewestAnswer {
  private asked = 0
  private settled = 0
  /** How often the back end had recovered when the newest request was sent, or answered. After a failure it is -1. */
  private recoveries = -1

  constructor() {
    makeState(this)
  }

  /** Whether an answer is still to come. */
  get isAwaited() {
    return this.settled < this.asked
  }

  /** Whether the newest request was sent or answered since the back end came back, so that nobody has to send it again because of that. */
  get isSinceReturn() {
    return this.recoveries === connection.recoveries
  }

  /** Sends a request for something else than before. Answers to earlier requests no longer count. */
  ask<T>(request: () => Promise<T>, put: (answer: T) => unknown, fail?: (error: unknown) => unknown) {
    this.drop()
    return this.askAgain(request, put, fail)
  }

  /**
   * Sends the same request again. Answers to earlier ones still count until the new one is there; otherwise a
   * slow line might never bring any.
   */
  async askAgain<T>(request: () => Promise<T>, put: (answer: T) => unknown, fail: (error: unknown) => unknown = raise) {
    const turn = ++this.asked
    this.recoveries = connection.recoveries
    let write: () => unknown
    try {
      const answer = await request()
      write = () => {
        this.recoveries = connection.recoveries
        return put(answer)
      }
    } catch (error) {
      if (turn < this.asked) return
      write = () => {
        this.recoveries = -1
        return fail(error)
      }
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
  }
}

const raise = (error: unknown) => {
  throw error
}
