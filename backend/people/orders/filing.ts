import type { GoodsTag } from '../../../src/api/lists/goodsListItem.ts'
import { type Filings, filedBefore, filedEverywhere, filing } from '../../catalogue/freight/filing.ts'
import type { Sent } from '../../family.ts'
import type { Orders } from './Orders.ts'
import type { Order, OrderItem } from './order.ts'

/** What customs know of a goods in an order. */
export const filingsOf = ({ goods, filings }: OrderItem, { wishes }: Order): Filings =>
  filings ?? (wishes.isFiled ? filedEverywhere : filedBefore(goods))

/** A goods isn't any more what customs know. Where that is wanted, they look at it anew, and let it in. */
export function fileAgain(item: OrderItem, orders: Orders, isWanted: boolean) {
  const filings: Filings = isWanted ? { NBHTT_CC: filing.inReview, TJHTT_CC: filing.inReview } : {}
  item.filings = filings
  if (isWanted) orders.later(2, () => Object.assign(filings, { NBHTT_CC: filing.passed, TJHTT_CC: filing.passed }))
}

/** What the shopper is to do so that customs let a goods in. */
export const filingOf = (_item: OrderItem, _order: Order): Sent<GoodsTag>[] => []
