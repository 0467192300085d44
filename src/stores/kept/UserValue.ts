import { reaction } from 'mobx'
import type { Reader } from '~/api/road/read'
import { userStore } from '../user/user'
import { offAtFirst, PhoneValue } from './PhoneValue'

/**
 * Something that the phone keeps for each of its users: what they agreed to, chose, wrote or read counts for nobody else. What was kept
 * while nobody was signed in stays behind, unless `join` says how to add it to what the next user has.
 */
export class UserValue<T> extends PhoneValue<T> {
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
    const before = new PhoneValue(`${this.name}_0`, this.readKept)
    if (!userStore.isLoggedIn || before.value === undefined) return
    if (this.join) this.keep(this.join(before.value, this.value))
    before.forget()
  }

  /** Tells nothing kept from a value that reads the same. */
  private readonly readKept = (json: unknown) => (json === undefined ? undefined : this.read(json))
}

/** Something that each user is told once: `true` from then on. It may be told before the user signs in. */
export const toldOnce = (name: string) => new UserValue(name, offAtFirst, (before, own) => before || own)
