import { orderGetListV1 } from '~/api/orders/operations'
import { orderListTabs } from '~/api/orders/tabs'

/** Finds an unpaid order of the user's that contains all these items. */
export async function findUnpaidOrder(pids: readonly string[]) {
  const { list } = await orderGetListV1({ order_status: orderListTabs.pendingPay, page: 1 })
  return list.find(({ goods_list }) => pids.every((id) => goods_list.some(({ pid }) => pid === id)))
}
