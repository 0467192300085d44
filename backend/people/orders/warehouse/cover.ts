import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { chosenServices } from '../../../catalogue/prices/services.ts'
import { sellersOf } from '../../../catalogue/sellers.ts'
import { refundText, sentence, totalYen } from '../money.ts'
import type { Orders } from '../Orders.ts'
import { countOf, type Order, type OrderItem, ownOrder, rootOrder } from '../order.ts'
import { refundPart } from './takeOffBill.ts'

/** A cover for wrong, damaged or lost items, and its limit in yen. */
interface Cover {
  name: string
  upTo: number
}

/** The parts of a split item share the cover. */
export function boughtCover({ services, covered }: OrderItem): Cover | undefined {
  const cover = chosenServices(services).find(({ covers }) => covers)
  return cover?.covers ? { name: cover.title, upTo: Math.max(0, cover.covers - covered.yen) } : undefined
}

/** Japan's largest shop takes back what it sells itself. */
export function coverForWrongItem(item: OrderItem): Cover | undefined {
  const { seller, siteId } = item.goods
  const isTakenBack = siteId === siteIds.amazon && seller === sellersOf(siteId)[0]
  return isTakenBack ? { name: '日亚自营退货规则', upTo: Number.POSITIVE_INFINITY } : boughtCover(item)
}

export const canPayOut = (item: OrderItem) =>
  Boolean(item.photos?.wrongItem && coverForWrongItem(item) && !item.isPaidOut && !item.complaint?.isClosed)

/** An insured parcel pays the whole declared price. */
export const coverInTransit = (item: OrderItem, order: Order): Cover | undefined =>
  rootOrder(order).parcel?.quote.isInsured ? { name: '保价', upTo: Number.POSITIVE_INFINITY } : boughtCover(item)

export function payOutCover(item: OrderItem, order: Order, { name, upTo }: Cover, orders: Orders) {
  const originalOrder = ownOrder(item, order)
  item.isPaidOut = true
  const yen = Math.min(item.price * countOf(item), upTo, totalYen(originalOrder.due) - totalYen(originalOrder.returned))
  item.covered.yen += yen
  return sentence(`已按${name}赔付`, refundText(refundPart(originalOrder, yen, orders)))
}
