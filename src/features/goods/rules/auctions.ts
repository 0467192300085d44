import { parseTime } from '~/api/client/chinaTime'
import { auctionRuns } from '~/api/lists/codes'
import type { GoodsAuctionInfo } from '~/api/lists/goodsListItem'
import { tickingNow } from '~/device/clock'

export function hasAuctionEnded({ status, auction_end_time, end_time }: GoodsAuctionInfo) {
  const end = parseTime(auction_end_time || end_time)
  return status === auctionRuns.over || (end !== undefined && end <= tickingNow())
}
