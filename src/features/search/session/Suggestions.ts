import { reaction } from 'mobx'
import { SearchSuggestionSocket } from '~/api/search/bySocket'
import { makeState } from '~/device/makeState'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { LatestRequest } from '~/stores/LatestRequest'
import type { SearchInputHolder } from '~/ui/search/SearchInputHolder'

const typingPause = 150

export class Suggestions {
  words: string[] = []
  private readonly request = new LatestRequest()
  private readonly host = new SearchSuggestionSocket()

  constructor(readonly input: SearchInputHolder) {
    makeState(this)
  }

  get areShown() {
    return this.input.hasText && this.words.length > 0
  }

  /** Returns a function that ends this. */
  watchInput() {
    const readText = () => (this.input.hasFocus ? this.input.text.trim() : undefined)
    const stop = reaction(readText, (text) => text !== undefined && this.suggest(text), { delay: typingPause })
    return () => {
      stop()
      this.host.close()
    }
  }

  clear() {
    this.request.cancel()
    this.words = []
  }

  private suggest(text: string) {
    if (!text || !remoteConfig.config?.site_config?.ai_search) return this.clear()
    const show = (words: string[]) => {
      console.debug(`[Result] suggest list = ${words}, keyword = ${text}`)
      this.words = words
    }
    void this.request.send(() => this.host.fetchSuggestions(text), show, keepSuggestions)
  }
}

/** If a request fails, the suggestions for the text before stay, since they still help. */
const keepSuggestions = () => {}
