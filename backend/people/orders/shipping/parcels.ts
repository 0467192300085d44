import { linePrice } from '../../../catalogue/freight/lines.ts'
import { chargeableWeight } from '../../../catalogue/freight/weights.ts'
import { toYuan } from '../../../catalogue/prices/money.ts'
import { now } from '../../../catalogue/time.ts'
import type { Shopper } from '../../../market.ts'
import type { OwnedCoupon } from '../../rewards/coupons.ts'
import { nothing, refundPayment, refundText, reserve, totalYen } from '../money.ts'
import type { Orders } from '../Orders.ts'
import { type Order, type Parcel, randomFor } from '../order.ts'
import { chargeYen, type FreightQuote } from './freight.ts'
import { settleDebts } from './owedFees.ts'

function packedWeight(order: Order, { weight }: FreightQuote) {
  const share = randomFor(order, 'packed').integer(88, 100)
  return Math.round((weight.onScale * share) / 1000) * 10
}

/** Has an order packed before its freight is paid, so that the shopper pays for its true weight. */
export function packFirst(orders: Orders, order: Order, quote: FreightQuote) {
  const { route, isInsured } = quote
  orders.hold(order, 'prepack', undefined, () => {
    order.packed = { code: route.code, grams: packedWeight(order, quote), isInsured }
  })
}

export interface Freight {
  quote: FreightQuote
  coupon?: OwnedCoupon
}

export function payFreight(order: Order, shopper: Shopper, { quote, coupon }: Freight): Parcel {
  const { balance, points, due } = quote
  const parcel: Parcel = {
    paysFor: 'freight',
    sn: order.sn.replace(/^[A-Z]+/, 'BG'),
    quote,
    coupons: coupon ? [coupon] : [],
    due: { paid: due, balance, points },
    returned: nothing,
    paidAt: now(),
  }
  settleDebts(shopper, order, chargeYen(quote, 'owedOther'))
  reserve(parcel, shopper)
  return parcel
}

/** Weighs a packed parcel, and refunds the difference if its freight costs less than estimated. */
export function weighParcel(orders: Orders, order: Order) {
  const { parcel, packed } = order
  if (!parcel) return
  const grams = packed?.grams ?? packedWeight(order, parcel.quote)
  parcel.outgoingGrams = grams
  const { route, charges, weight } = parcel.quote
  const counted = chargeableWeight({ ...weight, onScale: grams })
  const paid = charges.find(({ name }) => name === 'line')
  const saved = paid ? paid.yen - Math.round((linePrice(route.line, counted) * paid.yen) / paid.fullPrice) : 0
  const back = refundPayment(parcel, orders.shopper, Math.max(0, saved))
  parcel.weightRefund = totalYen(back)
  if (!parcel.weightRefund) return
  // The page of the order shows the sum in yuan, so the message does, too.
  const yuan = `${toYuan(parcel.weightRefund).toFixed(2)}元`
  orders.sendMessage(order, { title: '多付的运费已退回', text: `包裹比预估轻，运费少${yuan}：${refundText(back)}。` })
}
