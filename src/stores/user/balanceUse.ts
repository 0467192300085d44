import { makeAutoObservable } from 'mobx'
import { preferences, SharedPreferenceKey } from '~/device/preferences'

const { paymentUseBalance, paymentLastUseBalance } = SharedPreferenceKey

/** Whether a payment starts with the balance in use: as the user last chose 0, always 1, never 2. */
export type BalanceUsePolicy = 0 | 1 | 2

class BalanceUse {
  policy = ([1, 2] as const).find((code) => code === preferences.readInt(paymentUseBalance)) ?? 0
  private last = preferences.readBool(paymentLastUseBalance) ?? false

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  /** What a payment starts with. */
  get isOnAtStart() {
    return this.policy ? this.policy === 1 : this.last
  }

  choosePolicy(policy: BalanceUsePolicy) {
    this.policy = policy
    preferences.write(paymentUseBalance, policy)
  }

  /** Remembers what the user chose for one payment. */
  keepLast(isUsed: boolean) {
    this.last = isUsed
    preferences.write(paymentLastUseBalance, isUsed)
  }
}

export const balanceUse = new BalanceUse()
