import { type LargeChoice, largeChoices } from '../../src/api/goods/codes.ts'
import type { Goods } from '../catalogue/goods.ts'
import { memoized, type Shopper } from '../market.ts'

/** What a shopper said of goods that may be large, so that nobody is asked twice. */
export const largeAnswers = memoized((_: Shopper) => new Map<string, LargeChoice>())

export const sayItIsLarge = (shopper: Shopper, { pid }: Goods) => void largeAnswers(shopper).set(pid, largeChoices.large)
export const saysItIsLarge = (shopper: Shopper, { pid }: Pick<Goods, 'pid'>) =>
  largeAnswers(shopper).get(pid) === largeChoices.large
