import { when } from 'mobx'
import { jsonToInt, jsonToString } from '~/api/client/read'
import { delay } from '~/device/clock'
import { withoutQuery } from '~/device/userLog'
import { showUpgradeAdvice, showUpgradeDialog } from '~/features/upgrade/openers'
import { layers } from '~/navigation/layers'
import { type ActionLink, type LinkOptions, readAppLink } from '~/navigation/links'
import { appUpgrade } from '~/stores/config/upgrade'
import { confirmOtherApp } from './actions'
import type { Link, Route } from './route'
import { routes } from './routes'

/** Returns whether the link opened anything. Never fails. */
export async function followLink(link: ActionLink, options: LinkOptions = {}): Promise<boolean> {
  const text = jsonToString(typeof link === 'string' ? link : link?.action)
  if (!text) return false
  console.debug(`[Action] ${withoutQuery(text)}`)
  const { path, query } = readAppLink(text) ?? {}
  if (!path || !query) return false
  const route = Object.hasOwn(routes, path) && routes[path]
  if (!route) {
    if (appUpgrade.isAvailable) void showUpgradeAdvice()
    return false
  }
  if (needsNewerApp(query, options)) return false
  return openRoute(route, { ...options, query, text: route.acts || route.isForm ? undefined : text })
}

/** A link's `upgrade` offers a newer version if there is one. If it is above 1, the link then opens nothing else. */
function needsNewerApp({ upgrade }: Link['query'], options: LinkOptions) {
  const isOffered = jsonToInt(upgrade) > 0 && appUpgrade.isAvailable
  if (isOffered) void offerNewerApp(options)
  return isOffered && jsonToInt(upgrade) > 1
}

/**
 * Offers the newer version once the link's page has opened, since that would cover the offer. A link from outside can't force the
 * user to accept.
 */
async function offerNewerApp({ fromOutside = false }: LinkOptions) {
  await delay()
  await when(() => !layers.loadingLayers.length)
  await showUpgradeDialog({ isForced: !fromOutside })
}

async function openRoute(route: Route, link: Link) {
  if (route.acts && link.fromOutside && !(route.isOtherApp && (await confirmOtherApp()))) return false
  try {
    const { query, scene } = link
    const values = { ...valuesOf(route, query), scene: query.pay_src ? { paySource: query.pay_src } : scene }
    const result = route.open(values, link)
    // The opener of a page resolves only once the page closes.
    return (route.acts ? await result : result) !== false
  } catch (error) {
    console.debug(`[Action] leads nowhere: ${error}`)
    return false
  }
}

function valuesOf({ names }: Route, query: Link['query']) {
  const missing = names.find((name) => !name.endsWith('?') && !query[name])
  if (missing) throw new TypeError(`${missing} is missing`)
  const presentNames = names.map((name) => name.replace('?', '')).filter((name) => query[name])
  return Object.fromEntries(presentNames.map((name) => [name, query[name]]))
}
