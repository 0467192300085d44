import {
  isSet,
  jsonToBool,
  jsonToDouble,
  jsonToFlag,
  jsonToInt,
  jsonToIntList,
  jsonToIntOrNone,
  jsonToString,
  jsonToStringList,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../client/read'
import { auctionRuns, buyModels, saleStatus } from './codes'

const noticeTagButton = record({
  text: jsonToString,
  /** "edit" opens the form with the item's data for customs. */
  type: oneOf(['confirm', 'edit']),
})
export type NoticeTagButton = RecordOf<typeof noticeTagButton>

/** Read its colours with `parseHexColor`. */
export const goodsTag = record({
  text: jsonToString,
  icon: jsonToString,
  /** The notice that opens when the user taps the tag, in HTML. */
  err_msg: jsonToString,
  bg_color: jsonToString,
  fg_color: jsonToString,
  border_color: jsonToString,
  button: orEmpty(listOf(noticeTagButton)),
  colors: jsonToStringList,
})
export type GoodsTag = RecordOf<typeof goodsTag>

export const goodsAuctionInfo = record({
  /** The codes of `bidTypes`, or 3 for `buyNow`. */
  bid_type: jsonToIntList,
  status: oneOf(auctionRuns),
  bid_time_tips: jsonToString,
  tax_rate: jsonToDouble,
  discount: jsonToString,
  current_price_jp: jsonToString,
  buy_now_price_jp: jsonToString,
  current_price_rmb: jsonToString,
  buy_now_price_rmb: jsonToString,
  bid_add_step: jsonToDouble,
  auction_count: jsonToIntOrNone,
  end_time: jsonToString,
  /** In seconds since 1970. */
  auction_end_time: jsonToInt,
  is_new_arrival: isSet,
  is_shipping_free: isSet,
  is_day_end: jsonToBool,
  allow_future_bid: jsonToBool,
})
export type GoodsAuctionInfo = RecordOf<typeof goodsAuctionInfo>

export const goodsCorner = record({
  top_left: jsonToString,
  top_right: jsonToString,
  btm_left: jsonToString,
  btm_right: jsonToString,
})
export type GoodsCorner = RecordOf<typeof goodsCorner>

export const goodsListItemFields = {
  id: jsonToString,
  action: jsonToString,
  pid: jsonToString,
  origin_pid: jsonToString,
  pimg: jsonToString,
  pname: jsonToString,
  quality: jsonToString,
  img_sign: jsonToString,
  org_img: jsonToString,
  org_seller_id: jsonToString,
  discount: jsonToString,
  /** 1: a reduced price. On a site with new and used items, any number above 0: a super deal. */
  super_deal: jsonToInt,
  is_pre_sale: jsonToFlag,
  price_jp: jsonToString,
  price_rmb: jsonToString,
  origin_price_jp: jsonToString,
  origin_price_rmb: jsonToString,
  old_price_jp: jsonToString,
  old_price_rmb: jsonToString,
  pre_price_jp: jsonToString,
  site_id: jsonToString,
  final_price_jp: jsonToString,
  final_price_rmb: jsonToString,
  goods_price_jp: jsonToString,
  goods_price_rmb: jsonToString,
  /** 0: sold out. Missing: unknown. */
  have_stock: jsonToIntOrNone,
  spu_str: jsonToString,
  tags: jsonToStringList,
  tags_v2: orEmpty(listOf(goodsTag)),
  jump_rel_shop: jsonToInt,
  jump_rel_shop_action: jsonToString,
  auction: orNone(goodsAuctionInfo),
  buy_model: oneOf(buyModels, buyModels.fromCart),
  sunshine_enable: isSet,
  /** Only for the items of a seller. Shops and searches use `have_stock`. */
  status: oneOf(saleStatus),
  stock_validate_msg: jsonToString,
  is_collect: jsonToFlag,
  has_risk: jsonToBool,
}

export const goodsListItem = record(goodsListItemFields)
export type GoodsListItem = RecordOf<typeof goodsListItem>

export const goodsList = listOrMembersOf(goodsListItem)

/** Fields of an item in an order or an application. Leaves out its stock, since the user may have bought the last piece. */
export const orderedGoodsFields = { ...goodsListItemFields, have_stock: (): number | undefined => undefined }
export const orderedGoodsList = listOrMembersOf(record(orderedGoodsFields))
