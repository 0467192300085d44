import { goodsList } from '../lists/goodsListItem'
import {
  defaultsUnlessSent,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  jsonToStringList,
  listOf,
  listOrMembersOf,
  orEmpty,
  part,
  type Reader,
  type RecordOf,
  record,
  requiredOrEmpty,
} from '../road/read'
import { get } from '../road/request'
import { siteIds } from './siteIds'

const imageAd = record({ img: jsonToString, action: jsonToString })
export type ImageAd = RecordOf<typeof imageAd>
const imageAds = listOrMembersOf(imageAd)

const directSiteTile = record({ site_id: jsonToString, action: jsonToString, site_name: jsonToString, icon: jsonToString })
export type DirectSiteTile = RecordOf<typeof directSiteTile>

export const siteEntry = record({
  id: jsonToString,
  site_id: jsonToString,
  site_name: jsonToString,
  domain: jsonToString,
  status: jsonToIntOrNone,
  icon: jsonToString,
  img_url: jsonToString,
  /** Where the shop's own pages lie. Goods of a shop without them are named by link. */
  web_domain: jsonToString,
})
export type SiteEntry = RecordOf<typeof siteEntry>

const groupsOf = <Site>(site: Reader<Site>) =>
  orEmpty(listOf(record({ id: jsonToString, name: jsonToString, site_list: orEmpty(listOf(site)) })))

export const sitesTabConfig = requiredOrEmpty(
  record({
    direct_site: groupsOf(directSiteTile),
    free_purchase_site: groupsOf(siteEntry),
    /** Both kinds, mixed. Only a tile has an `action`. */
    used_site: orEmpty(
      listOf<DirectSiteTile | SiteEntry>((json) => ('action' in (json as object) ? directSiteTile(json) : siteEntry(json))),
    ),
    top_ad_list: orEmpty(imageAds),
  }),
)
export type SitesTabConfig = RecordOf<typeof sitesTabConfig>

/** The sites tab has version 2, and asks `siteNews` for it, which learns from it what is new. */
export const siteGetConfigList = get<{ version: '1' | '2' }, SitesTabConfig>('/Site/getConfigList', sitesTabConfig)

/** A category that comes without an id is asked for as 0. */
const categoryId: Reader<string> = (json) => jsonToString(json) || '0'

export const siteCategory = record({ cat_id: categoryId, cat_name: jsonToString, icon: jsonToString })
export type SiteCategory = RecordOf<typeof siteCategory>

export const siteGetAllCat = get<{ site_id: string }, SiteCategory[]>('/Site/getAllCat', part('list', listOf(siteCategory)))

const siteSubCategory = record({
  cat_id: categoryId,
  cat_name: jsonToString,
  /** The marketplace's own categories that it stands for. */
  rel_cat_ids: jsonToStringList,
})
export type SiteSubCategory = RecordOf<typeof siteSubCategory>

/** The categories below one of the site's. */
export const siteGetSubCat = get<{ site_id: string; cat_id: string }, SiteSubCategory[]>(
  '/Site/getSubCat',
  listOf(siteSubCategory),
)

export const siteGetSitePopAd = get<{ site_id: string }, ImageAd[]>('/Site/getSitePopAd', imageAds)

interface WantedSiteGoods {
  site_id: string
  /** A category of either level. */
  sub_cat_id: string
  rel_cat_ids: string[]
  words: string
}
const goodsAfter = defaultsUnlessSent(record({ list: goodsList, max_id: jsonToInt }))
type OfCategory = Omit<WantedSiteGoods, 'rel_cat_ids'>
const getGoodsAfter = get<OfCategory & { max_id: number }, RecordOf<typeof goodsAfter>>('/Site/getGoodsListV1', goodsAfter)
const getMercariGoods = get<Omit<OfCategory, 'site_id'> & { page: number; cat_ids?: string }, RecordOf<typeof goodsAfter>>(
  '/Site/getMercariGoods',
  goodsAfter,
)

/**
 * One page of a category's goods, each with its site, which an answer about a single one may leave out. Only one site counts its pages; the
 * others go on after the last goods.
 */
export async function siteGetGoods({ rel_cat_ids, ...wanted }: WantedSiteGoods, mark?: number) {
  const { site_id, ...asked } = wanted
  const countsPages = site_id === siteIds.mercari
  const page = mark ?? 1
  const { list, max_id } = countsPages
    ? await getMercariGoods({ ...asked, page, ...(rel_cat_ids.length && { cat_ids: rel_cat_ids.join() }) })
    : await getGoodsAfter({ ...wanted, max_id: mark ?? 0 })
  const next = countsPages ? page + 1 : max_id
  const items = list.map((goods) => ({ ...goods, site_id: goods.site_id || site_id }))
  return { items, next: list.length ? next : undefined }
}

export type { getGoodsAfter, getMercariGoods }
