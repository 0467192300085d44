import { hostChoice, type RealmType, realmTypes } from '~/api/road/hosts'
import { jsonToString, jsonToStringList, record } from '~/api/road/read'
import { PlainPreferenceKey, preferences, SharedPreferenceKey } from '~/device/preferences'
import { buildSettings } from '~/device/settings'
import { writeUserLog } from '~/device/userLog'

const dayOf = (time: number) => Math.floor(time / 86_400_000)
const keptHosts = record({
  hostList: jsonToStringList,
  selectedHost: jsonToString,
  autoChangeHost: (json: unknown) => json !== false,
})

/** The hosts under which the back end can be reached, and the one in use. A blocked host gives way to the next. */
class ApiHostStore {
  hostList: string[] = []
  selectedHost = ''
  /** Whether the chosen host also serves in a test realm. */
  autoChange = true
  /** Set once the app has started: another host may bring another configuration. */
  onSelected = () => {}
  private emptyOffers = 0
  private readonly lostHosts = new Set<string>()

  load() {
    const kept = preferences.readJson(SharedPreferenceKey.requestDomainValue)
    if (kept) {
      const { hostList, selectedHost, autoChangeHost } = keptHosts(kept)
      Object.assign(this, { hostList, selectedHost, autoChange: autoChangeHost })
    }
    const chosenAt = preferences.readInt(SharedPreferenceKey.requestDomain)
    if (chosenAt && dayOf(Date.now()) > dayOf(chosenAt) + 1) this.select(this.hostList[0])
  }

  /** Takes the list of a new configuration. */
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
    preferences.write(SharedPreferenceKey.requestDomain, host ? Date.now() : 0)
    this.save()
    this.onSelected()
  }

  /** The host that requests go to, unless they name their own. */
  selectedApiHost = () =>
    buildSettings.isDebugBuild && hostChoice.realm !== 'online' && !this.autoChange ? undefined : this.selectedHost || undefined

  /** Moves on from a host that cannot be reached: once for each, until all are forgiven. */
  switchAfterError(lostHost = '') {
    const current = this.selectedApiHost() ?? ''
    if (current !== lostHost || this.lostHosts.has(lostHost) || globalThis.navigator?.onLine === false) return
    this.lostHosts.add(lostHost)
    const place = this.hostList.indexOf(current)
    const next = (place < 0 ? this.hostList[0] : this.hostList[place + 1]) ?? buildSettings.fallbackApiHost
    writeUserLog(`域名被墙，切换到新域名: ${next}`)
    this.select(next)
  }

  /** Every host may be tried again. */
  forgiveAll() {
    this.lostHosts.clear()
  }

  save() {
    const { hostList, selectedHost, autoChange } = this
    preferences.write(SharedPreferenceKey.requestDomainValue, {
      hostList,
      selectedHost: selectedHost || null,
      autoChangeHost: autoChange,
    })
  }
}

export const apiHosts = new ApiHostStore()

/** The developer's choice of a test back end. Release builds know only the real one. */
export function loadRealm() {
  if (!buildSettings.isDebugBuild) return
  const name = preferences.readText(PlainPreferenceKey.realmName)
  hostChoice.realm = realmTypes.find((realm) => realm === name) ?? 'online'
  hostChoice.useHttps = preferences.readBool(PlainPreferenceKey.https) ?? true
  hostChoice.useProductionAi = preferences.readBool(SharedPreferenceKey.websocket) ?? true
}

export function setRealm(realm: RealmType) {
  hostChoice.realm = realm
  preferences.write(PlainPreferenceKey.realmName, realm)
}

export function setHttpsFlag(useHttps: boolean) {
  if (!buildSettings.isDebugBuild) return
  hostChoice.useHttps = useHttps
  preferences.write(PlainPreferenceKey.https, useHttps)
}
