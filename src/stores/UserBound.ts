import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { userStore } from './user'

/**
 * Something the back end knows of the signed-in user. It is loaded at each sign-in and gone at once when the user is:
 * an answer that comes too late for its user is dropped.
 */
export class UserBound<T> {
  private held?: { uid: number; value: T }

  constructor(private readonly load: () => Promise<T>) {
    makeAutoObservable<this, 'held' | 'load'>(this, { held: observableRef, load: false }, { autoBind: true })
  }

  get value(): T | undefined {
    return this.held?.uid === userStore.currentUserId ? this.held.value : undefined
  }

  set(value: T) {
    if (userStore.isLoggedIn) this.held = { uid: userStore.currentUserId, value }
  }

  /** Asks anew. Fails like the request does, and then keeps what it had. */
  async refresh() {
    const uid = userStore.currentUserId
    if (!uid) return
    const value = await this.load()
    if (uid === userStore.currentUserId) this.held = { uid, value }
  }

  /** Loads now and at each sign-in from now on. A failure leaves the value as it was. */
  follow() {
    return reaction(
      () => userStore.currentUserId,
      () => void this.refresh().catch(() => {}),
      { fireImmediately: true },
    )
  }
}
