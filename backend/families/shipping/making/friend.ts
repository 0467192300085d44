import { Refusal } from '../../../family.ts'
import type { Shopper } from '../../../market.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import { choicesFor } from '../../../people/orders/shipping/shippingChoices.ts'

/** The way home of an order for a friend who pays it: as the shopper has last seen it, but without the shopper's balance. */
export function freightForFriend(shopper: Shopper, id?: string) {
  const orders = ordersOf(shopper)
  const order = orders.free(orders.all.find((one) => one.id === id)?.sn)
  const { told } = choicesFor(order)
  if (!told) throw new Refusal(4306, '运费有更新，请确认后再支付')
  const { quote, coupon } = told
  const due = quote.due + quote.balance
  return { order, due, pay: () => void orders.send(order, { quote: { ...quote, due, balance: 0 }, coupon }) }
}
