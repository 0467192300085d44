import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { userStore } from '~/stores/user/user'

const key = () => `${SharedPreferenceKey.checkoutCcFilingOpen}_${userStore.currentUserId}`

/** Whether parcels are declared at customs beforehand. Each user has a habit of his own. */
export const customsFiling = {
  get isOn() {
    return preferences.readBool(key()) ?? true
  },
  set isOn(isOn: boolean) {
    preferences.write(key(), isOn)
  },
}
