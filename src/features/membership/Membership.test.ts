import { beforeEach, expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { parseRemoteAppConfig, userGetConfig } from '~/api/content/config'
import { signIn } from '~/features/signin/signIn'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import type { Market, Shopper } from '~backend/market'
import { countSpending } from '~backend/people/rewards/membership'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { newPrivilegesOf } from './levelPrivileges'
import { Membership } from './Membership'

let market: Market
const readAd = async () => parseRemoteAppConfig(await userGetConfig({})).pop_ad

beforeEach(() => {
  market = startMockBackEnd()
  userStore.logOutLocally()
})

async function membershipOf(mobile: string) {
  await signIn(mobile, '8888')
  const membership = new Membership()
  await waitUntil(() => Boolean(membership.config.value) && membership.records.hasLoaded)
  return membership
}

test.each([
  ['13800001110', 1],
  ['13800001119', 10],
])('the user %s begins at level %i', async (mobile, level) => {
  const membership = await membershipOf(mobile)
  expect([membership.ownLevel, membership.selected?.level]).toEqual([level, level])
  membership.select(2)
  expect([membership.ownLevel, membership.selected?.level]).toEqual([level, 2])
})

test('a level gained since the last visit is selected', async () => {
  await signIn('13800001110', '8888')
  await personalCenter.refresh()
  countSpending(market.shoppers.get('13800001110') as Shopper, 12_000, 'A1')
  const membership = await membershipOf('13800001110')
  expect([membership.ownLevel, membership.selected?.level]).toEqual([2, 2])
})

test('after a rise, the page reloads the level, its coupons and the records', async () => {
  const membership = await membershipOf('13800001110')
  const coupons = () => membership.config.value?.coupons.total ?? 0
  const couponsBefore = coupons()
  countSpending(market.shoppers.get('13800001110') as Shopper, 120_000, 'A1')
  await membership.catchUp()
  expect(membership.ownLevel).toBeGreaterThan(3)
  expect(coupons()).toBeGreaterThan(couponsBefore)
  await waitUntil(() => membership.records.items.length === 1)
})

test('the first order that counts makes the user a member', async () => {
  const membership = await membershipOf('13800001110')
  expect(membership.config.value?.is_paid).toBe(false)
  countSpending(market.shoppers.get('13800001110') as Shopper, 3_000, 'A1')
  await membership.catchUp()
  expect([membership.ownLevel, membership.config.value?.is_paid]).toEqual([1, true])
})

test('records load page by page and add up to the active value', async () => {
  const { records, config } = await membershipOf('13800001119')
  expect(config.value?.is_paid).toBe(true)
  expect(records.items).toHaveLength(10)
  while (records.hasMore) await records.loadMore()
  const total = records.items.reduce((sum, { value }) => sum + value, 0)
  expect(total).toBe(personalCenter.value?.user_vip_info.total_value)
})

test('a higher level brings one congratulation, and its points', async () => {
  await signIn('13800001110', '8888')
  expect(await readAd()).toBeUndefined()
  const shopper = market.shoppers.get('13800001110') as Shopper
  countSpending(shopper, 12_000, 'A1')
  const ad = await readAd()
  expect(ad).toMatchObject({ type: 12, detail: { new_level: 2 } })
  expect((await userGetPersonalInfo({})).score_info.score).toBe(250)
  market.statistics.push({ ns: 'popup', ent: ad?.id ?? '' })
  expect(await readAd()).toBeUndefined()
})

test("a level's new privileges without an icon use that of the catalogue", () => {
  const vip = {
    level: [{ icon: '', icon_l: '', level: 2, min_active_value: 9, name: '', show_privilege_ids: [7, 8, 9] }],
    icon_group: [
      { level_list: [1], icon_group: [{ title: '', icon_list: [{ action: '', icon: 'of-level-1', id: 8, slogan: '' }] }] },
      { level_list: [2, 3], icon_group: [{ title: '', icon_list: [{ action: '', icon: 'listed', id: 8, slogan: '' }] }] },
    ],
  }
  const privilege = (id: number, icon = '') => ({ id, icon, action: '', cond: [], level_cond: undefined, name: '' })
  const privileges = newPrivilegesOf(vip, 2, [privilege(6, 'old'), privilege(9), privilege(7, 'own'), privilege(8)])
  expect(privileges.map(({ id, icon }) => [id, icon])).toEqual([
    [9, ''],
    [7, 'own'],
    [8, 'listed'],
  ])
})
