import { userBalanceRecharge, userBalanceRechargeIndex } from '~/api/payment/balance'
import type { PaymentMethodOption } from '~/api/payment/pay'
import { makeState } from '~/device/makeState'
import { payWith } from '~/features/payment/payWith'
import { oneAtATime } from '~/navigation/oneAtATime'
import { storePaymentMethod, usualPaymentMethod } from '~/stores/user/paymentMethod'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { Query } from '~/ui/state/Query'
import { parseWholeNumber } from '~/ui/text/price/amounts'

export class Recharge {
  readonly info = new Query(() => userBalanceRechargeIndex({}))
  /** In digits only. */
  amount = ''
  isAgreed = false
  private chosen?: PaymentMethodOption
  readonly validation = new FormValidation(() => this.issue)

  constructor() {
    makeState(this)
  }

  get method() {
    return this.chosen ?? usualPaymentMethod(this.info.value?.pay_type_list ?? [])
  }

  choose(method: PaymentMethodOption) {
    this.chosen = method
    storePaymentMethod(method)
  }

  setAmount(text: string) {
    this.amount = parseWholeNumber(text).slice(0, 9)
  }

  setAgreed(isAgreed: boolean) {
    this.isAgreed = isAgreed
  }

  readonly pay = oneAtATime(async () => (await this.confirmWarning()) && this.charge())

  private get issue(): FormIssue<'amount' | 'method' | 'agreement'> | undefined {
    const { min_recharge_amount: min = 0, max_recharge_amount: max = 0 } = this.info.value?.recharge_info ?? {}
    const yen = Number(this.amount)
    if (yen < Math.max(min, 1) || yen > max) return ['amount', `充值金额需在${min}~${max}日元范围内`]
    if (!this.method) return ['method', '请选择支付方式']
    return this.isAgreed ? undefined : ['agreement', '请先阅读并同意服务协议']
  }

  private async confirmWarning() {
    if (!this.validation.check()) return false
    const content = this.info.value?.recharge_warning
    return !content || showConfirmDialog({ title: '充值提示', content, backCloses: false })
  }

  private charge() {
    const charge_amount = Number(this.amount)
    return payWith(this.method, { kind: 'recharge', begin: (pay_id) => userBalanceRecharge({ charge_amount, pay_id }) })
  }
}
