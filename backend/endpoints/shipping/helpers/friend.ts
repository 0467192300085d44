import type { Shopper } from '../../../market.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import { choicesFor } from '../../../people/orders/shipping/shippingChoices.ts'
import { outdatedFreight } from './pricing.ts'

/** The way home of an order for a friend who pays it: as the shopper has last seen it, but without the shopper's balance. */
export function freightForFriend(shopper: Shopper, id?: string) {
  const orders = ordersOf(shopper)
  const order = orders.free(orders.all.find((one) => one.id === id)?.sn)
  const { told } = choicesFor(order)
  if (!told) throw outdatedFreight()
  const { quote, priceNow } = told
  const due = quote.due + quote.balance
  const pay = () => {
    const freight = priceNow()
    if (freight.quote.due !== due) throw outdatedFreight()
    orders.send(order, freight)
  }
  return { order, due, pay }
}
