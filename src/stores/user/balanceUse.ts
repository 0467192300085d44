import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { userStore } from './user'

const { paymentUseBalance, paymentLastUseBalance } = SharedPreferenceKey

/** Whether a payment starts with the balance in use: as the user last chose 0, always 1, never 2. */
export type BalanceUsePolicy = 0 | 1 | 2

/** Each user of the phone decides for itself. */
const own = (key: string) => `${key}_${userStore.currentUserId}`

class BalanceUse {
  constructor() {
    makeState(this)
  }

  get policy(): BalanceUsePolicy {
    return ([1, 2] as const).find((code) => code === preferences.readInt(own(paymentUseBalance))) ?? 0
  }

  /** What a payment starts with. */
  get isOnAtStart() {
    return this.policy ? this.policy === 1 : (preferences.readBool(own(paymentLastUseBalance)) ?? false)
  }

  choosePolicy(policy: BalanceUsePolicy) {
    preferences.write(own(paymentUseBalance), policy)
  }

  /** Remembers what the user chose for one payment. */
  keepLast(isUsed: boolean) {
    preferences.write(own(paymentLastUseBalance), isUsed)
  }
}

export const balanceUse = new BalanceUse()
