import type { UserActionScene } from '~/stores/statistics'

/** An in-app link as text, or what the back end sends in its place: a record with the link under `action`. */
export type ActionLink = string | Record<string, unknown>

export interface LinkOptions {
  /** Where the user came from, told to the pages that report it. */
  scene?: UserActionScene
  /** What the opened page can use of the page it was opened from, such as its goods. */
  extra?: unknown
  /** The link comes from a stranger's web page or from another app: it may open pages, and do nothing else. */
  fromOutside?: boolean
}

/** The app's front door: `app/` says at the start who opens links. */
export const linkSettings = {
  open: async (_link: ActionLink, _options: LinkOptions): Promise<boolean> => false,
}

/** Opens the page that a link names, from any floor above this one. Answers whether it did, and never fails. */
export const openActionLink = (link: ActionLink, options: LinkOptions = {}) => linkSettings.open(link, options)

/** Takes an in-app link apart. Answers nothing for any other text. */
export function readAppLink(link: string) {
  const [, rest] = link.match(/^\s*vo:(\/\/.*)/is) ?? []
  try {
    // Browsers differ in how they read addresses of a scheme that they don't know.
    const url = new URL(`https:${rest}`)
    if (url.host !== 'mall') return undefined
    return { path: url.pathname, query: Object.fromEntries(url.searchParams) as Record<string, string> }
  } catch {
    return undefined
  }
}

/** Whether a link leads to the page that was laid out for a site. Any other link of a site only says where to search. */
export function isSitePageLink(link: string) {
  const { path, query } = readAppLink(link) ?? {}
  return path === '/site' && Boolean(query?.page_id)
}
