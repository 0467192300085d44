import { usualRouteCode } from '../../../../src/api/shipping/knownLines.ts'
import { isDeclared } from '../../../catalogue/freight/lines.ts'
import type { ShippingRoute } from '../../../catalogue/freight/objections.ts'
import type { Shopper } from '../../../market.ts'
import type { Order } from '../../../people/orders/order.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'
import { chargeYen, findRoute, quoteFreight } from '../../../people/orders/shipping/freight.ts'
import { shippingChoicesOf } from '../../../people/orders/shipping/shippingChoices.ts'
import { freightTermsOf } from './pricing.ts'

/** If the recipient pays the duty on arrival, it is estimated by the usual route. */
export function declaredRoute(code?: string) {
  const route = findRoute(code || usualRouteCode)
  return route && isDeclared(route.line) ? route : findRoute(usualRouteCode)
}

/**
 * The freight of orders in one parcel. A single order is packed as the shopper has chosen. The duty on trade depends on the
 * freight, since both are declared.
 */
export function freightBy(route: ShippingRoute, orders: Order[], shopper: Shopper) {
  const [only, ...others] = orders
  const options = only && !others.length ? shippingChoicesOf(only).optionsFor(route.code) : {}
  return chargeYen(quoteFreight(cargoOfOrders(orders), route, options, freightTermsOf(shopper)), 'line')
}
