import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { connection } from '~/stores/config/connection'
import { userStore } from './user'

/**
 * Something the back end knows of the signed-in user. It is loaded at each sign-in and gone at once when the user is:
 * an answer that comes too late for its user, or after a newer one, is dropped.
 */
export class UserBound<T> {
  private held?: { uid: number; value: T }
  private asked = 0
  /** The request whose answer is held. */
  private answered = 0

  constructor(private readonly load: () => Promise<T>) {
    makeAutoObservable<this, 'held' | 'load' | 'asked' | 'answered'>(
      this,
      { held: observableRef, load: false, asked: false, answered: false },
      { autoBind: true },
    )
  }

  get value(): T | undefined {
    return this.held?.uid === userStore.currentUserId ? this.held.value : undefined
  }

  set(value: T) {
    if (userStore.isLoggedIn) this.hold(++this.asked, value)
  }

  /** Asks anew, in the usual way or with `load`. Fails like the request does, and then keeps what it had. */
  async refresh(load = this.load) {
    const uid = userStore.currentUserId
    if (!uid) return
    const request = ++this.asked
    const value = await load()
    if (uid === userStore.currentUserId && request > this.answered) this.hold(request, value)
  }

  /** Loads now, at each sign-in, and when the back end is back. A failure leaves the value as it was. */
  follow() {
    return reaction(
      () => !connection.isLost && userStore.currentUserId,
      (uid) => uid && void this.refresh().catch(() => {}),
      { fireImmediately: true },
    )
  }

  private hold(request: number, value: T) {
    this.answered = request
    this.held = { uid: userStore.currentUserId, value }
  }
}
