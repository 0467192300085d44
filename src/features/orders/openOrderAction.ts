import { openOrderDetailPage } from './openers'

/** A button for error messages. It opens the order's page, which says why something isn't possible any more. */
export const openOrderAction = (order_sn: string) => ({ text: '查看订单', act: () => openOrderDetailPage({ order_sn }) })
