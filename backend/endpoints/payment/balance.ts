import * as api from '../../../src/api/payment/balance.ts'
import { sum } from '../../catalogue/lists.ts'
import { exchangeRate, toYuan } from '../../catalogue/prices/money.ts'
import { day, now, timeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, Refusal, type ResponseOf } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { balanceOf, reasons } from '../../people/balance.ts'
import type { Entry } from '../../people/Ledger.ts'
import { ordersOf } from '../../people/orders/index.ts'
import type { Orders } from '../../people/orders/Orders.ts'
import { beginPayment, ownPayTypes } from './pay.ts'

const minCharge = 100
const maxCharge = 300_000
const pageSize = 20

/** Shown before the shopper tops up, since many expect to pay for goods with the balance. */
const usageText = '余额可以抵扣手续费、日本国内运费、增值服务费和国际运费，不能支付商品价格。'

const rules = `<ul>
  <li>${usageText}</li>
  <li>使用余额支付不受汇率变动影响，订单取消后退回余额。</li>
  <li>没有用完的充值金额可以随时申请退款，按充值时支付的金额原路退回。</li>
</ul>`

const chargeNotes = `<ul>
  <li>${usageText}</li>
  <li>单次可充值${minCharge}～${maxCharge}日元，按今日汇率折算成人民币支付。</li>
  <li>支付成功后立即到账，可在“我的余额”里查看明细。</li>
  <li>充值不收手续费，不支持提现到其他账户。</li>
</ul>`

function balanceSummary(shopper: Shopper) {
  const { entries, total } = balanceOf(shopper)
  const changeBy = (wanted: string) => sum(entries.filter(({ reason }) => reason === wanted).map(({ amount }) => amount))
  const charged = changeBy(reasons.charge)
  const refunded = -changeBy(reasons.refund)
  return { total, charged, refunded, used: charged - refunded - total, refundable: Math.min(total, charged - refunded) }
}

const logRecord = ({ id, amount, reason, at, orderSn }: Entry, orders: Orders): JsonOf<api.BalanceLogEntry> => ({
  id,
  amount,
  created_at: timeText(at),
  src: orderSn ? api.balanceSources.order : undefined,
  src_desc: reason,
  detail: orderSn ? { order_sn: orders.findByPayment(orderSn)?.sn ?? orderSn } : {},
  show_rmb: !orderSn,
  log_rmb: toYuan(amount),
})

export const balance: Endpoints = {
  '/UserBalance/getUserBalanceInfo': (_, { user }): ResponseOf<typeof api.userBalanceGetUserBalanceInfo> => {
    const { total, charged, used, refunded, refundable } = balanceSummary(user)
    return {
      user_balance_info: {
        total_amount: total,
        used_amount: used,
        recharged_amount: charged,
        refunded_amount: refunded,
      },
      can_refund_info: { can_refund_amount: String(refundable), can_refund_rmb: toYuan(refundable).toFixed(2) },
      tips: rules,
    }
  },
  '/UserBalance/getUserBalanceLogs': (
    { last_id }: FieldsOf<typeof api.userBalanceGetUserBalanceLogs>,
    { user },
  ): { list: ResponseOf<typeof api.userBalanceGetUserBalanceLogs> } => {
    const thisYear = balanceOf(user).entries.filter(({ at }) => at > now() - 365 * day)
    const from = thisYear.findIndex(({ id }) => id === last_id) + 1
    return { list: thisYear.slice(from, from + pageSize).map((entry) => logRecord(entry, ordersOf(user))) }
  },
  '/UserBalance/applyRefund': (_, { user }) => {
    const { refundable } = balanceSummary(user)
    if (refundable <= 0) throw new Refusal(1, '可退款金额为0')
    balanceOf(user).add(-refundable, reasons.refund)
  },
  '/UserBalance/rechargeIndex': (_, { user }): ResponseOf<typeof api.userBalanceRechargeIndex> => ({
    recharge_info: { min_recharge_amount: minCharge, max_recharge_amount: maxCharge },
    recharge_tips: chargeNotes,
    exchange_rate: exchangeRate,
    recharge_warning: balanceSummary(user).charged
      ? ''
      : '这是您第一次充值。余额只能在澄岫市集使用，未使用的部分可以申请退款。是否继续？',
    pay_type_list: ownPayTypes,
  }),
  '/UserBalance/recharge': (
    { charge_amount, pay_id }: FieldsOf<typeof api.userBalanceRecharge>,
    call,
  ): ResponseOf<typeof api.userBalanceRecharge> => {
    const amount = Number(charge_amount)
    if (!ownPayTypes.some((type) => type.pay_id === pay_id)) throw new Refusal(1, '请选择支付方式')
    if (!Number.isInteger(amount) || amount < minCharge || amount > maxCharge)
      throw new Refusal(1, `充值金额需在${minCharge}~${maxCharge}日元范围内`)
    const { user } = call
    const onPaid = () => balanceOf(user).add(amount, reasons.charge)
    return beginPayment(call, pay_id, { title: `余额充值${amount}日元`, amount: toYuan(amount), onPaid })
  },
}
