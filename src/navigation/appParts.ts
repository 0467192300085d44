import type { ActionLink, LinkOptions } from './links'

interface AppParts {
  /** Returns whether the link has opened a page or done something. */
  openLink: (link: ActionLink, options: LinkOptions) => Promise<boolean>
  /** All paths that a link may have, each with the names of its values. */
  linkPaths: () => Promise<Record<string, { names: string[] }>>
  /** Resolves with whether the user is new, or with undefined if they didn't sign in. */
  signIn: () => Promise<{ is_newbie: boolean } | undefined>
}

/** What the navigation needs from `app/`, which it can't import. `connectNavigation` provides it, and tests provide their own. */
export const appParts = {} as AppParts
