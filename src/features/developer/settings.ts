import { hostChoice, type RealmType } from '~/api/client/hosts'
import { closeAiSockets } from '~/api/client/sockets'
import { SharedPreferenceKey } from '~/device/preferences'
import { fetchRemoteConfig } from '~/stores/config/configFetch'
import { apiHosts, setRealm } from '~/stores/config/hosts'
import { usesProductionAi } from '~/stores/config/productionAi'
import { offByDefault, StoredValue } from '~/stores/storage/StoredValue'
import { userStore } from '~/stores/user/user'

/** Changes to another back end, and signs the user out, since they aren't known there. */
export async function applyRealm(realm: RealmType) {
  setRealm(realm)
  apiHosts.select('')
  if (realm !== 'online') setAutoChangeHost(false)
  userStore.logOutLocally()
  await fetchRemoteConfig().catch(() => {})
}

export function setAutoChangeHost(isOn: boolean) {
  if (isOn === apiHosts.autoChange) return
  apiHosts.autoChange = isOn
  apiHosts.save()
}

/** Whether item pages show how many seconds they take. */
export const goodsDebugTime = new StoredValue(SharedPreferenceKey.goodsDebugTime, offByDefault)

/** Chooses whether searches connect to the production host, and closes open connections. */
export function chooseAiHost(isOnline: boolean) {
  usesProductionAi.set(isOnline)
  hostChoice.useProductionAi = isOnline
  closeAiSockets()
}
