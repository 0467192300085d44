import { parseUrl } from '~/api/client/parseUrl'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import type { UserActionScene } from '~/stores/statistics'
import { appParts } from './appParts'

/** An in-app link, or a record of the back end with the link under `action`. */
export type ActionLink = string | Record<string, unknown>

export interface LinkOptions {
  /** Where the user came from, for pages that report it. */
  scene?: UserActionScene
  /** Data that the calling page passes on, such as its item. */
  extra?: unknown
  /** The tapped item as its card shows it. Its page begins with that. */
  goods?: Partial<GoodsListItem>
  /** Whether the link comes from a web page, a push message or another app. If so, it may open pages, and do nothing else. */
  fromOutside?: boolean
  /** Whether the page opens unseen, right above the root page. */
  isBelow?: boolean
}

/** The link that opens a page, for the page's opener. */
export interface FollowedLink extends LinkOptions {
  /** Opens the page again after a reload. Undefined if a reload should drop the page. */
  text?: string
}

/**
 * The page of the link that has started the app. The home tab requests its cards after `arrival`, since the linked page needs the
 * connection first.
 */
export const linkedPage = { arrival: Promise.resolve() }

/** Returns whether a page opened, and never fails. */
export const openActionLink = (link: ActionLink, options: LinkOptions = {}) => appParts.openLink(link, options)

/** A keyword of a million letters would keep pages busy for seconds. */
const maxLength = 10_000

export function readLink(link: string, scheme: 'vo' | 'voapp') {
  if (link.length > maxLength) return undefined
  const [, rest] = link.match(new RegExp(`^\\s*${scheme}:(//.*)`, 'is')) ?? []
  // Browsers differ in how they parse URLs of a scheme that they don't know.
  const url = rest && parseUrl(`https:${rest}`)
  if (!url) return undefined
  return { host: url.host, path: url.pathname, query: Object.fromEntries(url.searchParams) as Record<string, string> }
}

export function readAppLink(link: string) {
  const read = readLink(link, 'vo')
  return read?.host === 'mall' ? read : undefined
}
