import { beforeEach, expect } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { type Goods, goods } from '../../catalogue/goods.ts'
import { sum } from '../../catalogue/lists.ts'
import type { Coupon } from '../../catalogue/prices/coupons.ts'
import type { Shopper } from '../../market.ts'
import { signInAs, startMockBackEnd } from '../../testing.ts'
import { balanceOf } from '../balance.ts'
import { nothing } from './money.ts'
import type { Order } from './order.ts'

/** The market of the test that runs. Each test in a file that imports this has one of its own. */
export let market: ReturnType<typeof startMockBackEnd>
export function openMarket() {
  market = startMockBackEnd()
}
beforeEach(openMarket)

export async function signIn(mobile: string) {
  await signInAs(mobile)
  return market.shoppers.get(mobile) as Shopper
}

/** Puts the market's clock forward. The request that follows lets everything happen that is due by then. */
export async function pass(time: number) {
  market.ahead += time
  return (await userGetPersonalInfo({})).order_stat
}

/** A goods of which its shop has several pieces. */
export const shopGoods = goods.find(
  ({ stock, auction, price }) => !auction && stock > 2 && price > 3000 && price < 10_000,
) as Goods

/** A coupon that takes 300 yen off any order. */
export const saving: Coupon = {
  id: 'x',
  name: '',
  value: 300,
  unit: '日元',
  minimum: 0,
  goesFor: 'goods',
  perShopper: 1,
  count: 1,
}

/** Checks that an order's price is what was paid for it and not returned, and that each change of the balance belongs to an order. */
export function expectSoundMoney(shopper: Shopper, order: Order) {
  const { due, returned, bill, sn, paidAt, stage, madeBy } = order
  const { goods, shipping, handling, fee, services, saved, total } = bill
  expect(goods + shipping + handling + fee + services - saved).toBe(total)
  // Orders that were merged or split from others have no payments of their own.
  if (madeBy) return expect([due, paidAt]).toEqual([nothing, undefined])
  const kept = (paidAt ? due.paid - returned.paid : 0) + due.balance - returned.balance
  const isAllBack = ['cancelled', 'expired', 'refunded', 'rejected', 'outbid', 'lost', 'withdrawn'].includes(stage)
  expect(kept).toBe(isAllBack ? 0 : paidAt ? total : due.balance)
  const moved = balanceOf(shopper).entries.filter(({ orderSn }) => orderSn === sn)
  expect(sum(moved.map(({ amount }) => amount))).toBe(returned.balance - due.balance)
}
