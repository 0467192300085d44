import { makeAutoObservable } from 'mobx'
import { PlainPreferenceKey, preferences } from '~/device/preferences'

/** What the user searched for, the newest first. */
class SearchHistory {
  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get keywords() {
    return preferences.readTexts(PlainPreferenceKey.searchHistory) ?? []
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
    preferences.write(PlainPreferenceKey.searchHistory, keywords.slice(0, 50))
  }
}

export const searchHistory = new SearchHistory()
