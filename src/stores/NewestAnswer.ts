import { runInAction } from 'mobx'
import { makeState } from '~/device/makeState'

/**
 * Asks for what a state object shows, and lets only the newest answer into it. `put` or `fail` writes what came of it, in one step:
 * whoever watches never sees half of it. Without `fail`, the request's error is the caller's. Neither runs for a request that a newer one
 * has overtaken.
 */
export class NewestAnswer {
  private asked = 0
  private settled = 0

  constructor() {
    makeState(this)
  }

  /** An answer is still to come. */
  get isAwaited() {
    return this.settled < this.asked
  }

  /** Asks something else than before: nothing that is on its way counts any more. */
  ask<T>(request: () => Promise<T>, put: (answer: T) => unknown, fail?: (error: unknown) => unknown) {
    this.drop()
    return this.askAgain(request, put, fail)
  }

  /** Asks the same anew. The answers before it still count, until it is there: on a slow line there might never be any otherwise. */
  async askAgain<T>(request: () => Promise<T>, put: (answer: T) => unknown, fail: (error: unknown) => unknown = raise) {
    const turn = ++this.asked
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
  }
}

const raise = (error: unknown) => {
  throw error
}
