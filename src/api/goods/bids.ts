import { jsonToFlag, jsonToInt, jsonToIntOrNone, jsonToString, listOrMembersOf, type RecordOf, record } from '../client/read'
import { get } from '../client/request'

const bidHistoryRow = record({
  bidder_avatar: jsonToString,
  bid_price: jsonToString,
  bidder_name: jsonToString,
  bidder_rating: jsonToInt,
  is_highest_bidder: jsonToFlag,
  is_current_user: jsonToFlag,
  /** In seconds since 1970. */
  last_bid_timestamp: jsonToIntOrNone,
})
export type BidHistoryRow = RecordOf<typeof bidHistoryRow>

export const goodsGetBidHistory = get<{ pid: string }, BidHistoryRow[]>('/Goods/getBidHistory', listOrMembersOf(bidHistoryRow))

const serviceFee = record({ service_fee_jp: jsonToIntOrNone })
/** Fee for buying `buy_count` pieces at this price, in yen. Undefined if unknown. */
export const goodsGetServiceFeeByPriceJp = get<
  { pid: string; site_id: string; price_jp: string; buy_count: number },
  number | undefined
>('/Goods/getServiceFeeByPriceJp', (json) => serviceFee(json).service_fee_jp)
