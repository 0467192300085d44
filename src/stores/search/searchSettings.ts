import { jsonToStringList, record } from '~/api/road/read'
import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { remoteConfig } from '../config/remoteConfig'

const choice = (json: unknown) => (typeof json === 'boolean' ? json : undefined)
const searchGeneralConfig = record({
  /** The user's own sites. None means those of the configuration. */
  site_list: (json: unknown) => (Array.isArray(json) ? jsonToStringList(json) : undefined),
  translate: choice,
  translate_pname: choice,
  show_recommend_tip: choice,
})

/** How the user searches. */
class SearchSettingsStore {
  constructor() {
    makeState(this)
  }

  get settings() {
    return searchGeneralConfig(preferences.readJson(SharedPreferenceKey.searchGeneralConf))
  }

  get goodsDetailDefaultTranslate() {
    return preferences.readBool(SharedPreferenceKey.goodsDetailDefaultTranslate) ?? false
  }

  get translate() {
    return this.settings.translate ?? (remoteConfig.config?.site_config?.ai_search?.enable_translate ?? 0) >= 1
  }

  /** Whether the names of found goods show in Chinese. */
  get translatesNames() {
    return this.settings.translate_pname ?? false
  }

  get searchSiteListOrDefault() {
    return this.settings.site_list ?? remoteConfig.config?.site_config?.ai_search?.default_site_id.map(String) ?? []
  }

  change(changes: Partial<typeof this.settings>) {
    preferences.write(SharedPreferenceKey.searchGeneralConf, { ...this.settings, ...changes })
  }

  setGoodsDetailDefaultTranslate(translate: boolean) {
    preferences.write(SharedPreferenceKey.goodsDetailDefaultTranslate, translate)
  }

  /** Whether searches run over the socket connection. */
  get isWebSocketSearchEnabled() {
    return preferences.readBool(SharedPreferenceKey.websocket) ?? true
  }
}

export const searchSettings = new SearchSettingsStore()
