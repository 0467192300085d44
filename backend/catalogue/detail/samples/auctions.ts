import { auctionRuns, bidTypes } from '../../../../src/api/lists/codes.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { type AuctionPlan, canBidLate, isAuction, planBids } from '../../auctions.ts'
import type { Goods } from '../../goods.ts'
import { domesticShipping } from '../../prices/fees.ts'
import { randomFrom } from '../../random.ts'
import { day, minute, now, timeText } from '../../time.ts'
import { samples } from './sample.ts'

const auction = (fits: (plan: AuctionPlan) => unknown) => (goods: Goods) => isAuction(goods) && Boolean(fits(goods.auction))

const endingIn = (left: number) => () => ({
  others: {
    auction: {
      end_time: timeText(now() + left),
      auction_end_time: Math.round((now() + left) / 1000),
      status: left > 0 ? auctionRuns.running : auctionRuns.over,
      is_day_end: true,
      allow_future_bid: canBidLate(now() + left),
    },
  },
})

export const auctions = samples([
  {
    name: '竞拍中，有一口价',
    fits: auction(({ buyNowPrice, bids }) => buyNowPrice && bids.length > 20),
    detail: () => ({ enable_bundle: true }),
  },
  { name: '竞拍中，无人出价', fits: auction(({ buyNowPrice, bids }) => !buyNowPrice && !bids.length) },
  { name: '竞拍，一小时内结束', fits: auction(({ bids }) => bids.length > 10), detail: endingIn(42 * minute) },
  { name: '竞拍，最后五分钟', fits: auction(({ bids }) => bids.length > 10), detail: endingIn(4 * minute) },
  { name: '竞拍已结束', fits: auction(({ bids }) => bids.length > 10), detail: endingIn(-5 * minute) },
  {
    name: '只能一口价购买',
    fits: auction(({ buyNowPrice }) => buyNowPrice),
    detail: () => ({ others: { auction: { bid_type: [bidTypes.buyNow], discount: '8.5' } } }),
  },
  {
    name: '竞拍，多种日本物流',
    fits: (goods) => isAuction(goods) && goods.stock > 0 && domesticShipping(goods) > 0,
    changes: { hasOpenShipping: true },
    detail: () => ({ async_fetch: { seller: true, store_shipping_fee: true } }),
  },
  {
    name: '煤炉竞拍',
    // 煤炉 refuses bids that add less than 100 yen, which is also the step at these prices.
    fits: ({ siteId, stock, price }) => siteId === siteIds.mercari && stock > 0 && price > 2000 && price < 5000,
    changes: ({ price, pid }) => {
      const plan = { firstEnd: Date.now() + 90 * minute, length: 5 * day, startPrice: 1000, finalPrice: price }
      return { auction: { ...plan, bids: planBids(plan, 9, randomFrom(pid)) } }
    },
  },
])
