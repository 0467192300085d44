import { reaction } from 'mobx'
import type { Reader } from '~/api/road/read'
import { userStore } from '../user/user'
import { offAtFirst, PhoneValue } from './PhoneValue'

/**
 * Something that the phone keeps for each of its users: what they agreed to, chose, wrote or read counts for nobody else. What was kept
 * before signing in stays behind. Only `join` makes it the user's: it gets that, and what the user already had.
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

  /** Nothing where nothing was kept, whatever that reads as. */
  private readonly readKept = (json: unknown) => (json === undefined ? undefined : this.read(json))
}

/** Something that each user is told once: `true` from then on. It may be told before the user signs in. */
export const toldOnce = (name: string) => new UserValue(name, offAtFirst, (before, own) => before || own)
