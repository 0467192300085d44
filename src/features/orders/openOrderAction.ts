import { openOrderDetailPage } from './openers'

/** A button that opens an order's page, for errors because something isn't possible for the order any more: its page says why. */
export const openOrderAction = (order_sn: string) => ({ text: '查看订单', act: () => openOrderDetailPage({ order_sn }) })
