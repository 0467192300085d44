import type { ShippingLine } from '~/api/shipping/line'
import { withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { isSelectable } from './routes'

interface Offer {
  value?: { express_list: ShippingLine[] }
  refresh: () => Promise<unknown>
}

/** Reloads the prices of a closed port first, since customs may have accepted the filing. */
export async function checkPort(code: string, offer: Offer) {
  const find = () => offer.value?.express_list.flatMap(({ children }) => children).find(({ type }) => type === code)
  const route = find()
  if (route && isSelectable(route)) return true
  await withLoading(offer.refresh)
  const port = find()
  if (port && isSelectable(port)) return true
  void showNotice(port?.msg, { title: `当前不可选${port?.port_info?.port_desc ?? ''}口岸`, confirmText: '我知道了' })
  return false
}
