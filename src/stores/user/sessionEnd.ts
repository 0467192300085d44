import { reaction } from 'mobx'
import { userLogout } from '~/api/account/session'
import { ApiError, notSignedIn } from '~/api/client/request'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { connection } from '../config/connection'
import { owesSignOut, userStore } from './user'

/** A sign-out waits for the back end's answer for so many milliseconds at most. */
const patience = 3000

/** Signs users out. If the back end can't be reached, it is told later, unless somebody has signed in meanwhile. */
class SessionEnd {
  private telling?: Promise<void>

  constructor() {
    makeState(this)
  }

  /** Ends the session at the back end if that can soon be reached, and on this phone in any case. */
  async signOut() {
    const endSession = userStore.sessionEnder()
    owesSignOut.set(true)
    await Promise.race([this.tell(), new Promise((resolve) => setTimeout(resolve, patience))])
    endSession()
  }

  /** Finishes a sign-out of which the back end couldn't be told, now and whenever it comes back. Returns a function that ends this. */
  follow() {
    // The app was closed during a sign-out, which is finished now.
    if (owesSignOut.value) userStore.logOutLocally()
    return reaction(
      () => owesSignOut.value && foreground.isActive && `due after ${connection.reconnects}`,
      (isDue) => isDue && !userStore.isLoggedIn && this.tell(),
      { fireImmediately: true },
    )
  }

  /** Waits for the answer to the last sign-out, which would otherwise end the new session. */
  async settled() {
    await this.telling
  }

  private tell() {
    this.telling ??= this.send().finally(() => {
      this.telling = undefined
    })
    return this.telling
  }

  private async send() {
    try {
      await userLogout({})
    } catch (error) {
      const hasEndedBefore = error instanceof ApiError && error.code === notSignedIn
      if (!hasEndedBefore) return
    }
    owesSignOut.clear()
  }
}

export const sessionEnd = new SessionEnd()
