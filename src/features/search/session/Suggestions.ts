import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { SearchSuggestionSocket } from '~/api/search/bySocket'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { NewestAnswer } from '~/stores/NewestAnswer'
import type { SearchInputHolder } from '~/ui/search/SearchInputHolder'

/** Nobody is asked about letters that are followed by others at once. */
const pause = 150

/** What the user may be about to type into a search field. */
export class Suggestions {
  words: string[] = []
  private readonly answer = new NewestAnswer()
  private readonly host = new SearchSuggestionSocket()

  constructor(readonly input: SearchInputHolder) {
    makeAutoObservable<this, 'answer' | 'host'>(
      this,
      { words: observableRef, input: false, answer: false, host: false },
      { autoBind: true },
    )
  }

  get areShown() {
    return this.input.hasText && this.words.length > 0
  }

  /** Goes along with the field from now on. Answers how to stop. */
  follow() {
    const typed = () => (this.input.hasFocus && remoteConfig.config?.site_config?.ai_search ? this.input.text.trim() : '')
    const stop = reaction(typed, this.complete, { delay: pause })
    return () => {
      stop()
      this.host.close()
    }
  }

  private complete(typed: string) {
    if (!typed || !remoteConfig.config?.site_config?.ai_search) {
      this.answer.drop()
      this.words = []
      return
    }
    const put = (words: string[]) => {
      this.words = words
    }
    // Nobody misses words that don't come.
    void this.answer.ask(
      () => this.host.ask(typed),
      put,
      () => {},
    )
  }
}
