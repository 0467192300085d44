import { payAmountDetail } from '../checkout/cart'
import { changesFreeBuyCart, publishingToOtherWindows } from '../client/changes'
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
} from '../client/read'
import { get, noContent, type Params, postQuietly } from '../client/request'
import { goodsListItemFields, orderedGoodsFields } from '../lists/goodsListItem'
import { siteEntry } from '../sellers/sites'
import type { ApplicationStatus } from './codes'

/** An item of a shop from which the service buys only on request, as the user describes it. */
const requestedGoods = record({
  /** Empty until the item is on the wish list. */
  id: jsonToId,
  /** URL of the item's page in its shop. */
  origin_purl: jsonToString,
  pimg: jsonToString,
  pname: jsonToString,
  price_jp: jsonToString,
  buy_count: jsonToInt,
  /** The wanted size, colour and so on. */
  spu_str: jsonToString,
  pay_src: jsonToString,
})
export type RequestedGoods = RecordOf<typeof requestedGoods>

const parsedLink = record({
  site_info: orNone(siteEntry),
  goods_detail: orNone(requestedGoods),
  /** The price was read from a picture, so the user is asked to check it. */
  is_from_pic: jsonToBool,
})
export type ParsedLink = RecordOf<typeof parsedLink>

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
  /** Fee for one piece, in yen. */
  service_fee_jp: jsonToInt,
  /** Whether the fee is reduced now. `desc` says why. */
  is_activity: jsonToFlag,
  org_service_fee_jp: jsonToInt,
  desc: jsonToString,
  /** Whether the user's level reduces the fee. `discount` is the part that they pay, such as 0.9. */
  is_user_vip_privilege: jsonToFlag,
  user_vip_privilege: orNone(record({ discount: jsonToDouble, level: jsonToIntOrNone, user_vip_level: jsonToInt })),
})
export type FreePurchaseFee = RecordOf<typeof serviceFee>

export const freePurchaseGetServiceFee = get<{ price_jp: number; buy_count: '1' }, FreePurchaseFee | undefined>(
  '/FreePurchase/getServiceFee',
  ifSent(serviceFee),
)

/** Refusal: the service sells the item itself, so the user can buy it without an application. */
export const soldHere = 4019

type Description = {
  origin_purl: string
  pname: string
  spu_str: string
  goods_price_jp: string
  buy_count: number
  pimg: string
}
export const freePurchaseSubmitApply = changesFreeBuyCart<Description & { cart_id?: string }>('/FreePurchase/submitApply')
/** Adds an item to the wish list and returns it, for a user who applies for it right away. */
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
    /** Fee for all pieces, in yen and in yuan. */
    settle_service_fee_jp: jsonToString,
    settle_service_fee_rmb: jsonToString,
    /** 0: second-hand. */
    is_new: jsonToIntOrNone,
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
    pay_detail: orNone(payAmountDetail),
  }),
)
export type WishList = RecordOf<typeof wishList>

const getList = get<{ page: 1; count: 10 }, WishList>('/FreePurchase/getList', wishList)
/** Reads the whole wish list, grouped by shop. */
export const freePurchaseGetList = () => getList({ page: 1, count: 10 })

const changesWishes = <RequestParams extends Params>(path: string) =>
  publishingToOtherWindows('freeBuyCart', postQuietly<RequestParams, void>(path, noContent))
const batchOperation = changesWishes<{ ids: string[]; selected: 0 | 1 }>('/FreePurchase/batchOperation')
export const freePurchaseBatchOperation = (ids: string[], selected: boolean) =>
  batchOperation({ ids, selected: selected ? 1 : 0 })

const userDelByIds = changesWishes<{ ids: string[] }>('/FreePurchase/userDelByIds')
export const freePurchaseUserDelByIds = (ids: string[]) => userDelByIds({ ids })

/** `buy_count`: the number of pieces to add or remove. */
export const freePurchaseModifyBuyCountById = changesWishes<{ id: string; type: 'incr' | 'decr'; buy_count: number }>(
  '/FreePurchase/modifyBuyCountById',
)

/** `enable` of the items that caused the refusal of an application. */
export const atFault = 20

export const freePurchaseOrder = record({
  order_sn: jsonToString,
  order_id: jsonToString,
  pay_id: jsonToString,
  /** When the application must be paid, in seconds since 1970. */
  deadline: jsonToInt,
  order_price_jp: jsonToString,
  order_price_rmb: jsonToString,
  reason_desc: jsonToString,
  bottom_tips_desc: jsonToString,
  updated_at: jsonToString,
  shop_info: orNone(record({ name: jsonToString })),
  order_goods_list: orEmpty(
    listOf(
      record({
        ...orderedGoodsFields,
        buy_count: jsonToInt,
        enable: jsonToInt,
      }),
    ),
  ),
})
export type FreePurchaseOrder = RecordOf<typeof freePurchaseOrder>

type ListParams = { status: ApplicationStatus; page: number; count: 10 }
export const freePurchaseGetOrderList = get<ListParams, FreePurchaseOrder[]>(
  '/FreePurchase/getOrderList',
  listOf(freePurchaseOrder),
)

export type { batchOperation, userDelByIds }
