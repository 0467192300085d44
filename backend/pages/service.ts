import { web } from './home/cards.ts'
import { drawing } from './parts/cards.ts'
import type { CardData, MakePage } from './parts/page.ts'

const chapter = (name: string, text: string, page?: string): CardData[] => [
  {
    type: 'title',
    conf: { name, font_size: 34, ...(page && { action: web(page), action_name: '详细说明', action_color: '#9e9e9e' }) },
  },
  { type: 'text', conf: { text, font_size: 28, color: '#6e6e6e' } },
]

/** What the service does, and what it leaves to the buyer. */
const service: MakePage = () => ({
  title: '服务说明',
  cards: [
    { type: 'img', conf: { scale: 3.75 }, list: [{ img: drawing('banner-shipping-slim'), action: web('Help/buy') }] },
    ...chapter('代购', '您选好日本网站上的商品，我们代您下单、付款、收货。卖家缺货时全额退款。', 'Help/buy'),
    ...chapter('竞拍', '您出价，我们代您竞拍。没有得标，冻结的金额立即退回。'),
    ...chapter('仓储', '商品到达东京仓后免费保管60天。可以拍照验货，也可以几件合成一箱。'),
    ...chapter('寄回国', '您选择物流方式并支付国际运费，我们打包、报关、寄出，全程可以查询。', 'Help/logistics'),
    ...chapter('费用', '商品价格、手续费和日本运费在下单时支付，国际运费和关税在寄出前支付。', 'Help/price'),
    { type: 'blank', conf: { scale: 12, bg_color: '#ffffff' }, list: [] },
  ],
})

export default service
