import { shippingBanner } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** Stands on every order, between its goods and what was paid for them. */
const onOrders: MakePage = () => ({
  title: '订单',
  cards: [shippingBanner],
})

export default onOrders
