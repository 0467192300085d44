import type { MakePage } from './parts/page.ts'

/** The cards on the page of each order, between its goods and its bill. There are none, since none would fit every order. */
const onOrders: MakePage = () => ({
  title: '订单',
  cards: [],
})

export default onOrders
