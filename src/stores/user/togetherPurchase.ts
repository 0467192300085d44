import { preferences, SharedPreferenceKey } from '~/device/preferences'

/** Whether the user has goods bought together with others', which saves freight and leaves no time for photos. */
export const togetherPurchase = {
  get isOn() {
    return preferences.readBool(SharedPreferenceKey.defaultTogetherPurchase) ?? false
  },
  set isOn(isOn: boolean) {
    preferences.write(SharedPreferenceKey.defaultTogetherPurchase, isOn)
  },
}
