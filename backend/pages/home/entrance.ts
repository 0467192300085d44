import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { sitePageLink } from '../../catalogue/sites.ts'
import { drawingUrl, photoUrl } from '../../pictures/urls.ts'
import { cardPageLink, iconRow, linkedDrawing, searchLink, space, tabColours, webPageLink } from '../parts/cards.ts'
import type { CardData } from '../parts/page.ts'
import { seasonNow } from './season.ts'

const heroes: Record<string, string> = {
  newcomer: cardPageLink('newcomer'),
  shipping: webPageLink('/Help/logistics'),
  auction: sitePageLink(siteIds.yahooAuctions),
  anime: sitePageLink(siteIds.surugaya),
  beauty: sitePageLink(siteIds.rakuten),
  camera: searchLink('胶片相机'),
}

export function heroBanners(...names: string[]): CardData[] {
  const season = seasonNow()
  const links = { ...heroes, [season.name]: season.action }
  const list = names.map((name) => ({ ...linkedDrawing(`hero-${name}`, links[name] ?? ''), material_item_id: name }))
  return [{ type: 'banner', conf: { rotation_time: 5, scale: 750 / 294 }, list }, space(9)]
}

const named = (...list: [name: string, img: string, action: string][]) =>
  iconRow(list.map(([name, img, action]) => ({ name, img, action, material_item_id: name })))

const site = (name: string, id: string): [string, string, string] => [name, drawingUrl(`site-${id}`), sitePageLink(id)]

export const entries: CardData[] = [
  named(
    site('煤炉', siteIds.mercari),
    site('雅虎日拍', siteIds.yahooAuctions),
    site('日亚', siteIds.amazon),
    site('乐天市场', siteIds.rakuten),
    site('骏河屋', siteIds.surugaya),
  ),
  named(
    ['新手指南', photoUrl('1f4d6-studio-face'), webPageLink('/Help/buy')],
    ['领券中心', photoUrl('1f39f-studio-face'), cardPageLink('coupons')],
    ['运费计算', photoUrl('1f4e6-studio-face'), webPageLink('/Tools/calculator')],
    ['会员福利', photoUrl('1f451-studio-face'), 'vo://mall/vip_detail'],
    ['以图搜图', photoUrl('1f4f8-studio-face'), 'vo://mall/search_pic'],
  ),
]

export const news = (): CardData => ({
  type: 'news',
  conf: { name: '快报' },
  list: [
    [seasonNow().headline, seasonNow().action],
    ['东京仓全年无休，周末也收货', webPageLink('/Help/logistics')],
    ['合单发货，首重只付一次', webPageLink('/Help/logistics')],
  ].map(([name, action]) => ({ name, action })),
})

export const sections: CardData = {
  type: 'anchor',
  conf: { version: 'v2', fixed: 'sticky', bg_color: '#ffffff' },
  list: [
    ['sale', '降价'],
    ['auctions', '竞拍'],
    ['tea', '茶室'],
    ['halls', '主题馆'],
    ['coupons', '抢券'],
    ['tastes', '按喜好'],
  ].map(([page_card_id, name]) => ({ page_card_id, name, ...tabColours })),
}
