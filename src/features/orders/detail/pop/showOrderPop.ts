import type { Order } from '~/api/orders/order'
import { preferences } from '~/device/preferences'
import { openActionLink } from '~/navigation/links'
import { popup } from '~/navigation/opener'
import { inTurn } from '~/ui/feedback/queue'

export type Pop = NonNullable<Order['pop']>

const openPop = inTurn(popup<{ pop: Pop }, boolean>(() => import('./OrderPop')))

const key = 'orders_with_pop_shown'
const mostKept = 100

/** Shows the picture that came with an order, once, and opens its link for whoever taps it. */
export async function showOrderPop({ order_sn, pop }: Order) {
  const shown = preferences.readTexts(key) ?? []
  if (pop?.flag !== 1 || !pop.img || shown.includes(order_sn)) return
  preferences.write(key, [...shown, order_sn].slice(-mostKept))
  if (await openPop({ pop })) await openActionLink(pop.action || 'vo://mall/main', { scene: { kind: 'orderDetail' } })
}
