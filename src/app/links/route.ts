import type { LinkOptions } from '~/navigation/links'

/** The values that a path takes, by their names in the query. A `?` ends the name of one that may be missing. */
export type Values<Name extends string> = { [N in Name as N extends `${string}?` ? never : N]: string } & {
  [N in Name as N extends `${infer Optional}?` ? Optional : never]?: string
} & Pick<LinkOptions, 'scene'>

export interface Link extends Pick<LinkOptions, 'extra' | 'goods' | 'fromOutside'> {
  /** Everything that stands behind the `?` of the link. */
  query: Record<string, string>
}

/** Answers `false` when the link leads nowhere. */
type Open<Name extends string> = (values: Values<Name>, link: Link) => unknown

export interface Route {
  names: string[]
  /** Whether it does more than open a page, which links from outside may not. */
  acts: boolean
  open: (values: object, link: Link) => unknown
}

export const opens = <Name extends string = never>(open: Open<Name>, ...names: Name[]): Route => ({
  names,
  acts: false,
  open: open as Route['open'],
})

export const acts = <Name extends string = never>(act: Open<Name>, ...names: Name[]): Route => ({
  ...opens(act, ...names),
  acts: true,
})
