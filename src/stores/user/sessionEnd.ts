import { reaction } from 'mobx'
import { userLogout } from '~/api/account/session'
import { ApiError } from '~/api/road/request'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { PlainPreferenceKey, preferences } from '~/device/preferences'
import { connection } from '../config/connection'
import { userStore } from './user'

const { owedSignOut } = PlainPreferenceKey

/** Nobody waits longer to be signed out. */
const patience = 3000

/** Signs users out. The back end may be away then: it is told again until it has heard, unless somebody has signed in since. */
class SessionEnd {
  private telling?: Promise<void>

  constructor() {
    makeState(this)
  }

  private get isOwed() {
    return preferences.readBool(owedSignOut) ?? false
  }

  /** Ends the session at the back end if that can soon be reached, and on this phone in any case. */
  async signOut() {
    const endSession = userStore.sessionEnder()
    preferences.write(owedSignOut, true)
    await Promise.race([this.tell(), new Promise((resolve) => setTimeout(resolve, patience))])
    endSession()
  }

  /** Catches up on what the last run of the app could not tell, and tells by itself from now on. Answers how to stop. */
  follow() {
    // The app was closed in the middle of it.
    if (this.isOwed) userStore.logOutLocally()
    return reaction(
      () => this.isOwed && foreground.isActive && `due after ${connection.returns}`,
      (isDue) => isDue && !userStore.isLoggedIn && this.tell(),
      { fireImmediately: true },
    )
  }

  /** Until what is on its way has arrived, nobody can sign in: it would end the new session. */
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
      const hasEndedBefore = error instanceof ApiError && error.code === 401
      if (!hasEndedBefore) return
    }
    preferences.remove(owedSignOut)
  }
}

export const sessionEnd = new SessionEnd()
