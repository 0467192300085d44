import { codeOf } from '~/api/client/read'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'
import { offByDefault } from '../storage/StoredValue'

/** Whether a payment starts with the balance in use: as the user last chose 0, always 1, never 2. */
export type BalanceUsePolicy = 0 | 1 | 2

const keptPolicy = new StoredUserValue(SharedPreferenceKey.paymentUseBalance, codeOf(0, 1, 2))
const lastUse = new StoredUserValue(SharedPreferenceKey.paymentLastUseBalance, offByDefault)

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
    keptPolicy.set(policy)
  }

  /** Remembers what the user chose for one payment. */
  keepLast(isUsed: boolean) {
    lastUse.set(isUsed)
  }
}

export const balanceUse = new BalanceUse()
