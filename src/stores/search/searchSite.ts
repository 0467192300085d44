import { jsonToString } from '~/api/client/read'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { remoteConfig } from '../config/remoteConfig'
import { sendUserActionEvent } from '../statistics'
import { StoredValue } from '../storage/StoredValue'

const lastSite = new StoredValue(SharedPreferenceKey.searchSiteId, jsonToString)

class SearchSiteStore {
  /** The user's choice since the app was started. */
  chosen?: string

  constructor() {
    makeState(this)
  }

  /** A choice from an earlier start only counts if the configuration still lists that site. */
  get current() {
    const { jump = [], detail = [] } = remoteConfig.config?.site_config ?? {}
    return this.chosen || jump.find(({ site_id }) => site_id === lastSite.value)?.site_id || detail[0]?.id || siteIds.amazon
  }

  /** The site that was last chosen on this phone, even if the configuration no longer lists it. */
  get lastChosen() {
    return lastSite.value || (remoteConfig.config?.site_config?.jump[0]?.site_id ?? '')
  }

  choose(siteId: string) {
    if (siteId !== this.current) sendUserActionEvent({ ns: 'site', mt: 'change', tai: siteId })
    this.chosen = siteId
    lastSite.set(siteId)
  }
}

export const searchSite = new SearchSiteStore()
