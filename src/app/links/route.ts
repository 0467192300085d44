import type { FollowedLink, LinkOptions } from '~/navigation/links'

/** The values of a link's query, by name. A `?` at the end of a name means that the value may be missing. */
export type Values<Name extends string> = { [N in Name as N extends `${string}?` ? never : N]: string } & {
  [N in Name as N extends `${infer Optional}?` ? Optional : never]?: string
} & Pick<LinkOptions, 'scene'>

/** Each route passes it on to the opener of its page, so that a reload opens the page again. */
export interface Link extends FollowedLink {
  query: Record<string, string>
}

/** Returns `false` if the link leads nowhere. */
type Open<Name extends string> = (values: Values<Name>, link: Link) => unknown

export interface Route {
  names: string[]
  /** Whether the link does more than open a page. If so, links from outside can't use it. */
  acts: boolean
  /** Whether it only opens another app or customer service. If so, a link from outside asks first. */
  isOtherApp?: boolean
  /** Whether the page is a form. If so, it doesn't open again after a reload. */
  isForm?: boolean
  open: (values: object, link: Link) => unknown
}

export const opens = <Name extends string = never>(open: Open<Name>, ...names: Name[]): Route => ({
  names,
  acts: false,
  open: open as Route['open'],
})

export const opensForm = <Name extends string = never>(open: Open<Name>, ...names: Name[]): Route => ({
  ...opens(open, ...names),
  isForm: true,
})

export const acts = <Name extends string = never>(act: Open<Name>, ...names: Name[]): Route => ({
  ...opens(act, ...names),
  acts: true,
})

export const opensOtherApp = <Name extends string = never>(open: Open<Name>, ...names: Name[]): Route => ({
  ...acts(open, ...names),
  isOtherApp: true,
})
