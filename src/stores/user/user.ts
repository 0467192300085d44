import { userGetUserHasPayedOrder } from '~/api/account/session'
import { jsonToId, jsonToString, type Reader } from '~/api/client/read'
import { pageSettled } from '~/device/idle'
import { makeState } from '~/device/makeState'
import { PlainPreferenceKey, SharedPreferenceKey } from '~/device/preferences'
import { userLogSettings } from '~/device/userLog'
import { offByDefault, StoredValue, unsetByDefault } from '../storage/StoredValue'

const { userId, owedSignOut } = PlainPreferenceKey
/** Reads a damaged id as '', since each request sends the id, and fails if it is too long. */
const readUserId: Reader<string> = (json) => {
  const id = jsonToId(json)
  return /^\d{1,20}$/.test(id) ? id : ''
}
const storedId = new StoredValue(userId, readUserId)
const isNewAtFirstLaunch = new StoredValue(SharedPreferenceKey.isNewUserWhenFirstLaunch, unsetByDefault)

export const owesSignOut = new StoredValue(owedSignOut, offByDefault)

class UserStore {
  currentUserId = storedId.value
  private session = 0
  private readonly signedOutListeners = new Set<() => void>()

  constructor() {
    makeState(this)
    // Another window of the app has signed a user in or out.
    globalThis.window?.addEventListener('storage', ({ key }) => {
      if (key === userId) this.switchTo(storedId.value)
    })
  }

  get isLoggedIn() {
    return this.currentUserId !== ''
  }

  /** Whether no order was ever paid on this phone, or that isn't known yet. If so, the user sees the coach marks. */
  get isNewUser() {
    return isNewAtFirstLaunch.value ?? true
  }

  get userIdOrZero() {
    return this.currentUserId || '0'
  }

  /** Returns whether the phone will still know the user at the next start. */
  storeUserId({ uid }: { uid?: unknown }) {
    const text = jsonToString(uid)
    if (!/^-?\d{1,20}$/.test(text)) throw new TypeError('a user without an id')
    // 0 and negative ids mean that no user is signed in.
    const id = readUserId(text)
    let isStored = true
    if (id) {
      isStored = storedId.set(id)
      // The new session has replaced the one that still had to be ended.
      owesSignOut.clear()
    } else storedId.clear()
    this.switchTo(id)
    return isStored
  }

  /** Signs the user out on this phone only. The caller has to tell the back end. */
  logOutLocally() {
    storedId.set('0')
    this.switchTo('')
  }

  /** Returns a function that signs the current user out, unless another one has signed in by then. */
  sessionEnder() {
    const { session } = this
    return () => {
      if (session === this.session) this.logOutLocally()
    }
  }

  private switchTo(id: string) {
    const hasLeft = this.isLoggedIn && id !== this.currentUserId
    this.currentUserId = id
    this.session++
    if (hasLeft) for (const listener of this.signedOutListeners) listener()
  }

  onSignedOut(listener: () => void) {
    this.signedOutListeners.add(listener)
  }

  async settleNewUserFlag() {
    if (isNewAtFirstLaunch.value !== undefined) return
    // No page needs the response, so the first one is rendered before.
    await pageSettled()
    isNewAtFirstLaunch.set(!(await userGetUserHasPayedOrder({})).has_payed_order)
  }
}

export const userStore = new UserStore()
userLogSettings.user = () => (userStore.isLoggedIn ? '(signed in)' : '0')
