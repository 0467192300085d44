import { reaction } from 'mobx'
import { makeState } from '~/device/makeState'
import { connection } from '../config/connection'
import { LatestRequest } from '../LatestRequest'
import { userStore } from './user'

/** Data about the signed-in user. It is loaded at each sign-in, and gone as soon as the user is. */
export class UserQuery<T> {
  private result?: { owner: string; value: T }
  private failedFor?: string
  private readonly request = new LatestRequest()

  constructor(private readonly load: () => Promise<T>) {
    makeState(this)
  }

  get value(): T | undefined {
    return this.result?.owner === userStore.currentUserId ? this.result.value : undefined
  }

  /** Whether there is no value, and the latest request for one has failed. */
  get hasFailed() {
    return this.value === undefined && userStore.isLoggedIn && this.failedFor === userStore.currentUserId
  }

  get isLoading() {
    return this.value === undefined && userStore.isLoggedIn && !this.hasFailed
  }

  set(value: T) {
    this.request.cancel()
    if (userStore.isLoggedIn) this.result = { owner: userStore.currentUserId, value }
  }

  /** Fails if the request does, and the old value stays. */
  async refresh(load = this.load) {
    const owner = userStore.currentUserId
    if (!owner) return
    this.failedFor = undefined
    await this.request.resend(
      load,
      (value) => {
        if (owner === userStore.currentUserId) this.result = { owner, value }
      },
      (error) => {
        this.failedFor = owner
        throw error
      },
    )
  }

  /** Loads the value now, at each sign-in, and when the back end is back. After a failure, the old value stays. */
  startAutoRefresh() {
    return reaction(
      () => `${userStore.currentUserId} ${connection.reconnects}`,
      () => void this.refresh().catch(() => {}),
      { fireImmediately: true },
    )
  }
}
