import { beforeEach, expect, test, vi } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { couponCouponExchangePoint, type MyCouponLists } from '~/api/rewards/coupons'
import { couponTypes, type UserCoupon } from '~/api/rewards/userCoupon'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { MyCoupons } from './MyCoupons'

vi.mock(import('~/ui/feedback/confirm'))

beforeEach(async () => {
  vi.mocked(showConfirmDialog).mockReset().mockResolvedValue(true)
  startMockBackEnd()
  await signInAs('13800001111')
})

async function myCoupons() {
  const coupons = new MyCoupons()
  await waitUntil(() => coupons.lists.value !== undefined)
  const forPoints = coupons.lists.value?.not_use_list.find(({ coupon_type }) => coupon_type === couponTypes.score)
  return { coupons, forPoints: forPoints as UserCoupon }
}
const points = async () => (await userGetPersonalInfo({})).score_info.score
const idsIn = (list: keyof MyCouponLists, { lists }: MyCoupons) => lists.value?.[list].map(({ id }) => id)
/** Returns the ids of the used coupons. */
async function usedNow(coupons: MyCoupons) {
  expect(coupons.lists.request.isStale).toBe(true)
  await coupons.lists.refresh()
  return idsIn('used_list', coupons)
}

test('a coupon can be exchanged for points once the user agrees', async () => {
  const { coupons, forPoints } = await myCoupons()
  const pointsBefore = await points()
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  await coupons.redeem(forPoints)
  expect(await points()).toBe(pointsBefore)

  await coupons.redeem(forPoints)
  expect(takeToast()).toBe('兑换成功')
  expect(await points()).toBe(pointsBefore + Number(forPoints.val))
  expect(await usedNow(coupons)).toContain(forPoints.id)
  expect(idsIn('not_use_list', coupons)).not.toContain(forPoints.id)
})

test('an exchange whose response was lost counts once', async () => {
  const { coupons, forPoints } = await myCoupons()
  const pointsBefore = await points()
  loseResponseOf('/Coupon/couponExchangePoint')
  await coupons.redeem(forPoints)
  expect([takeToast(), await points()]).toEqual(['兑换成功', pointsBefore + Number(forPoints.val)])
})

test('a coupon exchanged in another window gives no more points, and shows as used', async () => {
  const { coupons, forPoints } = await myCoupons()
  await couponCouponExchangePoint({ user_coupon_id: forPoints.id })
  const pointsBefore = await points()
  await coupons.redeem(forPoints)
  expect(takeToast()).toBe('优惠券已使用或已过期')
  expect(await points()).toBe(pointsBefore)
  expect(await usedNow(coupons)).toContain(forPoints.id)
})

test('only valid coupons for points can be exchanged', async () => {
  const { lists } = (await myCoupons()).coupons
  const { not_use_list = [], expired_list = [] } = lists.value ?? {}
  const others = [...not_use_list.filter(({ coupon_type }) => coupon_type !== couponTypes.score), ...expired_list]
  expect(others.length).toBeGreaterThan(3)
  for (const { id } of others) await expect(couponCouponExchangePoint({ user_coupon_id: id })).rejects.toThrow('优惠券')
})
