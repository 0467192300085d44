import { usualWay } from '../../../../src/api/shipping/knownLines.ts'
import { isDeclared } from '../../../catalogue/freight/lines.ts'
import type { Way } from '../../../catalogue/freight/objections.ts'
import type { Shopper } from '../../../market.ts'
import type { Order } from '../../../people/orders/order.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'
import { chargeIn, findWay, quoteFreight } from '../../../people/orders/shipping/freight.ts'
import { standingOf } from './pricing.ts'

/** The recipient pays the customs of other lines himself: they are reckoned like post. */
export function declaredWay(code?: string) {
  const way = findWay(code || usualWay)
  return way && isDeclared(way.line) ? way : findWay(usualWay)
}

/** What some orders would pay for the way home as one parcel. As trade, that is declared with the goods. */
export const freightBy = (way: Way, orders: Order[], shopper: Shopper, reinforcement?: number[]) =>
  chargeIn(quoteFreight(cargoOfOrders(orders), way, { reinforcement }, standingOf(shopper)), 'line')
