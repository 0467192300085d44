import { compareStructural } from 'mobx'
import type { PaymentMethodOption } from '~/api/payment/pay'
import type { PaymentDue } from '~/api/payment/paymentSheet'
import { appEvents } from '~/api/road/events'
import { numbersIn } from '~/api/road/orderNumbers'
import { isRefused } from '~/api/road/request'
import { makeState } from '~/device/makeState'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { balanceUse } from '~/stores/user/balanceUse'
import { keepPaymentMethod, usualPaymentMethod } from '~/stores/user/paymentMethod'
import { messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import type { PaymentSheetRequest } from '../openers'
import { payWith } from '../payWith'
import { chargeOf } from './charges'

/** Lets the user choose how to pay, and pays what isn't an order. */
export class PaymentSheet {
  due?: PaymentDue
  /** Why the chosen services can't be paid now. */
  failure = ''
  method?: PaymentMethodOption
  usesBalance = balanceUse.isOnAtStart
  /** Whether the balance was used when the amounts were worked out. */
  private dueWithBalance = false
  /** The back end has refused to say what is due: the order isn't what the page behind shows. */
  private isRefused = false
  private readonly answer = new NewestAnswer()
  private readonly charge

  /** `close` gets the chosen way, or nothing where there is nothing to show. */
  constructor(
    private readonly request: PaymentSheetRequest,
    private readonly close: (method?: PaymentMethodOption) => void,
  ) {
    this.charge = chargeOf(request)
    if (request.mode === 'reweigh') this.usesBalance = request.usesBalance
    makeState(this)
    if (request.mode === 'reweigh' && request.due) this.take(request.due, request.usesBalance)
    else this.load()
  }

  /** Has the page behind read its order again, where another phone has changed or paid it. */
  dispose() {
    const { request } = this
    if (this.isRefused) appEvents.publish('order', numbersIn(request.mode === 'payAction' ? request.params : request))
  }

  /** Whether the sheet pays by itself. Only then can the balance be used. */
  get pays() {
    return Boolean(this.charge.payment)
  }

  /** The amounts belong to another choice: nobody may pay them yet. */
  get isStale() {
    return this.answer.isAwaited
  }

  /** What is paid are services for goods of an order, which the user chose on the page behind. */
  get paysServices() {
    return this.request.mode === 'services' || this.request.mode === 'reweigh'
  }

  /** Asks what is due by now. */
  load() {
    const { usesBalance } = this
    this.failure = ''
    return this.answer.ask(
      () => this.charge.ask(usesBalance),
      (due) => this.take(due, usesBalance),
      (error) => {
        this.isRefused ||= isRefused(error)
        const isBalanceChanged = usesBalance !== this.dueWithBalance
        const canStillPay = this.due && (isBalanceChanged || !isRefused(error))
        // Another window has paid for the weighing, or the answer to the payment was lost: the page behind knows what became of it.
        if (!canStillPay && this.due && this.request.mode === 'reweigh') return this.close()
        if (!canStillPay && this.paysServices) return this.fail(error)
        showToastMessage(messageOf(error))
        if (!canStillPay) this.close()
        // Goes back to the choice that the amounts still belong to.
        else if (isBalanceChanged) this.takeBalance(this.dueWithBalance)
      },
    )
  }

  /** Says why there is nothing to pay, and stays open: users who try again needn't choose their services anew. */
  private fail(error: unknown) {
    this.due = undefined
    this.failure = messageOf(error)
  }

  private take(due: PaymentDue, usesBalance: boolean) {
    this.due = due
    this.dueWithBalance = usesBalance
    // Keeps the chosen way to pay when the amounts change, also 好友帮付, which is never remembered.
    this.method = due.pay_type_list.find(({ pay_id }) => pay_id === this.method?.pay_id) ?? usualPaymentMethod(due.pay_type_list)
  }

  choose(method: PaymentMethodOption) {
    this.method = method
    keepPaymentMethod(method)
  }

  useBalance(isUsed: boolean) {
    this.takeBalance(isUsed)
    balanceUse.keepLast(isUsed)
    return this.load()
  }

  private takeBalance(isUsed: boolean) {
    this.usesBalance = isUsed
    if (this.request.mode === 'reweigh') this.request.onUseBalance(isUsed)
  }

  async submit() {
    const { due, method } = this
    if (!due || this.isStale) return
    if (!method) return void showToastMessage('请选择支付方式')
    const payment = this.charge.payment?.(due, this.usesBalance)
    if (payment && this.usesBalance && !(await this.isStillDue(due))) return
    if (!payment || (await payWith(method, payment))) return this.close(method)
    await this.load()
  }

  /**
   * The balance pays without another question, and what is paid for may have changed on another phone. Then the sheet shows the new sum, and
   * waits for another tap.
   */
  private async isStillDue(known: PaymentDue) {
    await withLoading(this.load)
    const { due } = this
    if (!due || due === known) return false
    if (compareStructural(sumOf(due), sumOf(known))) return true
    showToastMessage('金额有变化，请确认后再支付')
    return false
  }
}

/** What it costs, and how much of that the balance can pay. */
const sumOf = ({ pay_amount_jp, service_list, user_balance_info }: PaymentDue) => [
  pay_amount_jp,
  service_list,
  user_balance_info?.can_deduct_jp,
]
