import type { SubmittedOrder } from '~/api/checkout/checkout'
import { isLostResponse, LostResponse } from '~/api/client/request'
import { payGetPayTypeListByOrderSn } from '~/api/payment/paymentSheet'
import { now } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { openMyAuctionsPage, openOrderDetailPage } from '~/features/orders/openers'
import { findUnpaidOrder } from '~/features/payment/findUnpaidOrder'
import { openFriendPayPage } from '~/features/payment/openers'
import { payOrder } from '~/features/payment/payWith'
import { itemsInSubmission } from '~/features/payment/pendingPayments'
import type { Layer } from '~/navigation/layers'
import { sendUserActionEvent } from '~/stores/statistics'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, showLoadingOverlay, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { parseAmount, yenText, yuanText } from '~/ui/text/price/amounts'
import type { Checkout } from './Checkout'
import { openBidSubmittedPage } from './openers'

const maxClockError = 60_000

const sumText = (yen = '', yuan = '') => `${yenText(parseAmount(yen))}（${yuanText(yuan)}）`

export class Submission {
  isRunning = false
  /** Whether the order exists. If the user follows a link away from the payment, they find it among their orders. */
  hasOrder = false
  /**
   * Whether the response to the last attempt was lost, so that the order may exist. Never true for a bid, which the back end
   * takes only once.
   */
  private isInDoubt = false
  private sentAt = 0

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
      if (!(await this.confirmStart())) return
      if (this.checkout.kind.isReviewed) return await this.sendForReview()
      const order = await this.placeOrder()
      if (!order || this.isLeft) return
      await this.payFor(order)
      itemsInSubmission.clear()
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
    const isMade = this.isInDoubt && !this.isRunning && (await this.findLostOrder().catch(() => true))
    if (!isMade) this.checkout.refresh()
  }

  /**
   * Looks for the order whose response was lost. If it exists, opens it and returns `true`. Otherwise, it can be submitted again.
   */
  private async findLostOrder() {
    const { checkSubmitted } = this.checkout.kind
    const found = await (checkSubmitted
      ? checkSubmitted()
      : findUnpaidOrder(itemsInSubmission.value, this.sentAt - maxClockError))
    this.isInDoubt = false
    if (!found || this.isLeft) return false
    this.layer.close(found === true)
    if (found === true) return true
    showToastMessage('订单已提交，请支付')
    void openOrderDetailPage({ order_sn: found.order_sn })
    return true
  }

  private async sendForReview() {
    const { kind, form, preview } = this.checkout
    const isSent = await withLoading(async () => {
      try {
        await kind.submit(form, preview?.detail.goods_count ?? 0)
      } catch (error) {
        void sendUserActionEvent({ ns: 'cart', mt: 'pay', tai: '2' })
        this.handleFailure(error)
        throw error
      }
      return true
    })
    if (isSent && !this.isLeft) this.layer.close(true)
  }

  private handleFailure(error: unknown) {
    if (isLostResponse(error)) {
      this.isInDoubt = !this.checkout.kind.isBid
      return
    }
    itemsInSubmission.clear()
    this.checkout.refresh()
  }

  private async placeOrder(): Promise<SubmittedOrder | undefined> {
    const { kind, form, preview } = this.checkout
    const closeOverlay = showLoadingOverlay()
    this.report('1')
    this.sentAt = now()
    if (!kind.isBid) itemsInSubmission.set(preview?.goods_list.map(({ pid }) => pid) ?? [])
    try {
      const order = await kind.submit(form, preview?.detail.goods_count ?? 0)
      if (!order?.order_sn) throw new LostResponse()
      return order
    } catch (error) {
      this.report('2')
      showToastMessage(messageOf(error))
      this.handleFailure(error)
      return undefined
    } finally {
      closeOverlay()
    }
  }

  private report(tai: string) {
    const { goods, isBid } = this.checkout.kind
    if (isBid || goods.scene === 'cart') void sendUserActionEvent({ ns: 'cart', mt: 'pay', tai })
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
    if (!kind.isBid) void openOrderDetailPage({ order_sn: order.order_sn, isJustPaid: isPaid })
    else void (isPaid ? openBidSubmittedPage() : openMyAuctionsPage({ tab: 'bidding' }))
  }

  /** The order may have been changed in another window, or the exchange rate meanwhile. */
  private async confirmAmount({ order_sn }: SubmittedOrder) {
    const { method, preview } = this.checkout
    const due = await withLoading(() => payGetPayTypeListByOrderSn({ order_sn, pay_id: method?.pay_id ?? '' }))
    const shown = preview?.detail
    const isSame = (name: 'pay_amount_jp' | 'exchange_rate') => parseAmount(due?.[name]) === parseAmount(shown?.[name])
    if (!due || (isSame('pay_amount_jp') && isSame('exchange_rate'))) return Boolean(due)
    return showConfirmDialog({
      title: '订单金额有变动',
      content: `应付${sumText(due.pay_amount_jp, due.pay_amount_rmb)}，刚才显示的是${sumText(shown?.pay_amount_jp, shown?.pay_amount)}。`,
      cancelText: '先不支付',
      confirmText: '继续支付',
    })
  }
}
