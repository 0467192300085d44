import { Refusal } from '../../family.ts'
import type { Shopper } from '../../market.ts'
import { balanceOf, reasons } from '../balance.ts'
import { canUse, type KeptCoupon } from '../rewards/coupons.ts'
import { pointsOf } from '../rewards/points.ts'

/** Amounts in yen, by where they come from: a payment app, the balance, or points. */
export interface Money {
  paid: number
  balance: number
  points: number
}

export const nothing: Money = { paid: 0, balance: 0, points: 0 }

/** Something that a shopper pays for: an order, the freight of a parcel, or a service. */
export interface Payable {
  sn: string
  /** What the money is for, if not for goods. */
  paysFor?: 'order' | 'freight' | 'service'
  due: Money
  returned: Money
  /** The coupons that have reduced the price, or made the purchase faster. */
  coupons: KeptCoupon[]
  /** When the payment app received the money. */
  paidAt?: number
}

/**
 * Takes the balance, points and coupons that a payment uses. The rest comes through the payment app. If the shopper has spent any of it
 * meanwhile, the payment is refused.
 */
export function reserve({ sn, paysFor = 'order', due, coupons }: Payable, shopper: Shopper) {
  const isThere = balanceOf(shopper).total >= due.balance && pointsOf(shopper).total >= due.points && coupons.every(canUse)
  if (!isThere) throw new Refusal(1, '这笔付款已失效，请重新发起')
  for (const coupon of coupons) coupon.usedFor = sn
  if (due.balance) balanceOf(shopper).add(-due.balance, reasons[paysFor].paid, sn)
  if (due.points) pointsOf(shopper).add(-due.points, '国际运费抵扣', sn)
}

const freeCoupons = ({ coupons }: Payable) => {
  for (const coupon of coupons) coupon.usedFor = undefined
}

/** Pays back what the shopper has paid, except for `kept` yen for what was done already. His coupons can be used again. */
export function giveBackAllBut(kept: number, payable: Payable, shopper: Shopper) {
  const { due, returned } = payable
  const left = due.paid + due.balance + due.points - returned.paid - returned.balance - returned.points
  giveBack(payable, shopper, Math.max(0, left - kept))
  freeCoupons(payable)
}

/** Whether all that came through a payment app has gone back there. */
export const isPaidBack = ({ due, returned }: Payable) => due.paid > 0 && returned.paid === due.paid

/**
 * Pays back everything, or only so many yen: first what came through a payment app, then the balance, then
 * points. Answers how much that was.
 */
export function giveBack(payable: Payable, shopper: Shopper, yen?: number) {
  const { sn, paysFor = 'order', returned, paidAt } = payable
  const due = { ...payable.due, ...(!paidAt && { paid: 0 }) }
  let left = yen ?? Number.POSITIVE_INFINITY
  const part = (name: keyof Money) => {
    const amount = Math.min(left, due[name] - returned[name])
    left -= amount
    return amount
  }
  const [paid, balance, points] = [part('paid'), part('balance'), part('points')]
  payable.returned = { paid: returned.paid + paid, balance: returned.balance + balance, points: returned.points + points }
  if (balance) balanceOf(shopper).add(balance, reasons[paysFor].returned, sn)
  if (points) pointsOf(shopper).add(points, '国际运费退还', sn)
  if (yen === undefined) freeCoupons(payable)
  return paid + balance + points
}
