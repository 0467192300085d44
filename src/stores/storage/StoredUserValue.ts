import { reaction } from 'mobx'
import type { Reader } from '~/api/client/read'
import { preferences } from '~/device/preferences'
import { userStore } from '../user/user'
import { offByDefault, StoredValue } from './StoredValue'

/**
 * A value that the phone stores separately for each of its users, and for visitors. With `join`, a user who signs in takes over
 * what was stored before.
 */
export class StoredUserValue<T> extends StoredValue<T> {
  constructor(
    name: string,
    read: Reader<T>,
    private readonly join?: (visitorValue: T, userValue: T) => T,
  ) {
    super(name, read)
    if (join) reaction(() => userStore.currentUserId, this.takeOver, { fireImmediately: true })
  }

  protected get key() {
    return `${this.name}_${userStore.userIdOrZero}`
  }

  private readonly takeOver = () => {
    const storedByVisitor = new StoredValue(`${this.name}_0`, this.readStored)
    if (!userStore.isLoggedIn || storedByVisitor.value === undefined) return
    if (this.join) this.set(this.join(storedByVisitor.value, this.value))
    storedByVisitor.clear()
  }

  /** Returns undefined if nothing is stored, while `read` would return its default. */
  private readonly readStored = (json: unknown) => (json === undefined ? undefined : this.read(json))
}

/** Deletes all stored values of a user, also those of features that haven't been opened since the start. */
export const forgetValuesOf = (user: string) => preferences.forget((name) => name.endsWith(`_${user}`))

/**
 * Whether a user was told something that they need to read only once. What a visitor was told still counts after they sign in.
 */
export const shownOnce = (name: string) =>
  new StoredUserValue(name, offByDefault, (visitorValue, userValue) => visitorValue || userValue)
