import type { Order } from '~/api/orders/order'
import { jsonToStringList } from '~/api/road/read'
import { openActionLink } from '~/navigation/links'
import { popup } from '~/navigation/opener'
import { UserValue } from '~/stores/kept/UserValue'
import { inTurn } from '~/ui/feedback/queue'

export type Pop = NonNullable<Order['pop']>

const openPop = inTurn(popup<{ pop: Pop }, boolean>(() => import('./OrderPop')))

const ordersWithPopShown = new UserValue('orders_with_pop_shown', jsonToStringList)
const mostKept = 100

/** Shows the picture that came with an order, once, and opens its link for whoever taps it. */
export async function showOrderPop({ order_sn, pop }: Order) {
  const shown = ordersWithPopShown.value
  if (!pop?.flag || !pop.img || shown.includes(order_sn)) return
  ordersWithPopShown.keep([...shown, order_sn].slice(-mostKept))
  if (await openPop({ pop })) await openActionLink(pop.action || 'vo://mall/main', { scene: { kind: 'orderDetail' } })
}
