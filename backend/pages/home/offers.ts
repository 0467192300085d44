import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { sitePageLink } from '../../catalogue/sites.ts'
import { drawingUrl } from '../../pictures/urls.ts'
import { goodsRow, heading, sheet, space, webPageLink } from '../parts/cards.ts'
import { couponCards } from '../parts/coupons.ts'
import { endsSoon, type Picker } from '../parts/goods.ts'
import type { CardData } from '../parts/page.ts'

export const reduced = ({ pick }: Picker, maxPrice = Number.POSITIVE_INFINITY): CardData[] =>
  sheet(
    heading('正在降价', { id: 'sale' }),
    goodsRow(pick(8, ({ priceBefore, price }) => Boolean(priceBefore && price / priceBefore < 0.75 && price < maxPrice))),
  )

export const endingAuctions = ({ pick }: Picker): CardData[] =>
  sheet(
    heading('即将截拍', { id: 'auctions', action: sitePageLink(siteIds.yahooAuctions), action_name: '去竞拍' }),
    goodsRow(pick(8, endsSoon), { version: 'v4' }),
  )

export const couponRush = (): CardData[] =>
  sheet(
    heading('整点抢券', { id: 'coupons', action: 'vo://mall/coupon_list', action_name: '我的优惠券' }),
    ...couponCards().filter(({ type }) => type === 'grab_coupon'),
  )

export const howItWorks: CardData[] = [
  heading('三步买遍日本', { action: webPageLink('/Help/buy'), action_name: '新手指南' }),
  {
    type: 'image_n',
    conf: {
      version: 'v3',
      need_title: 'v1',
      name_mode: 'double',
      padding_left: 30,
      padding_right: 30,
      padding_top: 0,
      padding_bottom: 24,
      column_gap: '0.1',
    },
    list: Object.entries({ 看中就下单: '/Help/buy', 东京仓收货: '/Help/price', 合单寄到家: '/Help/logistics' } as const).map(
      ([name, page], index) => ({
        name: `${index + 1} ${name}`,
        img: drawingUrl(`step-${index + 1}`),
        action: webPageLink(page),
        height: 116,
        item_scale: 229.5 / 116,
      }),
    ),
  },
  space(8, '#f1f2f5'),
]
