import type { OrderGoods } from '~/api/orders/orderGoods'

/** Whether customs have refused an item. Its tag in the order then has a button for describing it. */
export const isSentBack = ({ tags_v2 }: OrderGoods) => tags_v2.some(({ button }) => button.some(({ type }) => type === 'edit'))
