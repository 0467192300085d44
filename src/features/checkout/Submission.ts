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

export class Submission {
  isRunning = false
  /** Whether the order exists. If the user follows a link away from the payment, they find it among their orders. */
  hasOrder = false
  /** Whether the response to the last attempt was lost, so that the order may exist. */
  private isInDoubt = false
  /** The items of the last attempt, and when it was sent, in milliseconds. */
  private lastSubmission = { pids: [] as string[], at: 0 }

  constructor(
    private readonly checkout: Checkout,
    private readonly layer: Pick<Layer, 'phase' | 'close'>,
  ) {
    makeState(this)
  }

  /** Whether the user has left the checkout, or another user has signed in. */
  private get isLeft() {
    return this.layer.phase === 'leaving'
  }

  async submit() {
    const { validation, pricing } = this.checkout
    const isSumSeen = await pricing.checkPrices(() => this.checkout.preview?.detail.pay_amount_jp)
    if (!isSumSeen || this.isRunning || this.isLeft || !validation.check()) return
    this.isRunning = true
    try {
      const order = (await this.confirmStart()) && (await this.send())
      if (!order || this.isLeft) return
      if (order === 'inReview') return this.layer.close(true)
      await this.payFor(order)
      endSubmission(this.lastSubmission.pids.join())
    } finally {
      this.isRunning = false
    }
  }

  private async confirmStart() {
    const { remark, creditSecond } = this.checkout
    if (creditSecond.isOn && !remark.isEmpty) {
      const content = `选择了${creditSecond.name}不可填写订单备注`
      if (!(await showConfirmDialog({ title: '提示', content, confirmText: '清空', isFinal: true }))) return false
      remark.clear()
    }
    return !this.isInDoubt || ((await withLoading(this.findLostOrder)) === false && !this.isLeft)
  }

  /**
   * Reloads prices and the address after an absence. Looks for a lost order first: it may hold the last piece, which would appear
   * as sold out.
   */
  async refresh() {
    if (this.isRunning) return
    const mayExist = this.isInDoubt && (await this.findLostOrder().catch(() => true))
    if (!mayExist) this.checkout.refresh()
  }

  /**
   * Looks for the order whose response was lost. If it exists, opens it and returns `true`. Otherwise, it can be submitted again.
   */
  private async findLostOrder() {
    const { kind } = this.checkout
    const { pids, at } = this.lastSubmission
    const result = await kind.findSubmitted?.(pids, at - maxClockError)
    this.isInDoubt = false
    if (!result || this.isLeft) return false
    this.layer.close(result === 'inReview')
    if (result === 'inReview') return true
    showToastMessage('订单已提交，请支付')
    kind.showOrder?.(result.order_sn, false)
    return true
  }

  private send() {
    const { checkout } = this
    const { kind, preview } = checkout
    const pids = preview?.goods_list.map(({ pid }) => pid) ?? []
    this.lastSubmission = { pids, at: now() }
    if (kind.isOrderedNow) beginSubmission(pids.join())
    return withLoading(async () => {
      try {
        const order = await kind.submit(checkout.form)
        if (!order) throw new LostResponse()
        return order
      } catch (error) {
        this.isInDoubt = isLostResponse(error)
        if (!this.isInDoubt) {
          endSubmission(pids.join())
          checkout.refresh()
        }
        throw error
      }
    })
  }

  /** The checkout closes whether or not the user pays, since the order exists now. */
  private async payFor(order: SubmittedOrder) {
    const { method, kind } = this.checkout
    this.hasOrder = true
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
    const detail = preview?.detail
    const isSame = (name: 'pay_amount_jp' | 'exchange_rate') => parseAmount(due?.[name]) === parseAmount(detail?.[name])
    if (!due || (isSame('pay_amount_jp') && isSame('exchange_rate'))) return Boolean(due)
    return showConfirmDialog({
      title: '订单金额有变动',
      content: `应付${sumText(due.pay_amount_jp, due.pay_amount_rmb)}，刚才显示的是${sumText(detail?.pay_amount_jp, detail?.pay_amount)}。`,
      cancelText: '先不支付',
      confirmText: '继续支付',
    })
  }
}
