import type { SubmittedOrder } from '~/api/checkout/checkout'
import { isLostResponse, LostResponse } from '~/api/client/request'
import { payGetPayTypeListByOrderSn } from '~/api/payment/paymentSheet'
import { now } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { openFriendPayPage } from '~/features/payment/openers'
import { payOrder } from '~/features/payment/payWith'
import { beginSubmission, endSubmission } from '~/features/payment/pendingPayments'
import type { Layer } from '~/navigation/layers'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { parseAmount, yenText, yuanText } from '~/ui/text/price/amounts'
import type { Checkout } from './Checkout'

const maxClockError = 60_000

const sumText = (yen = '', yuan = '') => `${yenText(parseAmount(yen))}（${yuanText(yuan)}）`
const isSameAmount = (a?: string, b?: string) => parseAmount(a) === parseAmount(b)

interface Attempt {
  pids: string[]
  /** In milliseconds. */
  sentAt: number
}

export class Submission {
  private status: 'editing' | 'submitting' | 'paying' = 'editing'
  /** Set if the response to the last attempt was lost, so that the order may exist. */
  private lostAttempt?: Attempt

  constructor(
    private readonly checkout: Checkout,
    private readonly layer: Pick<Layer, 'phase' | 'close'>,
  ) {
    makeState(this)
  }

  get isRunning() {
    return this.status !== 'editing'
  }

  /** Whether the order exists. If the user follows a link away from the payment, they find it among their orders. */
  get hasOrder() {
    return this.status === 'paying'
  }

  /** Whether the user has left the checkout, or another user has signed in. */
  private get isLeft() {
    return this.layer.phase === 'leaving'
  }

  async submit() {
    const { validation, pricing } = this.checkout
    const isSumSeen = await pricing.checkPrices(() => this.checkout.preview?.detail.pay_amount_jp)
    if (!isSumSeen || this.isRunning || this.isLeft || !validation.check()) return
    this.status = 'submitting'
    try {
      if ((await this.confirmWithoutRemark()) && (await this.checkNotSubmitted())) await this.orderAndPay()
    } finally {
      this.status = 'editing'
    }
  }

  /** Reloads prices and the address after an absence. */
  async refresh() {
    if (this.isRunning) return
    if (this.lostAttempt) {
      // The lost order comes first: it may hold the last piece, which would appear as sold out.
      const result = await this.openLostOrder(this.lostAttempt).catch(() => 'unknown')
      if (result !== 'noOrder') return
    }
    this.checkout.refresh()
  }

  private async confirmWithoutRemark() {
    const { remark, creditSecond } = this.checkout
    if (!creditSecond.isOn || remark.isEmpty) return true
    const content = `选择了${creditSecond.name}不可填写订单备注`
    const isConfirmed = await showConfirmDialog({ title: '提示', content, confirmText: '清空', isFinal: true })
    if (isConfirmed) remark.clear()
    return isConfirmed
  }

  private async checkNotSubmitted() {
    const { lostAttempt } = this
    if (!lostAttempt) return true
    const result = await withLoading(() => this.openLostOrder(lostAttempt))
    return result === 'noOrder' && !this.isLeft
  }

  /** Opens the order whose response was lost, if it exists. Fails if the back end can't be asked. */
  private async openLostOrder({ pids, sentAt }: Attempt): Promise<'opened' | 'noOrder'> {
    const { kind } = this.checkout
    const order = await kind.findSubmitted?.(pids, sentAt - maxClockError)
    this.lostAttempt = undefined
    if (!order || this.isLeft) return 'noOrder'
    this.layer.close(order === 'inReview')
    if (order !== 'inReview') {
      showToastMessage('订单已提交，请支付')
      kind.showOrder?.(order.order_sn, false)
    }
    return 'opened'
  }

  private async orderAndPay() {
    const { preview, kind } = this.checkout
    const pids = preview?.goods_list.map(({ pid }) => pid) ?? []
    const items = pids.join()
    if (kind.isOrderedNow) beginSubmission(items)
    const order = await withLoading(() => this.send({ pids, sentAt: now() }))
    if (!order) {
      // After a lost response, the order may exist, so the next start looks for it.
      if (!this.lostAttempt) endSubmission(items)
      return
    }
    if (this.isLeft) return
    if (order === 'inReview') return this.layer.close(true)
    await this.payFor(order)
    endSubmission(items)
  }

  private async send(attempt: Attempt) {
    const { checkout } = this
    try {
      const order = await checkout.kind.submit(checkout.form)
      if (!order) throw new LostResponse()
      return order
    } catch (error) {
      if (isLostResponse(error)) this.lostAttempt = attempt
      else checkout.refresh()
      throw error
    }
  }

  /** The checkout closes whether or not the user pays, since the order exists now. */
  private async payFor(order: SubmittedOrder) {
    const { method, kind } = this.checkout
    this.status = 'paying'
    if (method?.pay_type === 'friend') {
      this.layer.close()
      return void openFriendPayPage({ order, source: 'checkout' })
    }
    const isPaid = (await this.confirmAmount(order)) && (await payOrder(order.order_sn, method))
    if (this.isLeft) return
    this.layer.close()
    kind.showOrder?.(order.order_sn, isPaid)
  }

  /** The order may have been changed in another window, or the exchange rate meanwhile. */
  private async confirmAmount({ order_sn }: SubmittedOrder) {
    const { method, preview } = this.checkout
    const due = await withLoading(() => payGetPayTypeListByOrderSn({ order_sn, pay_id: method?.pay_id ?? '' }))
    if (!due) return false
    const shown = preview?.detail
    const isSameInYen = isSameAmount(due.pay_amount_jp, shown?.pay_amount_jp)
    // At the same rate, two amounts in yuan could only differ by their rounding.
    const isSameInYuan =
      isSameAmount(due.exchange_rate, shown?.exchange_rate) || isSameAmount(due.pay_amount_rmb, shown?.pay_amount)
    if (isSameInYen && isSameInYuan) return true
    return showConfirmDialog({
      title: '订单金额有变动',
      content: `应付${sumText(due.pay_amount_jp, due.pay_amount_rmb)}，刚才显示的是${sumText(shown?.pay_amount_jp, shown?.pay_amount)}。`,
      cancelText: '先不支付',
      confirmText: '继续支付',
    })
  }
}
