import {
  defaultsUnlessSent,
  jsonToInt,
  jsonToString,
  jsonToStringList,
  listOf,
  member,
  oneOf,
  orEmpty,
  type Reader,
  type RecordOf,
  record,
  requiredOrEmpty,
} from '../client/read'
import { get } from '../client/request'
import { type ImageAd, imageAds } from '../content/imageAds'
import { goodsList } from '../lists/goodsListItem'
import { siteIds } from './siteIds'

const directSiteTile = record({ site_id: jsonToString, action: jsonToString, site_name: jsonToString, icon: jsonToString })
export type DirectSiteTile = RecordOf<typeof directSiteTile>

/** Whether the service already knows the site. Items of a new one take longer to review. */
export const siteStatus = { isNew: 0, known: 1 } as const
export const siteEntry = record({
  id: jsonToString,
  site_id: jsonToString,
  site_name: jsonToString,
  domain: jsonToString,
  status: oneOf(siteStatus),
  icon: jsonToString,
  img_url: jsonToString,
  /** URL of the shop's own website. If it is missing, users find the shop's items elsewhere and paste their links. */
  web_domain: jsonToString,
})
export type SiteEntry = RecordOf<typeof siteEntry>

const groupsOf = <Site>(site: Reader<Site>) =>
  orEmpty(listOf(record({ id: jsonToString, name: jsonToString, site_list: orEmpty(listOf(site)) })))

export const sitesTabConfig = requiredOrEmpty(
  record({
    direct_site: groupsOf(directSiteTile),
    free_purchase_site: groupsOf(siteEntry),
    /**
     * Second-hand sites. Those with an `action` open a page of the app. The others are shops whose items the user applies for.
     */
    used_site: orEmpty(
      listOf<DirectSiteTile | SiteEntry>((json) => ('action' in (json as object) ? directSiteTile(json) : siteEntry(json))),
    ),
    top_ad_list: orEmpty(imageAds),
  }),
)
export type SitesTabConfig = RecordOf<typeof sitesTabConfig>

/** The sites tab requests version 2 through `siteList`, which notes the new sites. */
export const siteGetConfigList = get<{ version: '1' | '2' }, SitesTabConfig>('/Site/getConfigList', sitesTabConfig)

const categoryId: Reader<string> = (json) => jsonToString(json) || '0'

export const siteCategory = record({ cat_id: categoryId, cat_name: jsonToString, icon: jsonToString })
export type SiteCategory = RecordOf<typeof siteCategory>

export const siteGetAllCat = get<{ site_id: string }, SiteCategory[]>('/Site/getAllCat', member('list', listOf(siteCategory)))

const siteSubCategory = record({
  cat_id: categoryId,
  cat_name: jsonToString,
  /** Ids of the site's own categories that belong to this one. */
  rel_cat_ids: jsonToStringList,
})
export type SiteSubCategory = RecordOf<typeof siteSubCategory>

export const siteGetSubCat = get<{ site_id: string; cat_id: string }, SiteSubCategory[]>(
  '/Site/getSubCat',
  listOf(siteSubCategory),
)

export const siteGetSitePopAd = get<{ site_id: string }, ImageAd[]>('/Site/getSitePopAd', imageAds)

interface SiteGoodsParams {
  site_id: string
  /** The chosen category, of the upper or the lower level. */
  sub_cat_id: string
  rel_cat_ids: string[]
  words: string
}
const goodsAfter = defaultsUnlessSent(record({ list: goodsList, max_id: jsonToInt }))
type OfCategory = Omit<SiteGoodsParams, 'rel_cat_ids'>
const getGoodsAfter = get<OfCategory & { max_id: number }, RecordOf<typeof goodsAfter>>('/Site/getGoodsListV1', goodsAfter)
const getMercariGoods = get<Omit<OfCategory, 'site_id'> & { page: number; cat_ids?: string }, RecordOf<typeof goodsAfter>>(
  '/Site/getMercariGoods',
  goodsAfter,
)

/**
 * Reads a page of a category's items, and adds the site to those that lack it. `mark` requests a later page: on one site it is
 * the page's number, on all others `max_id` of the previous page.
 */
export async function siteGetGoods({ rel_cat_ids, ...params }: SiteGoodsParams, cursor?: number) {
  const { site_id, ...mercariParams } = params
  const countsPages = site_id === siteIds.mercari
  const page = cursor ?? 1
  const { list, max_id } = countsPages
    ? await getMercariGoods({ ...mercariParams, page, ...(rel_cat_ids.length && { cat_ids: rel_cat_ids.join() }) })
    : await getGoodsAfter({ ...params, max_id: cursor ?? 0 })
  const next = countsPages ? page + 1 : max_id
  const items = list.map((goods) => ({ ...goods, site_id: goods.site_id || site_id }))
  return { items, next: list.length ? next : undefined }
}

export type { getGoodsAfter, getMercariGoods }
