import { jsonToInt } from '~/api/road/read'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { offAtFirst, PhoneValue } from '../kept/PhoneValue'
import { sendUserActionEvent } from '../statistics'

const scaleFont = new PhoneValue(SharedPreferenceKey.scaleFontWithSystem, offAtFirst)
const postListStyle = new PhoneValue(SharedPreferenceKey.homeCommentListStyle, jsonToInt)

/** How the app looks on this phone. Each change is kept at once. */
class DisplayPreferencesStore {
  constructor() {
    makeState(this)
  }

  get scaleFont() {
    return scaleFont.value
  }

  /** How lists of buyers' posts look: 0 as a list, 1 in columns. */
  get shareCommentListStyle() {
    return postListStyle.value
  }

  setScaleFont(isOn: boolean) {
    scaleFont.keep(isOn)
    sendUserActionEvent({ ns: 'scaleFont', mt: isOn ? '1' : '0' })
  }

  setShareCommentListStyle(style: number) {
    postListStyle.keep(style)
  }
}

export const displayPreferences = new DisplayPreferencesStore()
