import { jsonToString } from '~/api/road/read'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { remoteConfig } from '../config/remoteConfig'
import { PhoneValue } from '../kept/PhoneValue'
import { sendUserActionEvent } from '../statistics'

/** Empty before anybody has chosen. */
const lastSite = new PhoneValue(SharedPreferenceKey.searchSiteId, jsonToString)

/** The site that search uses on this phone: whoever takes it over goes on there. */
class SearchSiteStore {
  /** The user's choice since the app started. */
  chosen?: string

  constructor() {
    makeState(this)
  }

  /** The choice of an earlier run counts for as long as the configuration lists it. */
  get current() {
    const { jump = [], detail = [] } = remoteConfig.config?.site_config ?? {}
    return this.chosen || jump.find(({ site_id }) => site_id === lastSite.value)?.site_id || detail[0]?.id || siteIds.amazon
  }

  /** The kept choice, also when the configuration no longer lists it. */
  get kept() {
    return lastSite.value || (remoteConfig.config?.site_config?.jump[0]?.site_id ?? '')
  }

  choose(siteId: string) {
    if (siteId !== this.current) sendUserActionEvent({ ns: 'site', mt: 'change', tai: siteId })
    this.chosen = siteId
    lastSite.keep(siteId)
  }
}

export const searchSite = new SearchSiteStore()
