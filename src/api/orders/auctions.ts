import { creditSecondInfo } from '../checkout/checkout'
import { changesAuction, publishing } from '../client/changes'
import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  oneOf,
  orNone,
  type RecordOf,
  record,
} from '../client/read'
import { get, noContent } from '../client/request'
import { bidTypes } from '../lists/codes'
import { goodsListItem } from '../lists/goodsListItem'
import { payer } from '../payment/pay'
import { changesOrderOnce, isHurried } from './operations'
import type { BidStatus } from './tabs'

/**
 * The states of a bid that decide on its buttons. Any other state between `running` and `refunded`: the bid has won and become an
 * order.
 */
export const auctionStatus = { unpaid: 0, running: 20, ordered: 30, refunded: 70, outbid: 80, over: 90 } as const

export const bundleStatus = { joined: 3 } as const

const bundleDetail = record({
  bundle_expired_at: jsonToString,
  /** Number of this seller's won items that could travel together, including this one. */
  can_bundle_cnt: jsonToInt,
  /** `joined`: the item travels with others, in the order `bundle_order_sn`. */
  bundle_status: oneOf(bundleStatus),
  bundle_order_sn: jsonToString,
})

const words = record({ text: jsonToString, color: jsonToString })

/** Amounts are in yen. */
export const auctionOrder = record({
  order_sn: jsonToString,
  pid: jsonToString,
  site_id: jsonToString,
  title: jsonToString,
  image: jsonToString,
  goods: orNone(goodsListItem),
  bid_type: oneOf(bidTypes, bidTypes.buyNow),
  bid_count: jsonToIntOrNone,
  bid_price_jp: jsonToString,
  others: record({ current_price_jp: jsonToString, jp_shipping_guard: jsonToFlag }),

  status: jsonToIntOrNone,
  auction_status_desc: record({ title: words, sub_title: words }),
  /** End of the auction, in seconds since 1970. */
  deadline_desc: jsonToInt,
  refund_desc: jsonToString,
  can_cancel_bid: jsonToBool,
  pay_id: jsonToString,
  pay_type: payer,

  /** Whether the user can still choose if the item travels to the warehouse alone or with others. */
  bundle_status: jsonToFlag,
  bundle_detail: orNone(bundleDetail),
  /** Whether the user must decide about buying such a large item. */
  large_confirm_purchase: jsonToFlag,
  purchase_credit_second_info: orNone(creditSecondInfo),
})
export type AuctionOrder = RecordOf<typeof auctionOrder>

export const bundledIn = ({ bundle_detail }: AuctionOrder) =>
  bundle_detail?.bundle_status === bundleStatus.joined ? bundle_detail.bundle_order_sn : undefined

/** For times, "asc" puts the latest first. */
export type AuctionOrdering = `${'left_time' | 'bid_time' | 'success_time' | 'end_time'}_${'asc' | 'desc'}`

type ListParams = {
  auction_status: BidStatus
  /** Counted from 1. */
  page: number
  /** Part of an item's name or of an auction's number. */
  keywords: string
  /** Empty: the usual order. */
  sort_key: AuctionOrdering | ''
}
export const auctionsOnPage = 5
const getList = get<ListParams & { count: number }, AuctionOrder[]>('/Auction/getList', listOf(auctionOrder))
export const auctionGetList = (params: ListParams) => getList({ ...params, count: auctionsOnPage })

/** Updates the price from the auction's own site. */
export const auctionSyncBidInfo = publishing('auction', get<{ order_sn: string }, void>('/Auction/syncBidInfo', noContent))
export const auctionCancelAuctionBid = changesAuction('/Auction/cancelAuctionBid')
/** Has the service buy the won item right away, for one of the user's coupons. */
export const auctionRetryAuctionCreditSecond = changesOrderOnce('/Auction/retryAuctionCreditSecond', isHurried)

/** The item with this `order_sn` comes first. */
export const auctionBundleApplyReview = get<{ order_sn: string }, AuctionOrder[]>(
  '/Auction/bundleApplyReview',
  listOf(auctionOrder),
)
/** `order_sns`: orders of the won items, joined by commas. */
export const auctionBundleApply = publishing(
  'order',
  changesAuction<{ current_order_sn: string; order_sns: string }>('/Auction/bundleApply'),
)
export const auctionUserCancelBundle = changesAuction('/Auction/userCancelBundle')

export type { getList }
