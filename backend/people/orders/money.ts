import { sum } from '../../catalogue/lists.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { Refusal } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { balanceOf, reasons } from '../balance.ts'
import { couldUse, type OwnedCoupon, release, useUp } from '../rewards/coupons.ts'
import { pointsOf } from '../rewards/points.ts'

/** Amounts in yen, by where they come from: a payment app, the balance, or points. */
export interface Money {
  paid: number
  balance: number
  points: number
}

export const nothing: Money = { paid: 0, balance: 0, points: 0 }

export const addUp = (amounts: Money[]): Money => ({
  paid: sum(amounts.map(({ paid }) => paid)),
  balance: sum(amounts.map(({ balance }) => balance)),
  points: sum(amounts.map(({ points }) => points)),
})

export const yenOf = ({ paid, balance, points }: Money) => paid + balance + points

/** Joins what is said about money to one sentence. Parts may be empty, as where nothing came back. */
export const sentence = (...parts: string[]) => `${parts.filter(Boolean).join('，')}。`

/** Tells the shopper how much came back, and where to. Returns an empty text if nothing did. */
export const backText = ({ paid, balance, points }: Money) =>
  [paid && `${inYen(paid)}已原路退回`, balance && `${inYen(balance)}已退回余额`, points && `${points}积分已退回`]
    .filter(Boolean)
    .join('，')

/** Something that a shopper pays for: an order, the freight of a parcel, or a service. */
export interface Payable {
  sn: string
  /** What the money is for, if not for goods. */
  paysFor?: 'order' | 'freight' | 'service'
  due: Money
  returned: Money
  /** The coupons that have reduced the price, or made the purchase faster. */
  coupons: OwnedCoupon[]
  /** When the payment app received the money. */
  paidAt?: number
}

/** How much of the balance something holds, in yen. */
export const heldBy = (payables: Payable[]) => sum(payables.map(({ due, returned }) => due.balance - returned.balance))

/**
 * Refuses a payment if the shopper has spent its balance, points or coupons meanwhile. What `replaced` holds counts as theirs, since the
 * payment gives it back.
 */
export function checkMeans({ due, coupons }: Pick<Payable, 'due' | 'coupons'>, shopper: Shopper, replaced: Payable[] = []) {
  const held = replaced.flatMap((one) => one.coupons)
  const isThere =
    balanceOf(shopper).total + heldBy(replaced) >= due.balance &&
    pointsOf(shopper).total >= due.points &&
    coupons.every((one) => couldUse(one, held))
  if (!isThere) throw new Refusal(1, '这笔付款已失效，请重新发起')
}

/** Takes the balance, points and coupons that a payment uses. The rest comes through the payment app. */
export function reserve(payable: Payable, shopper: Shopper) {
  checkMeans(payable, shopper)
  const { sn, paysFor = 'order', due, coupons } = payable
  for (const coupon of coupons) useUp(coupon, sn)
  if (due.balance) balanceOf(shopper).add(-due.balance, reasons[paysFor].paid, sn)
  if (due.points) pointsOf(shopper).add(-due.points, '国际运费抵扣', sn)
}

/** Pays back what the shopper has paid, except for `kept` yen for what was done already. Their coupons can be used again. */
export function giveBackAllBut(kept: number, payable: Payable, shopper: Shopper) {
  giveBack(payable, shopper, Math.max(0, yenOf(payable.due) - yenOf(payable.returned) - kept))
  payable.coupons.forEach(release)
}

/** Whether all that came through a payment app has gone back there. */
export const isPaidBack = ({ due, returned }: Payable) => due.paid > 0 && returned.paid === due.paid

/**
 * Pays back everything, or only so many yen: first what came through a payment app, then the balance, then
 * points. Returns how much of each that was.
 */
export function giveBack(payable: Payable, shopper: Shopper, yen?: number): Money {
  const { sn, paysFor = 'order', returned, paidAt } = payable
  const due = { ...payable.due, ...(!paidAt && { paid: 0 }) }
  let left = yen ?? Number.POSITIVE_INFINITY
  const part = (name: keyof Money) => {
    const amount = Math.min(left, due[name] - returned[name])
    left -= amount
    return amount
  }
  const back = { paid: part('paid'), balance: part('balance'), points: part('points') }
  const { balance, points } = back
  payable.returned = addUp([returned, back])
  if (balance) balanceOf(shopper).add(balance, reasons[paysFor].returned, sn)
  if (points) pointsOf(shopper).add(points, '国际运费退还', sn)
  if (yen === undefined) payable.coupons.forEach(release)
  return back
}
