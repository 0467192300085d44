import { shippingBanner } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** The advert on the tab 我的. */
const mineAdvert: MakePage = () => ({
  title: '我的',
  cards: [shippingBanner],
})

export default mineAdvert
