import { now } from '~/device/clock'
import { buildRecommendationHostUrl } from '../client/hosts'
import {
  defaultsUnlessSent,
  ifSent,
  jsonToBool,
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  jsonToStringMap,
  listOrMembersOf,
  member,
  orNone,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../client/read'
import { get, noContent, postQuietly, sendApiRequest } from '../client/request'
import { type SellerInfo, sellerInfo } from '../sellers/sellerInfo'
import type { LargeChoice } from './codes'
import { type GoodsDescription, goodsDescription } from './description'
import { type GoodsShippingFee, goodsShippingFee } from './fees'
import { type GoodsModel, goodsAuthenticateOption, goodsFlagText, goodsModel, shopInJapan } from './model'
import { recommendGoodsItem } from './recommended'
import { type GoodsColorOptions, type GoodsSpuInfo, goodsColorOptions, goodsSpuInfo } from './spu'

export type { GoodsModel } from './model'

type GoodsParams = { pid: string }

interface DetailParams extends GoodsParams {
  /** 0: returns at once what the service knows. 1: also asks the item's site. */
  fetch_one_more?: 0 | 1
  /** "1": asks the item's site again, instead of returning a cached response. */
  refresh?: '1'
}
/** Refused with one of `goodsRefusals` if the user can't buy the item. For statistics, `pay_src` says where they came from. */
export const goodsDetail = get<DetailParams & Record<string, unknown>, GoodsModel>('/Goods/detail', required(goodsModel))

const getSeller = get<{ seller_id: string }, SellerInfo | undefined>('/Goods/getSeller', member('info', ifSent(sellerInfo)))
export const goodsGetSeller = async (seller_id: string) => (seller_id && seller_id !== '0' ? getSeller({ seller_id }) : undefined)

export const goodsGetShopInJp = get<GoodsParams, GoodsModel['shop_in_jp']>(
  '/Goods/getShopInJp',
  member('shop_in_jp', shopInJapan),
)
export const goodsGetAuthenticate = get<GoodsParams, RecordOf<typeof goodsAuthenticateOption>>(
  '/Goods/getAuthenticate',
  goodsAuthenticateOption,
)
export const goodsGetToAnother = get<GoodsParams, RecordOf<typeof goodsFlagText>>('/Goods/getToAnother', goodsFlagText)
export const goodsGetSpu = get<GoodsParams, GoodsSpuInfo>('/Goods/getSpu', required(goodsSpuInfo))
export const goodsCheckGoodsSupportCheaper = get<GoodsParams, boolean>(
  '/Goods/checkGoodsSupportCheaper',
  member('goods_support_cheaper', jsonToBool),
)
export const goodsGetRelShopShippingFee = get<{ pid: string; origin_pid: string; site_id: string }, GoodsShippingFee | undefined>(
  '/Goods/getRelShopShippingFee',
  orNone(goodsShippingFee),
)

const getSpuConfig = get<{ pid: number }, GoodsColorOptions | undefined>('/Goods/getGoodsSpuConfig', goodsColorOptions)
/**
 * How each name of a colour is shown, for all items. `pid` is the current time, so that no cache responds instead of the back
 * end.
 */
export const goodsGetGoodsSpuConfig = () => getSpuConfig({ pid: now() })

/** An item on another item's page. `pos` names the list in which it belongs. */
const relatedGoods = (json: unknown) => ({
  ...recommendGoodsItem(json),
  others: record({ pos: jsonToString })(jsonToObject(json)?.others),
})
export type RelatedGoods = RecordOf<typeof relatedGoods>
export const goodsRelation = get<GoodsParams, RelatedGoods[]>('/Goods/relation', requiredList(listOrMembersOf(relatedGoods)))
export const liveGetOtherGoods = get<{ pid: string; live_id: string }, RelatedGoods[]>(
  '/Live/getOtherGoods',
  requiredList(listOrMembersOf(relatedGoods)),
)

const similarGoodsPage = record({
  similar_products: listOrMembersOf(recommendGoodsItem),
  page: jsonToIntOrNone,
  has_more: jsonToBool,
})

/** Items bought by users who have looked at this one. The first page is 0. `pos` is "order_detail" on an order's page. */
export async function recommendGetItemToItemGoods(params: { pid: string; page: number; pos?: 'order_detail' }) {
  return similarGoodsPage(await sendApiRequest('/api/i2i', { params, baseUrl: buildRecommendationHostUrl() }))
}

const getGoodsDetailZh = get<GoodsParams & { exclude_detail: 1; exclude_pname: 1 }, GoodsDescription>(
  '/Translate/getGoodsDetailZh',
  defaultsUnlessSent(goodsDescription),
)
/** The site's description in Chinese. Leaves out the name and the long text, which other requests translate. */
export const translateGetGoodsDetailZh = ({ pid }: GoodsParams) => getGoodsDetailZh({ pid, exclude_detail: 1, exclude_pname: 1 })
export const translateGetGoodsOptionsZh = get<GoodsParams, Map<string, string>>(
  '/Translate/getGoodsOptionsZh',
  member('translated', jsonToStringMap),
)

export type PurchaseActionKind = 'add_cart' | 'buy_now' | 'auction' | 'bargain'
export const largeGoodsSetMark = postQuietly<{ pid: string; scene: PurchaseActionKind; choice: LargeChoice }, void>(
  '/LargeGoods/setMark',
  noContent,
)

export type { getSeller }
