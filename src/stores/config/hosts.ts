import { apiHostNames, buildApiHostUrl, hostChoice, type RealmType, realmTypes } from '~/api/client/hosts'
import { jsonToInt, jsonToString, orNone, record } from '~/api/client/read'
import { now, timeSince, utcDayOf, utcToday } from '~/device/clock'
import { PlainPreferenceKey, SharedPreferenceKey } from '~/device/preferences'
import { buildSettings } from '~/device/settings'
import { writeUserLog } from '~/device/userLog'
import { onByDefault, StoredValue } from '../storage/StoredValue'
import { usesProductionAi } from './productionAi'

const storedHosts = new StoredValue(
  SharedPreferenceKey.requestDomainValue,
  orNone(record({ hostList: apiHostNames, selectedHost: (json) => apiHostNames(json)[0] ?? '', autoChangeHost: onByDefault })),
)
const chosenAt = new StoredValue(SharedPreferenceKey.requestDomain, jsonToInt)
const storedRealm = new StoredValue(PlainPreferenceKey.realmName, jsonToString)
const storedHttps = new StoredValue(PlainPreferenceKey.https, onByDefault)

class ApiHostStore {
  hostList: string[] = []
  selectedHost = ''
  /** Whether the chosen host is also used in a test realm. */
  autoChange = true
  /** Called after a change to another host, which may have another configuration. Set by `app/`. */
  onSelected = () => {}
  private emptyOffers = 0
  private readonly lostHosts = new Set<string>()

  load() {
    const storedChoice = storedHosts.value
    if (storedChoice) {
      this.hostList = storedChoice.hostList
      this.selectedHost = storedChoice.selectedHost
      this.autoChange = storedChoice.autoChangeHost
    }
    // Two days after a switch, the first host gets another chance.
    if (chosenAt.value && timeSince(utcDayOf(chosenAt.value), utcToday()) > 1) this.select(this.hostList[0])
  }

  updateHostList(list: string[]) {
    if (JSON.stringify(list) === JSON.stringify(this.hostList)) return
    if (!list.length && ++this.emptyOffers > 5) return
    this.hostList = list
    this.save()
    this.select(list[0])
  }

  select(host = '') {
    if (host === this.selectedHost) return
    this.selectedHost = host
    chosenAt.set(host ? now() : 0)
    this.save()
    this.onSelected()
  }

  /** The host for requests that don't name their own. */
  selectedApiHost = () =>
    buildSettings.isDebugBuild && hostChoice.realm !== 'online' && !this.autoChange ? undefined : this.selectedHost || undefined

  /** Each host causes this only once, until `forgiveAll`. */
  switchAfterError(lostHost = '') {
    const current = this.selectedApiHost() ?? ''
    if (current !== lostHost || this.lostHosts.has(lostHost) || globalThis.navigator?.onLine === false) return
    this.lostHosts.add(lostHost)
    console.debug(`[Host] exchage host curr=${current}, errHost=${lostHost}`)
    const index = this.hostList.indexOf(current)
    const next = (index < 0 ? this.hostList[0] : this.hostList[index + 1]) ?? buildSettings.fallbackApiHost
    writeUserLog(`域名被墙，切换到新域名: ${next}`)
    this.select(next)
  }

  forgiveAll() {
    this.lostHosts.clear()
  }

  save() {
    const { hostList, selectedHost, autoChange } = this
    storedHosts.set({ hostList, selectedHost, autoChangeHost: autoChange })
  }
}

export const apiHosts = new ApiHostStore()
hostChoice.selected = apiHosts.selectedApiHost

export function loadRealm() {
  if (!buildSettings.isDebugBuild) return
  const name = storedRealm.value
  hostChoice.realm = realmTypes.find((realm) => realm === name) ?? 'online'
  hostChoice.useHttps = storedHttps.value
  hostChoice.useProductionAi = usesProductionAi.value
  console.debug('[🚀Realm] enabled realm/spaceship')
}

export function setRealm(realm: RealmType) {
  hostChoice.realm = realm
  storedRealm.set(realm)
  // With a prefix, the host that was selected for the old realm doesn't count.
  console.debug(`[🚀Realm] changed to ${buildApiHostUrl(realm, 'mapi')}`)
}

export function setHttpsFlag(useHttps: boolean) {
  if (!buildSettings.isDebugBuild) return
  hostChoice.useHttps = useHttps
  storedHttps.set(useHttps)
}
