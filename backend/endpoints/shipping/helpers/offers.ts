import type { ShippingLine } from '../../../../src/api/shipping/line.ts'
import type { JsonOf } from '../../../endpoint.ts'
import type { Shopper } from '../../../market.ts'
import { isVerified } from '../../../people/account/identities.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import { isMerged, isReadyToPack, type Order } from '../../../people/orders/order.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'
import { quoteLines, type ShippingOptions } from '../../../people/orders/shipping/freight.ts'
import { shippingChoicesOf } from '../../../people/orders/shipping/shippingChoices.ts'
import { parcelsAtCustoms } from '../../../people/orders/timetable.ts'
import { lineRecord } from './lines.ts'
import { freightTermsOf } from './pricing.ts'

function splitLink(order: Order) {
  if (!isReadyToPack(order)) return undefined
  if (isMerged(order)) return `<a href="vo://mall/order_detail?order_sn=${order.sn}">撤销合单</a>`
  return order.children.length ? undefined : `<a href="vo://mall/split_order/apply?order_sn=${order.sn}">拆单</a>`
}

/** Several orders are treated as if they were merged. */
export function offersFor(
  shopper: Shopper,
  orders: Order[],
  options: ShippingOptions,
  consignee = orders[0]?.address?.consignee,
): JsonOf<ShippingLine>[] {
  const cargo = cargoOfOrders(orders)
  const [first] = orders
  const single = orders.length === 1 ? first : undefined
  const choices = single && shippingChoicesOf(single)
  const travelling = {
    cargo,
    orderSns: orders.map(({ sn }) => sn),
    isVerified: isVerified(shopper),
    waitsFor: parcelsAtCustoms(consignee, ordersOf(shopper).all).map(({ sn }) => sn),
    isBeingMeasured: first?.hold?.kind === 'measure',
    parting: single && splitLink(single),
    reinforcementFor: (code: string) => choices?.reinforcementFor(code) ?? [],
  }
  const offers = quoteLines(cargo, (code) => ({ ...choices?.optionsFor(code), ...options }), freightTermsOf(shopper))
  return offers.map((offer) => lineRecord(offer, travelling))
}
