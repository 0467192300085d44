import type { AuctionOrdering } from '~/api/orders/auctions'
import type { MyAuctionTab } from '~/features/orders/openers'

/**
 * The lists of the user's auctions, in the order of their tabs. `code` is the number under which the back end
 * counts the auctions of a list.
 */
export const auctionLists = [
  { tab: 'bidding', code: 1, label: '竞拍中', icon: 'assets/mine/auction/auction_bidding.png' },
  { tab: 'doneBidder', code: 2, label: '已得标', icon: 'assets/mine/auction/auction_bidder.png' },
  { tab: 'notBidder', code: 3, label: '未得标', icon: 'assets/mine/auction/auction_not_bidder.png' },
  { tab: 'cancel', code: 4, label: '退款/取消', icon: 'assets/mine/auction/auction_cancel.png' },
] as const satisfies { tab: MyAuctionTab; code: number; label: string; icon: string }[]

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

/** The orders in which each list can be sorted. The first one is chosen at the start. */
export const auctionSortOptions: Record<MyAuctionTab, AuctionSortOption[]> = {
  bidding: [{ key: 'left_time_asc', label: '剩余时间较少' }, { key: 'left_time_desc', label: '剩余时间较多' }, ...byBid],
  doneBidder: [...byBid, { key: 'success_time_desc', label: '得标时间最近' }, { key: 'success_time_asc', label: '得标时间最早' }],
  notBidder: [...byBid, ...byEnd],
  cancel: [...byBid, ...byEnd],
}
