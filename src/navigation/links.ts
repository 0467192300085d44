import type { GoodsListItem } from '~/api/lists/goodsListItem'
import type { UserActionScene } from '~/stores/statistics'

/** An in-app link as text, or what the back end sends in its place: a record with the link under `action`. */
export type ActionLink = string | Record<string, unknown>

export interface LinkOptions {
  /** Where the user came from, told to the pages that report it. */
  scene?: UserActionScene
  /** What the opened page can use of the page it was opened from, such as its goods. */
  extra?: unknown
  /** The tapped goods, as its card shows it: its page begins with that. */
  goods?: Partial<GoodsListItem>
  /** The link comes from a stranger's web page or from another app: it may open pages, and do nothing else. */
  fromOutside?: boolean
}

/** Opens links for all floors below `app/`, which sets these functions at the start. */
export const linkSettings = {
  open: async (_link: ActionLink, _options: LinkOptions): Promise<boolean> => false,
  /** Every path that a link may have, each with the names that its query takes. */
  paths: async (): Promise<Record<string, { names: string[] }>> => ({}),
}

/** The page of the link that has started the app. The home tab requests its cards after `arrival`: the linked page needs the connection. */
export const linkedPage = { arrival: Promise.resolve() }

/** Opens the page that a link names, from any floor above this one. Returns whether it did, and never fails. */
export const openActionLink = (link: ActionLink, options: LinkOptions = {}) => linkSettings.open(link, options)

/** The length of the longest link that is read. Pages would work for seconds with a million letters instead of a keyword. */
const longest = 10_000

/** Takes a link of the app's own scheme apart. Returns nothing for any other text. */
export function readLink(link: string, scheme: 'vo' | 'voapp') {
  if (link.length > longest) return undefined
  const [, rest] = link.match(new RegExp(`^\\s*${scheme}:(//.*)`, 'is')) ?? []
  if (!rest) return undefined
  try {
    // Browsers differ in how they read addresses of a scheme that they don't know.
    const { host, pathname, searchParams } = new URL(`https:${rest}`)
    return { host, path: pathname, query: Object.fromEntries(searchParams) as Record<string, string> }
  } catch {
    return undefined
  }
}

export function readAppLink(link: string) {
  const read = readLink(link, 'vo')
  return read?.host === 'mall' ? read : undefined
}
