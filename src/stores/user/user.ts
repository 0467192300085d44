import { makeAutoObservable } from 'mobx'
import { userGetUserHasPayedOrder } from '~/api/session'
import { PlainPreferenceKey, preferences, SharedPreferenceKey } from '~/device/preferences'
import { userLogSettings } from '~/device/userLog'

/** Who is signed in. The id outlives the app's process; 0 is nobody. */
class UserStore {
  currentUserId = preferences.readInt(PlainPreferenceKey.userId) ?? 0
  /** Whether nobody has ever paid an order on this phone. Decides who sees the coach marks. */
  isNewUser = true
  private signedInAt = 0
  private readonly signedOutListeners = new Set<() => void>()

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
    // Another window of the app has signed somebody in or out.
    globalThis.window?.addEventListener('storage', ({ key }) => {
      if (key === PlainPreferenceKey.userId) this.become(preferences.readInt(key) ?? 0)
    })
  }

  get isLoggedIn() {
    return this.currentUserId !== 0
  }

  /** Takes the user that the back end answers at sign-in. */
  storeUserId({ uid }: { uid?: unknown }) {
    if (!Number.isSafeInteger(uid)) throw new TypeError('a user without an id')
    const id = Math.max(0, uid as number)
    if (id) preferences.write(PlainPreferenceKey.userId, id)
    else preferences.remove(PlainPreferenceKey.userId)
    this.become(id)
  }

  /** Forgets the user on this phone. What the back end must know of it is the caller's to tell. */
  logOutLocally() {
    preferences.write(PlainPreferenceKey.userId, 0)
    this.become(0)
  }

  /** The back end no longer knows the session of a request from that time. Who has signed in since stays. */
  endSession(askedAt: number) {
    if (askedAt >= this.signedInAt) this.logOutLocally()
  }

  private become(id: number) {
    const hasLeft = this.isLoggedIn && id !== this.currentUserId
    this.currentUserId = id
    if (id) this.signedInAt = Date.now()
    if (hasLeft) for (const listener of this.signedOutListeners) listener()
  }

  onSignedOut(listener: () => void) {
    this.signedOutListeners.add(listener)
  }

  async settleNewUserFlag() {
    const kept = preferences.readBool(SharedPreferenceKey.isNewUserWhenFirstLaunch)
    this.isNewUser = kept ?? !(await userGetUserHasPayedOrder({})).has_payed_order
    if (kept === undefined) preferences.write(SharedPreferenceKey.isNewUserWhenFirstLaunch, this.isNewUser)
  }
}

export const userStore = new UserStore()
userLogSettings.user = () => (userStore.isLoggedIn ? '(signed in)' : '0')
