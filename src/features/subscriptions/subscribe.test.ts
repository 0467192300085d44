import { beforeEach, expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { newGoodsSubscribeGetSubscribeList, newGoodsSubscribeSubscribeSearch } from '~/api/lists/subscriptions'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { showSubscribeResult } from './openers'
import { SearchSubscription, sortLabelOf } from './SearchSubscription'

vi.mock(import('./openers'))
vi.mock(import('~/ui/feedback/confirm'), () => ({ showConfirmDialog: async () => true }))
beforeEach(vi.clearAllMocks)

test('subscribing to a search keeps its untranslated keyword and its filters', async () => {
  startMockBackEnd()
  await signInAs('13800001111')
  const search = {
    siteId: '13',
    sort: '',
    keyword: '相机',
    filters: { free_shipping: '1', with_sold_out: '1', price: '1000,', price_type: '2' },
    translate: true,
    original: true,
  }
  const watch = new SearchSubscription(search)
  await waitUntil(() => watch.refinement.filters.quickFilters.length > 0 && Boolean(watch.fields.value))
  expect(watch.otherFilters.map(({ label }) => label)).toContain('免日本运费')
  await watch.save(() => {})
  const [saved] = await newGoodsSubscribeGetSubscribeList({})
  expect(saved?.params?.post).toMatchObject({
    original: true,
    translate: false,
    filter: { 'filter[free_shipping]': '1', 'filter[with_sold_out]': 1, 'filter[price_type]': 2 },
  })
})

test("in test group A, the subscription page shows the sort order's full name", async () => {
  startMockBackEnd()
  remoteConfig.config = parseRemoteAppConfig({ index_bottom: {}, abt: JSON.stringify({ goods_search: 'A' }) })
  const { refinement } = new SearchSubscription({
    siteId: '13',
    keyword: '相机',
    sort: 'price_asc',
    filters: {},
    translate: true,
  })
  expect(sortLabelOf(refinement)).toBe('价格从低到高')
})

test('after a lost response, subscribing succeeds if the subscription exists', async () => {
  const market = startMockBackEnd()
  await signInAs('13800001111')
  const search = { siteId: '3', sort: '', original: false, translate: true }
  await newGoodsSubscribeSubscribeSearch({ ...search, query: '相机', filter: { 'filter[price]': '1000,50000' } })
  market.faults = [{ path: '/NewGoodsSubscribe/subscribe', kind: 'drop' }]
  const outcomeFor = async (keyword: string, price: string) => {
    await new SearchSubscription({ ...search, keyword, filters: { price } }).save(() => {})
    return vi.mocked(showSubscribeResult).mock.lastCall?.[0]
  }
  expect(await outcomeFor('相机', '1000,50000')).toEqual({})
  expect(await outcomeFor('相机', '1000,60000')).toEqual({ failure: '网络请求失败' })
  expect(await outcomeFor('手表', '1000,50000')).toEqual({ failure: '网络请求失败' })
})
