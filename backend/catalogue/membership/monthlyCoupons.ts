import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { type Coupon, couponSite } from '../prices/coupons.ts'
import { entryForLevel } from './levels.ts'

interface MonthlyCoupon extends Coupon {
  /** The number of coupons a month, by level. Each applies up to the next one. */
  copies: Record<number, number>
  /** The benefit in words, for a coupon that isn't worth an amount of money. */
  content?: string
}

const coupon = (id: string, name: string, value: number, copies: MonthlyCoupon['copies'], more: Partial<MonthlyCoupon>) => ({
  id: `monthly-${id}`,
  name,
  value,
  copies,
  unit: '日元' as const,
  minimum: 0,
  goesFor: 'goods' as Coupon['goesFor'],
  perShopper: 9,
  count: 9999,
  ...more,
})

const coupons: MonthlyCoupon[] = [
  coupon('shipping-large', '国际运费', 1500, { 7: 1, 10: 3 }, { minimum: 10_000, goesFor: 'shipping' }),
  coupon('shipping', '国际运费', 500, { 1: 1, 4: 2, 7: 1, 8: 2 }, { minimum: 3000, goesFor: 'shipping' }),
  coupon('fee', '手续费', 9, { 1: 1 }, { unit: '折' }),
  coupon('flea', '二手专享', 800, { 4: 1 }, { minimum: 10_000, place: couponSite(siteIds.mercari) }),
  // From level 8 on, reinforcement is free anyway.
  coupon('packing', '免费加固', 0, { 7: 1, 8: 0 }, { goesFor: 'shipping', isForPacking: true, content: '任意包裹可用' }),
  coupon('second', '信用秒切', 1, { 7: 1, 10: 2 }, { goesFor: 'speed', content: '付款后立即\n向卖家下单' }),
]

export const monthlyCoupons = (level: number) =>
  coupons.flatMap(({ copies, ...coupon }) => {
    const entry = entryForLevel(copies, level)
    return entry?.value ? [{ coupon, count: entry.value }] : []
  })
