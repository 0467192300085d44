import { userGetUserHasPayedOrder } from '~/api/account/session'
import { jsonToId, jsonToString } from '~/api/road/read'
import { makeState } from '~/device/makeState'
import { PlainPreferenceKey, preferences, SharedPreferenceKey } from '~/device/preferences'
import { userLogSettings } from '~/device/userLog'

const { userId } = PlainPreferenceKey
const keptId = () => jsonToId(preferences.readText(userId) ?? preferences.readInt(userId))

/** Who is signed in. The id outlives the app's process; nobody has none. */
class UserStore {
  currentUserId = keptId()
  /** Whether nobody has ever paid an order on this phone. Decides who sees the coach marks. */
  isNewUser = true
  private session = 0
  private readonly signedOutListeners = new Set<() => void>()

  constructor() {
    makeState(this)
    // Another window of the app has signed somebody in or out.
    globalThis.window?.addEventListener('storage', ({ key }) => {
      if (key === userId) this.become(keptId())
    })
  }

  get isLoggedIn() {
    return this.currentUserId !== ''
  }

  /** How the back end calls the user, and nobody "0". */
  get sentUserId() {
    return this.currentUserId || '0'
  }

  /** Takes the user that the back end answers at sign-in. */
  storeUserId({ uid }: { uid?: unknown }) {
    const sent = jsonToString(uid)
    if (!/^-?\d+$/.test(sent)) throw new TypeError('a user without an id')
    const id = sent.startsWith('-') ? '' : jsonToId(sent)
    if (id) {
      preferences.write(userId, id)
      // The new session has taken the place of the one that was to end.
      preferences.remove(PlainPreferenceKey.owedSignOut)
    } else preferences.remove(userId)
    this.become(id)
  }

  /** Forgets the user on this phone. What the back end must know of it is the caller's to tell. */
  logOutLocally() {
    preferences.write(userId, 0)
    this.become('')
  }

  /** Answers how to end the session that goes on now. Whoever has signed in until then stays. */
  sessionEnder() {
    const { session } = this
    return () => {
      if (session === this.session) this.logOutLocally()
    }
  }

  private become(id: string) {
    const hasLeft = this.isLoggedIn && id !== this.currentUserId
    this.currentUserId = id
    this.session++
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
