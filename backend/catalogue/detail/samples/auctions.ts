import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { type AuctionPlan, isAuction, planBids } from '../../auctions.ts'
import type { Goods } from '../../goods.ts'
import { domesticShipping } from '../../prices/fees.ts'
import { randomFrom } from '../../random.ts'
import { day, minute } from '../../time.ts'
import { samples } from './sample.ts'

const auction = (fits: (plan: AuctionPlan, goods: Goods) => unknown) => (goods: Goods) =>
  isAuction(goods) && goods.stock > 0 && !goods.product.facts.has('forbidden') && Boolean(fits(goods.auction, goods))

/** Makes an auction end again and again, so that the sample always shows the same state. */
const ending =
  (every: number, pause = 0) =>
  ({ auction }: Goods): Partial<Goods> => ({ auction: auction && { ...auction, every, pause } })

/** The next round begins at once, so that shoppers can always bid. */
const always = ending(5 * day)

/** Tests that bid on a sample take longer than the last minutes of its round. */
const lastsADay = ({ firstEnd }: AuctionPlan) => firstEnd > Date.now() + day

export const auctions = samples([
  {
    name: '竞拍中，有一口价',
    fits: auction((plan) => plan.buyNowPrice && plan.bids.length > 20 && lastsADay(plan)),
    changes: always,
    detail: () => ({ enable_bundle: true }),
  },
  { name: '竞拍中，无人出价', fits: auction(({ buyNowPrice, bids }) => !buyNowPrice && !bids.length), changes: always },
  { name: '竞拍，一小时内结束', fits: auction(({ bids }) => bids.length > 10), changes: ending(60 * minute) },
  { name: '竞拍，最后五分钟', fits: auction(({ bids }) => bids.length > 10), changes: ending(5 * minute) },
  { name: '竞拍已结束', fits: auction(({ bids }) => bids.length > 10), changes: ending(day, day) },
  {
    name: '只能一口价购买',
    fits: auction((_, { isNew }) => isNew),
    changes: ({ auction, price }) => ({
      auction: auction && { ...auction, startPrice: price, buyNowPrice: price, bids: [], every: 5 * day, pause: 0 },
      priceBefore: Math.round(price / 85) * 100,
    }),
  },
  {
    name: '竞拍，多种日本物流',
    fits: auction((_, goods) => domesticShipping(goods) > 0),
    changes: (goods) => ({ ...always(goods), hasOpenShipping: true }),
    detail: () => ({ async_fetch: { seller: true, store_shipping_fee: true } }),
  },
  {
    name: '煤炉竞拍',
    // 煤炉 refuses bids that add less than 100 yen, which is also the step at these prices.
    fits: ({ siteId, stock, price }) => siteId === siteIds.mercari && stock > 0 && price > 2000 && price < 5000,
    changes: ({ price, pid }) => {
      const plan = { firstEnd: Date.now() + 90 * minute, length: 5 * day, startPrice: 1000, finalPrice: price }
      return { auction: { ...plan, every: plan.length, pause: 0, bids: planBids(plan, 9, randomFrom(pid)) } }
    },
  },
])
