import type { OrderGoods } from '~/api/orders/orderGoods'

/** The tag of an item that customs have refused has a button for describing it. */
export const isSentBack = ({ tags_v2 }: OrderGoods) => tags_v2.some(({ button }) => button.some(({ type }) => type === 'edit'))
