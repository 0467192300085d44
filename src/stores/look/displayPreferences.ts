import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { sendUserActionEvent } from '../statistics'

/** How the user likes the app to look. Each change is kept at once. */
class DisplayPreferencesStore {
  constructor() {
    makeState(this)
  }

  get scaleFont() {
    return preferences.readBool(SharedPreferenceKey.scaleFontWithSystem) ?? false
  }

  /** Buyers' posts: 0 as a list, 1 in columns. */
  get shareCommentListStyle() {
    return preferences.readInt(SharedPreferenceKey.homeCommentListStyle) ?? 0
  }

  setScaleFont(scaleFont: boolean) {
    preferences.write(SharedPreferenceKey.scaleFontWithSystem, scaleFont)
    sendUserActionEvent({ ns: 'scaleFont', mt: scaleFont ? '1' : '0' })
  }

  setShareCommentListStyle(style: number) {
    preferences.write(SharedPreferenceKey.homeCommentListStyle, style)
  }
}

export const displayPreferences = new DisplayPreferencesStore()
