import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { visibleGoods } from '../../catalogue/goods.ts'
import { categoriesOfSite } from '../../catalogue/search/categories.ts'
import { sellersOf } from '../../catalogue/sellers.ts'
import { findSite, siteBanners } from '../../catalogue/sites.ts'
import { bannerCard, goodsRow, heading, iconRow, pageBackground, sheet, siteSearchLink, space } from './cards.ts'
import { endsSoon, picker } from './goods.ts'
import type { CardData, MakePage } from './page.ts'

const lists: Record<string, [name: string, path: string]> = {
  [siteIds.rakuten]: ['全部店铺', 'shop_list'],
  [siteIds.zozotown]: ['全部品牌', 'site_brand'],
}

/** Departments of the site or, if there are only a few, the kinds of goods in these. */
function categoryIcons(siteId: string) {
  const departments = categoriesOfSite(siteId)
  const categories = departments.length < 5 ? departments.flatMap(({ children }) => children) : departments
  const icons = categories
    .slice(0, 10)
    .map(({ nameZh, picture }) => ({ name: nameZh, img: picture, action: siteSearchLink(siteId, nameZh) }))
  return iconRow(icons)
}

function shops(siteId: string) {
  const [listName, list] = lists[siteId] ?? []
  const allShops = list ? { action: `vo://mall/${list}?site_id=${siteId}`, action_name: listName } : {}
  const icons = sellersOf(siteId).map(({ id, nameZh, avatar }) => ({
    name: nameZh,
    img: avatar,
    action: `vo://mall/seller?site_id=${siteId}&seller_id=${id}`,
  }))
  return [heading('人气店铺', allShops), iconRow(icons)]
}

/** Auctions that end soon. Bargains if the site has only a few of those, since a short row would look like a mistake. */
function offers(siteId: string) {
  const { pick } = picker()
  const auctions = pick(10, (item) => item.siteId === siteId && endsSoon(item))
  if (auctions.length > 3) return sheet(heading('即将截拍'), goodsRow(auctions))
  const bargains = pick(10, (item) => item.siteId === siteId && Boolean(item.priceBefore))
  return bargains.length ? sheet(heading('正在降价'), goodsRow(bargains)) : []
}

const sitePage =
  (id: string, banner = ''): MakePage =>
  () => {
    const hasGoods = visibleGoods().some(({ siteId }) => siteId === id)
    const cards: CardData[] = [
      space(6),
      bannerCard(banner, `vo://mall/site?site_id=${id}`),
      space(8),
      ...sheet(categoryIcons(id), ...shops(id)),
      ...offers(id),
      // This heading ends the page, since the app adds the list of the site's goods below it.
      ...(hasGoods ? [heading('刚刚上架', { bg_color: pageBackground })] : []),
    ]
    return { title: findSite(id)?.cnName ?? '', cards }
  }

export const sitePages = Object.fromEntries(
  Object.entries(siteBanners).map(([id, banner]) => [`site-${id}`, sitePage(id, banner)]),
)
