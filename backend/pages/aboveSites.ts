import { cardPages } from '../../src/api/content/cardPages.ts'
import { page } from './parts/page.ts'

export default page('站点', () => [
  {
    type: 'news',
    conf: { name: '快报' },
    list: [
      ['没有您要的站点？复制商品链接也能买', 'vo://mall/site/freebuy'],
      ['在雅虎日拍出价前，先看竞拍流程', `vo://mall/card?page_id=${cardPages.auctionGuide}`],
    ].map(([name, action]) => ({ name, action })),
  },
])
