import type { Cargo } from '../../../catalogue/freight/cargo.ts'
import type { ShippingRoute } from '../../../catalogue/freight/objections.ts'
import { entryForLevel } from '../../../catalogue/membership/levels.ts'
import { freeReinforcements } from '../../../catalogue/membership/privileges.ts'
import { monthText } from '../../../catalogue/time.ts'
import { Refusal } from '../../../endpoint.ts'
import type { Shopper } from '../../../market.ts'
import { balanceOf } from '../../../people/balance.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import type { Order } from '../../../people/orders/order.ts'
import {
  type FreightQuote,
  type FreightTerms,
  maxPoints,
  quoteFreight,
  type ShippingOptions,
} from '../../../people/orders/shipping/freight.ts'
import { debtOf } from '../../../people/orders/shipping/owedFees.ts'
import { shippingChoicesOf } from '../../../people/orders/shipping/shippingChoices.ts'
import { couponsFor, type OwnedCoupon } from '../../../people/rewards/coupons.ts'
import { freightPercentOf, vipProgressOf } from '../../../people/rewards/membership.ts'
import { pointsOf } from '../../../people/rewards/points.ts'

export function freightTermsOf(shopper: Shopper): FreightTerms {
  const { level } = vipProgressOf(shopper)
  const gifts = ordersOf(shopper).all.filter(({ parcel }) => parcel?.quote.isGift && monthText(parcel.paidAt) === monthText())
  return {
    percent: freightPercentOf(shopper),
    isReinforcedFree: gifts.length < (entryForLevel(freeReinforcements, level)?.value ?? 0),
    debt: debtOf(shopper),
  }
}

export interface Departure {
  order: Order
  cargo: Cargo
  route: ShippingRoute
  options: ShippingOptions
}

export interface MeansOffered {
  quote: FreightQuote
  coupon?: OwnedCoupon
  /** The coupons that save something on this bill, the best first, and then the others. */
  fitting: OwnedCoupon[]
  others: OwnedCoupon[]
  /** How much the balance could pay, even if the shopper doesn't use it. */
  canDeduct: number
  points: number
}

export const outdatedFreight = () => new Refusal(4306, '运费有更新，请确认后再支付')

const goesWithPoints = ({ coupon }: OwnedCoupon) => !coupon.place

/** `isNew` first chooses the coupon and points that save most. */
export function quoteWithDeductions(
  shopper: Shopper,
  { order, cargo, route, options }: Departure,
  { usesBalance, isNew }: { usesBalance: boolean; isNew?: boolean },
): MeansOffered {
  const memory = shippingChoicesOf(order)
  const terms = freightTermsOf(shopper)
  const points = Math.min(maxPoints, pointsOf(shopper).total)
  const price = (coupon?: OwnedCoupon, usesPoints = false, balance = 0) =>
    quoteFreight(cargo, route, options, terms, { coupon: coupon?.coupon, points: usesPoints ? points : 0, balance })
  const { fitting, others } = couponsFor(shopper, (owned) => price(owned).saved)
  if (isNew) {
    const best = [undefined, ...fitting]
      .map((coupon) => ({ coupon, usesPoints: !coupon || goesWithPoints(coupon) }))
      .sort((a, b) => price(a.coupon, a.usesPoints).due - price(b.coupon, b.usesPoints).due)[0]
    memory.couponId = best?.coupon?.id
    memory.usesPoints = Boolean(best?.usesPoints && points)
  }
  const coupon = fitting.find(({ id }) => id === memory.couponId)
  const usesPoints = memory.usesPoints && (!coupon || goesWithPoints(coupon))
  const balance = balanceOf(shopper).total
  const quote = price(coupon, usesPoints, usesBalance ? balance : 0)
  return {
    quote,
    coupon,
    fitting,
    others,
    canDeduct: price(coupon, usesPoints, balance).balance,
    points,
  }
}
