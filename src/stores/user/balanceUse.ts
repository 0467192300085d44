import { type CodeIn, oneOf } from '~/api/client/read'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'
import { offByDefault } from '../storage/StoredValue'

const balanceUsePolicies = { asLastTime: 0, always: 1, never: 2 } as const
export type BalanceUsePolicy = CodeIn<typeof balanceUsePolicies>

const storedPolicy = new StoredUserValue(
  SharedPreferenceKey.paymentUseBalance,
  oneOf(balanceUsePolicies, balanceUsePolicies.asLastTime),
)
const lastUse = new StoredUserValue(SharedPreferenceKey.paymentLastUseBalance, offByDefault)

class BalanceUse {
  constructor() {
    makeState(this)
  }

  get policy(): BalanceUsePolicy {
    return storedPolicy.value
  }

  get isOnAtStart() {
    return this.policy === balanceUsePolicies.asLastTime ? lastUse.value : this.policy === balanceUsePolicies.always
  }

  choosePolicy(policy: BalanceUsePolicy) {
    storedPolicy.set(policy)
  }

  storeLast(isUsed: boolean) {
    lastUse.set(isUsed)
  }
}

export const balanceUse = new BalanceUse()
