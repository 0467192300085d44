import { beforeEach, expect, test, vi } from 'vitest'
import { newGoodsSubscribeSubscribeSearch } from '~/api/lists/subscriptions'
import { signInAs, useStandInBackEnd } from '~backend/testing'
import { showSubscribeResult } from './openers'
import { SearchWatch } from './SearchWatch'

vi.mock('./openers')
vi.mock('~/ui/feedback/confirm', () => ({ showConfirmDialog: async () => true }))
beforeEach(vi.clearAllMocks)

test('a subscription that arrived is no failure, though its answer was lost', async () => {
  const market = useStandInBackEnd()
  await signInAs('13800001111')
  const search = { siteId: '3', sort: '', original: false, translate: true }
  await newGoodsSubscribeSubscribeSearch({ ...search, query: '相机', filter: { 'filter[price]': '1000,50000' } })
  market.faults = [{ path: '/NewGoodsSubscribe/subscribe', kind: 'drop' }]
  const outcomeFor = async (keyword: string, price: string) => {
    await new SearchWatch({ ...search, keyword, filters: { price } }).save(() => {})
    return vi.mocked(showSubscribeResult).mock.lastCall?.[0]
  }
  expect(await outcomeFor('相机', '1000,50000')).toEqual({})
  expect(await outcomeFor('相机', '1000,60000')).toEqual({ failure: '网络请求失败' })
  expect(await outcomeFor('手表', '1000,50000')).toEqual({ failure: '网络请求失败' })
})
