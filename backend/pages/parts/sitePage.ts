import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { visibleGoods } from '../../catalogue/goods.ts'
import { categoriesOfSite } from '../../catalogue/search/categories.ts'
import { sellersOf } from '../../catalogue/sellers.ts'
import { findSite, siteBanners } from '../../catalogue/sites.ts'
import { bannerCard, goodsRow, heading, iconRow, siteSearchLink, space } from './cards.ts'
import { endsSoon, picker } from './goods.ts'
import type { CardData, MakePage } from './page.ts'

const lists: Record<string, [name: string, path: string]> = {
  [siteIds.rakuten]: ['全部店铺', 'shop_list'],
  [siteIds.zozotown]: ['全部品牌', 'site_brand'],
}

const headed = (name: string, goods: unknown[], ...cards: CardData[]) => (goods.length ? [heading(name), ...cards] : [])

function sitePage(id: string, banner = ''): MakePage {
  const link = `vo://mall/site?site_id=${id}`
  return () => {
    const { pick } = picker()
    const auctions = pick(10, (item) => item.siteId === id && endsSoon(item))
    const bargains = pick(10, ({ siteId, priceBefore }) => siteId === id && Boolean(priceBefore))
    // Leaves out auctions if the site has only a few, since that would look like a mistake.
    const hasAuctions = auctions.length > 3
    const offers = hasAuctions ? auctions : bargains
    const others = visibleGoods().filter(({ siteId }) => siteId === id)
    const [listName, list] = lists[id] ?? []
    const cards: CardData[] = [
      bannerCard(banner, link),
      space(8),
      iconRow(
        categoriesOfSite(id)
          .slice(0, 10)
          .map(({ nameZh, picture }) => ({ name: nameZh, img: picture, action: siteSearchLink(id, nameZh) })),
      ),
      heading('人气店铺', list ? { action: `vo://mall/${list}?site_id=${id}`, action_name: listName } : {}),
      iconRow(
        sellersOf(id).map(({ nameZh, avatar, ...seller }) => ({
          name: nameZh,
          img: avatar,
          action: `vo://mall/seller?site_id=${id}&seller_id=${seller.id}`,
        })),
      ),
      ...headed(hasAuctions ? '即将截拍' : '正在降价', offers, goodsRow(offers)),
      // These cards end the page, since the app adds the list of the site's other goods below them.
      ...headed('刚刚上架', others),
    ]
    return { title: findSite(id)?.cnName ?? '', cards }
  }
}

export const sitePages = Object.fromEntries(
  Object.entries(siteBanners).map(([id, banner]) => [`site-${id}`, sitePage(id, banner)]),
)
