import { makeState } from '~/device/makeState'

/** The text of a search field, shared by its page, its bar and the suggestions below. */
export class SearchInputHolder {
  /** Whether the user is about to type. Passing the field with the Tab key doesn't count. */
  hasFocus = false
  field?: HTMLInputElement

  constructor(public text = '') {
    makeState(this)
  }

  get hasText() {
    return this.text !== ''
  }

  setText(text: string) {
    console.debug(`[Text] handle Text changed ${text}`)
    this.text = text
  }

  focus() {
    this.field?.focus()
  }

  blur() {
    this.field?.blur()
  }
}
