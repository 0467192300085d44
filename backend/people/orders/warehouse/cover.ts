import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { inYen } from '../../../catalogue/prices/money.ts'
import { servicesOf } from '../../../catalogue/prices/services.ts'
import { sellersOf } from '../../../catalogue/sellers.ts'
import { backText } from '../money.ts'
import type { Orders } from '../Orders.ts'
import { countOf, type Order, type OrderItem, ownOrder, rootOrder } from '../order.ts'
import { takeOffBill } from './takeOffBill.ts'

/** What pays for a goods that is not as the shopper ordered it, and up to how many yen. */
interface Cover {
  name: string
  upTo: number
}

/** The cover that the shopper has bought together with a goods. */
const boughtWith = (item: OrderItem): Cover[] =>
  servicesOf(item.services).flatMap(({ title, covers }) => (covers ? { name: title, upTo: covers } : []))

/** What pays for a goods in the warehouse that is the wrong one. Japan's largest shop takes back what it sells itself. */
export function coverOfWrong(item: OrderItem): Cover | undefined {
  const { seller, siteId } = item.goods
  const isTakenBack = siteId === siteIds.amazon && seller === sellersOf(siteId)[0]
  return isTakenBack ? { name: '日亚自营退货规则', upTo: Number.POSITIVE_INFINITY } : boughtWith(item)[0]
}

/** Whether cover will pay for a wrong goods as soon as the shopper complains, since he hasn't taken it as it is. */
export const isPayable = (item: OrderItem) =>
  Boolean(item.photos?.instead && coverOfWrong(item) && !item.isPaidOut && !item.complaint?.isClosed)

/** What pays for a goods that was damaged or lost on its way home. */
export function coverOnWay(item: OrderItem, order: Order): Cover | undefined {
  const isParcelInsured = rootOrder(order).parcel?.quote.isInsured
  return boughtWith(item)[0] ?? (isParcelInsured ? { name: '保价', upTo: Number.POSITIVE_INFINITY } : undefined)
}

/** Pays back what a goods has cost, as its cover promises. Answers the sentence that tells the shopper. */
export function payFor(item: OrderItem, order: Order, { name, upTo }: Cover, orders: Orders) {
  const own = ownOrder(item, order)
  item.isPaidOut = true
  const yen = Math.min(item.price * countOf(item), upTo, own.bill.total)
  return `已按${name}赔付${inYen(yen)}，${backText(takeOffBill(own, 'goods', yen, orders))}。`
}
