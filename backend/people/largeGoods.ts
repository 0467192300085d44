import { type LargeChoice, largeChoices } from '../../src/api/goods/codes.ts'
import type { Goods } from '../catalogue/goods.ts'
import { memoized, type Shopper } from '../market.ts'

/** The shopper answers only once for each item. */
export const largeChoicesOf = memoized((_: Shopper) => new Map<string, LargeChoice>())

export const markAsLarge = (shopper: Shopper, { pid }: Goods) => void largeChoicesOf(shopper).set(pid, largeChoices.large)
export const isMarkedAsLarge = (shopper: Shopper, { pid }: Pick<Goods, 'pid'>) =>
  largeChoicesOf(shopper).get(pid) === largeChoices.large
