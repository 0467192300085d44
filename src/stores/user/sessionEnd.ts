import { reaction } from 'mobx'
import { userLogout } from '~/api/account/session'
import { ApiError, notSignedIn } from '~/api/client/request'
import { delay } from '~/device/clock'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { connection } from '../config/connection'
import { owesSignOut, userStore } from './user'

const signOutTimeout = 3000

/** Signs users out. If the back end can't be reached, it is told later, unless a user has signed in meanwhile. */
class SessionEnd {
  private sending?: Promise<void>

  constructor() {
    makeState(this)
  }

  /** Ends the session on this phone in any case, and at the back end if it responds soon. */
  async signOut() {
    const endSession = userStore.sessionEnder()
    owesSignOut.set(true)
    await Promise.race([this.sendOnce(), delay(signOutTimeout)])
    endSession()
  }

  /** Finishes a sign-out of which the back end couldn't be told, now and when it is back. Returns a function that stops this. */
  watchPendingSignOut() {
    // The app was closed during a sign-out, so finish it now.
    if (owesSignOut.value) userStore.logOutLocally()
    return reaction(
      () => owesSignOut.value && foreground.isActive && `due after ${connection.reconnects}`,
      (isDue) => isDue && !userStore.isLoggedIn && this.sendOnce(),
      { fireImmediately: true },
    )
  }

  /** Waits for the response to the last sign-out, which would otherwise end the new session. */
  async waitForSignOut() {
    await this.sending
  }

  private sendOnce() {
    this.sending ??= this.send().finally(() => {
      this.sending = undefined
    })
    return this.sending
  }

  private async send() {
    try {
      await userLogout({})
      console.debug('[Logout] null')
    } catch (error) {
      const hasEndedBefore = error instanceof ApiError && error.code === notSignedIn
      if (!hasEndedBefore) return
    }
    owesSignOut.clear()
  }
}

export const sessionEnd = new SessionEnd()
