import { compareStructural } from 'mobx'
import { appEvents } from '~/api/client/events'
import { orderNumbersIn } from '~/api/client/orderNumbers'
import { isRefused } from '~/api/client/request'
import type { PaymentMethodOption } from '~/api/payment/pay'
import type { PaymentDue } from '~/api/payment/paymentSheet'
import { makeState } from '~/device/makeState'
import { LatestRequest } from '~/stores/LatestRequest'
import { balanceUse } from '~/stores/user/balanceUse'
import { storePaymentMethod, usualPaymentMethod } from '~/stores/user/paymentMethod'
import { messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import type { PaymentSheetRequest } from '../openers'
import { payWith } from '../payWith'
import { chargeOf } from './charges'

export class PaymentSheet {
  due?: PaymentDue
  failure = ''
  method?: PaymentMethodOption
  usesBalance = balanceUse.isOnAtStart
  /** Whether the visible amounts were calculated with the balance. */
  private dueWithBalance = false
  /** Whether the back end has refused to send the amounts, because the order has changed since the page behind loaded it. */
  private isRefused = false
  readonly request = new LatestRequest('order')
  private readonly charge

  /** `close` is called with the chosen payment method, or with nothing if there is nothing to pay. */
  constructor(
    private readonly args: PaymentSheetRequest,
    private readonly close: (method?: PaymentMethodOption) => void,
  ) {
    this.charge = chargeOf(args)
    if (args.mode === 'reweigh') this.usesBalance = args.usesBalance
    makeState(this)
    if (args.mode === 'reweigh' && args.due) {
      // The page behind has just loaded these amounts, so they are as new as a response.
      this.request.cancel()
      this.applyDue(args.due, args.usesBalance)
    } else this.load()
  }

  /** If another phone has changed or paid the order, the page behind reloads it. */
  dispose() {
    const { args } = this
    this.request.cancel()
    if (this.isRefused) appEvents.publish('order', orderNumbersIn(args.mode === 'payAction' ? args.params : args))
  }

  /** Whether the user pays in this sheet. Only then can they use the balance. */
  get paysHere() {
    return Boolean(this.charge.payment)
  }

  get isLoading() {
    return this.request.isPending
  }

  get paysServices() {
    return this.args.mode === 'services' || this.args.mode === 'reweigh'
  }

  load() {
    const { usesBalance } = this
    this.failure = ''
    return this.request.send(
      () => this.charge.ask(usesBalance),
      (due) => this.applyDue(due, usesBalance),
      (error) => this.handleError(error, usesBalance),
    )
  }

  private handleError(error: unknown, usesBalance: boolean) {
    this.isRefused ||= isRefused(error)
    const isBalanceChanged = usesBalance !== this.dueWithBalance
    if (this.due && (isBalanceChanged || !isRefused(error))) {
      showToastMessage(messageOf(error))
      // The old amounts are still visible and valid, so the switch for the balance returns to them.
      if (isBalanceChanged) this.setUsesBalance(this.dueWithBalance)
      return
    }
    // The user has paid for the weighing in another window, or the response to their payment was lost. The page behind shows
    // which of the two.
    if (this.due && this.args.mode === 'reweigh') return this.close()
    if (this.paysServices) {
      // The sheet stays open, so that the user can try again without choosing their services again.
      this.due = undefined
      this.failure = messageOf(error)
      return
    }
    showToastMessage(messageOf(error))
    this.close()
  }

  private applyDue(due: PaymentDue, usesBalance: boolean) {
    this.due = due
    this.dueWithBalance = usesBalance
    // The user's choice stays when the amounts change. That includes 好友帮付, which the phone never stores as the usual method.
    this.method = due.pay_type_list.find(({ pay_id }) => pay_id === this.method?.pay_id) ?? usualPaymentMethod(due.pay_type_list)
  }

  choose(method: PaymentMethodOption) {
    this.method = method
    storePaymentMethod(method)
  }

  chooseBalance(isUsed: boolean) {
    this.setUsesBalance(isUsed)
    balanceUse.storeLast(isUsed)
    return this.load()
  }

  private setUsesBalance(isUsed: boolean) {
    this.usesBalance = isUsed
    if (this.args.mode === 'reweigh') this.args.onUseBalance(isUsed)
  }

  async submit() {
    const { due, method } = this
    if (!due || !method || this.isLoading) return
    const payment = this.charge.payment?.(due, this.usesBalance)
    if (payment && this.usesBalance && !(await this.checkAmount(due))) return
    if (!payment || (await payWith(method, payment))) return this.close(method)
    await this.load()
  }

  /**
   * Reloads the amounts and returns whether they are the same, since the balance pays without a further question. If not, the
   * user has to tap again.
   */
  private async checkAmount(shownDue: PaymentDue) {
    await withLoading(this.load)
    const { due } = this
    if (!due || due === shownDue) return false
    if (compareStructural(sumOf(due), sumOf(shownDue))) return true
    showToastMessage('金额有变化，请确认后再支付')
    return false
  }
}

const sumOf = ({ pay_amount_jp, service_list, user_balance_info }: PaymentDue) => [
  pay_amount_jp,
  service_list,
  user_balance_info?.can_deduct_jp,
]
