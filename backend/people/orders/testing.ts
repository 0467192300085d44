import { beforeEach, expect } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { inMarket } from '../../catalogue/currentMarket.ts'
import { type Goods, goods } from '../../catalogue/goods.ts'
import type { Coupon } from '../../catalogue/prices/coupons.ts'
import type { Shopper } from '../../market.ts'
import { faultsOf } from '../../randomWalk/faults.ts'
import { signInAs, startMockBackEnd } from '../../testing.ts'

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

/** An item of which its shop has several pieces. */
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

/** Checks that all money of a user is where it belongs. */
export const expectSoundMoney = (user: Shopper) => expect(inMarket(market, () => [...faultsOf(user)].filter(Boolean))).toEqual([])
