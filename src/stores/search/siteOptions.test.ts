import { expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import * as places from '~/api/search/places'
import { standardSortOptions } from '~/api/search/sortOptions'
import { startMockBackEnd } from '~backend/testing'
import { remoteConfig } from '../config/remoteConfig'
import { clearSiteOptions, siteOptions } from './siteOptions'

vi.mock(import('~/api/search/places'))

test('before a site is chosen, no options are requested', async () => {
  const requests = vi.spyOn(globalThis, 'fetch')
  const { sorting, quickFilters, filters } = siteOptions
  expect((await sorting('')).list).not.toHaveLength(0)
  expect([await quickFilters(''), (await filters('')).fields]).toEqual([[], []])
  expect(requests).not.toHaveBeenCalled()
})

test('the ways to sort come from the AI host, except for test group A', async () => {
  startMockBackEnd()
  const requests = vi.spyOn(globalThis, 'fetch')
  const hostFor = async (goods_search: string) => {
    remoteConfig.config = parseRemoteAppConfig({ index_bottom: {}, abt: JSON.stringify({ goods_search }) })
    expect(await siteOptions.sorting('13', false)).toEqual(standardSortOptions)
    return String(requests.mock.lastCall?.[0]).match(/\b(mapi|ai)\b/)?.[0]
  }
  expect([await hostFor('a'), await hostFor('B')]).toEqual(['mapi', 'ai'])
})

test('sites and categories are requested until some arrive, and again after `clearSiteOptions`', async () => {
  const group = { name: '综合', sites: [] }
  vi.mocked(places.aiSearchGetSites).mockResolvedValueOnce([]).mockResolvedValue([group])
  expect(await siteOptions.siteGroups()).toEqual([])
  expect([await siteOptions.siteGroups(), await siteOptions.siteGroups()]).toEqual([[group], [group]])
  expect(places.aiSearchGetSites).toHaveBeenCalledTimes(2)
  clearSiteOptions()
  await siteOptions.siteGroups()
  expect(places.aiSearchGetSites).toHaveBeenCalledTimes(3)

  const category = { cat_id: '1', name_zh: '服饰', children: [] }
  vi.mocked(places.aiSearchGetCategories).mockResolvedValueOnce([]).mockResolvedValue([category])
  const offered = async () => (await siteOptions.filters('all')).fields[0]?.options.map(({ label }) => label)
  expect([await offered(), await offered(), await offered()]).toEqual([[], ['服饰'], ['服饰']])
  expect(places.aiSearchGetCategories).toHaveBeenCalledTimes(2)
})
