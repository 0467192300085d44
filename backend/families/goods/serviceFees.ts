import type { PayParams } from '../../../src/api/payment/pay.ts'
import type {
  payPayValueAddServicePic,
  unifiedPayOrderCheck,
  valueAddServiceOrderCheck,
  valueAddServicePayValueAddService,
} from '../../../src/api/payment/paymentSheet.ts'
import { exchangeRate, toYuan, yenText } from '../../catalogue/prices/money.ts'
import { readServices, servicesPrice, servicesText } from '../../catalogue/prices/services.ts'
import { type Family, Refusal, type Reply, type Sent } from '../../family.ts'
import type { Market, Shopper } from '../../market.ts'
import { balanceOf, reasons } from '../../people/balance.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { beginPayment, payTypes } from '../payment/pay.ts'

/** What is owed beside an order: its name, and how much of it the shopper's balance is to pay. */
interface Fee {
  title: string
  yen: number
  order_sn?: string
  usesBalance: boolean
  onPaid?: () => void
}

const byBalance = (shopper: Shopper, { yen }: Fee) => Math.min(yen, balanceOf(shopper).total)

function dueRecord(shopper: Shopper, fee: Fee): Reply<typeof valueAddServiceOrderCheck> {
  const canDeduct = byBalance(shopper, fee)
  const due = fee.yen - (fee.usesBalance ? canDeduct : 0)
  return {
    pay_amount_jp: yenText(due),
    pay_amount_rmb: toYuan(due).toFixed(2),
    exchange_rate: String(exchangeRate),
    pay_type_list: payTypes.filter(({ pay_type }) => pay_type !== 'friend'),
    user_balance_info: { total_amount: balanceOf(shopper).total, can_deduct_jp: canDeduct },
  }
}

/** The balance pays its part once the rest is there. */
function payFee(market: Market, shopper: Shopper, pay_id: string | undefined, fee: Fee): Sent<PayParams> {
  const deducted = fee.usesBalance ? byBalance(shopper, fee) : 0
  const { title, yen, order_sn } = fee
  const onPaid = () => {
    if (deducted) balanceOf(shopper).add(-deducted, reasons.payment, order_sn)
    fee.onPaid?.()
  }
  return beginPayment(market, pay_id, { title, amount: toYuan(yen - deducted), onPaid, order_sn, kind: 'value_add' })
}

/** Services for goods that were ordered without them. */
function servicesFee(shopper: Shopper, { order_goods_id, vas_options, use_balance_deduct }: Record<string, string | undefined>) {
  const orders = ordersOf(shopper).all
  const order = orders.find(({ items }) => items.some(({ id }) => id === order_goods_id))
  const item = order?.items.find(({ id }) => id === order_goods_id)
  if (!order || !item) throw new Refusal(4001, '订单不存在')
  const wanted = readServices(vas_options)
  const yen = servicesPrice(wanted) - servicesPrice(item.services)
  if (yen <= 0) throw new Refusal(1, '请选择增值服务')
  const onPaid = () => {
    item.services = wanted
  }
  const fee = { title: servicesText(wanted), yen, order_sn: order.sn, usesBalance: Number(use_balance_deduct) === 1, onPaid }
  return fee
}

/** What else the service charges for, by the name of its scene. */
const scenes: Record<string, { title: string; yen: number }> = {
  discard: { title: '弃件服务费', yen: 300 },
  split_order: { title: '拆单服务费', yen: 500 },
}

function sceneFee({ scene = '', params = '{}' }: Record<string, string | undefined>) {
  const known = scenes[scene]
  if (!known) throw new Refusal(1, '暂不支持该服务')
  const { order_sn, use_balance_deduct, pay_id } = JSON.parse(params)
  return { fee: { ...known, order_sn, usesBalance: use_balance_deduct === true }, pay_id }
}

/** Weighing a parcel once more. */
const reweighing = { type: 5, title: '重新称重', yen: 200 }

function reweighFee(shopper: Shopper, { order_sn, use_balance_deduct }: Record<string, string | undefined>): Fee {
  const { sn } = ordersOf(shopper).find(order_sn)
  return { ...reweighing, order_sn: sn, usesBalance: Number(use_balance_deduct) === 1 }
}

export const serviceFees: Family = {
  '/ValueAddService/orderCheck': (asked, { user }): Reply<typeof valueAddServiceOrderCheck> => {
    const fee = servicesFee(user, asked)
    return { ...dueRecord(user, fee), service_list: [{ title: fee.title, price_jp: `${yenText(fee.yen)}日元` }] }
  },
  '/Pay/payValueAddServicePic': (asked, { user, market }): Reply<typeof payPayValueAddServicePic> =>
    payFee(market, user, asked.pay_id, servicesFee(user, asked)),
  '/ValueAddService/reweighServicePreview': (asked, { user }) => {
    const fee = reweighFee(user, asked)
    const line = { title: fee.title, price_jp: `${yenText(fee.yen)}日元`, field: 'service_type', service_type: reweighing.type }
    return { ...dueRecord(user, fee), service_list: [line] }
  },
  '/ValueAddService/payValueAddService': (asked, { user, market }): Reply<typeof valueAddServicePayValueAddService> => {
    if (asked.service_type !== String(reweighing.type)) throw new Refusal(1, '请选择增值服务')
    return payFee(market, user, asked.pay_id, reweighFee(user, asked))
  },
  '/UnifiedPay/orderCheck': (asked, { user }): Reply<typeof unifiedPayOrderCheck> => dueRecord(user, sceneFee(asked).fee),
  '/UnifiedPay/pay': (asked, { user, market }): Sent<PayParams> => {
    const { fee, pay_id } = sceneFee(asked)
    return payFee(market, user, pay_id, fee)
  },
}
