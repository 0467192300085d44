import {
  ifSent,
  jsonToPictures,
  jsonToString,
  jsonToStringList,
  jsonToStringMap,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../client/read'
import { get } from '../client/request'

export const conditions = { used: '1', new: '2' } as const

const relShopSeller = record({
  type: oneOf(conditions),
  price: jsonToString,
  origin_price: jsonToString,
  shop_name: jsonToString,
  goods_condition: jsonToString,
  action: jsonToString,
  free_shipping_desc: jsonToString,
  free_shipping_tag: orNone(record({ text: jsonToString, dialog_title: jsonToString, dialog_content: jsonToString })),
})
export type RelShopSeller = RecordOf<typeof relShopSeller>

const relShopGoods = ifSent(
  record({
    site_id: jsonToString,
    pname: jsonToString,
    /** Prices of the most expensive and the cheapest branch, in yen. */
    price_info: orNone(record({ max: jsonToString, min: jsonToString })),
    image_list: jsonToPictures,
    seller_list: orEmpty(listOf(relShopSeller)),
    tags: jsonToStringList,
  }),
)
export type RelShopGoods = NonNullable<RecordOf<typeof relShopGoods>>

type RelShopParams = {
  origin_pid: string
  pid: string
  site_id: string
}
const getRelShopList = get<RelShopParams & { translate: 0 }, RelShopGoods | undefined>('/Goods/getRelShopList', relShopGoods)
const getRelShopWords = get<RelShopParams & { translate: 1 }, Map<string, string>>('/Goods/getRelShopList', jsonToStringMap)

/** Sellers and branches with the same product. */
export const goodsGetRelShopList = ({ origin_pid, pid, site_id }: RelShopParams, common?: { pay_src: string }) =>
  getRelShopList({ origin_pid, pid, site_id, translate: 0 }, common)
export const goodsGetRelShopWords = ({ origin_pid, pid, site_id }: RelShopParams, common?: { pay_src: string }) =>
  getRelShopWords({ origin_pid, pid, site_id, translate: 1 }, common)

const priceListOffer = record({
  type: oneOf(conditions),
  action: jsonToString,
  price: jsonToString,
  /** The item's condition in Japanese and in Chinese. */
  price_type_desc: jsonToString,
  price_type_desc_trans: jsonToString,
  price_type_name: jsonToString,
  shop_name: jsonToString,
  free_shipping_desc: jsonToString,
})
export type PriceListOffer = RecordOf<typeof priceListOffer>
/** Offers of one product in other conditions. */
export const goodsGetPriceList = get<{ pid: string }, PriceListOffer[]>('/Goods/getPriceList', listOrMembersOf(priceListOffer))

export type { getRelShopList }
