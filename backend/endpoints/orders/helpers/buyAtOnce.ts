import { Refusal } from '../../../endpoint.ts'
import type { Shopper } from '../../../market.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import { speedCouponOrRefuse } from '../../checkout/helpers/speed.ts'
import { speedInfo } from '../records/flags.ts'

export function buyAtOnce(shopper: Shopper, sn?: string) {
  const orders = ordersOf(shopper)
  const order = orders.findOrRefuse(sn)
  orders.idleOrRefuse(order)
  const coupon = speedCouponOrRefuse(shopper)
  if (!speedInfo(order, orders)?.show_entry) throw new Refusal(4113, '该订单不能使用秒切券')
  orders.expedite(order, coupon)
}
