import { expect, test } from 'vitest'
import { userGetUserWalletInfo } from '~/api/account/account'
import { favouriteTypes } from '~/api/lists/collect'
import { goods } from '~backend/catalogue/goods'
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
