import { beforeEach, expect, test, vi } from 'vitest'
import { userGetAddress } from '~/api/account/address'
import { prizeStatus } from '~/api/activities/coinPrizes'
import { chooseAddress } from '~/features/address/chooseAddress'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { Prizes } from './Prizes'

vi.mock(import('../openers'))
vi.mock(import('~/features/address/chooseAddress'))

beforeEach(() => {
  startMockBackEnd()
})

test('claiming one prize after another moves all of them to 待发货', async () => {
  await signInAs('13800001111')
  const [home] = await userGetAddress({})
  vi.mocked(chooseAddress).mockResolvedValue(home)
  const prizes = new Prizes(prizeStatus.unclaimed)
  const { lists } = prizes
  await waitUntil(() => lists.list.hasLoaded)
  const unclaimed = [...lists.list.items]
  for (const prize of unclaimed) await prizes.claim(prize)
  expect([lists.value, lists.list.items]).toEqual([String(prizeStatus.unclaimed), []])
  prizes.showStatus(String(prizeStatus.waiting))
  await waitUntil(() => lists.list.hasLoaded)
  expect(lists.list.items.map(({ id }) => id)).toEqual(expect.arrayContaining(unclaimed.map(({ id }) => id)))
})

test('reloading the list of prizes keeps all pages that were loaded', async () => {
  await signInAs('13800001111')
  const { lists } = new Prizes(prizeStatus.all)
  await waitUntil(() => lists.list.hasLoaded)
  await lists.list.loadMore()
  const all = lists.list.items.map(({ id }) => id)
  expect(lists.list.hasMore).toBe(false)
  await lists.list.catchUp()
  expect(lists.list.items.map(({ id }) => id)).toEqual(all)
})
