import { makeState } from '~/device/makeState'
import { PlainPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'
import { onByDefault, StoredValue, unsetByDefault } from '../storage/StoredValue'

/**
 * Something that the user allows or forbids the app. Each user has their own answer. Until they have given one, the last answer
 * on this phone counts, so that a no still holds after signing out.
 */
class Permission {
  private readonly userAnswer
  private readonly lastAnswer

  constructor(name: string) {
    this.userAnswer = new StoredUserValue(name, unsetByDefault)
    this.lastAnswer = new StoredValue(name, onByDefault)
  }

  get isGiven() {
    return this.userAnswer.value ?? this.lastAnswer.value
  }

  give(isGiven: boolean) {
    this.userAnswer.set(isGiven)
    this.lastAnswer.set(isGiven)
  }
}

const clipboard = new Permission(PlainPreferenceKey.privacyClipboard)
const recommend = new Permission(PlainPreferenceKey.privacyRecommend)

class PrivacySwitches {
  constructor() {
    makeState(this)
  }

  get clipboard() {
    return clipboard.isGiven
  }

  get recommend() {
    return recommend.isGiven
  }

  allowClipboard(allowed: boolean) {
    clipboard.give(allowed)
  }

  allowRecommend(allowed: boolean) {
    recommend.give(allowed)
  }
}

export const privacy = new PrivacySwitches()
