import { expect, test } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { remoteConfig } from '~/stores/config/remoteConfig'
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
