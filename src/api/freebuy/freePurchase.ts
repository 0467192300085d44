import { payAmountDetail } from '../checkout/cart'
import { goodsListItemFields, orderedGoodsFields } from '../lists/goodsListItem'
import { changesFreeBuyCart } from '../road/changes'
import {
  defaultsUnlessSent,
  ifSent,
  jsonToBool,
  jsonToDouble,
  jsonToFlag,
  jsonToId,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../road/read'
import { get, nothing, postQuietly } from '../road/request'
import { siteEntry } from '../sellers/sites'

/** Goods of a shop that the service buys from only on request, as the user describes them. */
const requestedGoods = record({
  /** Empty until they are on the wish list. */
  id: jsonToId,
  /** Their page in the shop. */
  origin_purl: jsonToString,
  pimg: jsonToString,
  pname: jsonToString,
  price_jp: jsonToString,
  buy_count: jsonToInt,
  /** Size, colour and the like. */
  spu_str: jsonToString,
  pay_src: jsonToString,
})
export type RequestedGoods = RecordOf<typeof requestedGoods>

const parsedLink = record({
  site_info: orNone(siteEntry),
  goods_detail: orNone(requestedGoods),
  /** The price was read from a picture: the user had better look for himself. */
  is_from_pic: jsonToBool,
})
export type ParsedLink = RecordOf<typeof parsedLink>

/** Reads what the page behind an address offers. */
export const freePurchaseParseGoodsByUrl = get<{ url: string }, ParsedLink | undefined>(
  '/FreePurchase/parseGoodsByUrl',
  ifSent(parsedLink),
)

export const freePurchaseGetSiteInfo = get<{ site_id: string }, ParsedLink['site_info']>(
  '/FreePurchase/getSiteInfo',
  ifSent(siteEntry),
)

export const freePurchaseGetCartInfoById = get<{ id: string }, RequestedGoods | undefined>(
  '/FreePurchase/getCartInfoById',
  ifSent(requestedGoods),
)

const serviceFee = record({
  /** Of one piece, in yen. */
  service_fee_jp: jsonToInt,
  /** The fee is less than usual, and `desc` says why. */
  is_activity: jsonToFlag,
  org_service_fee_jp: jsonToInt,
  desc: jsonToString,
  /** Members pay less. `discount` is a part of 1, such as 0.9. */
  is_user_vip_privilege: jsonToFlag,
  user_vip_privilege: orNone(record({ discount: jsonToDouble, level: jsonToIntOrNone, user_vip_level: jsonToInt })),
})
export type FreePurchaseFee = RecordOf<typeof serviceFee>

/** What the service takes for buying one piece at that price. */
export const freePurchaseGetServiceFee = get<{ price_jp: number; buy_count: '1' }, FreePurchaseFee | undefined>(
  '/FreePurchase/getServiceFee',
  ifSent(serviceFee),
)

/** The service sells the goods itself: no description of them is taken. */
export const soldHere = 4019

type Description = {
  origin_purl: string
  pname: string
  spu_str: string
  goods_price_jp: string
  buy_count: number
  pimg: string
}
/** Puts goods on the wish list, or changes those with that `cart_id`. */
export const freePurchaseSubmitApply = changesFreeBuyCart<Description & { cart_id?: string }>('/FreePurchase/submitApply')
/** Puts them there to be applied for at once, and answers them. */
export const freePurchaseBuyNow = changesFreeBuyCart<Description, RequestedGoods | undefined>(
  '/FreePurchase/buyNow',
  orNone(requestedGoods),
)

const wish = record({
  id: jsonToId,
  selected: jsonToFlag,
  buy_count: jsonToInt,
  pname: jsonToString,
  goods: record({
    ...goodsListItemFields,
    /** Of all pieces. */
    settle_service_fee_jp: jsonToString,
    settle_service_fee_rmb: jsonToString,
    /** 0 is second-hand. */
    is_new: jsonToIntOrNone,
    /** Tells when a pre-sale is delivered. */
    presale_time: jsonToString,
  }),
})
export type Wish = RecordOf<typeof wish>

export const wishShop = record({
  info: record({ id: jsonToString, name: jsonToString, site_id: jsonToString }),
  list: orEmpty(listOf(wish)),
})
export type WishShop = RecordOf<typeof wishShop>

const wishList = defaultsUnlessSent(
  record({
    list: listOf(wishShop),
    /** What is ticked would cost so much. */
    pay_detail: orNone(payAmountDetail),
  }),
)
export type WishList = RecordOf<typeof wishList>

const getList = get<{ page: 1; count: 10 }, WishList>('/FreePurchase/getList', wishList)
/** The whole list, by shop. */
export const freePurchaseGetList = () => getList({ page: 1, count: 10 })

const batchOperation = postQuietly<{ ids: string; selected: 0 | 1 }, void>('/FreePurchase/batchOperation', nothing)
/** Ticks some of the list, or takes their ticks away. */
export const freePurchaseBatchOperation = (ids: string[], selected: boolean) =>
  batchOperation({ ids: JSON.stringify(ids), selected: selected ? 1 : 0 })

const userDelByIds = postQuietly<{ ids: string }, void>('/FreePurchase/userDelByIds', nothing)
export const freePurchaseUserDelByIds = (ids: string[]) => userDelByIds({ ids: JSON.stringify(ids) })

/** `buy_count` tells by how many pieces. */
export const freePurchaseModifyBuyCountById = postQuietly<{ id: string; type: 'incr' | 'decr'; buy_count: number }, void>(
  '/FreePurchase/modifyBuyCountById',
  nothing,
)

export const freePurchaseOrder = record({
  order_sn: jsonToString,
  order_id: jsonToString,
  /** How the user meant to pay. */
  pay_id: jsonToString,
  /** The moment until which the application must be paid, in seconds since 1970. */
  deadline: jsonToInt,
  order_price_jp: jsonToString,
  order_price_rmb: jsonToString,
  /** Why it was refused. */
  reason_desc: jsonToString,
  bottom_tips_desc: jsonToString,
  updated_at: jsonToString,
  shop_info: orNone(record({ name: jsonToString })),
  order_goods_list: orEmpty(
    listOf(
      record({
        ...orderedGoodsFields,
        buy_count: jsonToInt,
        /** 20 says that it was refused for this goods. */
        enable: jsonToInt,
      }),
    ),
  ),
})
export type FreePurchaseOrder = RecordOf<typeof freePurchaseOrder>

/** What was applied for: in review 10, to be paid 20, refused 30. */
export const freePurchaseGetOrderList = get<{ status: string; page: number; count: 10 }, FreePurchaseOrder[]>(
  '/FreePurchase/getOrderList',
  listOf(freePurchaseOrder),
)

export type { batchOperation, userDelByIds }
