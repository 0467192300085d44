import { makeAutoObservable } from 'mobx'
import { PlainPreferenceKey, preferences } from '~/device/preferences'

/** What the user searched for, the newest first. */
class SearchHistory {
  keywords = preferences.readTexts(PlainPreferenceKey.searchHistory) ?? []

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  add(keyword: string) {
    if (keyword) this.keep([keyword, ...this.keywords.filter((known) => known !== keyword)])
  }

  remove(keyword: string) {
    this.keep(this.keywords.filter((known) => known !== keyword))
  }

  clear() {
    this.keep([])
  }

  private keep(keywords: string[]) {
    this.keywords = keywords.slice(0, 50)
    preferences.write(PlainPreferenceKey.searchHistory, this.keywords)
  }
}

export const searchHistory = new SearchHistory()
