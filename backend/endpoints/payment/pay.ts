import type { orderCheckOrderPayment, PaymentKind, PaymentMethodOption } from '../../../src/api/payment/pay.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { exchangeRate, toYuan, yenDigits } from '../../catalogue/prices/money.ts'
import { type Endpoints, type Fields, type FieldsOf, Refusal, type ResponseOf, refuse } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { refuseExpired } from '../../people/orders/money.ts'
import { completePayment, type Due, isFor, openPayment, paymentsOf } from '../../people/payments.ts'
import { drawingUrl } from '../../pictures/urls.ts'

export const payTypes: PaymentMethodOption[] = [
  { pay_id: '1', pay_type: 'wechat', title: '微信支付', icon: drawingUrl('pay-wechat'), selected: true },
  { pay_id: '2', pay_type: 'alipay', title: '支付宝', icon: drawingUrl('pay-alipay'), selected: false },
  { pay_id: '3', pay_type: 'friend', title: '好友帮付', icon: drawingUrl('pay-friend'), selected: false },
]

/** The ways to pay what a friend can't. */
export const ownPayTypes = payTypes.filter(({ pay_type }) => pay_type !== 'friend')

export const dueRecord = (yen: number, types = payTypes) => ({
  pay_amount_jp: yenDigits(yen),
  pay_amount_rmb: toYuan(yen).toFixed(2),
  exchange_rate: String(exchangeRate),
  pay_type_list: types,
})

export function beginPayment({ market, user }: Pick<ApiRequest, 'market' | 'user'>, pay_id: string | undefined, due: Due) {
  const { id: out_trade_id, payment } = openPayment(market, user, due)
  return {
    out_trade_id,
    pay_success: payment.state === 'paid',
    ...(pay_id === '2'
      ? { approval_url: `https://payer.mall.test/approve?trade=${out_trade_id}` }
      : {
          appId: 'wx0chengxiu',
          partnerId: '1900000001',
          prepayId: `wx${out_trade_id}`,
          package: 'Sign=WXPay',
          nonceStr: out_trade_id.slice(-8),
          timeStamp: String(Math.floor(Date.now() / 1000)),
          sign: 'made-up',
        }),
  }
}

const paymentOrRefuse = ({ market }: ApiRequest, out_trade_id = '') =>
  paymentsOf(market).get(out_trade_id) ?? refuse(1, '找不到这笔付款')

function cancel({ out_trade_id }: { out_trade_id?: string }, call: ApiRequest) {
  const { user } = call
  const payment = paymentOrRefuse(call, out_trade_id)
  if (payment.shopper !== user) throw new Refusal(1, '这不是你的付款')
  if (payment.state === 'paid') throw new Refusal(1, '这笔付款已经完成，无法取消')
  payment.state = 'cancelled'
}

export const pay: Endpoints = {
  /** Without `out_trade_id`, any payment for the order counts that wasn't refunded. */
  '/Order/checkOrderPayment': (
    fields: FieldsOf<typeof orderCheckOrderPayment>,
    { market, user },
  ): { pay_status: ResponseOf<typeof orderCheckOrderPayment> } => {
    const { out_trade_id, order_sn, pay_type } = fields
    const payments = paymentsOf(market)
    const isOfOrder = isFor({ order_sn, kind: pay_type as PaymentKind })
    const meant = out_trade_id
      ? [payments.get(out_trade_id)]
      : [...payments.values()].filter((payment) => isOfOrder(payment) && !payment.isGivenBack?.())
    // Orders and parcels from before the first sign-in have no payments.
    const order = meant.length ? undefined : ordersOf(user).all.find(({ sn }) => sn === order_sn)
    const wasPaid = { order, express: order?.parcel }[pay_type || 'order']?.paidAt !== undefined
    return { pay_status: wasPaid || meant.some((payment) => payment?.shopper === user && payment.state === 'paid') }
  },
  '/Pay/cancelPay': cancel,
  '/Pay/cancelPayValueAddServicePic': cancel,
}

export const payer: Endpoints = {
  '/Payer/getBill': ({ out_trade_id }: Fields<'out_trade_id'>, call) => {
    const { title, amount } = paymentOrRefuse(call, out_trade_id)
    return { title, amount: amount.toFixed(2) }
  },
  '/Payer/pay': ({ out_trade_id }: Fields<'out_trade_id'>, call) => {
    const payment = paymentOrRefuse(call, out_trade_id)
    if (payment.state === 'paid') throw new Refusal(1, '请勿重复付款')
    if (payment.state !== 'open') refuseExpired()
    completePayment(payment)
  },
}
