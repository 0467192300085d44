import { codeOf } from '~/api/road/read'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { offAtFirst } from '../kept/PhoneValue'
import { UserValue } from '../kept/UserValue'

/** Whether a payment starts with the balance in use: as the user last chose 0, always 1, never 2. */
export type BalanceUsePolicy = 0 | 1 | 2

const keptPolicy = new UserValue(SharedPreferenceKey.paymentUseBalance, codeOf(0, 1, 2))
const lastUse = new UserValue(SharedPreferenceKey.paymentLastUseBalance, offAtFirst)

class BalanceUse {
  constructor() {
    makeState(this)
  }

  get policy(): BalanceUsePolicy {
    return keptPolicy.value ?? 0
  }

  /** Whether the balance is switched on when a payment begins. */
  get isOnAtStart() {
    return this.policy ? this.policy === 1 : lastUse.value
  }

  choosePolicy(policy: BalanceUsePolicy) {
    keptPolicy.keep(policy)
  }

  /** Remembers what the user chose for one payment. */
  keepLast(isUsed: boolean) {
    lastUse.keep(isUsed)
  }
}

export const balanceUse = new BalanceUse()
