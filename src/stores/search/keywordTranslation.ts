import { jsonToObject } from '~/api/client/read'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredValue } from '../storage/StoredValue'
import { searchSettings } from './searchSettings'

/** Sites whose searches aren't translated, since people search them in Chinese or English. */
const sitesWithout = [siteIds.amazon, siteIds.own, siteIds.mapleHouse]

const choices = new StoredValue(SharedPreferenceKey.searchTranslate, jsonToObject)

class KeywordTranslation {
  constructor() {
    makeState(this)
  }

  isOn(siteId: string) {
    if (siteId === 'all') return searchSettings.translate
    const chosen = choices.value?.[siteId]
    return typeof chosen === 'boolean' ? chosen : !sitesWithout.includes(siteId)
  }

  setOn(siteId: string, isOn: boolean) {
    console.debug(`[Translate] changed = ${isOn}`)
    if (siteId === 'all') searchSettings.change({ translate: isOn })
    else choices.set({ ...choices.value, [siteId]: isOn })
  }
}

export const keywordTranslation = new KeywordTranslation()
