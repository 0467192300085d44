import { picture, searchFor } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** The cards above the newest goods of the shops. */
const shopNews: MakePage = () => ({
  title: '店铺上新',
  cards: [picture('banner-newyear', searchFor('福袋'), 2.34375)],
})
export default shopNews
