import { makeState } from '~/device/makeState'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { flipped } from '~/ui/input/choices/option'

/** What the user has to say to the buyers. */
export class Remark {
  static readonly longest = 100
  text = ''
  tags: string[] = []

  constructor() {
    makeState(this)
  }

  /** The remarks that need no typing, by their keys. */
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
    this.tags = flipped(this.tags, tag)
  }
}
