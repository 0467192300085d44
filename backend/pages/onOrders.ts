import { shippingBanner } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** The cards on the page of each order, between its goods and its bill. */
const onOrders: MakePage = () => ({
  title: '订单',
  cards: [shippingBanner],
})

export default onOrders
