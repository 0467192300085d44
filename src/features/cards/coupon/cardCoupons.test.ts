import { beforeEach, expect, test, vi } from 'vitest'
import { cardCouponItem } from '~/api/rewards/coupons'
import { userStore } from '~/stores/user/user'
import { takeToast } from '~/ui/feedback/testing'
import { couponRushRound, findCoupon } from '~backend/catalogue/prices/coupons'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { cardCoupons, couponState } from './cardCoupons'

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})
// The mock gives each user only one copy of a coupon, but other back ends may give more.
Object.assign(findCoupon('1002') ?? {}, { perShopper: 2 })

const member = '13800000001'
const newcomer = '13800000000'
const stateOf = (id: string) => couponState(cardCoupons.find(id))

const rush = (ahead: number) => couponRushRound(ahead).coupons[0]?.id ?? ''

test.each([
  ['a coupon for everyone', member, '1003', '已领取', 'claimed'],
  ['a coupon that can be claimed twice', member, '1002', '已领取', 'claimable'],
  ["a new user's coupon as a new user", newcomer, '1001', '已领取', 'claimed'],
  ["a new user's coupon as a member", member, '1001', '仅限新用户领取', 'claimable'],
  ['a sold-out coupon', member, '1005', '优惠券已抢光', 'soldOut'],
  ['a coupon of the current round', member, rush(0), '已领取', 'claimed'],
  ['a coupon of the next round', member, rush(1), '还没到开抢时间', 'claimable'],
])('claiming %s shows the result and its new state', async (_, phone, id, toast, state) => {
  await signInAs(phone)
  await cardCoupons.load([id])
  await cardCoupons.claim(id)
  expect(takeToast()).toBe(toast)
  expect(stateOf(id)).toBe(state)
})

test('a refused claim shows that the coupon was claimed or sold out elsewhere', async () => {
  await signInAs(member)
  const believed = { max_receive_count: 1, received_count: 0, residual_num: 5 }
  for (const [code, state] of [
    [7006, 'claimed'],
    [7008, 'soldOut'],
  ] as const) {
    const id = `refused with ${code}`
    cardCoupons.addPreview(cardCouponItem({ ...believed, coupon_id: id }))
    market.faults = [{ path: '/User/sendCoupon', kind: 'refuse', code, times: 1 }]
    await cardCoupons.claim(id)
    expect(stateOf(id)).toBe(state)
  }
})

test('two quick taps claim a coupon once', async () => {
  await signInAs(member)
  await cardCoupons.load(['1002'])
  await Promise.all([cardCoupons.claim('1002'), cardCoupons.claim('1002')])
  await cardCoupons.load(['1002'])
  expect(cardCoupons.find('1002')).toMatchObject({ received_count: 1, max_receive_count: 2 })
})

test('after signing out, a claimed coupon can be claimed by the next user', async () => {
  await signInAs(member)
  await cardCoupons.load(['1003'])
  await cardCoupons.claim('1003')
  userStore.logOutLocally()
  expect(stateOf('1003')).toBe('claimable')
})

function holdNextResponse() {
  const { fetch } = globalThis
  let release = () => {}
  const released = new Promise<void>((resolve) => {
    release = resolve
  })
  vi.stubGlobal('fetch', async (...args: Parameters<typeof fetch>) => {
    vi.stubGlobal('fetch', fetch)
    const response = await fetch(...args)
    await released
    return response
  })
  return release
}

test('a response from before a claim or for another user is requested again', async () => {
  await signInAs(member)
  await cardCoupons.load(['1003'])
  for (const [act, state] of [
    [() => cardCoupons.claim('1003'), 'claimed'],
    [() => signInAs('13800000002'), 'claimable'],
  ] as const) {
    const release = holdNextResponse()
    const late = cardCoupons.load(['1003'])
    await act()
    release()
    await late
    expect(stateOf('1003')).toBe(state)
  }
})
