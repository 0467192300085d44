import { expect, test, vi } from 'vitest'
import { userGetUserWalletInfo } from '~/api/account/account'
import { favouriteTypes } from '~/api/lists/collect'
import { type Goods, goods } from '~backend/catalogue/goods'
import type { Fault } from '~backend/market'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { setFavourite } from './setFavourite'

test('a favourite that waits to be sent is not added to those of the next user', async () => {
  const market = startMockBackEnd()
  await signInAs('13800001110')
  market.faults = [{ path: '/Collect/collect', kind: 'slow', milliseconds: 500, times: 1 }]
  const [one, two] = goods.map(({ pid }) => setFavourite.bind(null, favouriteTypes.goods, pid, true, () => {}))
  void one?.()
  const later = two?.()
  await signInAs('13800002220')
  await later
  expect((await userGetUserWalletInfo({})).user_collect_count).toBe(0)
})

const [add, remove] = ['/Collect/collect', '/Collect/cancelCollect']

test.each([
  ['two taps offline leave the heart pale', [true, false], [add, remove].map((path) => ({ path, kind: 'drop' })), false],
  [
    'a heart stays red if only the first of three taps is refused',
    [true, false, true],
    [{ path: add, kind: 'refuse', times: 1 }],
    true,
  ],
  ['a heart stays red if the second tap is refused', [true, false], [{ path: remove, kind: 'refuse' }], true],
] as const)('%s', async (_, taps, faults, expected) => {
  const market = startMockBackEnd()
  await signInAs('13800001110')
  market.faults = [...faults] as Fault[]
  const show = vi.fn()
  const { pid } = goods[0] as Goods
  await Promise.all(taps.map((isFavourite) => setFavourite(favouriteTypes.goods, pid, isFavourite, show)))
  expect(show).toHaveBeenLastCalledWith(expected)
  market.faults = []
  expect((await userGetUserWalletInfo({})).user_collect_count).toBe(Number(expected))
})
