import type * as api from '../../../src/api/shipping/freight.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { exchangeRate, inYen, toYuan } from '../../catalogue/prices/money.ts'
import { confirmationNeeded, type Endpoints, type FieldsOf, isYes, type JsonOf, type ResponseOf } from '../../endpoint.ts'
import { addressOnOrder } from '../../people/account/addresses.ts'
import { balanceOf } from '../../people/balance.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { chargeYen } from '../../people/orders/shipping/freight.ts'
import { shippingChoicesOf } from '../../people/orders/shipping/shippingChoices.ts'
import { arePhotosConfirmed, hasOpenComplaint } from '../../people/orders/warehouse/examination.ts'
import { couponRecord } from '../../people/rewards/couponRecord.ts'
import { beginPayment, payTypes } from '../payment/pay.ts'
import { chargeRowsOf, deductionRowsOf, row } from './helpers/charges.ts'
import { createDeparture, remindersFor } from './helpers/createDeparture.ts'
import { freightDue } from './helpers/payment.ts'
import { type Departure, type MeansOffered, outdatedFreight, quoteWithDeductions } from './helpers/pricing.ts'

function chooseDeductions({ order }: Departure, { use_coupon, use_coupon_id, use_score }: FieldsOf<typeof api.payInfo>) {
  const choices = shippingChoicesOf(order)
  if (use_score !== undefined) choices.usesPoints = isYes(use_score)
  if (use_coupon !== undefined) choices.couponId = isYes(use_coupon) ? use_coupon_id : undefined
}

function couponText({ coupon, fitting, quote }: MeansOffered) {
  if (coupon) return `<span style="color:#137c4a">-${inYen(quote.saved)}</span>`
  return fitting.length ? `${fitting.length}张可用` : '无可用优惠券'
}

/** The amounts that must not change between the bill that the shopper has read and the payment. */
const shares = ['total', 'saved', 'points', 'balance', 'due'] as const

const routeName = ({ route: { line, port } }: Departure) => (port ? `${line.name} ${port}口岸` : line.name)

function billRecord(
  departure: Departure,
  { user }: ApiRequest,
  offered: MeansOffered,
  usesBalance: boolean,
): JsonOf<api.FreightBill> {
  const { quote, coupon, fitting, others, canDeduct, points } = offered
  const { total, due } = quote
  return {
    zh_shipping_fee_jp: String(due),
    zh_shipping_fee: toYuan(due).toFixed(2),
    exchange_rate: String(exchangeRate),
    charge_details: [
      row('国际物流方式', routeName(departure)),
      ...chargeRowsOf(quote, [departure.order.sn]),
      row('费用合计', total),
      ...deductionRowsOf(quote),
    ],
    score: String(points),
    score_deduct_jp: String(quote.points),
    use_score: quote.points > 0,
    allow_use_score: true,
    use_coupon: Boolean(coupon),
    coupon_info: {
      coupon_desc: couponText(offered),
      coupon_info: coupon && couponRecord(coupon),
      available_coupon_list: fitting.map(couponRecord),
      unavailable_coupon_list: others.map(couponRecord),
    },
    user_balance_info: {
      total_amount: balanceOf(user).total,
      can_deduct_jp: canDeduct,
      show_user_balance: true,
      use_balance_deduct: usesBalance,
    },
  }
}

function payInfo(
  fields: FieldsOf<typeof api.payInfo>,
  call: ApiRequest,
  isNew = false,
): ResponseOf<typeof api.expressExpressCheck> {
  const departure = createDeparture(fields, call)
  if (!isNew) chooseDeductions(departure, fields)
  const usesBalance = isYes(fields.use_balance_deduct)
  const offered = quoteWithDeductions(call.user, departure, { usesBalance, isNew })
  const { order } = departure
  shippingChoicesOf(order).lastShown = {
    quote: offered.quote,
    coupon: offered.coupon,
    priceNow: () => quoteWithDeductions(call.user, createDeparture(fields, call), { usesBalance: false }),
  }
  const chosen = payTypes.find(({ pay_id }) => pay_id === fields.pay_id) ?? payTypes[0]
  return {
    order_sn: order.sn,
    address: order.address && addressOnOrder(order.address),
    order_goods_pic_confirm: arePhotosConfirmed(order),
    popup_customs_agent: chargeYen(offered.quote, 'duty') > 0,
    pay_type_list: payTypes.map((type) => ({ ...type, selected: type === chosen })),
    express_info: billRecord(departure, call, offered, usesBalance),
    pre_shipment_reminder_list: remindersFor(departure),
  }
}

/** Shipping a parcel ends its complaint. */
function askAboutComplaint({ order_sn, force_request }: FieldsOf<typeof api.expressCheck>, { user }: ApiRequest) {
  if (isYes(force_request) || !hasOpenComplaint(ordersOf(user).findAvailableOrRefuse(order_sn))) return
  throw confirmationNeeded('该订单有异常反馈正在处理，发货后将无法继续，是否发货？', { force_request: 1 }, '继续发货')
}

export const freight: Endpoints = {
  '/Express/expressCheck': (fields: FieldsOf<typeof api.expressCheck>, call): ResponseOf<typeof api.expressExpressCheck> => {
    askAboutComplaint(fields, call)
    return payInfo(fields, call, true)
  },
  '/Express/expressPayInfo': (fields: FieldsOf<typeof api.payInfo>, call) => payInfo(fields, call),

  '/Pay/payExpress': (fields: FieldsOf<typeof api.payPayExpress>, call): ResponseOf<typeof api.payPayExpress> => {
    const { user } = call
    const departure = createDeparture(fields, call)
    const { order } = departure
    const { lastShown } = shippingChoicesOf(order)
    chooseDeductions(departure, fields)
    const price = () => {
      const freight = quoteWithDeductions(user, createDeparture(fields, call), { usesBalance: isYes(fields.use_balance_deduct) })
      if (!lastShown || shares.some((share) => lastShown.quote[share] !== freight.quote[share])) throw outdatedFreight()
      return freight
    }
    return beginPayment(call, fields.pay_id, freightDue(ordersOf(user), order, price))
  },

  '/Express/getOrderParcelInfo': (
    fields: FieldsOf<typeof api.expressGetOrderParcelInfo>,
    call,
  ): ResponseOf<typeof api.expressGetOrderParcelInfo> => {
    const { order } = createDeparture(fields, call)
    return { order_sn: order.sn, id: order.id }
  },
}
