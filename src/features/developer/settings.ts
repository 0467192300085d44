import { hostChoice, type RealmType } from '~/api/road/hosts'
import { closeAiSockets } from '~/api/road/sockets'
import { SharedPreferenceKey } from '~/device/preferences'
import { fetchRemoteConfig } from '~/stores/config/configFetch'
import { apiHosts, setRealm } from '~/stores/config/hosts'
import { offAtFirst, PhoneValue } from '~/stores/kept/PhoneValue'
import { usesSearchSocket } from '~/stores/search/searchSocket'
import { userStore } from '~/stores/user/user'

/** Changes to another back end, and signs the user out, since he isn't known there. */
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

/** Whether goods pages count the seconds that they take. */
export const goodsDebugTime = new PhoneValue(SharedPreferenceKey.goodsDebugTime, offAtFirst)

/** Chooses whether connections for searches go to the production host. Open ones are closed. */
export function setWebSocketSearchEnabled(isOnline: boolean) {
  usesSearchSocket.keep(isOnline)
  hostChoice.useProductionAi = isOnline
  closeAiSockets()
}
