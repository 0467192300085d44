import { packagingCodes } from '../../../../src/api/checkout/serviceKinds.ts'
import type { Cargo, Piece } from '../../../catalogue/freight/cargo.ts'
import { isFragile, weightInSharedBox } from '../../../catalogue/freight/weights.ts'
import { sum } from '../../../catalogue/lists.ts'
import { gramsOf } from '../course.ts'
import { filingsOf } from '../customs/filing.ts'
import { countOf, isMerged, type Order, type OrderItem, ownOrder, remainingShare, statusText } from '../order.ts'
import { boughtCover } from '../warehouse/cover.ts'
import { photosAtDeparture } from '../warehouse/services.ts'
import { owedYen } from './owedFees.ts'

export function purchaseCost(order: Order) {
  const { goods, shipping, handling, fee } = order.bill
  return Math.round((goods + shipping + handling + fee) * remainingShare(order))
}

const pieceOf = (item: OrderItem, order: Order): Piece => ({
  goods: item.goods,
  price: item.price,
  count: countOf(item),
  grams: item.grams,
  isLarge: item.isLarge,
  isFragile: isFragile(item.goods) || Boolean(ownOrder(item, order).options.fragile?.includes(item.goods.pid)),
  isReinforced: item.services.packaging_type === packagingCodes.stronger,
  covered: item.isPaidOut ? item.price * item.count : boughtCover(item)?.upTo,
  filing: filingsOf(item, order),
})

export function cargoOfOrders(orders: Order[]): Cargo {
  const [first] = orders
  const areTogether = orders.length > 1 || Boolean(first && isMerged(first))
  const pieces = orders.flatMap((order) => order.items.filter(countOf).map((item) => pieceOf(item, order)))
  return {
    pieces,
    grams: orders.length > 1 ? weightInSharedBox(sum(orders.map(gramsOf))) : (first?.grams ?? 0),
    spent: sum(orders.map(purchaseCost)),
    isMerged: areTogether,
    isBundled: first?.madeBy === 'bundling',
    photos: photosAtDeparture(orders),
    owed: sum(orders.map(owedYen)),
    isMeasured: first?.isMeasured,
    heldBy: first?.hold && `订单${statusText(first)}，完成后才能操作`,
    packed: first?.packed,
  }
}
