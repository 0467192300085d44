import { jsonToStringList } from '~/api/client/read'
import type { Order } from '~/api/orders/order'
import type { Layer } from '~/navigation/layers'
import { openActionLink } from '~/navigation/links'
import { popup } from '~/navigation/opener'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { queuePopup } from '~/ui/feedback/popupQueue'
import { loadPictures } from '~/ui/picture/loadPictures'

export type Pop = NonNullable<Order['pop']>

const showPopup = popup<{ pop: Pop }, boolean>(() => import('./OrderPopup'))

const ordersWithPopShown = new StoredUserValue('orders_with_pop_shown', jsonToStringList)
const maxStored = 100

export async function showOrderPopup({ order_sn, pop }: Order, layer: Pick<Layer, 'phase'>) {
  const wasShown = () => ordersWithPopShown.value.includes(order_sn)
  if (!pop?.flag || !pop.img || wasShown()) return
  const show = () => {
    ordersWithPopShown.set([...ordersWithPopShown.value, order_sn].slice(-maxStored))
    return showPopup({ pop })
  }
  const load = () => Promise.all([showPopup.load(), loadPictures(pop.img)])
  if (await queuePopup(show, { page: layer, load, isPast: wasShown }))
    await openActionLink(pop.action || 'vo://mall/main', { scene: { kind: 'orderDetail' } })
}
