import { userGetUserHasPayedOrder } from '~/api/account/session'
import { jsonToId, jsonToString } from '~/api/road/read'
import { pageStands } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { PlainPreferenceKey, SharedPreferenceKey } from '~/device/preferences'
import { userLogSettings } from '~/device/userLog'
import { offAtFirst, openAtFirst, PhoneValue } from '../kept/PhoneValue'

const { userId, owedSignOut } = PlainPreferenceKey
const keptId = new PhoneValue(userId, jsonToId)
const isNewAtFirstLaunch = new PhoneValue(SharedPreferenceKey.isNewUserWhenFirstLaunch, openAtFirst)

/** The back end hasn't heard yet that somebody has signed out. */
export const owesSignOut = new PhoneValue(owedSignOut, offAtFirst)

/** Knows who is signed in. The phone keeps the user's id while the app is closed. The id is empty when nobody is signed in. */
class UserStore {
  currentUserId = keptId.value
  /** Whether nobody has ever paid an order on this phone. Decides who sees the coach marks. */
  isNewUser = true
  private session = 0
  private readonly signedOutListeners = new Set<() => void>()

  constructor() {
    makeState(this)
    // Another window of the app has signed somebody in or out.
    globalThis.window?.addEventListener('storage', ({ key }) => {
      if (key === userId) this.become(keptId.value)
    })
  }

  get isLoggedIn() {
    return this.currentUserId !== ''
  }

  /** The user's id as requests send it; "0" when nobody is signed in. */
  get sentUserId() {
    return this.currentUserId || '0'
  }

  /** Takes the user that the back end answers at sign-in. Answers whether the phone will still know him at the next start. */
  storeUserId({ uid }: { uid?: unknown }) {
    const sent = jsonToString(uid)
    if (!/^-?\d+$/.test(sent)) throw new TypeError('a user without an id')
    const id = sent.startsWith('-') ? '' : jsonToId(sent)
    let isKept = true
    if (id) {
      isKept = keptId.keep(id)
      // The new session has replaced the one that still had to be ended.
      owesSignOut.forget()
    } else keptId.forget()
    this.become(id)
    return isKept
  }

  /** Signs the user out on this phone only. The caller has to tell the back end. */
  logOutLocally() {
    keptId.keep('0')
    this.become('')
  }

  /** Answers a function that signs the present user out. It does nothing if somebody else has signed in by then. */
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
    const kept = isNewAtFirstLaunch.value
    this.isNewUser = kept ?? (await this.hasNeverPaid())
    if (kept === undefined) isNewAtFirstLaunch.keep(this.isNewUser)
  }

  private async hasNeverPaid() {
    // No page waits for the answer, so the first one is drawn before.
    await pageStands()
    return !(await userGetUserHasPayedOrder({})).has_payed_order
  }
}

export const userStore = new UserStore()
userLogSettings.user = () => (userStore.isLoggedIn ? '(signed in)' : '0')
