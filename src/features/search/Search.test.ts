import { expect, test } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSettings } from '~/stores/search/searchSettings'
import { userStore } from '~/stores/user/user'
import { siteConfig } from '~backend/catalogue/siteConfig'
import { useStandInBackEnd, when } from '~backend/testing'
import { Search } from './Search'

test.each([true, false])(
  'a search that began before the sites were known goes where they say, and starts then: at once %s',
  async (searchNow) => {
    useStandInBackEnd()
    userStore.currentUserId = '1'
    remoteConfig.config = undefined
    const search = new Search({ place: 'all', keyword: '相机', searchNow }, () => {})
    if (!searchNow) await search.submit()
    expect([search.showsResults, search.session.siteIds]).toEqual([false, []])
    remoteConfig.config = parseRemoteAppConfig({ ...siteConfig, index_bottom: {} })
    await when(() => search.session.results?.list.hasLoaded === true)
    expect(search.session.siteIds.length).toBeGreaterThan(1)
    expect(search.session.results?.list.items.length).toBeGreaterThan(10)
    search.dispose()
  },
)

test('who goes on from the results of one site to all sites, but has ticked none of them, comes to where they can be ticked', async () => {
  useStandInBackEnd()
  userStore.currentUserId = '1'
  remoteConfig.config = parseRemoteAppConfig({ ...siteConfig, index_bottom: {} })
  searchSettings.chooseSites([])
  const search = new Search({ place: '1', keyword: '相机' }, () => {})
  await search.submit()
  expect(search.showsResults).toBe(true)
  search.searchIn('all')
  await when(() => !search.showsResults)
  search.dispose()
})
