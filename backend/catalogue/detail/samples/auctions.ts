import { type AuctionPlan, auctionAt, isAuction } from '../../auctions.ts'
import type { Goods } from '../../goods.ts'
import { minute, now, timeText } from '../../time.ts'
import { domesticShipping, feeGroups } from '../fees.ts'
import type { Sample } from './sample.ts'

const auction = (fits: (plan: AuctionPlan) => unknown) => (goods: Goods) => isAuction(goods) && Boolean(fits(goods.auction))

/** An auction that is about to end whenever somebody looks. */
const endingIn = (left: number) => () => ({
  others: {
    auction: {
      end_time: timeText(now() + left),
      auction_end_time: Math.round((now() + left) / 1000),
      status: left > 0 ? 1 : 2,
      is_day_end: true,
    },
  },
})

/** Auctions at each point of their way. */
export const auctions: Sample[] = [
  {
    name: '竞拍中，有一口价',
    fits: auction(({ buyNowPrice, bids }) => buyNowPrice && bids > 10),
    detail: () => ({ enable_bundle: 1 }),
  },
  { name: '竞拍中，无人出价', fits: auction(({ buyNowPrice, bids }) => !buyNowPrice && !bids) },
  { name: '竞拍，一小时内结束', fits: auction(({ bids }) => bids > 10), detail: endingIn(42 * minute) },
  { name: '竞拍，最后五分钟', fits: auction(({ bids }) => bids > 10), detail: endingIn(4 * minute) },
  { name: '竞拍已结束', fits: auction(({ bids }) => bids > 10), detail: endingIn(-5 * minute) },
  {
    name: '只能一口价购买',
    fits: auction(({ buyNowPrice }) => buyNowPrice),
    detail: () => ({ others: { auction: { bid_type: [2], discount: '8.5' } } }),
  },
  {
    name: '竞拍，多种日本物流',
    fits: (goods) => isAuction(goods) && goods.stock > 0 && domesticShipping(goods) > 0,
    detail: () => ({ async_fetch: { seller: 1, store_shipping_fee: 1 } }),
  },
  {
    name: '煤炉竞拍',
    fits: (goods) => goods.siteId === '3' && goods.stock > 0,
    detail: (goods) => {
      const auction = {
        firstEnd: now() + 90 * minute,
        length: 4320 * minute,
        startPrice: 300,
        finalPrice: goods.price,
        bids: 9,
      }
      const { price, step, endsAt, bids } = auctionAt({ auction })
      return {
        introduce_group: feeGroups(goods).map((group) => (group.type === 'fee' ? { ...group, title: '得标后付' } : group)),
        others: {
          goods_type: '3',
          auction: {
            bid_type: [1],
            status: 1,
            current_price_jp: String(price),
            bid_add_step: step,
            auction_count: bids,
            end_time: timeText(endsAt),
            auction_end_time: Math.round(endsAt / 1000),
          },
        },
      }
    },
  },
]
