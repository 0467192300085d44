import { openOrderDetailPage } from './openers'

/** The way on where something can't be done for an order any more: its own page says how it is now. */
export const toOrder = (order_sn: string) => ({ text: '查看订单', act: () => openOrderDetailPage({ order_sn }) })
