import { toYuan } from '../../../catalogue/prices/money.ts'
import type { Orders } from '../../../people/orders/Orders.ts'
import type { Order } from '../../../people/orders/order.ts'
import type { Freight } from '../../../people/orders/shipping/parcels.ts'
import { shippingChoicesOf } from '../../../people/orders/shipping/shippingChoices.ts'
import type { Due } from '../../../people/payments.ts'
import { outdatedFreight } from './pricing.ts'

/**
 * The payment of an order's freight. `price` is called again when the money has arrived, since another window may have changed
 * the parcel meanwhile, or used the coupon.
 */
export const freightDue = (orders: Orders, order: Order, price: () => Freight): Due => ({
  order_sn: order.sn,
  kind: 'express',
  title: `国际运费${order.sn}`,
  amount: toYuan(price().quote.due),
  onPaid: () => orders.ship(order, price()),
  isGivenBack: () => !order.parcel,
})

/** The freight of an order for a friend who pays it: as the shopper last saw it, but without the shopper's balance. */
export function freightForFriend(orders: Orders, id?: string) {
  const order = orders.findAvailableOrRefuse(orders.all.find((one) => one.id === id)?.sn)
  const { lastShown } = shippingChoicesOf(order)
  if (!lastShown) throw outdatedFreight()
  const price = () => {
    const freight = lastShown.priceNow()
    if (freight.quote.due !== lastShown.quote.due + lastShown.quote.balance) throw outdatedFreight()
    return freight
  }
  return { order, due: freightDue(orders, order, price) }
}
