import { makeAutoObservable } from 'mobx'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { sendUserActionEvent } from '~/stores/statistics'

/** How the user likes the app to look. Each change is kept at once. */
class DisplayPreferencesStore {
  scaleFont = preferences.readBool(SharedPreferenceKey.scaleFontWithSystem) ?? false
  /** Buyers' posts: 0 as a list, 1 in columns. */
  shareCommentListStyle = preferences.readInt(SharedPreferenceKey.homeCommentListStyle) ?? 0

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  setScaleFont(scaleFont: boolean) {
    this.scaleFont = scaleFont
    preferences.write(SharedPreferenceKey.scaleFontWithSystem, scaleFont)
    sendUserActionEvent({ ns: 'scaleFont', mt: scaleFont ? '1' : '0' })
  }

  setShareCommentListStyle(style: number) {
    this.shareCommentListStyle = style
    preferences.write(SharedPreferenceKey.homeCommentListStyle, style)
  }
}

export const displayPreferences = new DisplayPreferencesStore()
