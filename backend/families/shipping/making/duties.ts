import { usualWay } from '../../../../src/api/shipping/knownLines.ts'
import { isDeclared } from '../../../catalogue/freight/lines.ts'
import type { Way } from '../../../catalogue/freight/objections.ts'
import type { Shopper } from '../../../market.ts'
import type { Order } from '../../../people/orders/order.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'
import { chargeIn, findWay, quoteFreight } from '../../../people/orders/shipping/freight.ts'
import { standingOf } from './pricing.ts'

/**
 * Finds the way for whose customs the duty is worked out. On lines whose recipients pay the duty themselves, it is
 * estimated as on the usual way.
 */
export function declaredWay(code?: string) {
  const way = findWay(code || usualWay)
  return way && isDeclared(way.line) ? way : findWay(usualWay)
}

/** What the freight of some orders would cost in one parcel. For trade, the freight is declared together with the goods. */
export const freightBy = (way: Way, orders: Order[], shopper: Shopper, reinforcement?: number[]) =>
  chargeIn(quoteFreight(cargoOfOrders(orders), way, { reinforcement }, standingOf(shopper)), 'line')
