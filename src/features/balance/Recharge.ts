import { makeAutoObservable } from 'mobx'
import { userBalanceRecharge, userBalanceRechargeIndex } from '~/api/balance'
import { orderCheckOrderPayment, type PaymentMethodOption, payCancelPay } from '~/api/pay'
import type { ApiError } from '~/api/request'
import { preferences } from '~/device/preferences'
import { confirmPaymentResultDialog } from '~/features/outside/payment/confirmPaymentResultDialog'
import { payWith } from '~/features/outside/payment/payWith'
import { keepPaymentMethod, usualPaymentMethod } from '~/stores/user/paymentMethod'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { Loaded } from '~/ui/state/Loaded'

/**
 * Where the number of the user's payment is kept until it is known how that one ended. It outlives the page, and an app that the
 * phone ends behind the payment app: who comes back must not pay twice.
 */
const unsettledKey = () => `unsettled_recharge_${userStore.currentUserId}`

const about = (out_trade_id: string) => ({ order_sn: '', out_trade_id, pay_type: 'recharge' })

const isPaid = (out_trade_id: string) => orderCheckOrderPayment(about(out_trade_id))

/** Answers whether a payment went through after all, and if not, calls it off. Fails as long as it may still be paid. */
async function settle(out_trade_id: string) {
  if (await isPaid(out_trade_id)) return true
  try {
    await payCancelPay(about(out_trade_id))
    return false
  } catch (error) {
    // What is refused may just have been paid.
    if ((error as ApiError).code === -1) throw error
    return isPaid(out_trade_id)
  }
}

/** Tops up the balance. */
export class Recharge {
  readonly info = new Loaded(() => userBalanceRechargeIndex({}))
  /** As it is typed: figures only. */
  amount = ''
  isAgreed = false
  private chosen?: PaymentMethodOption
  isPaying = false

  constructor() {
    makeAutoObservable(this, { info: false }, { autoBind: true })
  }

  get method() {
    return this.chosen ?? usualPaymentMethod(this.info.value?.pay_type_list ?? [])
  }

  choose(method: PaymentMethodOption) {
    this.chosen = method
    keepPaymentMethod(method)
  }

  /** Yen have no cents: what a pasted "2,000.00" holds after its point doesn't count. */
  type(text: string) {
    this.amount = text
      .normalize('NFKC')
      .replace(/\..*|\D/g, '')
      .slice(0, 9)
  }

  setAgreed(isAgreed: boolean) {
    this.isAgreed = isAgreed
  }

  /** Answers whether the balance was topped up. Taps while a payment runs do nothing. */
  async pay() {
    if (this.isPaying) return false
    this.isPaying = true
    try {
      return (await this.isReady()) && (await this.payOnce())
    } finally {
      this.isPaying = false
    }
  }

  /** Says what is still missing. */
  private async isReady() {
    const { recharge_info, recharge_warning } = this.info.value ?? {}
    const { min_recharge_amount: min = 0, max_recharge_amount: max = 0 } = recharge_info ?? {}
    const yen = Number(this.amount)
    const lack =
      yen < Math.max(min, 1) || yen > max
        ? `充值金额需在${min}~${max}日元范围内`
        : !this.method
          ? '请选择支付方式'
          : !this.isAgreed && '请先阅读并同意服务协议'
    if (lack) showToastMessage(lack)
    if (lack || !recharge_warning) return !lack
    return showConfirmDialog({ title: '充值提示', content: recharge_warning })
  }

  private async payOnce() {
    const unsettled = preferences.readText(unsettledKey())
    const wasPaid = unsettled ? await withLoading(() => settle(unsettled)) : false
    if (wasPaid === undefined) return false
    preferences.remove(unsettledKey())
    const isEnough =
      wasPaid && !(await showConfirmDialog({ title: '上一笔充值已到账', content: '还要再充值一笔吗？', confirmText: '继续充值' }))
    return isEnough || this.charge()
  }

  private async charge() {
    const { method } = this
    if (!method) return false
    const key = unsettledKey()
    const request = userBalanceRecharge({ charge_amount: Number(this.amount), pay_id: method.pay_id }).then((params) => {
      if (params) preferences.write(key, params.out_trade_id)
      return params
    })
    const { kind, message, params } = await payWith(request, { kind: 'recharge', channel: method.pay_type })
    if (kind !== 'cancelled') showToastMessage(message)
    const hasArrived = kind === 'sdkError' && params ? await this.findOut(params.out_trade_id) : kind === 'succeed'
    if (hasArrived) preferences.remove(key)
    return hasArrived
  }

  /** The payment app didn't say what became of a payment, so the user and the back end are asked. */
  private async findOut(out_trade_id: string) {
    const saysPaid = await confirmPaymentResultDialog({ order_sn: '', out_trade_id, kind: 'recharge' })
    const hasArrived = await withLoading(() => isPaid(out_trade_id))
    if (hasArrived) showToastMessage('支付成功！')
    else if (saysPaid && hasArrived === false) showToastMessage('还没有收到这笔付款，到账后会计入余额')
    return hasArrived === true
  }
}
