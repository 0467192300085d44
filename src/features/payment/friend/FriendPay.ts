import { addressOfOrder, type ShippingAddress, userGetAddress, usualAddress } from '~/api/account/address'
import { isLostResponse } from '~/api/client/request'
import { orderCreateFriendPayment, orderGetFriendPaymentInfo } from '~/api/payment/friendPayment'
import { checkOrderPaid } from '~/api/payment/pay'
import { makeState } from '~/device/makeState'
import { changeOrderAddress } from '~/features/address/changeOrderAddress'
import { shareToWeChat } from '~/features/otherApps/share'
import { sendStatRecord } from '~/stores/statistics'
import { messageOf, showToastMessage, tryWithLoading } from '~/ui/feedback/feedback'
import { Query } from '~/ui/state/Query'
import type { FriendPayArgs, FriendPaySource } from '../openers'
import { withShareCard } from './ShareCard'

const sources: Record<FriendPaySource, string> = {
  checkout: 'checkout',
  orderList: 'order_list',
  orderDetail: 'order_detail',
  express: 'express',
  freeBuyOrderList: 'free_buy_order_list',
}

export class FriendPay {
  static readonly longestMessage = 50
  readonly info
  message = ''
  address?: ShippingAddress
  /** Whether the page has nothing more to wait for: the friend has paid, or the user has left. */
  private isOver = false

  constructor(
    private readonly args: FriendPayArgs,
    private readonly onPaid: () => void,
    private readonly onGone: () => void = () => {},
  ) {
    this.info = new Query(async () => {
      const [info, addresses] = await Promise.all([orderGetFriendPaymentInfo(this.params), userGetAddress({})])
      const { address } = info.order_info
      this.message ||= info.friend_message
      this.address ??= address ? addressOfOrder(address) : usualAddress(addresses)
      return info
    })
    makeState(this)
    this.report('pv')
  }

  dispose() {
    this.isOver = true
  }

  private get params() {
    return { order_id: this.args.order.id, pay_type: this.args.pays ?? 'order' } as const
  }

  private report(mt: 'pv' | 'commit') {
    void sendStatRecord({ ns: 'friend_pay', mt, pos: sources[this.args.source] })
  }

  setMessage(message: string) {
    this.message = message
  }

  async changeAddress() {
    this.address = (await changeOrderAddress(this.args.order.order_sn)) ?? this.address
  }

  async send() {
    const { message, info } = this
    this.report('commit')
    const amount = info.value?.pay_amount ?? ''
    if (!(await tryWithLoading(this.refresh)) || this.isOver) return
    if (info.value?.pay_amount !== amount) return showToastMessage('代付金额有更新，请确认后再发起')
    const response = await withShareCard({ message, amount }, () =>
      orderCreateFriendPayment({ ...this.params, friend_payment_message: message }),
    )
    if (response) {
      const { result, cover } = response
      await shareToWeChat({ title: '好友代付', description: message, path: result.jump_miniprogram_url, cover })
    }
    await this.checkPayment()
  }

  async onOrdersChanged(numbers: string[]) {
    if (numbers.includes(this.args.order.order_sn)) await this.refresh().catch(() => {})
  }

  /**
   * The user may have paid for the order elsewhere, cancelled it, or chosen another shipping method. Fails if the amount can't be
   * loaded.
   */
  private async refresh() {
    await this.checkPayment()
    if (this.isOver) return
    try {
      this.info.set(await orderGetFriendPaymentInfo(this.params))
    } catch (error) {
      if (isLostResponse(error)) throw error
      if (this.isOver) return
      this.isOver = true
      showToastMessage(messageOf(error))
      this.onGone()
    }
  }

  async checkPayment() {
    const { order, pays, source } = this.args
    const isPaid = !this.isOver && (await checkOrderPaid(order.order_sn, pays).catch(() => false))
    if (!isPaid || this.isOver) return
    this.isOver = true
    // After the checkout, the order's page opens, which says itself that the order is paid.
    if (source !== 'checkout') showToastMessage('支付成功！')
    this.onPaid()
  }
}
