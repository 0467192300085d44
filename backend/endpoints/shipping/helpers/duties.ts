import { usualWay } from '../../../../src/api/shipping/knownLines.ts'
import { isDeclared } from '../../../catalogue/freight/lines.ts'
import type { Way } from '../../../catalogue/freight/objections.ts'
import type { Shopper } from '../../../market.ts'
import type { Order } from '../../../people/orders/order.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'
import { chargeIn, findWay, quoteFreight } from '../../../people/orders/shipping/freight.ts'
import { choicesFor } from '../../../people/orders/shipping/shippingChoices.ts'
import { standingOf } from './pricing.ts'

/** If the recipient pays the duty on arrival, it is estimated by the usual route. */
export function declaredWay(code?: string) {
  const way = findWay(code || usualWay)
  return way && isDeclared(way.line) ? way : findWay(usualWay)
}

/**
 * The freight of orders in one parcel. A single order is packed as the shopper has chosen. The duty on trade depends on the
 * freight, since both are declared.
 */
export function freightBy(way: Way, orders: Order[], shopper: Shopper) {
  const [only, ...others] = orders
  const options = only && !others.length ? choicesFor(only).optionsFor(way.code) : {}
  return chargeIn(quoteFreight(cargoOfOrders(orders), way, options, standingOf(shopper)), 'line')
}
