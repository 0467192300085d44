import type { RemoteAppConfig } from '~/api/content/config'
import { makeState } from '~/device/makeState'

const testKeys = {
  goodsSearch: 'goods_search',
  searchByImage: 'search_by_image',
  searchSingle: 'search_single',
  searchTranslate: 'translate_channel',
}
type ABTestType = keyof typeof testKeys

/** Filled by `configFetch`. */
class RemoteConfigStore {
  config?: RemoteAppConfig
  /** The id of the user for whom the configuration was made. Undefined for the configuration of the last visit. */
  owner?: string = undefined
  /** Whether the app has started without a configuration, and the first one is still loading. */
  isLoadingFirst = false

  constructor() {
    makeState(this)
  }

  get isReady() {
    return Boolean(this.config?.site_config && this.config.index_bottom)
  }

  get shownSiteIds() {
    return this.config?.show_site_list ?? []
  }

  siteDetail(id: string) {
    return this.config?.site_config?.detail.find((site) => site.id === id)
  }

  siteDetails(ids: readonly (string | number)[] = []) {
    return ids.flatMap((id) => this.siteDetail(String(id)) ?? [])
  }

  /** Undefined if the user isn't part of the test. */
  abTestGroup(test: ABTestType): string | undefined {
    try {
      const group = JSON.parse(this.config?.abt || '{}')?.[testKeys[test]]
      return group === undefined || group === null ? undefined : String(group)
    } catch {
      return undefined
    }
  }

  isInTestGroup(test: ABTestType, group: string) {
    return this.abTestGroup(test)?.trim().toUpperCase() === group
  }
}

export const remoteConfig = new RemoteConfigStore()
