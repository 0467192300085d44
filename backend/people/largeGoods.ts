import { type LargeChoice, largeChoices } from '../../src/api/goods/codes.ts'
import { isLarge } from '../catalogue/freight/weights.ts'
import type { Goods } from '../catalogue/goods.ts'
import { memoized, type Shopper } from '../market.ts'

/** The shopper answers only once for each item. */
export const largeChoicesOf = memoized((_: Shopper) => new Map<string, LargeChoice>())

export const markAsLarge = (shopper: Shopper, { pid }: Goods) => void largeChoicesOf(shopper).set(pid, largeChoices.large)
export const isMarkedAsLarge = (shopper: Shopper, { pid }: Pick<Goods, 'pid'>) =>
  largeChoicesOf(shopper).get(pid) === largeChoices.large

/** Whether the item is large by itself or by the shopper's answer. It is offered no services, since its photos are free. */
export const isLargeFor = (shopper: Shopper, goods: Goods) => isLarge(goods) || isMarkedAsLarge(shopper, goods)
