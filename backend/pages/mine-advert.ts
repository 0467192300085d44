import { shippingBanner } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** The advert among the entries of the user's own tab. */
const mineAdvert: MakePage = () => ({
  title: '我的',
  cards: [shippingBanner],
})

export default mineAdvert
