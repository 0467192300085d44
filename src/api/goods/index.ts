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

type OfGoods = { pid: string }

interface DetailAsked extends OfGoods {
  /** 0 answers at once with what the service already knows of the goods; 1 also asks the goods' own site. */
  fetch_one_more?: 0 | 1
  /** "1" has the back end ask the goods' site for news, instead of answering what it has kept. */
  refresh?: '1'
}
/** Reads all that the page of an item shows. `pay_src` among the common parameters tells statistics from where the user came. */
export const goodsDetail = get<DetailAsked & Record<string, unknown>, GoodsModel>('/Goods/detail', required(goodsModel))

const getSeller = get<{ seller_id: string }, SellerInfo | undefined>('/Goods/getSeller', member('info', ifSent(sellerInfo)))
/** Reads a seller's record. The id "0" stands for no seller. */
export const goodsGetSeller = async (seller_id: string) => (seller_id && seller_id !== '0' ? getSeller({ seller_id }) : undefined)

export const goodsGetShopInJp = get<OfGoods, GoodsModel['shop_in_jp']>('/Goods/getShopInJp', member('shop_in_jp', shopInJapan))
export const goodsGetAuthenticate = get<OfGoods, RecordOf<typeof goodsAuthenticateOption>>(
  '/Goods/getAuthenticate',
  goodsAuthenticateOption,
)
export const goodsGetToAnother = get<OfGoods, RecordOf<typeof goodsFlagText>>('/Goods/getToAnother', goodsFlagText)
export const goodsGetSpu = get<OfGoods, GoodsSpuInfo>('/Goods/getSpu', required(goodsSpuInfo))
export const goodsCheckGoodsSupportCheaper = get<OfGoods, boolean>(
  '/Goods/checkGoodsSupportCheaper',
  member('goods_support_cheaper', jsonToBool),
)
export const goodsGetRelShopShippingFee = get<{ pid: string; origin_pid: string; site_id: string }, GoodsShippingFee | undefined>(
  '/Goods/getRelShopShippingFee',
  orNone(goodsShippingFee),
)

const getSpuConfig = get<{ pid: number }, GoodsColorOptions | undefined>('/Goods/getGoodsSpuConfig', goodsColorOptions)
/**
 * How each name of a colour is drawn, for all goods. `pid` is a changing number, so that no cache on the way
 * answers instead of the back end.
 */
export const goodsGetGoodsSpuConfig = () => getSpuConfig({ pid: now() })

/** An item that is shown on another item's page. `pos` names the list of that page in which it belongs. */
const relatedGoods = (json: unknown) => ({
  ...recommendGoodsItem(json),
  others: record({ pos: jsonToString })(jsonToObject(json)?.others),
})
export type RelatedGoods = RecordOf<typeof relatedGoods>
export const goodsRelation = get<OfGoods, RelatedGoods[]>('/Goods/relation', requiredList(listOrMembersOf(relatedGoods)))
/** What else is sold in the same live show. */
export const liveGetOtherGoods = get<{ pid: string; live_id: string }, RelatedGoods[]>(
  '/Live/getOtherGoods',
  requiredList(listOrMembersOf(relatedGoods)),
)

const similarGoodsPage = record({
  similar_products: listOrMembersOf(recommendGoodsItem),
  page: jsonToIntOrNone,
  has_more: jsonToBool,
})

/** Goods that those who looked at this one bought, a page at a time, the first being 0. `pos` is "order_detail" on an order's page. */
export async function recommendGetItemToItemGoods(params: { pid: string; page: number; pos?: 'order_detail' }) {
  return similarGoodsPage(await sendApiRequest('/api/i2i', { params, baseUrl: buildRecommendationHostUrl() }))
}

const getGoodsDetailZh = get<OfGoods & { exclude_detail: 1; exclude_pname: 1 }, GoodsDescription>(
  '/Translate/getGoodsDetailZh',
  defaultsUnlessSent(goodsDescription),
)
/** The site's description of the goods in Chinese, without its name and its long text, which are translated by other requests. */
export const translateGetGoodsDetailZh = ({ pid }: OfGoods) => getGoodsDetailZh({ pid, exclude_detail: 1, exclude_pname: 1 })
/** The labels and options of an item, each with its Chinese. */
export const translateGetGoodsOptionsZh = get<OfGoods, Map<string, string>>(
  '/Translate/getGoodsOptionsZh',
  member('translated', jsonToStringMap),
)

/** What a shopper is about to do with an item, as the back end names it. */
export type PurchaseActionKind = 'add_cart' | 'buy_now' | 'auction' | 'bargain'
export const largeGoodsSetMark = postQuietly<{ pid: string; scene: PurchaseActionKind; choice: LargeChoice }, void>(
  '/LargeGoods/setMark',
  noContent,
)

export type { getSeller }
