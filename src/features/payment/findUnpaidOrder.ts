import { parseTime } from '~/api/client/chinaTime'
import { orderGetListV1 } from '~/api/orders/operations'
import { orderListTabs } from '~/api/orders/tabs'

/** `since` is in milliseconds. */
export async function findUnpaidOrder(pids: readonly string[], since = 0) {
  const { list } = await orderGetListV1({ order_status: orderListTabs.pendingPay, page: 1 })
  return list.find(
    ({ goods_list, created_at }) =>
      pids.every((id) => goods_list.some(({ pid }) => pid === id)) && (parseTime(created_at) ?? since) >= since,
  )
}
