import { jsonToString, type RecordOf, record, required } from '../client/read'
import { get } from '../client/request'

/** The bid that the user is about to place, as the app asks the back end whether it is possible. */
export type AuctionBidRequest = {
  pid: string
  /** 1 bids, 2 buys at once at the auction's own price. */
  bid_type: 1 | 2
  bid_count: number
  /** 1 bids now, 2 shortly before the end. */
  bid_time_type: 1 | 2
  /** 1 has the goods travel protected from the seller to the warehouse. */
  jp_shipping_guard: 0 | 1
  bid_price_jp: string
}

const auctionBidInfo = record({
  /** The number of this bid, by which all later requests name it. */
  bid_uniq_key: jsonToString,
  pid: jsonToString,
  title: jsonToString,
})
export type AuctionBidInfo = RecordOf<typeof auctionBidInfo>

/** Refusals that say why a bid can't be made now, for the bidder to read. */
export const bidRefusals = { notAllowed: 5014, notNow: 10_028 }
const getAuctionBidInfo = get<AuctionBidRequest, AuctionBidInfo>('/Auction/getAuctionBidInfo', required(auctionBidInfo))

/**
 * Asks whether a bid is possible. With `apply_bundle` the goods travels to the warehouse together with others that the
 * user has won from the same seller.
 */
export const auctionGetAuctionBidInfo = (bid: AuctionBidRequest, pay_src: string, apply_bundle: boolean) =>
  getAuctionBidInfo(bid, { pay_src, apply_bundle })
