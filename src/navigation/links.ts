import type { UserActionScene } from '~/stores/statistics'

/** An in-app link as text, or the action map that the back end sends in its place. */
export type ActionLink = string | Record<string, unknown>

export interface LinkOptions {
  /** Where the user came from, told to the pages that report it. */
  scene?: UserActionScene
}

/** The app's front door: `app/` says at the start who opens links. */
export const linkSettings = {
  open: async (_link: ActionLink, _options: LinkOptions): Promise<void> => {},
}

/** Opens the page that a link names, from any floor above this one. */
export const openActionLink = (link: ActionLink, options: LinkOptions = {}) => linkSettings.open(link, options)
