import type { ShippingLine } from '~/api/shipping/line'
import { withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { canTake } from './ways'

interface Offer {
  value?: { express_list: ShippingLine[] }
  refresh: () => Promise<void>
}

/** Whether a port can be chosen. One that was out of reach is looked at again first: the customs may have let the goods in. */
export async function isPortFree(code: string, offer: Offer) {
  const find = () => offer.value?.express_list.flatMap(({ children }) => children).find(({ type }) => type === code)
  const known = find()
  if (known && canTake(known)) return true
  await withLoading(offer.refresh)
  const port = find()
  if (port && canTake(port)) return true
  if (port?.msg) void showNotice(port.msg, { title: `当前不可选${port.port_info?.port_desc ?? ''}口岸`, confirmText: '我知道了' })
  return false
}
