import type { SubmittedOrder } from '~/api/checkout/checkout'
import { LostResponse, mayHaveArrived } from '~/api/client/request'
import { payGetPayTypeListByOrderSn } from '~/api/payment/paymentSheet'
import { makeState } from '~/device/makeState'
import { openMyAuctionsPage, openOrderDetailPage, openOrderListPage } from '~/features/orders/openers'
import { openFriendPayPage } from '~/features/payment/openers'
import { payOrder } from '~/features/payment/payWith'
import type { Layer } from '~/navigation/layers'
import { sendUserActionEvent } from '~/stores/statistics'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, showLoadingOverlay, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { parseAmount, yenText } from '~/ui/text/price/amounts'
import type { Checkout } from './Checkout'
import { openBidSubmittedPage } from './openers'

/** Makes the order, only once, and has the user pay for it. */
export class Submission {
  isRunning = false
  /** Whether the order exists. If the user follows a link away from the payment, he finds it among his orders. */
  hasOrder = false
  /** The answer to the last attempt was lost, so the order may exist. */
  private isInDoubt = false

  constructor(
    private readonly checkout: Checkout,
    /** The checkout's page. */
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
    if (this.isRunning || !pricing.isCurrent || !validation.isComplete()) return
    this.isRunning = true
    try {
      if (!(await this.mayBegin())) return
      if (this.checkout.kind.isReviewed) return await this.haveReviewed()
      const order = await this.placeOrder()
      if (order && !this.isLeft) await this.payFor(order)
    } finally {
      this.isRunning = false
    }
  }

  /** Where the user finds an order that isn't paid yet. */
  private get placeOfOrders() {
    return this.checkout.kind.isBid ? '“我的竞拍”' : '“待支付”订单'
  }

  private async mayBegin() {
    const { remark, creditSecond } = this.checkout
    if (creditSecond.isOn && !remark.isEmpty) {
      const content = `选择了${creditSecond.name}不可填写订单备注`
      if (!(await showConfirmDialog({ title: '提示', content, confirmText: '清空', isFinal: true }))) return false
      remark.clear()
    }
    return !this.isInDoubt || this.wantsAnother()
  }

  /** If the answer to the last order was lost, asks whether the user wants to send it again, or to look among his unpaid orders first. */
  private async wantsAnother() {
    const isLooking = await showConfirmDialog({
      title: '订单可能已经提交',
      content: `上次提交没有收到回复。请先查看${this.placeOfOrders}，避免重复下单。`,
      cancelText: '重新提交',
      confirmText: '查看订单',
      backCloses: false,
    })
    if (isLooking) {
      this.layer.close()
      void (this.checkout.kind.isBid ? openMyAuctionsPage() : openOrderListPage({ tab: 'pendingPay' }))
    }
    return !isLooking && !this.isLeft
  }

  /**
   * Sends the goods to the service for review. If no answer comes, it isn't sent again: the list of
   * applications tells whether it has arrived.
   */
  private async haveReviewed() {
    const { kind, form, preview } = this.checkout
    const isSent = await withLoading(async () => {
      try {
        await kind.submit(form, preview?.detail.goods_count ?? 0)
      } catch (error) {
        void sendUserActionEvent({ ns: 'cart', mt: 'pay', tai: '2' })
        if (!mayHaveArrived(error)) {
          this.checkout.lookAgain()
          throw error
        }
        showToastMessage('没有收到回复，请查看是否已提交')
      }
      return true
    })
    if (isSent && !this.isLeft) this.layer.close(true)
  }

  private async placeOrder(): Promise<SubmittedOrder | undefined> {
    const { kind, form, preview } = this.checkout
    const closeOverlay = showLoadingOverlay()
    this.report('1')
    try {
      const order = await kind.submit(form, preview?.detail.goods_count ?? 0)
      if (!order?.order_sn) throw new LostResponse(`没有收到回复，请先查看${this.placeOfOrders}`)
      this.isInDoubt = false
      return order
    } catch (error) {
      this.report('2')
      showToastMessage(messageOf(error))
      this.isInDoubt = mayHaveArrived(error)
      if (!this.isInDoubt) this.checkout.lookAgain()
      return undefined
    } finally {
      closeOverlay()
    }
  }

  private report(tai: string) {
    const { goods, isBid } = this.checkout.kind
    if (isBid || goods.scene === 'cart') void sendUserActionEvent({ ns: 'cart', mt: 'pay', tai })
  }

  /** Has the user pay for an order. The checkout closes whether or not he does, since the order exists now. */
  private async payFor(order: SubmittedOrder) {
    const { method, kind } = this.checkout
    this.hasOrder = true
    if (method?.pay_type === 'friend') {
      this.layer.close()
      return void openFriendPayPage({ order, source: 'checkout' })
    }
    const isPaid = (await this.isAsShown(order)) && (await payOrder(order.order_sn, method))
    if (this.isLeft) return
    this.layer.close()
    if (!kind.isBid) void openOrderDetailPage({ order_sn: order.order_sn, isJustPaid: isPaid })
    else void (isPaid ? openBidSubmittedPage() : openMyAuctionsPage({ tab: 'bidding' }))
  }

  /**
   * Whether the user still wants to pay, if the sum differs from the one that he has seen. The order may have
   * been changed in another window.
   */
  private async isAsShown({ order_sn }: SubmittedOrder) {
    const { method, preview } = this.checkout
    const due = await withLoading(() => payGetPayTypeListByOrderSn({ order_sn, pay_id: method?.pay_id ?? '' }))
    const shown = parseAmount(preview?.detail.pay_amount_jp)
    if (!due || parseAmount(due.pay_amount_jp) === shown) return Boolean(due)
    return showConfirmDialog({
      title: '订单金额有变动',
      content: `应付${yenText(parseAmount(due.pay_amount_jp))}，刚才显示的是${yenText(shown)}。`,
      cancelText: '先不支付',
      confirmText: '继续支付',
    })
  }
}
