import { noSuchOrder } from '../../../src/api/orders/operations.ts'
import type { orderCreateFriendPayment, orderGetFriendPaymentInfo } from '../../../src/api/payment/friendPayment.ts'
import type { payPayOrder } from '../../../src/api/payment/pay.ts'
import type { freePurchaseRealOrderCheck, payGetPayTypeListByOrderSn } from '../../../src/api/payment/paymentSheet.ts'
import { toYuan } from '../../catalogue/prices/money.ts'
import { tagsOf } from '../../catalogue/tags.ts'
import { type Endpoints, type FieldsOf, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { addressOnOrder } from '../../people/account/addresses.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { isFullyRefunded } from '../../people/orders/money.ts'
import type { Orders } from '../../people/orders/Orders.ts'
import type { Order } from '../../people/orders/order.ts'
import type { Due } from '../../people/payments.ts'
import { orderGoodsRecord } from '../orders/records/goods.ts'
import { freightForFriend } from '../shipping/helpers/payment.ts'
import { beginPayment, dueRecord } from './pay.ts'

function findUnpaidOrRefuse(shopper: Shopper, isWanted: (order: Order) => boolean) {
  const order = ordersOf(shopper).all.find((order) => isWanted(order) && !order.isRemoved) ?? refuse(noSuchOrder, '订单不存在')
  if (order.stage !== 'unpaid')
    throw new Refusal(4102, ['cancelled', 'expired'].includes(order.stage) ? '订单已关闭' : '订单已支付')
  return order
}

const orderDue = (orders: Orders, order: Order): Due => ({
  order_sn: order.sn,
  title: `订单${order.sn}`,
  amount: toYuan(order.due.paid),
  onPaid: () => orders.pay(order),
  isGivenBack: () => isFullyRefunded(order),
})

function findFriendPayment(user: Shopper, { order_id, pay_type }: FieldsOf<typeof orderGetFriendPaymentInfo>) {
  const orders = ordersOf(user)
  if (pay_type === 'express') return freightForFriend(orders, order_id)
  const order = findUnpaidOrRefuse(user, ({ id }) => id === order_id)
  return { order, due: orderDue(orders, order) }
}

const dueFor = (user: Shopper, order_sn?: string) => dueRecord(findUnpaidOrRefuse(user, ({ sn }) => sn === order_sn).due.paid)

export const orderPayments: Endpoints = {
  '/Pay/payOrder': ({ order_sn, pay_id }: FieldsOf<typeof payPayOrder>, call): ResponseOf<typeof payPayOrder> => {
    const order = findUnpaidOrRefuse(call.user, ({ sn }) => sn === order_sn)
    return beginPayment(call, pay_id, orderDue(ordersOf(call.user), order))
  },

  '/Pay/getPayTypeListByOrderSn': (
    { order_sn }: FieldsOf<typeof payGetPayTypeListByOrderSn>,
    { user },
  ): ResponseOf<typeof payGetPayTypeListByOrderSn> => dueFor(user, order_sn),
  '/FreePurchase/realOrderCheck': ({ order_sn }: FieldsOf<typeof freePurchaseRealOrderCheck>, { user }) => dueFor(user, order_sn),

  '/Order/getFriendPaymentInfo': (
    fields: FieldsOf<typeof orderGetFriendPaymentInfo>,
    { user },
  ): ResponseOf<typeof orderGetFriendPaymentInfo> => {
    const { order, due } = findFriendPayment(user, fields)
    return {
      order_info: {
        deadline: Math.round(ordersOf(user).times.payableUntil(order) / 1000),
        address: order.address && addressOnOrder(order.address),
        // Leaves out tags that ask for customs data, which only the shopper can give.
        order_goods_list: order.items.map((item) => ({ ...orderGoodsRecord(item, order), tags_v2: tagsOf(item.goods) })),
      },
      friend_message: '看中了一件日本好物，帮我付一下吧～',
      tips: due.kind === 'express' ? '好友将在微信中支付国际运费' : '好友将在微信中支付',
      bottom_tips:
        '好友帮付说明：<br>·好友支付后，将在“我的消息”中通知您<br>·如果发生退款，金额将退回到对方的支付账户<br>·对方将看到您购买的商品',
      pay_amount: due.amount.toFixed(2),
    }
  },

  '/Order/createFriendPayment': (
    fields: FieldsOf<typeof orderCreateFriendPayment>,
    call,
  ): ResponseOf<typeof orderCreateFriendPayment> => {
    const { out_trade_id } = beginPayment(call, undefined, findFriendPayment(call.user, fields).due)
    return { jump_miniprogram_url: `pages/friend_pay/index?${new URLSearchParams({ trade: out_trade_id })}` }
  },
}
