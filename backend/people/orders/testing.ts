import { beforeEach, expect } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { runInMarket } from '../../catalogue/currentMarket.ts'
import { type Goods, goods } from '../../catalogue/goods.ts'
import type { Coupon } from '../../catalogue/prices/coupons.ts'
import type { Shopper } from '../../market.ts'
import { faultsOf } from '../../randomWalk/faults.ts'
import { signInAs, startMockBackEnd } from '../../testing.ts'

export let market: ReturnType<typeof startMockBackEnd>
export function openMarket() {
  market = startMockBackEnd()
}
beforeEach(openMarket)

export async function signIn(mobile: string) {
  await signInAs(mobile)
  return market.shoppers.get(mobile) as Shopper
}

/** Advances the market's clock, and runs everything that is due by then. */
export async function passTime(time: number) {
  market.ahead += time
  return (await userGetPersonalInfo({})).order_stat
}

export const shopGoods = goods.find(
  ({ stock, auction, price }) => !auction && stock > 2 && price > 3000 && price < 10_000,
) as Goods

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

export const expectSoundMoney = (user: Shopper) =>
  expect(runInMarket(market, () => [...faultsOf(user)].filter(Boolean))).toEqual([])
