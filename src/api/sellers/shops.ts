import { membersOf } from '../client/parseResponse'
import {
  ifSent,
  isSet,
  jsonToFlag,
  jsonToId,
  jsonToInt,
  jsonToObject,
  jsonToString,
  listOf,
  member,
  orEmpty,
  type Reader,
  type RecordOf,
  record,
  requiredList,
  requiredOrEmpty,
} from '../client/read'
import { get } from '../client/request'
import { goodsList } from '../lists/goodsListItem'
import { type SellerInfo, sellerInfo } from './sellerInfo'

/** The categories below it may need a request of their own. */
export interface ShopCategory {
  cat_id: string
  cat_name: string
  goods_cnt: string
  has_child: boolean
  children: ShopCategory[]
}
const shopCategories: Reader<ShopCategory[]> = (json) =>
  listOf(
    record({
      cat_id: jsonToId,
      cat_name: jsonToString,
      goods_cnt: jsonToString,
      has_child: jsonToFlag,
      children: orEmpty(shopCategories),
    }),
  )(json)

const shopBrand = record({ brand_id: jsonToId, name: jsonToString, name_en: jsonToString, goods_cnt: jsonToString })
export type ShopBrand = RecordOf<typeof shopBrand>

const topGoods = record({
  action: jsonToString,
  pimg: jsonToString,
  pname: jsonToString,
  discount: jsonToString,
  price_jp: jsonToString,
  price_rmb: jsonToString,
  site_id: jsonToString,
  review_ave: jsonToString,
  review_num: jsonToInt,
})
export type ShopTopGoods = RecordOf<typeof topGoods>

/** Empty for a shop that no longer exists. */
const shopIndex = requiredOrEmpty(
  record({
    info: ifSent(sellerInfo),
    brand_list: orEmpty(listOf(shopBrand)),
    first_category: orEmpty(shopCategories),
    goods_list: orEmpty(goodsList),
    top_goods_list: orEmpty(listOf(topGoods)),
    /** The word that the shop's first items were searched for, if it was translated. */
    translate: jsonToString,
  }),
)
export type ShopIndex = RecordOf<typeof shopIndex>

export const sellerIndexV1 = get<{ site_id: string; seller_id: string; page: 1 }, ShopIndex>('/Seller/indexV1', shopIndex)

export const sellerGetCatChild = get<{ cat_id: string; seller_id: string }, ShopCategory[]>(
  '/Seller/getCatChild',
  requiredList(shopCategories),
)

type SellerGoodsParams = {
  keyword: string
  site_id: string
  seller_id: string
  translate: 0 | 1
  page: number
  /** `org_page_id` of the previous page. */
  page_id: string
  sort?: string
  [filter: `filter[${string}]`]: string
}
const sellerGoodsPage = requiredOrEmpty(
  record({
    list: goodsList,
    has_next: isSet,
    /** The translated keyword. */
    translate: jsonToString,
    org_page_id: jsonToString,
  }),
)
export const sellerSearchGoods = get<SellerGoodsParams, RecordOf<typeof sellerGoodsPage>>('/Seller/searchGoods', sellerGoodsPage)

const sellerList = requiredList(listOf(sellerInfo))
const shopsByKind: Reader<Map<string, SellerInfo[]>> = (json) =>
  new Map(membersOf(ifSent(jsonToObject)(json) ?? {}).map(([kind, shops]) => [kind, sellerList(shops)]))

export const sellerGetShopList = get<{ keyword: string; site_id: string; type: 1; page: 1 }, Map<string, SellerInfo[]>>(
  '/Seller/getShopList',
  member('list', shopsByKind),
)
