import { type LargeChoice, largeChoices } from '../../src/api/goods/codes.ts'
import type { Goods } from '../catalogue/goods.ts'
import { memoized, type Shopper } from '../market.ts'

/** The shopper's answers whether an item is large, so that they are asked only once. */
export const largeAnswers = memoized((_: Shopper) => new Map<string, LargeChoice>())

export const sayItIsLarge = (shopper: Shopper, { pid }: Goods) => void largeAnswers(shopper).set(pid, largeChoices.large)
export const saysItIsLarge = (shopper: Shopper, { pid }: Pick<Goods, 'pid'>) =>
  largeAnswers(shopper).get(pid) === largeChoices.large
