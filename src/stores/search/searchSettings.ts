import { jsonToStringList, record } from '~/api/client/read'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { remoteConfig } from '../config/remoteConfig'
import { StoredUserValue } from '../storage/StoredUserValue'
import { offByDefault, StoredValue, unsetByDefault } from '../storage/StoredValue'

const phoneConfig = record({ translate: unsetByDefault, translate_pname: unsetByDefault, show_recommend_tip: unsetByDefault })
const storedForPhone = new StoredValue(SharedPreferenceKey.searchGeneralConf, phoneConfig)

/**
 * `site_list`: the sites that the user has chosen to search together. Undefined means those of the configuration. `proposed`: the
 * sites that the configuration named when they chose.
 */
const userConfig = record({
  site_list: (json) => (Array.isArray(json) ? jsonToStringList(json) : undefined),
  proposed: jsonToStringList,
})
const storedForUser = new StoredUserValue(SharedPreferenceKey.searchGeneralConf, userConfig, (visitorValue, userValue) =>
  visitorValue.site_list ? visitorValue : userValue,
)

const translatesGoodsDetail = new StoredValue(SharedPreferenceKey.goodsDetailDefaultTranslate, offByDefault)

class SearchSettingsStore {
  constructor() {
    makeState(this)
  }

  get goodsDetailDefaultTranslate() {
    return translatesGoodsDetail.value
  }

  get translate() {
    return storedForPhone.value.translate ?? remoteConfig.config?.site_config?.ai_search?.enable_translate === true
  }

  get translatesNames() {
    return storedForPhone.value.translate_pname ?? false
  }

  private get proposedSites() {
    return remoteConfig.config?.site_config?.ai_search?.default_site_id.map(String) ?? []
  }

  get searchSiteListOrDefault() {
    return storedForUser.value.site_list ?? this.proposedSites
  }

  change(changes: Partial<typeof storedForPhone.value>) {
    console.debug('switch value =', changes)
    storedForPhone.set({ ...storedForPhone.value, ...changes })
  }

  chooseSites(site_list?: string[]) {
    storedForUser.set({ site_list, proposed: this.proposedSites })
  }

  /** Drops the user's own sites if the configuration now proposes others than when they chose. */
  followProposedSites() {
    const { site_list, proposed } = storedForUser.value
    if (site_list && proposed.join() !== this.proposedSites.join()) this.chooseSites(undefined)
  }

  setGoodsDetailDefaultTranslate(translate: boolean) {
    translatesGoodsDetail.set(translate)
  }
}

export const searchSettings = new SearchSettingsStore()
