import type { Order } from '~/api/orders/order'

/** It was made of others, or others were made of it. */
export const isMerged = ({ order_type }: Pick<Order, 'order_type'>) => order_type === 20
