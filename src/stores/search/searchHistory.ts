import { makeState } from '~/device/makeState'
import { PlainPreferenceKey } from '~/device/preferences'
import { ownTexts } from '../user/ownTexts'

/** What the user searched for, the newest first. */
class SearchHistory {
  private readonly kept = ownTexts(PlainPreferenceKey.searchHistory)

  constructor() {
    makeState(this)
  }

  get keywords() {
    return this.kept.value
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
    this.kept.keep(keywords.slice(0, 50))
  }
}

export const searchHistory = new SearchHistory()
