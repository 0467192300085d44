import { makeState } from '~/device/makeState'
import { PlainPreferenceKey, preferences } from '~/device/preferences'

const { privacyClipboard, privacyRecommend } = PlainPreferenceKey

/** What the user lets the app do. Both are allowed until the user says no, and obeyed at once. */
class PrivacySwitches {
  constructor() {
    makeState(this)
  }

  get clipboard() {
    return preferences.readBool(privacyClipboard) ?? true
  }

  get recommend() {
    return preferences.readBool(privacyRecommend) ?? true
  }

  allowClipboard(allowed: boolean) {
    preferences.write(privacyClipboard, allowed)
  }

  allowRecommend(allowed: boolean) {
    preferences.write(privacyRecommend, allowed)
  }
}

export const privacy = new PrivacySwitches()
