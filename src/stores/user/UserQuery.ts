import { reaction } from 'mobx'
import { makeState } from '~/device/makeState'
import { connection } from '../config/connection'
import { LatestRequest } from '../LatestRequest'
import { userStore } from './user'

/** Something the back end knows of the signed-in user. It is loaded at each sign-in and gone at once when the user is. */
export class UserQuery<T> {
  private held?: { owner: string; value: T }
  /** The user whose value last failed to load. */
  private failedFor?: string
  private readonly answer = new LatestRequest()

  constructor(private readonly load: () => Promise<T>) {
    makeState(this)
  }

  get value(): T | undefined {
    return this.held?.owner === userStore.currentUserId ? this.held.value : undefined
  }

  /** Whether the value is still being loaded, and no failure speaks against it. */
  get isLoading() {
    return this.value === undefined && userStore.isLoggedIn && this.failedFor !== userStore.currentUserId
  }

  set(value: T) {
    this.answer.drop()
    if (userStore.isLoggedIn) this.held = { owner: userStore.currentUserId, value }
  }

  /** Loads the value again, in the usual way or with `load`. Fails when the request does; the value then stays as it was. */
  async refresh(load = this.load) {
    const owner = userStore.currentUserId
    if (!owner) return
    await this.answer.resend(
      load,
      (value) => {
        this.failedFor = undefined
        if (owner === userStore.currentUserId) this.held = { owner, value }
      },
      (error) => {
        this.failedFor = owner
        throw error
      },
    )
  }

  /** Loads now, at each sign-in, and when the back end is back. A failure leaves the value as it was. */
  follow() {
    return reaction(
      () => `${userStore.currentUserId} ${connection.reconnects}`,
      () => void this.refresh().catch(() => {}),
      { fireImmediately: true },
    )
  }
}
