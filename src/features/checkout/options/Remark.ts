import { makeState } from '~/device/makeState'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { toggled } from '~/ui/input/choices/option'

/** The user's remark for the staff who buy the items. */
export class Remark {
  static readonly longest = 100
  text = ''
  tags: string[] = []

  constructor() {
    makeState(this)
  }

  get offered() {
    return [...(remoteConfig.config?.order_remarks ?? [])]
  }

  get isEmpty() {
    return !this.text && !this.tags.length
  }

  clear() {
    this.text = ''
    this.tags = []
  }

  setText(text: string) {
    this.text = text
  }

  toggleTag(tag: string) {
    this.tags = toggled(this.tags, tag)
  }
}
