import { buildSettings } from '~/device/settings'

/** The back ends of the service: the real one, and those for testing. */
export const realmTypes = ['online', 'qa1', 'qa2', 'qa3', 'qa4', 'qa5', 'qa6', 'qa7', 'qa8', 'qa9', 'vo1', 'vo2'] as const
export type RealmType = (typeof realmTypes)[number]

/** What decides where requests go. The stores write it. */
export const hostChoice = {
  useHttps: true,
  realm: 'online' as RealmType,
  /** The host that a developer has typed on the developer page. It counts before all others. */
  override: '',
  /** The host that the app has switched to after another one couldn't be reached. */
  selected: (): string | undefined => undefined,
  useProductionAi: true,
}

const address = (host: string) => `${hostChoice.useHttps ? 'https' : 'http'}://${host}`

export const currentApiEnvironment = (): RealmType => (buildSettings.isDebugBuild ? hostChoice.realm : 'online')

export function buildApiHostUrl(environment: RealmType, hostPrefix?: string) {
  const chosen = hostChoice.override || (!hostPrefix && hostChoice.selected())
  const suffix = environment === 'online' ? '' : `-${environment}`
  return address(chosen || `${hostPrefix || 'mapi'}${suffix}.${buildSettings.mainDomain}`)
}

/** Where the service's web pages lie. */
export function buildMobileWebHostUrl() {
  const realm = currentApiEnvironment()
  return address(realm === 'online' ? `m.${buildSettings.alternateDomain}` : `m-${realm}.${buildSettings.mainDomain}`)
}

export const buildAiSearchHostUrl = () => address(hostChoice.useProductionAi ? buildSettings.aiHost : buildSettings.aiTestHost)

/** The host that knows which goods go together. */
export const buildRecommendationHostUrl = () => address(buildSettings.recommendationHost)

/** Whether a host is one of the service's own. */
export const isServiceHost = (host: string) =>
  [buildSettings.mainDomain, buildSettings.alternateDomain].some((domain) => host === domain || host.endsWith(`.${domain}`))

/**
 * Whether a web page comes through the gateway: those of invented hosts, whose names don't exist on the web. A real page has to stay on its
 * own host. It would otherwise have the app's origin, and in a window of its own could read what the app keeps.
 */
export const isBehindGateway = (host: string) => Boolean(buildSettings.gateway) && host.endsWith('.test')
