import { makeAutoObservable } from 'mobx'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { remoteConfig } from './remoteConfig'
import { sendUserActionEvent } from './statistics'

/** The site that search uses. */
class SearchSiteStore {
  private chosen?: string

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get current() {
    return this.chosen ?? remoteConfig.config?.site_config?.detail[0]?.id ?? '2'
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

  restore() {
    const kept = preferences.readText(SharedPreferenceKey.searchSiteId)
    if (remoteConfig.config?.site_config?.jump.some((site) => site.site_id === kept)) this.chosen = kept
  }
}

export const searchSite = new SearchSiteStore()
