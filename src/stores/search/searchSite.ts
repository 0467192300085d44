import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { remoteConfig } from '../config/remoteConfig'
import { sendUserActionEvent } from '../statistics'

/** The site that search uses. */
class SearchSiteStore {
  private chosen?: string

  constructor() {
    makeState(this)
  }

  /** The choice of an earlier run counts for as long as the configuration lists it. */
  get current() {
    const { jump = [], detail = [] } = remoteConfig.config?.site_config ?? {}
    const kept = preferences.readText(SharedPreferenceKey.searchSiteId)
    return this.chosen ?? jump.find(({ site_id }) => site_id === kept)?.site_id ?? detail[0]?.id ?? siteIds.amazon
  }

  /** The kept choice, also when the configuration no longer lists it. */
  get kept() {
    return preferences.readText(SharedPreferenceKey.searchSiteId) ?? remoteConfig.config?.site_config?.jump[0]?.site_id ?? ''
  }

  choose(siteId: string) {
    if (siteId !== this.current) sendUserActionEvent({ ns: 'site', mt: 'change', tai: siteId })
    this.chosen = siteId
    preferences.write(SharedPreferenceKey.searchSiteId, siteId)
  }
}

export const searchSite = new SearchSiteStore()
