import type { AuctionOrdering } from '~/api/orders/auctions'
import type { MyAuctionTab } from '~/features/orders/openers'
import type { ArtName } from '~/ui/art/library'

export const auctionLists = [
  { tab: 'bidding', label: '竞拍中', icon: 'auction_bidding' },
  { tab: 'doneBidder', label: '已得标', icon: 'auction_bidder' },
  { tab: 'notBidder', label: '未得标', icon: 'auction_not_bidder' },
  { tab: 'cancel', label: '退款/取消', icon: 'auction_cancel' },
] as const satisfies { tab: MyAuctionTab; label: string; icon: ArtName }[]

interface AuctionSortOption {
  key: AuctionOrdering
  label: string
}

const byBid: AuctionSortOption[] = [
  { key: 'bid_time_asc', label: '出价时间最近' },
  { key: 'bid_time_desc', label: '出价时间最早' },
]
const byEnd: AuctionSortOption[] = [
  { key: 'end_time_desc', label: '结束时间最近' },
  { key: 'end_time_asc', label: '结束时间最早' },
]

/** The first sorting of each list is the default. */
export const auctionSortOptions: Record<MyAuctionTab, AuctionSortOption[]> = {
  bidding: [{ key: 'left_time_asc', label: '剩余时间较少' }, { key: 'left_time_desc', label: '剩余时间较多' }, ...byBid],
  doneBidder: [...byBid, { key: 'success_time_desc', label: '得标时间最近' }, { key: 'success_time_asc', label: '得标时间最早' }],
  notBidder: [...byBid, ...byEnd],
  cancel: [...byBid, ...byEnd],
}
