import { noServices } from '../../../src/api/checkout/serviceKinds.ts'
import { sum } from '../../catalogue/lists.ts'
import { type Bill, billOf, couponSaving, firstOrderShare, type PurchaseItem } from '../../catalogue/prices/bill.ts'
import type { Shopper } from '../../market.ts'
import { balanceOf } from '../balance.ts'
import { isMarkedAsLarge } from '../largeGoods.ts'
import { couponsFor, type OwnedCoupon } from '../rewards/coupons.ts'
import { feeShareOf } from '../rewards/membership.ts'
import type { Payable } from './money.ts'

export interface Choices {
  /** The default is the coupon that saves most. */
  couponId?: string
  usesCoupon?: boolean
  usesBalance?: boolean
  isJoined?: boolean
  isFirst?: boolean
  /** The earlier bids that this purchase replaces. It can use the balance and coupons that they hold. */
  replaced?: Payable[]
}

/** Amounts are in yen. */
export interface Quote {
  items: PurchaseItem[]
  bill: Bill
  coupon?: OwnedCoupon
  /** The coupons that save something here, the best first. `others` has the rest. */
  fitting: OwnedCoupon[]
  others: OwnedCoupon[]
  /** The service fee after the coupon. */
  feeLeft: number
  /** The charges that a balance can pay. `canDeduct` is what the shopper's balance could pay of them, `balance` what it does. */
  deductible: number
  canDeduct: number
  balance: number
  /** If the free balance is too low, it includes what replaced bids hold: `heldByBids`. */
  wholeBalance: number
  heldByBids: number
}

export function withMemberTerms<Some extends PurchaseItem>(shopper: Shopper, items: Some[]): Some[] {
  const share = feeShareOf(shopper)
  return items.map((each) => ({
    ...each,
    feeShare: each.feeShare ?? share,
    services: isMarkedAsLarge(shopper, each.goods) ? noServices : each.services,
  }))
}

/** What the balance could pay of the `deductible` charges. */
function balanceFor(shopper: Shopper, deductible: number, replaced: Payable[]) {
  const freeBalance = balanceOf(shopper).total
  const heldByBids = freeBalance < deductible ? sum(replaced.map(({ due }) => due.balance)) : 0
  const wholeBalance = freeBalance + heldByBids
  return { canDeduct: Math.min(deductible, wholeBalance), wholeBalance, heldByBids }
}

export function quoteFor(shopper: Shopper, purchase: PurchaseItem[], choices: Choices): Quote {
  const { couponId, usesCoupon, usesBalance, isJoined, isFirst, replaced = [] } = choices
  const share = isFirst ? firstOrderShare : 1
  const items = withMemberTerms(shopper, purchase).map((each) => ({ ...each, servicesShare: each.servicesShare ?? share }))
  const heldCoupons = replaced.flatMap(({ coupons }) => coupons)
  const { fitting, others } = couponsFor(shopper, (owned) => couponSaving(owned.coupon, items), heldCoupons)
  const coupon = usesCoupon ? fitting.find(({ id }) => !couponId || id === couponId) : undefined
  const bill = billOf(items, { coupon: coupon?.coupon, isJoined })
  const feeLeft = bill.fee - (coupon?.coupon.unit === '折' ? bill.saved : 0)
  const deductible = Math.min(bill.shipping + bill.handling + feeLeft + bill.services, bill.total)
  const fromBalance = balanceFor(shopper, deductible, replaced)
  const balance = usesBalance ? fromBalance.canDeduct : 0
  return { items, bill, coupon, fitting, others, feeLeft, deductible, ...fromBalance, balance }
}
