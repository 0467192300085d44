import { makeState } from '~/device/makeState'
import { PlainPreferenceKey } from '~/device/preferences'
import { maxRecentTexts, recentTexts } from '../user/recentTexts'

/** In letters. No name of an item is longer, so a longer text would only take up space. */
const maxLength = 200

class SearchHistory {
  private readonly recent = recentTexts(PlainPreferenceKey.searchHistory)

  constructor() {
    makeState(this)
  }

  get keywords() {
    return this.recent.value.slice(0, maxRecentTexts)
  }

  add(keyword: string) {
    if (!keyword || keyword.length > maxLength) return
    this.recent.set([keyword, ...this.keywords.filter((other) => other !== keyword)].slice(0, maxRecentTexts))
  }

  remove(keyword: string) {
    this.recent.set(this.keywords.filter((other) => other !== keyword))
  }

  clear() {
    this.recent.set([])
  }
}

export const searchHistory = new SearchHistory()
