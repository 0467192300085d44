import { noServices } from '../../../src/api/checkout/serviceKinds.ts'
import { sum } from '../../catalogue/lists.ts'
import { type Bill, type Bought, billOf, firstOrderShare, savedBy } from '../../catalogue/prices/bill.ts'
import type { Shopper } from '../../market.ts'
import { balanceOf } from '../balance.ts'
import { saysItIsLarge } from '../largeGoods.ts'
import { couponsFor, type OwnedCoupon } from '../rewards/coupons.ts'
import { feeShareOf } from '../rewards/membership.ts'
import type { Payable } from './money.ts'

export interface Choices {
  /** The coupon that the shopper has chosen. Without it, the one that saves most is used. */
  couponId?: string
  usesCoupon?: boolean
  usesBalance?: boolean
  /** Whether goods are bought together with those of other shoppers, where that is possible. */
  isJoined?: boolean
  /** Whether this is the shopper's first order. */
  isFirst?: boolean
  /** The unpaid bids that this purchase replaces. It can use the balance and coupons that they hold. */
  replaced?: Payable[]
}

/** What a purchase costs a shopper, and what there is to choose. Amounts are in yen. */
export interface Quote {
  bought: Bought[]
  bill: Bill
  coupon?: OwnedCoupon
  /** The shopper's coupons: those that save something here, the best first, and then the rest. */
  fitting: OwnedCoupon[]
  others: OwnedCoupon[]
  /** The service's fee after the coupon has reduced it. */
  feeLeft: number
  /** Three amounts: the fees that a balance can pay, how much of them the shopper's balance could pay, and how much it does. */
  deductible: number
  canDeduct: number
  balance: number
  /** The shopper's whole balance. */
  laidUp: number
}

/**
 * Adds to goods what depends on the shopper: the part of the service's fee that they pay, unless it is agreed already. Goods that they call
 * large lose their services, since they can't have any.
 */
export function asBoughtBy<Some extends Bought>(shopper: Shopper, bought: Some[]): Some[] {
  const share = feeShareOf(shopper)
  return bought.map((each) => ({
    ...each,
    feeShare: each.feeShare ?? share,
    services: saysItIsLarge(shopper, each.goods) ? noServices : each.services,
  }))
}

/** Works out the price of a purchase. The preview shows it, and the order charges the same. */
export function quoteFor(shopper: Shopper, wanted: Bought[], choices: Choices): Quote {
  const { couponId, usesCoupon, usesBalance, isJoined, isFirst, replaced = [] } = choices
  const share = isFirst ? firstOrderShare : 1
  const bought = asBoughtBy(shopper, wanted).map((each) => ({ ...each, servicesShare: each.servicesShare ?? share }))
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
