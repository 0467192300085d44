import { reaction } from 'mobx'
import { SearchSuggestionSocket } from '~/api/search/bySocket'
import { makeState } from '~/device/makeState'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { NewestAnswer } from '~/stores/NewestAnswer'
import type { SearchInputHolder } from '~/ui/search/SearchInputHolder'

/** Suggestions are asked for once the typing pauses for so many milliseconds. */
const pause = 150

/** What the user may be about to type into a search field. */
export class Suggestions {
  words: string[] = []
  private readonly answer = new NewestAnswer()
  private readonly host = new SearchSuggestionSocket()

  constructor(readonly input: SearchInputHolder) {
    makeState(this)
  }

  get areShown() {
    return this.input.hasText && this.words.length > 0
  }

  /** Goes along with the field from now on, for as long as it is in use. Answers how to stop. */
  follow() {
    const typed = () => (this.input.hasFocus ? this.input.text.trim() : undefined)
    const stop = reaction(typed, (text) => text !== undefined && this.complete(text), { delay: pause })
    return () => {
      stop()
      this.host.close()
    }
  }

  /** The word is found: nothing more to suggest. */
  forget() {
    this.answer.drop()
    this.words = []
  }

  private complete(typed: string) {
    if (!typed || !remoteConfig.config?.site_config?.ai_search) return this.forget()
    const put = (words: string[]) => {
      console.debug(`[Result] suggest list = ${words}, keyword = ${typed}`)
      this.words = words
    }
    void this.answer.ask(() => this.host.ask(typed), put, keepWords)
  }
}

/** On a bad line the suggestions for the letters before still help. */
const keepWords = () => {}
