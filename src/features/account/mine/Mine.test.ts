import { beforeEach, expect, test } from 'vitest'
import { delay } from '~/device/clock'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { wallet } from '~/stores/user/wallet'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { Mine } from './Mine'

let market: ReturnType<typeof startMockBackEnd>
beforeEach(() => {
  userStore.logOutLocally()
  market = startMockBackEnd()
})

const member = '13800001111'
const newcomer = '13800001110'
const slow = (path: string) => market.faults.push({ path, kind: 'slow', milliseconds: 60, times: 1 })

const valuesOf = (mine: Mine) => [personalCenter.value, wallet.value, mine.adverts.value, mine.guides.value]

test("signing out empties the tab at once, and late responses don't refill it", async () => {
  const mine = new Mine()
  await signInAs(member)
  await mine.show()
  expect(valuesOf(mine).every(Boolean)).toBe(true)
  slow('/User/getPersonalInfo')
  slow('/User/getUserWalletInfo')
  const loading = mine.show()
  userStore.logOutLocally()
  expect(valuesOf(mine)).toEqual([undefined, undefined, undefined, undefined])
  await loading
  await delay(80)
  expect(valuesOf(mine)).toEqual([undefined, undefined, undefined, undefined])
  expect(personalCenter.hasFailed).toBe(false)
})

test('a new user never sees the data requested for the last one', async () => {
  const mine = new Mine()
  await signInAs(member)
  slow('/User/getPersonalInfo')
  const loading = mine.show()
  await signInAs(newcomer)
  expect(personalCenter.value).toBeUndefined()
  await mine.show()
  await loading
  expect(personalCenter.value?.user_info.phone).toBe('138****1110')
  expect(personalCenter.value?.coupon_info.coupon_count).toBe(0)
})

test('a failure only shows without older data, and clears with the next success', async () => {
  const mine = new Mine()
  await signInAs(member)
  market.faults = [{ path: '/User/getPersonalInfo', kind: 'refuse', message: '系统繁忙', times: 1 }]
  await mine.show()
  expect([personalCenter.value, personalCenter.hasFailed]).toEqual([undefined, true])
  await mine.show()
  expect([personalCenter.value?.score_info.score, personalCenter.hasFailed]).toEqual([expect.any(Number), false])
})

test('a failed reload of the cards keeps the old ones', async () => {
  const mine = new Mine()
  await signInAs(member)
  await mine.refresh()
  const [advertBefore] = mine.adverts.value ?? []
  market.faults = [{ path: '/Page/getCardPageList', kind: 'error' }]
  await mine.refresh()
  expect(advertBefore).toBeDefined()
  expect(mine.adverts.value?.[0]).toBe(advertBefore)
})
