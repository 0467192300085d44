import { type CodeIn, jsonToString, type RecordOf, record, required } from '../client/read'
import { get } from '../client/request'
import type { bidTypes } from '../lists/codes'

/** When the service places a bid: now, or shortly before the end. */
export const bidTimes = { now: 1, late: 2 } as const

export type AuctionBidRequest = {
  pid: string
  bid_type: CodeIn<typeof bidTypes>
  bid_count: number
  bid_time_type: CodeIn<typeof bidTimes>
  /** 1: insures the item on its way from the seller to the warehouse. */
  jp_shipping_guard: 0 | 1
  bid_price_jp: string
}

const auctionBidInfo = record({
  /** The number of this bid in all later requests. */
  bid_uniq_key: jsonToString,
  pid: jsonToString,
  title: jsonToString,
})
export type AuctionBidInfo = RecordOf<typeof auctionBidInfo>

export const bidRefusals = { notAllowed: 5014, notNow: 10_028 }
/** `bidRefusals` are shown in a dialog, and update the auction. */
const getAuctionBidInfo = get<AuctionBidRequest, AuctionBidInfo>('/Auction/getAuctionBidInfo', required(auctionBidInfo))

/** With `apply_bundle`, the item travels to the warehouse with others that the user has won from the same seller. */
export const auctionGetAuctionBidInfo = (bid: AuctionBidRequest, pay_src: string, apply_bundle: boolean) =>
  getAuctionBidInfo(bid, { pay_src, apply_bundle })
