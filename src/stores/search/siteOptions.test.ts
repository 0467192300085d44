import { expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import * as places from '~/api/search/places'
import { standardSortOptions } from '~/api/search/sortOptions'
import { startMockBackEnd } from '~backend/testing'
import { remoteConfig } from '../config/remoteConfig'
import { forgetSiteOptions, siteOptions } from './siteOptions'

vi.mock('~/api/search/places')

test('nothing is asked before a site is chosen', async () => {
  const asked = vi.spyOn(globalThis, 'fetch')
  const { sorting, quickFilters, filters } = siteOptions
  expect((await sorting('')).list).not.toHaveLength(0)
  expect([await quickFilters(''), (await filters('')).fields]).toEqual([[], []])
  expect(asked).not.toHaveBeenCalled()
})

test('a list of ways to sort comes from the AI host, but not for users who have them side by side elsewhere', async () => {
  startMockBackEnd()
  const listFor = (goods_search: string) => {
    remoteConfig.config = parseRemoteAppConfig({ index_bottom: {}, abt: JSON.stringify({ goods_search }) })
    return siteOptions.sorting('13', false)
  }
  expect(await listFor('a')).toEqual(standardSortOptions)
  expect(await listFor('B')).not.toEqual(standardSortOptions)
})

test('places are asked for until there are some, and once more when they are to be forgotten', async () => {
  const group = { name: '综合', sites: [] }
  vi.mocked(places.aiSearchGetSites).mockResolvedValueOnce([]).mockResolvedValue([group])
  expect(await siteOptions.siteGroups()).toEqual([])
  expect([await siteOptions.siteGroups(), await siteOptions.siteGroups()]).toEqual([[group], [group]])
  expect(places.aiSearchGetSites).toHaveBeenCalledTimes(2)
  forgetSiteOptions()
  await siteOptions.siteGroups()
  expect(places.aiSearchGetSites).toHaveBeenCalledTimes(3)

  const category = { cat_id: '1', name_zh: '服饰', children: [] }
  vi.mocked(places.aiSearchGetCategories).mockResolvedValueOnce([]).mockResolvedValue([category])
  const offered = async () => (await siteOptions.filters('all')).fields[0]?.options.map(({ label }) => label)
  expect([await offered(), await offered(), await offered()]).toEqual([[], ['服饰'], ['服饰']])
  expect(places.aiSearchGetCategories).toHaveBeenCalledTimes(2)
})
