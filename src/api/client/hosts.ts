import { buildSettings } from '~/device/settings'
import { viaGateway } from './http'
import { jsonToStringList, type Reader } from './read'

/** The service's back ends: `online` is the real one, the others are for testing. */
export const realmTypes = ['online', 'qa1', 'qa2', 'qa3', 'qa4', 'qa5', 'qa6', 'qa7', 'qa8', 'qa9', 'vo1', 'vo2'] as const
export type RealmType = (typeof realmTypes)[number]

/** Decides where requests go. Set by `stores/` and the developer page. */
export const hostChoice = {
  useHttps: true,
  realm: 'online' as RealmType,
  /** A host typed on the developer page. Overrides all others. */
  override: '',
  /** The host that the app has switched to after another one couldn't be reached. */
  selected: (): string | undefined => undefined,
  useProductionAi: true,
}

const urlOfHost = (host: string) => `${hostChoice.useHttps ? 'https' : 'http'}://${host}`

export const currentApiEnvironment = (): RealmType => (buildSettings.isDebugBuild ? hostChoice.realm : 'online')

export function buildApiHostUrl(environment: RealmType, hostPrefix?: string) {
  const chosen = hostChoice.override || (!hostPrefix && hostChoice.selected())
  const suffix = environment === 'online' ? '' : `-${environment}`
  return urlOfHost(chosen || `${hostPrefix || 'mapi'}${suffix}.${buildSettings.mainDomain}`)
}

export function buildMobileWebHostUrl() {
  const realm = currentApiEnvironment()
  return urlOfHost(realm === 'online' ? `m.${buildSettings.alternateDomain}` : `m-${realm}.${buildSettings.mainDomain}`)
}

export const buildAiSearchHostUrl = () => urlOfHost(hostChoice.useProductionAi ? buildSettings.aiHost : buildSettings.aiTestHost)

export const buildRecommendationHostUrl = () => urlOfHost(buildSettings.recommendationHost)

export const isServiceHost = (host: string) =>
  [buildSettings.mainDomain, buildSettings.alternateDomain].some((domain) => host === domain || host.endsWith(`.${domain}`))

/** Reads names of the API's hosts. Leaves out foreign ones, since they would get the code of the next sign-in. */
export const apiHostNames: Reader<string[]> = (json) =>
  jsonToStringList(json).filter((name) => /^[\w-]+(\.[\w-]+)+$/.test(name) && isServiceHost(name))

/**
 * Whether a web page is loaded through the gateway. Only made-up hosts are, since their names don't exist on the web. A real page
 * would get the app's origin there, and could read its data.
 */
export const isBehindGateway = (host: string) => Boolean(buildSettings.gateway) && host.endsWith('.test')

/** The URL by which a browser reaches a web page. */
export const reachablePageUrl = (url: string) => (isBehindGateway(new URL(url).hostname) ? viaGateway(url) : url)
