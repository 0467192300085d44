import { makeAutoObservable } from 'mobx'
import { PlainPreferenceKey, preferences } from '~/device/preferences'

const { privacyClipboard, privacyRecommend } = PlainPreferenceKey

/** What the user lets the app do. Both are allowed until the user says no, and obeyed at once. */
class PrivacySwitches {
  clipboard = preferences.readBool(privacyClipboard) ?? true
  recommend = preferences.readBool(privacyRecommend) ?? true

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  allowClipboard(allowed: boolean) {
    this.clipboard = allowed
    preferences.write(privacyClipboard, allowed)
  }

  allowRecommend(allowed: boolean) {
    this.recommend = allowed
    preferences.write(privacyRecommend, allowed)
  }
}

export const privacy = new PrivacySwitches()
