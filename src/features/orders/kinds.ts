import type { Order } from '~/api/orders/order'

/** Several orders that travel as one. */
export const isMerged = ({ order_type }: Pick<Order, 'order_type'>) => order_type === 20
