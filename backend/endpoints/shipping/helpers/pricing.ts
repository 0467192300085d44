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
  type Means,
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

/** The coupon that leaves the least to pay. None if points alone save as much. */
function chooseCoupon(fitting: OwnedCoupon[], dueWith: (owned?: OwnedCoupon) => number) {
  const [best] = [...fitting].sort((a, b) => dueWith(a) - dueWith(b))
  return best && dueWith(best) < dueWith() ? best : undefined
}

/** `isNew` first chooses the coupon and points that save most. */
export function quoteWithDeductions(
  shopper: Shopper,
  { order, cargo, route, options }: Departure,
  { usesBalance, isNew }: { usesBalance: boolean; isNew?: boolean },
): MeansOffered {
  const terms = freightTermsOf(shopper)
  const quoteWith = (means: Means) => quoteFreight(cargo, route, options, terms, means)
  const { fitting, others } = couponsFor(shopper, ({ coupon }) => quoteWith({ coupon }).saved)
  const points = Math.min(maxPoints, pointsOf(shopper).total)
  // Coupons for a single shipping method don't go with points.
  const pointsWith = (owned?: OwnedCoupon) => (owned?.coupon.place ? 0 : points)

  const choices = shippingChoicesOf(order)
  if (isNew) {
    const best = chooseCoupon(fitting, (owned) => quoteWith({ coupon: owned?.coupon, points: pointsWith(owned) }).due)
    choices.couponId = best?.id
    choices.usesPoints = pointsWith(best) > 0
  }
  const coupon = fitting.find(({ id }) => id === choices.couponId)
  const means = { coupon: coupon?.coupon, points: choices.usesPoints ? pointsWith(coupon) : 0 }
  const quoteWithBalance = quoteWith({ ...means, balance: balanceOf(shopper).total })
  return {
    quote: usesBalance ? quoteWithBalance : quoteWith(means),
    coupon,
    fitting,
    others,
    canDeduct: quoteWithBalance.balance,
    points,
  }
}
