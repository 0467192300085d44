import { makeState } from '~/device/makeState'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { toggled } from '~/ui/input/choices/option'

/** The user's remark for those who buy the goods for them. */
export class Remark {
  static readonly longest = 100
  text = ''
  tags: string[] = []

  constructor() {
    makeState(this)
  }

  /** Ready-made remarks that the user only has to tap, by their keys. */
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

  write(text: string) {
    this.text = text
  }

  flip(tag: string) {
    this.tags = toggled(this.tags, tag)
  }
}
