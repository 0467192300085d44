import { eachKind } from '../checkout/serviceKinds'
import {
  isSet,
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  jsonToStringList,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
  withDefault,
  within,
} from '../client/read'
import { imageAds } from '../content/imageAds'
import { buyModels } from '../lists/codes'
import { goodsAuctionInfo, goodsTag } from '../lists/goodsListItem'
import { filingModes } from '../shipping/codes'
import { buyerLimits, goodsTypes, largeChoices, liveOrders, liveStatus, noticeLooks, shopLocations, userBids } from './codes'
import { goodsExtDetail } from './description'
import { feeGroupList, feeRowList } from './fees'
import { goodsAskPage, goodsUserContent } from './remarks'
import { goodsSpuInfo } from './spu'

const pictureList: Reader<string[]> = (json) =>
  Array.isArray(json)
    ? json.map((item) => (typeof item === 'string' ? item : jsonToObject(item)?.url)).filter((url) => typeof url === 'string')
    : []

/** A service of the warehouse: its kind in `field`, its code under the name of that kind. */
const offeredService = record({
  field: jsonToString,
  ...eachKind(() => jsonToInt),
})

/** Sent only for some kinds of items. */
const extraInfo = record({
  super_deal: jsonToFlag,
  super_available: jsonToFlag,
  /** The shop ships for free from 3980 yen. */
  is39Shop: jsonToFlag,
  num_likes: jsonToInt,
  /** The item is sold only in multiples of this number. */
  per_add_count: jsonToInt,
  price_type: jsonToString,
  sell_date: jsonToString,
  goods_type: oneOf(goodsTypes),
  gashapon_mode: jsonToFlag,
  shop_name: jsonToString,
  /** The response isn't complete yet, so the page has to ask again. */
  fetch_one_more: jsonToFlag,
  api_price_type: jsonToString,
  activity_end_time: jsonToString,
  is_main_store: jsonToFlag,
  author: jsonToString,
  author_action: jsonToString,
  suit_rel: orNone(record({ suit_action: jsonToString })),
  auction: orNone(goodsAuctionInfo),
  rel_keywords: orEmpty(listOf(record({ id: jsonToString, name: jsonToString, action: jsonToString }))),
  rel_keywords_title: jsonToString,
})

export const goodsAuthenticateOption = orNone(record({ enable: jsonToFlag }))
export const goodsFlagText = orNone(record({ flag: jsonToFlag, text: jsonToString, action: jsonToString }))
export const shopInJapan = orNone(
  record({
    in_jp: oneOf(shopLocations),
    name: jsonToString,
  }),
)

/** Parts of the item page that need a request of their own. */
const asyncFetch = record({
  seller: jsonToFlag,
  spu: jsonToFlag,
  comment_third: jsonToFlag,
  ask_third: jsonToFlag,
  store_shipping_fee: jsonToFlag,
  authenticate: jsonToFlag,
  authenticate_info: goodsAuthenticateOption,
  multi_seller: jsonToFlag,
  /** Leads to another listing that may suit the user better. */
  to_another: goodsFlagText,
})

const riskNotice = record({
  msg: jsonToString,
  type: jsonToInt,
  color: jsonToString,
  bg_color: jsonToString,
  mode: oneOf(noticeLooks, noticeLooks.bubble),
})
export type GoodsRiskNotice = RecordOf<typeof riskNotice>

/** Asks whether the item is too large for the usual shipping methods. */
const largeGoodsEnsure = record({
  /** Whether the user has to answer. */
  choice: jsonToFlag,
  choice_detail: orEmpty(listOrMembersOf(record({ desc: jsonToString, title: jsonToString, type: oneOf(largeChoices) }))),
})
export type LargeGoodsEnsure = RecordOf<typeof largeGoodsEnsure>

const goodsFields = record({
  id: jsonToString,
  pid: jsonToString,
  /** The item's number on its own site. */
  origin_pid: jsonToString,
  site_id: jsonToString,
  pname: jsonToString,
  pname_cn: jsonToString,
  pimg: jsonToString,
  all_image_list: pictureList,
  big_image_list: jsonToStringList,
  origin_purl: jsonToString,
  action: jsonToString,
  /** When the service last asked the site about the item, in seconds since 1970. */
  mtime: withDefault(within(1, 1e10, jsonToIntOrNone), 0),
  seller_id: jsonToString,
  live_id: jsonToString,
  live_tags: orNone(record({ text: jsonToStringList, color: jsonToString })),
  shop: orNone(
    record({
      site_id: jsonToString,
      name: jsonToString,
      live_info: orNone(
        record({ live_status: oneOf(liveStatus), live_status_desc: jsonToString, live_order_status: oneOf(liveOrders) }),
      ),
    }),
  ),
  shop_in_jp: shopInJapan,

  final_price_jp: jsonToString,
  final_price_rmb: jsonToString,
  final_origin_price_jp: jsonToString,
  discount: jsonToString,
  exchange_rate: jsonToString,
  service_fee_jp: jsonToString,
  /** "-1": the item can't be sent to the warehouse. */
  shipping_fee_jp: jsonToString,
  express_price: jsonToString,
  introduce: feeRowList,
  introduce_group: feeGroupList,
  filing_info: orNone(
    record({
      express_type: jsonToString,
      parcel_tax_fee_jp: jsonToString,
      parcel_tax: jsonToString,
      filing_mode: oneOf(filingModes, filingModes.post),
    }),
  ),
  /** A reduced price that the service itself offers from `start` to `end`. */
  velmo_activity: orNone(record({ start: jsonToString, end: jsonToString, desc: jsonToString, price_desc: jsonToString })),

  /** Whether the item is new. The `attr_` fields have price, link and id of the same product in the other condition. */
  is_new: jsonToFlag,
  attr_price_jp: jsonToString,
  attr_action: jsonToString,
  attr_id: jsonToString,
  /** The service's own listing of the same product. */
  self_rel: jsonToString,

  /** 0: sold out or withdrawn. Any other value, or none: available. */
  is_onsell: jsonToIntOrNone,
  stock: jsonToIntOrNone,
  /** 0: the user has bought as many pieces as they may. Any other value, or none: they can buy more. */
  rest_buy_count: jsonToIntOrNone,
  max_sell_count: jsonToIntOrNone,
  min_sell_count: jsonToInt,
  pre_arrive_time: jsonToString,
  presale_time: jsonToString,
  order_intercepted: jsonToFlag,
  sale_start_info: orNone(record({ status: jsonToFlag, text: jsonToString })),
  buy_model: oneOf(buyModels, buyModels.fromCart),
  /** A `status` above 0 restricts who may buy. Members need the level and balance in `user_info`. */
  cat_check: orNone(record({ status: jsonToInt, type: oneOf(buyerLimits) })),
  user_info: orNone(record({ level: jsonToInt, user_balance: jsonToInt, min_level: jsonToInt, min_balance: jsonToInt })),
  user_auction: orNone(record({ auction_status: oneOf(userBids), title: jsonToString })),
  no_stock_suggest_pid: jsonToString,
  spu_info: orNone(goodsSpuInfo),

  tags: jsonToStringList,
  tags_v2: orEmpty(listOf(goodsTag)),
  notice: orEmpty(listOrMembersOf(record({ text: jsonToString, color: jsonToString }))),
  detail_risk_notice: orEmpty(listOf(riskNotice)),
  /** Warns before the purchase, in HTML. */
  confusable_words: jsonToString,
  risk_config: orNone(record({ image_check: orNone(record({ s: jsonToInt, a: jsonToInt })) })),

  allow_value_add_service: jsonToBool,
  purchase_together: jsonToBool,
  give_service_pic_full: orNone(record({ free_service: orNone(offeredService) })),
  user_recommend_service: orNone(record({ recommend_service: orEmpty(listOrMembersOf(offeredService)) })),

  is_large: jsonToFlag,
  /** The earlier answer to `user_large_goods_ensure`: one of `largeChoices`. */
  user_large_choice: jsonToIntOrNone,
  user_large_goods_ensure: orNone(largeGoodsEnsure),

  is_collect: jsonToFlag,
  can_send_ask: jsonToFlag,
  enable_bundle: jsonToFlag,
  sunshine_enable: isSet,
  bottom_ad: orEmpty(imageAds),
  top: orNone(record({ seq: jsonToString, name: jsonToString })),

  ext_info: orNone(goodsExtDetail),
  others: orNone(extraInfo),
  comment: orNone(goodsUserContent),
  ask_third: goodsAskPage,
  async_fetch: orNone(asyncFetch),
  _debug: (json) => json,
})

/** `rawValue` is the response itself, for links that point into it. */
export const goodsModel = (json: unknown) => ({ ...goodsFields(json), rawValue: jsonToObject(json) ?? {} })
export type GoodsModel = RecordOf<typeof goodsModel>

export const nameOf = ({ pname, pname_cn }: Pick<GoodsModel, 'pname' | 'pname_cn'>) => pname_cn || pname
