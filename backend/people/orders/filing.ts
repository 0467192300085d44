import type { GoodsTag } from '../../../src/api/lists/goodsListItem.ts'
import { type Filings, filedBefore, filedEverywhere } from '../../catalogue/freight/filing.ts'
import type { Sent } from '../../family.ts'
import type { Order, OrderItem } from './order.ts'

/** What customs know of a goods in an order. */
export const filingsOf = ({ goods }: OrderItem, { wishes }: Order): Filings =>
  wishes.isFiled ? filedEverywhere : filedBefore(goods)

/** What the shopper is to do so that customs let a goods in. */
export const filingOf = (_item: OrderItem, _order: Order): Sent<GoodsTag>[] => []
