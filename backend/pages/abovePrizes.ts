import { paragraph } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** The cards above a shopper's prizes. */
const page: MakePage = () => ({
  title: '我的奖品',
  cards: [paragraph('奖品寄出后，点开奖品可以查看物流单号', { font_size: 26 })],
})
export default page
