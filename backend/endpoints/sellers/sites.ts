import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import * as api from '../../../src/api/sellers/sites.ts'
import { isOnSale } from '../../catalogue/auctions.ts'
import { workshops } from '../../catalogue/freebuy/workshops.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import { categoriesOfSite } from '../../catalogue/search/categories.ts'
import { searchGoods } from '../../catalogue/search/search.ts'
import { type Site, sites } from '../../catalogue/sites.ts'
import { minute, now } from '../../catalogue/time.ts'
import type { Endpoints, Fields, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import type { Market } from '../../market.ts'
import { linkedDrawing } from '../../pages/parts/cards.ts'
import { drawingUrl, photoUrl } from '../../pictures/urls.ts'

const tile = (site: Site): JsonOf<api.DirectSiteTile> => ({
  site_id: site.id,
  site_name: site.cnName,
  icon: drawingUrl(`site-${site.id}`),
  action: `vo://mall/site?site_id=${site.id}`,
})

/** The last one joins a minute after the market's start, so that the app has something new to show. */
const workshopsIn = ({ startedAt }: Market) => (now() - startedAt > minute ? workshops : workshops.slice(0, -1))

const workshopTile = ({ id, name, picture, domain, webDomain }: (typeof workshops)[number]): JsonOf<api.SiteEntry> => ({
  id,
  site_id: id,
  site_name: name,
  domain,
  status: api.siteStatus.known,
  icon: photoUrl(picture, 160),
  img_url: photoUrl(picture),
  web_domain: webDomain,
})

const groupsOf = <Item, Tile>(items: Item[], groupOf: (item: Item) => string, tileOf: (item: Item) => Tile) =>
  [...new Set(items.map(groupOf))].map((name, index) => ({
    id: String(index + 1),
    name,
    site_list: items.filter((item) => groupOf(item) === name).map(tileOf),
  }))

const siteGoods = (goods: Goods) => goodsRecord(goods, { inChinese: true })

function goodsIn(site_id: string, { sub_cat_id, words }: Fields<'sub_cat_id' | 'words'>) {
  return searchGoods({ siteIds: [site_id], category: Number(sub_cat_id) || 0, words, fits: isOnSale })
}

export const site: Endpoints = {
  '/Site/getConfigList': (_, { market }): ResponseOf<typeof api.siteGetConfigList> => ({
    direct_site: groupsOf(sites, ({ group }) => group, tile),
    free_purchase_site: groupsOf(workshopsIn(market), ({ group }) => group, workshopTile),
    used_site: [...sites.slice(0, 8).map(tile), ...workshops.slice(0, 4).map(workshopTile)],
    top_ad_list: [
      linkedDrawing('banner-auction-slim', `vo://mall/site?site_id=${siteIds.yahooAuctions}`),
      linkedDrawing('banner-anime-slim', `vo://mall/site?site_id=${siteIds.surugaya}`),
      linkedDrawing('banner-beauty-slim', `vo://mall/site?site_id=${siteIds.cosme}`),
    ],
  }),
  '/Site/getAllCat': ({ site_id = '' }: FieldsOf<typeof api.siteGetAllCat>): { list: ResponseOf<typeof api.siteGetAllCat> } => ({
    list: categoriesOfSite(site_id).map(
      ({ id, nameZh, picture }): JsonOf<api.SiteCategory> => ({ cat_id: String(id), cat_name: nameZh, icon: picture }),
    ),
  }),
  '/Site/getSubCat': ({ site_id = '', cat_id }: FieldsOf<typeof api.siteGetSubCat>): ResponseOf<typeof api.siteGetSubCat> =>
    categoriesOfSite(site_id)
      .find(({ id }) => String(id) === cat_id)
      ?.children.map(({ id, nameZh }) => ({ cat_id: String(id), cat_name: nameZh, rel_cat_ids: [String(id)] })) ?? [],
  '/Site/getGoodsListV1': ({ site_id = '', max_id, ...filters }: FieldsOf<typeof api.getGoodsAfter>) => {
    const from = Number(max_id) || 0
    const list = goodsIn(site_id, filters).slice(from, from + 20)
    return { list: list.map(siteGoods), max_id: from + list.length }
  },
  '/Site/getMercariGoods': ({ page, ...filters }: FieldsOf<typeof api.getMercariGoods>) => ({
    list: pageOf(goodsIn(siteIds.mercari, filters), page).list.map(siteGoods),
  }),
  '/Site/getSitePopAd': ({ site_id }: FieldsOf<typeof api.siteGetSitePopAd>): ResponseOf<typeof api.siteGetSitePopAd> =>
    site_id === siteIds.yahooAuctions ? [linkedDrawing('banner-auction-slim', 'vo://mall/my/auction')] : [],
}
