import { jsonToObject } from '~/api/road/read'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { searchSettings } from './searchSettings'

/** People search them in Chinese or English. */
const sitesWithout = [siteIds.amazon, siteIds.own, siteIds.mapleHouse]

/** Whether keywords are translated before they are searched for: a choice for each site, and one for all sites together, `all`. */
class KeywordTranslation {
  constructor() {
    makeState(this)
  }

  isOn(siteId: string) {
    if (siteId === 'all') return searchSettings.translate
    const kept = this.choices[siteId]
    return typeof kept === 'boolean' ? kept : !sitesWithout.includes(siteId)
  }

  turn(siteId: string, isOn: boolean) {
    if (siteId === 'all') searchSettings.change({ translate: isOn })
    else preferences.write(SharedPreferenceKey.searchTranslate, { ...this.choices, [siteId]: isOn })
  }

  private get choices() {
    return jsonToObject(preferences.readJson(SharedPreferenceKey.searchTranslate)) ?? {}
  }
}

export const keywordTranslation = new KeywordTranslation()
