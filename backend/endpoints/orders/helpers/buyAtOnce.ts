import { Refusal } from '../../../endpoint.ts'
import type { Shopper } from '../../../market.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import { needSpeedCoupon } from '../../checkout/helpers/speed.ts'
import { speedInfo } from '../records/flags.ts'

export function buyAtOnce(shopper: Shopper, sn?: string) {
  const orders = ordersOf(shopper)
  const order = orders.find(sn)
  if (order.options.isHurried) return
  orders.ready(order)
  const coupon = needSpeedCoupon(shopper)
  if (!speedInfo(order, orders)?.show_entry) throw new Refusal(4113, '该订单不能使用秒切券')
  orders.hurry(order, coupon)
}
