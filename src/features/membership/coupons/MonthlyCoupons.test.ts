import { beforeEach, expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { noServices } from '~/api/checkout/serviceKinds'
import { userVipIndex } from '~/api/rewards/membership'
import { takeToast } from '~/ui/feedback/testing'
import { runInMarket } from '~backend/catalogue/currentMarket'
import { minute } from '~backend/catalogue/time'
import type { Market, Shopper } from '~backend/market'
import { ordersOf } from '~backend/people/orders'
import { shopGoods } from '~backend/people/orders/testing'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { type MonthlyCoupon, MonthlyCoupons } from './MonthlyCoupons'

let market: Market

beforeEach(() => {
  market = startMockBackEnd()
})

async function couponsOf(mobile: string) {
  await signInAs(mobile)
  const coupons = new MonthlyCoupons((await userVipIndex({})).coupon_detail)
  return { coupons, offer: coupons.offers[0] as MonthlyCoupon }
}

const toast = () => takeToast()
const couponCount = async () => (await userGetPersonalInfo({})).coupon_info.coupon_count

test('each copy of a monthly coupon can be claimed once', async () => {
  const { coupons, offer } = await couponsOf('13800001119')
  expect([offer.cnt, coupons.takenCount]).toEqual([3, 0])
  const couponsBefore = await couponCount()

  await Promise.all([coupons.claim(offer, 1), coupons.claim(offer, 1)])
  expect(toast()).toBe('领取成功')
  expect([coupons.isTaken(offer, 0), coupons.isTaken(offer, 1), coupons.takenCount]).toEqual([false, true, 1])
  expect(await couponCount()).toBe(couponsBefore + 1)

  await coupons.claim(offer, 1)
  expect(toast()).toBe('国际运费已发放到账户')
  expect(await couponCount()).toBe(couponsBefore + 1)

  const [again] = (await userVipIndex({})).coupon_detail
  expect(again?.received_cnt).toBe(1)
})

test('a refused copy stays available, even if another was claimed before', async () => {
  const { coupons, offer } = await couponsOf('13800001119')
  await coupons.claim(offer, 1)
  market.faults = [{ path: '/UserVip/receiveMonthCoupon', kind: 'refuse', times: 1 }]
  await coupons.claim(offer, 0)
  await coupons.refresh()
  expect([coupons.isTaken(offer, 0), coupons.takenCount]).toEqual([false, 1])
})

test('new users get coupons only once their first order has been bought', async () => {
  const { coupons, offer } = await couponsOf('13800001110')
  const shopper = market.shoppers.get('13800001110') as Shopper
  runInMarket(market, () => {
    const orders = ordersOf(shopper)
    orders.pay(orders.place(orders.quote([{ goods: shopGoods, count: 1, services: noServices }]), { options: {} }))
  })
  await coupons.claim(offer, 0)
  expect([toast(), coupons.takenCount]).toEqual(['首个订单买下后即可领取', 0])
  market.ahead = 2 * minute
  await coupons.claim(offer, 0)
  expect(coupons.takenCount).toBe(1)
})

test('copies claimed elsewhere are refused, and then shown as claimed', async () => {
  const { coupons, offer } = await couponsOf('13800001119')
  const elsewhere = new MonthlyCoupons(coupons.offers)
  for (const copy of [0, 1, 2]) await elsewhere.claim(offer, copy)
  await coupons.claim(offer, 0)
  expect(toast()).toBe('本月已领完，下个月再来吧')
  await coupons.refresh()
  expect(coupons.takenCount).toBe(3)
})

test('a coupon can be claimed again after a failure', async () => {
  const { coupons, offer } = await couponsOf('13800001119')
  market.faults = [{ path: '/UserVip/receiveMonthCoupon', kind: 'drop', times: 1 }]
  await coupons.claim(offer, 0)
  expect(coupons.takenCount).toBe(0)
  await coupons.claim(offer, 0)
  expect(coupons.takenCount).toBe(1)
})
