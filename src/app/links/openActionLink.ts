import { when } from 'mobx'
import { jsonToInt, jsonToString } from '~/api/road/read'
import { showUpgradeAdvice, showUpgradeDialog } from '~/features/upgrade/openers'
import { layers } from '~/navigation/layers'
import { type ActionLink, type LinkOptions, readAppLink } from '~/navigation/links'
import { appUpgrade } from '~/stores/config/upgrade'
import type { Link, Route } from './route'
import { routes } from './routes'

/**
 * Opens whatever an in-app link names, and answers whether it did. A link that only a newer version of the app knows
 * offers that version; one that cannot be read opens nothing. It never fails.
 */
export async function openActionLink(link: ActionLink, options: LinkOptions = {}): Promise<boolean> {
  const text = jsonToString(typeof link === 'string' ? link : link?.action)
  if (!text) return false
  console.debug(`[Action] ${text}`)
  const { path, query } = readAppLink(text) ?? {}
  if (!path || !query) return false
  const route = Object.hasOwn(routes, path) && routes[path]
  if (!route) {
    if (appUpgrade.isAvailable) void showUpgradeAdvice()
    return false
  }
  return !needsNewerApp(query, options) && follow(route, query, options)
}

/** `upgrade` in a link offers a newer version where there is one; above 1 nothing else will do. */
function needsNewerApp({ upgrade }: Link['query'], options: LinkOptions) {
  const isOffered = jsonToInt(upgrade) > 0 && appUpgrade.isAvailable
  if (isOffered) void offerNewerApp(options)
  return isOffered && jsonToInt(upgrade) > 1
}

/** Lays the offer over what the link opens: that would hide it otherwise, and a tab would close it. A stranger's link forces nobody. */
async function offerNewerApp({ fromOutside = false }: LinkOptions) {
  await new Promise((resolve) => setTimeout(resolve))
  await when(() => !layers.awaited.length)
  await showUpgradeDialog({ isForced: !fromOutside })
}

async function follow(route: Route, query: Link['query'], { scene, extra, goods, fromOutside }: LinkOptions) {
  if (route.acts && fromOutside) return false
  try {
    const values = { ...valuesOf(route, query), scene: query.pay_src ? { paySource: query.pay_src } : scene }
    const answer = route.open(values, { query, extra, goods, fromOutside })
    return (route.acts ? await answer : answer) !== false
  } catch (error) {
    console.debug(`[Action] leads nowhere: ${error}`)
    return false
  }
}

/** Whether a link names a page or a deed, with all that it needs. */
export function isUsable(link: string) {
  const { path = '', query = {} } = readAppLink(link) ?? {}
  const route = Object.hasOwn(routes, path) && routes[path]
  return Boolean(route && !missingIn(route, query))
}

const missingIn = ({ names }: Route, query: Link['query']) => names.find((name) => !name.endsWith('?') && !query[name])

function valuesOf(route: Route, query: Link['query']) {
  const missing = missingIn(route, query)
  if (missing) throw new TypeError(`${missing} is missing`)
  const taken = route.names.map((name) => name.replace('?', '')).filter((name) => query[name])
  return Object.fromEntries(taken.map((name) => [name, query[name]]))
}
