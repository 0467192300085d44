import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { signActivitySign } from '~/api/rewards/signActivity'
import { appParts } from '~/navigation/appParts'
import { userStore } from '~/stores/user/user'
import { showToastMessage } from '~/ui/feedback/feedback'
import type { Market } from '~backend/market'
import { dailyCheckIn } from '~backend/pages/parts/checkIn'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { CheckIn } from './CheckIn'
import { type SignCard, signConf, signItem } from './conf'

vi.mock(import('~/ui/feedback/feedback'), async (real) => ({ ...(await real()), showToastMessage: vi.fn() }))

let market: Market
const showSignIn = vi.fn(async () => undefined)
appParts.signIn = showSignIn
let stop = () => {}

function open(conf: unknown = dailyCheckIn.conf, list: unknown[] = []) {
  const card: SignCard = { type: 'sign', page_card_id: '1', page_id: '', conf: signConf(conf), list: list.map(signItem) }
  const checkIn = new CheckIn(card)
  stop = checkIn.watch(card)
  return checkIn
}

/** Writes the days of a check-in as a text: x for each day on which the user has checked in, and a point for all others. */
const daysOf = (checkIn: CheckIn) => checkIn.days.map(({ isSigned }) => (isSigned ? 'x' : '.')).join('')

beforeEach(() => {
  market = startMockBackEnd()
  userStore.logOutLocally()
  vi.clearAllMocks()
})
afterEach(() => {
  stop()
  vi.useRealTimers()
})

test('a signed-out user is asked to sign in, and then sees their days', async () => {
  const checkIn = open()
  await vi.waitFor(() => expect(daysOf(checkIn)).toBe('.......'))
  await checkIn.checkIn()
  expect(showSignIn).toHaveBeenCalledOnce()
  expect(showToastMessage).not.toHaveBeenCalled()
  await signInAs('13800000001')
  await vi.waitFor(() => expect(daysOf(checkIn)).toBe('xx.....'))
})

test('the check-in days of one user never show to the next, even offline', async () => {
  await signInAs('13800000001')
  const checkIn = open()
  await vi.waitFor(() => expect(daysOf(checkIn)).toBe('xx.....'))
  market.faults = [{ path: '/SignActivity/getInfo', kind: 'drop' }]
  userStore.logOutLocally()
  await vi.waitFor(() => expect(daysOf(checkIn)).toBe('.......'))
})

test('tapping the check-in button repeatedly checks in once a day', async () => {
  await signInAs('13800000001')
  const checkIn = open()
  await vi.waitFor(() => expect(daysOf(checkIn)).toBe('xx.....'))
  await Promise.all([checkIn.checkIn(), checkIn.checkIn()])
  await checkIn.checkIn()
  expect(vi.mocked(showToastMessage).mock.calls).toEqual([['获得10积分']])
  expect(checkIn.isSignedToday).toBe(true)
  expect(daysOf(checkIn)).toBe('xxx....')
})

test('the last check-in of a week gives the user a coupon', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const countCoupons = async () => (await userGetPersonalInfo({})).coupon_info.coupon_count
  await signInAs('13800000001')
  const couponsBefore = await countCoupons()
  for (let day = 3; day < 7; day++) {
    await signActivitySign({ activity_id: '1' })
    vi.advanceTimersByTime(86_400_000)
  }
  expect(await countCoupons()).toBe(couponsBefore)
  await open().checkIn()
  expect(showToastMessage).toHaveBeenCalledWith('优惠券已发放')
  expect(await countCoupons()).toBe(couponsBefore + 1)
})

test('a failed check-in shows why, and can be tried again', async () => {
  await signInAs('13800000001')
  const checkIn = open()
  market.faults = [{ path: '/SignActivity/sign', kind: 'refuse', message: '活动太火爆了', times: 1 }]
  await checkIn.checkIn()
  expect(showToastMessage).toHaveBeenCalledWith('活动太火爆了')
  expect(checkIn.isSignedToday).toBe(false)
  await checkIn.checkIn()
  await vi.waitFor(() => expect(checkIn.isSignedToday).toBe(true))
})

test('a check-in shows no message after the user has left the card', async () => {
  await signInAs('13800000001')
  const checkIn = open()
  const sent = checkIn.checkIn()
  stop()
  await sent
  expect(showToastMessage).not.toHaveBeenCalled()
})

test('without an activity, the check-in shows the days of its card', () => {
  const checkIn = open({}, [{ signed: true }, { signed: 1 }, {}, {}, { value: '88' }])
  expect(daysOf(checkIn)).toBe('xx...')
  expect(checkIn.days[4]).toMatchObject({ label: '第5天', value: '88' })
  expect(checkIn.isSignedToday).toBe(true)
})
