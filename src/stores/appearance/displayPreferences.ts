import { jsonToInt } from '~/api/client/read'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { sendUserActionEvent } from '../statistics'
import { offByDefault, StoredValue } from '../storage/StoredValue'

const scaleFont = new StoredValue(SharedPreferenceKey.scaleFontWithSystem, offByDefault)
const postListStyle = new StoredValue(SharedPreferenceKey.homeCommentListStyle, jsonToInt)

class DisplayPreferencesStore {
  constructor() {
    makeState(this)
  }

  get scaleFont() {
    return scaleFont.value
  }

  /** How lists of buyers' posts look. 0: a list. 1: columns. */
  get shareCommentListStyle() {
    return postListStyle.value
  }

  setScaleFont(isOn: boolean) {
    scaleFont.set(isOn)
    sendUserActionEvent({ ns: 'scaleFont', mt: isOn ? '1' : '0' })
  }

  setShareCommentListStyle(style: number) {
    postListStyle.set(style)
  }
}

export const displayPreferences = new DisplayPreferencesStore()
