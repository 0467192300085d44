import { hostChoice, type RealmType } from '~/api/client/hosts'
import { closeAiSockets } from '~/api/client/sockets'
import { SharedPreferenceKey } from '~/device/preferences'
import { fetchRemoteConfig } from '~/stores/config/configFetch'
import { apiHosts, setRealm } from '~/stores/config/hosts'
import { usesProductionAi } from '~/stores/config/productionAi'
import { offByDefault, StoredValue } from '~/stores/storage/StoredValue'
import { userStore } from '~/stores/user/user'

/** Signs the user out, since the other back end doesn't know them. */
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

export const goodsDebugTime = new StoredValue(SharedPreferenceKey.goodsDebugTime, offByDefault)

export function chooseAiHost(isOnline: boolean) {
  usesProductionAi.set(isOnline)
  hostChoice.useProductionAi = isOnline
  closeAiSockets()
}
