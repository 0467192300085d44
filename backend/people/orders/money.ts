import { sum } from '../../catalogue/lists.ts'
import { inYen, refundTime } from '../../catalogue/prices/money.ts'
import { refuse } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { balanceOf, reasons } from '../balance.ts'
import { couldUse, markUsed, type OwnedCoupon, releaseCoupon } from '../rewards/coupons.ts'
import { pointsOf } from '../rewards/points.ts'

/** Amounts in yen, by source: a payment app, the balance, or points. */
export interface Money {
  paid: number
  balance: number
  points: number
}

export const nothing: Money = { paid: 0, balance: 0, points: 0 }

export const sumMoney = (amounts: Money[]): Money => ({
  paid: sum(amounts.map(({ paid }) => paid)),
  balance: sum(amounts.map(({ balance }) => balance)),
  points: sum(amounts.map(({ points }) => points)),
})

export const totalYen = ({ paid, balance, points }: Money) => paid + balance + points

export const joinPhrases = (...parts: (string | number | false | undefined)[]) => parts.filter(Boolean).join('，')
export const sentence = (...parts: Parameters<typeof joinPhrases>) => `${joinPhrases(...parts)}。`

export const refundText = ({ paid, balance, points }: Money) =>
  joinPhrases(
    paid && `${inYen(paid)}已原路退回（${refundTime}）`,
    balance && `${inYen(balance)}已退回余额`,
    points && `${points}积分已退回`,
  )

export interface Payable {
  sn: string
  /** The default is `order`. */
  paysFor?: 'order' | 'freight' | 'service'
  due: Money
  returned: Money
  coupons: OwnedCoupon[]
  paidAt?: number
}

export const refundsText = (...payables: Payable[]) =>
  joinPhrases(
    refundText(sumMoney(payables.map(({ returned }) => returned))),
    payables.some(({ coupons }) => coupons.some(({ usedFor }) => !usedFor)) && '优惠券已退回',
  )

export const refuseExpired = () => refuse(1, '这笔付款已失效，请重新发起')

export const heldBalance = (payables: Payable[]) => sum(payables.map(({ due, returned }) => due.balance - returned.balance))

/**
 * Refuses a payment if the shopper has spent its balance, points or coupons meanwhile. Those held by `replaced` are available.
 */
export function assertCanPay({ due, coupons }: Pick<Payable, 'due' | 'coupons'>, shopper: Shopper, replaced: Payable[] = []) {
  const held = replaced.flatMap((one) => one.coupons)
  const isThere =
    balanceOf(shopper).total + heldBalance(replaced) >= due.balance &&
    pointsOf(shopper).total >= due.points &&
    coupons.every((owned) => couldUse(owned, held))
  if (!isThere) refuseExpired()
}

export function reserve(payable: Payable, shopper: Shopper) {
  assertCanPay(payable, shopper)
  const { sn, paysFor = 'order', due, coupons } = payable
  for (const coupon of coupons) markUsed(coupon, sn)
  if (due.balance) balanceOf(shopper).add(-due.balance, reasons[paysFor].paid, sn)
  if (due.points) pointsOf(shopper).add(-due.points, '国际运费抵扣', sn)
}

/** Refunds a payment except for `kept` yen, which cover work already done, and releases its coupons. */
export function refundAllBut(kept: number, payable: Payable, shopper: Shopper) {
  refundPayment(payable, shopper, Math.max(0, totalYen(payable.due) - totalYen(payable.returned) - kept))
  payable.coupons.forEach(releaseCoupon)
}

export const isFullyRefunded = ({ due, returned }: Payable) => due.paid > 0 && returned.paid === due.paid

/**
 * Refunds so many yen, or everything: first to the payment app, then to the balance, then as points. Returns the amount of each.
 */
export function refundPayment(payable: Payable, shopper: Shopper, yen?: number): Money {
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
  payable.returned = sumMoney([returned, back])
  if (balance) balanceOf(shopper).add(balance, reasons[paysFor].returned, sn)
  if (points) pointsOf(shopper).add(points, '国际运费退还', sn)
  if (yen === undefined) payable.coupons.forEach(releaseCoupon)
  return back
}
