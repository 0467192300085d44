import { hostChoice, type RealmType } from '~/api/road/hosts'
import { closeAiSockets } from '~/api/road/sockets'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { fetchRemoteConfig } from '~/stores/config/configFetch'
import { apiHosts, setRealm } from '~/stores/config/hosts'
import { userStore } from '~/stores/user/user'

/** Goes over to another back end, where nobody is signed in yet. */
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

export const readGoodsDebugTime = () => preferences.readBool(SharedPreferenceKey.goodsDebugTime) ?? false
export const writeGoodsDebugTime = (isOn: boolean) => preferences.write(SharedPreferenceKey.goodsDebugTime, isOn)

/** Connections go there from now on. */
export function setWebSocketSearchEnabled(isOnline: boolean) {
  preferences.write(SharedPreferenceKey.websocket, isOnline)
  hostChoice.useProductionAi = isOnline
  closeAiSockets()
}
