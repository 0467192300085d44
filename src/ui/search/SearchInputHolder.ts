import { makeState } from '~/device/makeState'

/** The text of a search field. The page that owns it, the bar that shows it and the suggestions below share it. */
export class SearchInputHolder {
  /** The user is about to type, and doesn't just pass the field with the Tab key. */
  hasFocus = false
  field?: HTMLInputElement

  constructor(public text = '') {
    makeState(this)
  }

  get hasText() {
    return this.text !== ''
  }

  setText(text: string) {
    this.text = text
  }

  focus() {
    this.field?.focus()
  }

  /** Puts the keyboard away too. */
  blur() {
    this.field?.blur()
  }
}
