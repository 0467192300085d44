import { beforeEach, expect, test, vi } from 'vitest'
import { cardCouponItem } from '~/api/rewards/coupons'
import { userStore } from '~/stores/user/user'
import { feedback } from '~/ui/feedback/feedback'
import { rushRound } from '~backend/catalogue/prices/coupons'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { cardCoupons, couponState } from './cardCoupons'

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})

const member = '13800000001'
const newcomer = '13800000000'
const stateOf = (id: string) => couponState(cardCoupons.find(id))

const rush = (ahead: number) => rushRound(ahead).coupons[0]?.id ?? ''

test.each([
  ['a coupon for all', member, '1003', '已领取', 'claimed'],
  ['one that may be taken twice', member, '1002', '已领取', 'claimable'],
  ['a newcomer’s by a newcomer', newcomer, '1001', '已领取', 'claimed'],
  ['a newcomer’s by a member', member, '1001', '仅限新用户领取', 'claimable'],
  ['one that is sold out', member, '1005', '优惠券已抢光', 'soldOut'],
  ['one of the round that runs', member, rush(0), '已领取', 'claimed'],
  ['one of the next round', member, rush(1), '还没到开抢时间', 'claimable'],
])('taking %s says how it went, and the cards agree', async (_, phone, id, toast, state) => {
  await signInAs(phone)
  await cardCoupons.load([id])
  await cardCoupons.claim(id)
  expect(feedback.toast?.text).toBe(toast)
  expect(stateOf(id)).toBe(state)
})

test('what was taken or sold out elsewhere is learnt from the refusal', async () => {
  await signInAs(member)
  const believed = { max_receive_count: 1, received_count: 0, residual_num: 5 }
  for (const [code, state] of [
    [7006, 'claimed'],
    [7008, 'soldOut'],
  ] as const) {
    const id = `refused with ${code}`
    cardCoupons.introduce(cardCouponItem({ ...believed, coupon_id: id }))
    market.faults = [{ path: '/User/sendCoupon', kind: 'refuse', code, times: 1 }]
    await cardCoupons.claim(id)
    expect(stateOf(id)).toBe(state)
  }
})

test('a second tap never sends twice', async () => {
  await signInAs(member)
  await cardCoupons.load(['1002'])
  await Promise.all([cardCoupons.claim('1002'), cardCoupons.claim('1002')])
  await cardCoupons.load(['1002'])
  expect(cardCoupons.find('1002')).toMatchObject({ received_count: 1, max_receive_count: 2 })
})

test('what one user took is offered to the next, even while nothing can be asked', async () => {
  await signInAs(member)
  await cardCoupons.load(['1003'])
  await cardCoupons.claim('1003')
  userStore.logOutLocally()
  expect(stateOf('1003')).toBe('claimable')
})

/** Holds back the next answer until the function that this answers is called. */
function holdNextAnswer() {
  const { fetch } = globalThis
  let release = () => {}
  const released = new Promise<void>((resolve) => {
    release = resolve
  })
  vi.stubGlobal('fetch', async (...asked: Parameters<typeof fetch>) => {
    vi.stubGlobal('fetch', fetch)
    const answer = await fetch(...asked)
    await released
    return answer
  })
  return release
}

test('an answer from before a claim, or for another user, is asked for again', async () => {
  await signInAs(member)
  await cardCoupons.load(['1003'])
  for (const [act, state] of [
    [() => cardCoupons.claim('1003'), 'claimed'],
    [() => signInAs('13800000002'), 'claimable'],
  ] as const) {
    const release = holdNextAnswer()
    const late = cardCoupons.load(['1003'])
    await act()
    release()
    await late
    expect(stateOf('1003')).toBe(state)
  }
})
