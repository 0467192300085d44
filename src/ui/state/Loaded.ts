import { isRefused } from '~/api/road/request'
import { makeState } from '~/device/makeState'
import { NewestAnswer, type Subject } from '~/stores/NewestAnswer'
import { messageOf } from '~/ui/feedback/feedback'

/**
 * An answer that a page needs. It is asked for at once, and read again when it is old, see `NewestAnswer`. If that fails, the old answer
 * stays; only an order goes when the back end refuses, since it may be gone.
 */
export class Loaded<T> {
  value?: T
  /** Why the answer could not be loaded. */
  failure = ''
  readonly answer: NewestAnswer

  constructor(
    private readonly read: () => Promise<T>,
    about?: Subject,
  ) {
    this.answer = new NewestAnswer(about)
    makeState(this)
    this.refresh()
  }

  /** Takes a newer answer, which the back end has sent after a change. A request that is still running no longer counts. */
  take(value: T) {
    this.answer.drop()
    this.put(value)
  }

  refresh() {
    this.failure = ''
    return this.answer.askAgain(this.read, this.put, (error) => {
      if (this.answer.about === 'order' && isRefused(error)) this.value = undefined
      if (this.value === undefined) this.failure = messageOf(error)
      else this.answer.miss(error)
    })
  }

  private put(value: T) {
    this.value = value
    this.failure = ''
  }
}
