import { creditSecondInfo } from '../checkout/checkout'
import { goodsListItem } from '../lists/goodsListItem'
import { changesAuction, changesOrder, telling } from '../road/changes'
import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  orNone,
  type RecordOf,
  record,
} from '../road/read'
import { get, nothing } from '../road/request'

/** What became of a bid, as far as its buttons depend on it. Between `running` and `refunded` it is an order. */
export const auctionStatus = { unpaid: 0, running: 20, ordered: 30, refunded: 70, outbid: 80, over: 90 } as const

/** How a won goods stands to others of its seller. */
const bundleDetail = record({
  /** The moment until which the auction can be bundled with the seller's others. */
  bundle_expired_at: jsonToString,
  /** How many could travel together, itself among them. */
  can_bundle_cnt: jsonToInt,
  /** `isBundled` once it lies in an order with them, which has this number. */
  bundle_status: jsonToInt,
  bundle_order_sn: jsonToString,
})
export const isBundled = 3

const words = record({ text: jsonToString, color: jsonToString })

/** A bid of the user's, or a purchase for an auction's own price. Amounts are in yen. */
export const auctionOrder = record({
  order_sn: jsonToString,
  pid: jsonToString,
  site_id: jsonToString,
  title: jsonToString,
  image: jsonToString,
  goods: orNone(goodsListItem),
  /** 1 for a bid; all else was bought at the auction's own price. */
  bid_type: jsonToInt,
  bid_count: jsonToIntOrNone,
  bid_price_jp: jsonToString,
  others: record({ current_price_jp: jsonToString, jp_shipping_guard: jsonToString }),

  status: jsonToIntOrNone,
  auction_status_desc: record({ title: words, sub_title: words }),
  /** When the auction ends, in seconds since 1970. */
  deadline_desc: jsonToInt,
  refund_desc: jsonToString,
  can_cancel_bid: jsonToBool,
  pay_id: jsonToString,
  pay_type: jsonToString,

  /** 1 while it can be told how the goods is to be sent to the warehouse. */
  bundle_status: jsonToInt,
  bundle_detail: orNone(bundleDetail),
  /** The user is asked whether so large a goods is to be bought. */
  large_confirm_purchase: jsonToFlag,
  purchase_credit_second_info: orNone(creditSecondInfo),
})
export type AuctionOrder = RecordOf<typeof auctionOrder>

/** The number of the order in which a won goods travels together with others, once they are bundled. */
export const bundledIn = ({ bundle_detail }: AuctionOrder) =>
  bundle_detail?.bundle_status === isBundled ? bundle_detail.bundle_order_sn : undefined

/** How bids can be sorted: of their own time, "asc" begins with the latest. */
export type AuctionOrdering = `${'left_time' | 'bid_time' | 'success_time' | 'end_time'}_${'asc' | 'desc'}`

type ListAsked = {
  /** 1 running, 2 won, 3 lost, 4 paid back or called off. */
  auction_status: string
  /** From 1. */
  page: number
  /** Finds names of goods and numbers of auctions. */
  keywords: string
  /** Empty for the usual order of the list. */
  sort_key: AuctionOrdering | ''
}
/** So many bids make a full page. */
export const auctionsOnPage = 5
const getList = get<ListAsked & { count: number }, AuctionOrder[]>('/Auction/getList', listOf(auctionOrder))
export const auctionGetList = (asked: ListAsked) => getList({ ...asked, count: auctionsOnPage })

/** Has the price looked up on the auction's own site. */
export const auctionSyncBidInfo = telling('auction', get<{ order_sn: string }, void>('/Auction/syncBidInfo', nothing))
export const auctionCancelAuctionBid = changesAuction('/Auction/cancelAuctionBid')
/** Has the goods bought at once, for a coupon. */
export const auctionRetryAuctionCreditSecond = changesOrder('/Auction/retryAuctionCreditSecond')

/** What could travel to the warehouse together with a won goods, itself first. */
export const auctionBundleApplyReview = get<{ order_sn: string }, AuctionOrder[]>(
  '/Auction/bundleApplyReview',
  listOf(auctionOrder),
)
/** Makes one order of several: `order_sns` holds the numbers of all, with a comma between them. */
export const auctionBundleApply = telling(
  'order',
  changesAuction<{ current_order_sn: string; order_sns: string }>('/Auction/bundleApply'),
)
/** Has the goods sent by itself. */
export const auctionUserCancelBundle = changesAuction('/Auction/userCancelBundle')

export type { getList }
