import { paragraph } from './parts/cards.ts'
import { page } from './parts/page.ts'

export default page('我的奖品', () => [paragraph('奖品寄出后，点开奖品可以查看物流单号', { font_size: 26 })])
