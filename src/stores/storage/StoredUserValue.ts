import { reaction } from 'mobx'
import type { Reader } from '~/api/client/read'
import { preferences } from '~/device/preferences'
import { userStore } from '../user/user'
import { offByDefault, StoredValue } from './StoredValue'

/**
 * Something that the phone keeps for each of its users: what one of them agreed to, chose, wrote or read counts for nobody else. What was
 * kept before anybody signed in is dropped at the sign-in, unless `join` adds it to what that user has.
 */
export class StoredUserValue<T> extends StoredValue<T> {
  constructor(
    name: string,
    read: Reader<T>,
    private readonly join?: (before: T, own: T) => T,
  ) {
    super(name, read)
    if (join) reaction(() => userStore.currentUserId, this.takeOver, { fireImmediately: true })
  }

  protected get key() {
    return `${this.name}_${userStore.sentUserId}`
  }

  private readonly takeOver = () => {
    const before = new StoredValue(`${this.name}_0`, this.readKept)
    if (!userStore.isLoggedIn || before.value === undefined) return
    if (this.join) this.set(this.join(before.value, this.value))
    before.clear()
  }

  /** Returns nothing where the phone has kept no value, while `read` would answer its default. */
  private readonly readKept = (json: unknown) => (json === undefined ? undefined : this.read(json))
}

/** Deletes all values of a user, also those of features that haven't been opened since the start. */
export const forgetValuesOf = (user: string) => preferences.forget((name) => name.endsWith(`_${user}`))

/**
 * Remembers whether a user was told something that they need to hear only once. What a visitor was told counts
 * for the user who then signs in.
 */
export const toldOnce = (name: string) => new StoredUserValue(name, offByDefault, (before, own) => before || own)
