import { usualWay } from '../../../../src/api/shipping/knownLines.ts'
import { isDeclared } from '../../../catalogue/freight/lines.ts'
import type { Way } from '../../../catalogue/freight/objections.ts'
import type { Shopper } from '../../../market.ts'
import type { Order } from '../../../people/orders/order.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'
import { chargeIn, findWay, quoteFreight } from '../../../people/orders/shipping/freight.ts'
import { choicesFor } from '../../../people/orders/shipping/shippingChoices.ts'
import { standingOf } from './pricing.ts'

/**
 * Finds the way for whose customs the duty is worked out. On lines whose recipients pay the duty themselves, it is
 * estimated as on the usual way.
 */
export function declaredWay(code?: string) {
  const way = findWay(code || usualWay)
  return way && isDeclared(way.line) ? way : findWay(usualWay)
}

/**
 * What the freight of some orders would cost in one parcel, packed as the shopper has chosen for a single one. For trade, the freight is
 * declared together with the goods, so the duty depends on it.
 */
export function freightBy(way: Way, orders: Order[], shopper: Shopper) {
  const [only, ...others] = orders
  const options = only && !others.length ? choicesFor(only).optionsFor(way.code) : {}
  return chargeIn(quoteFreight(cargoOfOrders(orders), way, options, standingOf(shopper)), 'line')
}
