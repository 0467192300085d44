import { noSuchOrder } from '../../../src/api/orders/operations.ts'
import type { orderCreateFriendPayment, orderGetFriendPaymentInfo } from '../../../src/api/payment/friendPayment.ts'
import type { payPayOrder } from '../../../src/api/payment/pay.ts'
import type { freePurchaseRealOrderCheck, payGetPayTypeListByOrderSn } from '../../../src/api/payment/paymentSheet.ts'
import type { ApiRequest } from '../../apiRequest.ts'
import { exchangeRate, toYuan, yenText } from '../../catalogue/prices/money.ts'
import { tagsOf } from '../../catalogue/tags.ts'
import { type Endpoints, type FieldsOf, Refusal, type ResponseOf } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { addressOnOrder } from '../../people/account/addresses.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { isPaidBack } from '../../people/orders/money.ts'
import type { Order } from '../../people/orders/order.ts'
import { orderGoodsRecord } from '../orders/records/goods.ts'
import { freightForFriend } from '../shipping/helpers/friend.ts'
import { beginPayment, payTypes } from './pay.ts'

function unpaid(shopper: Shopper, isWanted: (order: Order) => boolean) {
  const order = ordersOf(shopper).all.find((order) => isWanted(order) && !order.isRemoved)
  if (!order) throw new Refusal(noSuchOrder, '订单不存在')
  if (order.stage !== 'unpaid')
    throw new Refusal(4102, ['cancelled', 'expired'].includes(order.stage) ? '订单已关闭' : '订单已支付')
  return order
}

const begin = (call: ApiRequest, order: Order, pay_id?: string) =>
  beginPayment(call, pay_id, {
    order_sn: order.sn,
    title: `订单${order.sn}`,
    amount: toYuan(order.due.paid),
    onPaid: () => ordersOf(call.user).pay(order),
    isGivenBack: () => isPaidBack(order),
  })

/** What a friend is asked to pay: an order, or only its way home. */
function forFriend(shopper: Shopper, { order_id, pay_type }: FieldsOf<typeof orderGetFriendPaymentInfo>) {
  const orders = ordersOf(shopper)
  if (pay_type === 'express') {
    const { order, due, pay } = freightForFriend(shopper, order_id)
    return {
      order,
      due,
      kind: 'express' as const,
      title: `国际运费${order.sn}`,
      until: orders.times.storedUntil(order),
      pay,
      isGivenBack: () => !order.parcel,
    }
  }
  const order = unpaid(shopper, ({ id }) => id === order_id)
  return {
    order,
    due: order.due.paid,
    kind: 'order' as const,
    title: `订单${order.sn}`,
    until: orders.times.payableUntil(order),
    pay: () => orders.pay(order),
    isGivenBack: () => isPaidBack(order),
  }
}

function dueFor(shopper: Shopper, order_sn?: string): ResponseOf<typeof payGetPayTypeListByOrderSn> {
  const { due } = unpaid(shopper, ({ sn }) => sn === order_sn)
  return {
    pay_amount_jp: yenText(due.paid),
    pay_amount_rmb: toYuan(due.paid).toFixed(2),
    exchange_rate: String(exchangeRate),
    pay_type_list: payTypes,
  }
}

/** Orders are paid by their shopper, or by a friend of theirs. */
export const orderPayments: Endpoints = {
  '/Pay/payOrder': ({ order_sn, pay_id }: FieldsOf<typeof payPayOrder>, call): ResponseOf<typeof payPayOrder> =>
    begin(
      call,
      unpaid(call.user, ({ sn }) => sn === order_sn),
      pay_id,
    ),

  '/Pay/getPayTypeListByOrderSn': ({ order_sn }: FieldsOf<typeof payGetPayTypeListByOrderSn>, { user }) => dueFor(user, order_sn),
  '/FreePurchase/realOrderCheck': ({ order_sn }: FieldsOf<typeof freePurchaseRealOrderCheck>, { user }) => dueFor(user, order_sn),

  '/Order/getFriendPaymentInfo': (
    asked: FieldsOf<typeof orderGetFriendPaymentInfo>,
    { user },
  ): ResponseOf<typeof orderGetFriendPaymentInfo> => {
    const { order, due, until, kind } = forFriend(user, asked)
    return {
      order_info: {
        deadline: Math.round(until / 1000),
        address: order.address && addressOnOrder(order.address),
        // Only the shopper can tell customs more of an item, so the tags that ask for it stay out.
        order_goods_list: order.items.map((item) => ({ ...orderGoodsRecord(item, order), tags_v2: tagsOf(item.goods) })),
      },
      friend_message: '看中了一件日本好物，帮我付一下吧～',
      tips: kind === 'express' ? '好友将在微信中支付国际运费' : '好友将在微信中支付',
      bottom_tips:
        '好友帮付说明：<br>·好友支付后，将在“我的消息”中通知您<br>·如果发生退款，金额将退回到对方的支付账户<br>·对方将看到您购买的商品',
      pay_amount: toYuan(due).toFixed(2),
    }
  },

  '/Order/createFriendPayment': (
    asked: FieldsOf<typeof orderCreateFriendPayment>,
    call,
  ): ResponseOf<typeof orderCreateFriendPayment> => {
    const { order, due, kind, title, pay, isGivenBack } = forFriend(call.user, asked)
    const { out_trade_id } = beginPayment(call, undefined, {
      order_sn: order.sn,
      kind,
      title,
      amount: toYuan(due),
      onPaid: pay,
      isGivenBack,
    })
    return { jump_miniprogram_url: `pages/friend_pay/index?${new URLSearchParams({ trade: out_trade_id })}` }
  },
}
