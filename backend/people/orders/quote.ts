import { noServices } from '../../../src/api/checkout/serviceKinds.ts'
import { sum } from '../../catalogue/lists.ts'
import { type Bill, type Bought, billOf, firstOrderShare, savedBy } from '../../catalogue/prices/bill.ts'
import type { Shopper } from '../../market.ts'
import { balanceOf } from '../balance.ts'
import { saysItIsLarge } from '../largeGoods.ts'
import { couponsFor, type KeptCoupon } from '../rewards/coupons.ts'
import { feeShareOf } from '../rewards/membership.ts'
import type { Payable } from './money.ts'

export interface Choices {
  /** One of the shopper's own. Without one the best is taken. */
  couponId?: string
  usesCoupon?: boolean
  usesBalance?: boolean
  /** Buys together with others what can be. */
  isJoined?: boolean
  /** Nothing was ordered before. */
  isFirst?: boolean
  /** Unpaid bids that the purchase takes the place of. What they hold is free for it. */
  replaced?: Payable[]
}

/** What a purchase costs a shopper, and what there is to choose. Amounts are in yen. */
export interface Quote {
  bought: Bought[]
  bill: Bill
  coupon?: KeptCoupon
  /** The shopper's coupons: those that save something here, the best first, and then the rest. */
  fitting: KeptCoupon[]
  others: KeptCoupon[]
  /** The service's fee, less what a coupon takes off it. */
  feeLeft: number
  /** How much there is of fees that the balance can pay, how much of them it could pay, and how much it does. */
  deductible: number
  canDeduct: number
  balance: number
  /** All that lies on the balance. */
  laidUp: number
}

/**
 * Goods as this shopper pays for them: members of high levels save a part of the fee, unless another share was agreed on, and nobody pays for
 * services that large goods don't get.
 */
export function asBoughtBy<Some extends Bought>(shopper: Shopper, bought: Some[]): Some[] {
  const share = feeShareOf(shopper)
  return bought.map((each) => ({
    ...each,
    feeShare: each.feeShare ?? share,
    services: saysItIsLarge(shopper, each.goods) ? noServices : each.services,
  }))
}

/** Shown before an order is made, and charged when it is. */
export function quoteFor(shopper: Shopper, wanted: Bought[], choices: Choices): Quote {
  const { couponId, usesCoupon, usesBalance, isJoined, isFirst, replaced = [] } = choices
  const servicesShare = isFirst ? firstOrderShare : 1
  const bought = asBoughtBy(shopper, wanted).map((each) => ({ ...each, servicesShare }))
  const { fitting, others } = couponsFor(
    shopper,
    (one) => savedBy(one.coupon, bought),
    replaced.flatMap(({ coupons }) => coupons),
  )
  const coupon = usesCoupon ? fitting.find(({ id }) => !couponId || id === couponId) : undefined
  const bill = billOf(bought, { coupon: coupon?.coupon, isJoined })
  const { shipping, handling, fee, services, saved, total } = bill
  const feeLeft = fee - (coupon?.coupon.unit === '折' ? saved : 0)
  const deductible = Math.min(shipping + handling + feeLeft + services, total)
  const laidUp = balanceOf(shopper).total + sum(replaced.map(({ due }) => due.balance))
  const canDeduct = Math.min(deductible, laidUp)
  return {
    bought,
    bill,
    coupon,
    fitting,
    others,
    feeLeft,
    deductible,
    canDeduct,
    balance: usesBalance ? canDeduct : 0,
    laidUp,
  }
}
