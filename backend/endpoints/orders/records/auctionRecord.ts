import { bidTypes } from '../../../../src/api/lists/codes.ts'
import { type AuctionOrder, auctionStatus } from '../../../../src/api/orders/auctions.ts'
import { bidStatus } from '../../../../src/api/orders/tabs.ts'
import { auctionRound, priceNow } from '../../../catalogue/auctions.ts'
import { inYen } from '../../../catalogue/prices/money.ts'
import { goodsRecord } from '../../../catalogue/records.ts'
import { tagsOf } from '../../../catalogue/tags.ts'
import { now } from '../../../catalogue/time.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { type Bid, bidStatusOf, isPlaced, lateBidText, raisedPrice, withRivals } from '../../../people/orders/bids.ts'
import type { Orders } from '../../../people/orders/Orders.ts'
import { type Order, reachedAt, statusOf, statusText } from '../../../people/orders/order.ts'
import { bundleRecord, bundleText } from '../../../people/orders/together/bundles.ts'
import { payTypes } from '../../payment/pay.ts'
import { speedInfo } from './flags.ts'

export type BidOrder = Order & { bid: Bid }

const isListedAgain = ({ goods, endsAt }: Bid) => {
  const round = auctionRound(goods)
  return goods.stock > 0 && round.endsAt !== endsAt && !round.hasEnded
}

function auctionStatusOf(order: BidOrder) {
  const { stage, bid } = order
  if (stage === 'unpaid') return auctionStatus.unpaid
  if (stage === 'bidding') return auctionStatus.running
  if (stage === 'refunded') return auctionStatus.refunded
  if (statusOf(order) !== undefined) return auctionStatus.ordered
  return stage === 'outbid' || (stage === 'lost' && isListedAgain(bid)) ? auctionStatus.outbid : auctionStatus.over
}

const green = '#137c4a'
const amber = '#a05d00'
const slate = '#6e6e6e'
function colourOf(order: BidOrder) {
  if (order.stage === 'bidding') return green
  if (order.stage === 'outbid') return amber
  const isOver = bidStatusOf(order) === bidStatus.lost || bidStatusOf(order) === bidStatus.calledOff
  return isOver ? slate : undefined
}

function auctionPriceOf(order: BidOrder) {
  const { bid, stage, paidAt } = order
  if (!paidAt || !isPlaced(bid)) return priceNow(bid.goods)
  if (reachedAt(order, 'won')) return order.items[0]?.price
  const others = withRivals(order, auctionRound(bid.goods, Math.min(now(), bid.endsAt - 1)))
  return stage === 'bidding' ? raisedPrice(others, bid) : others.price
}

export function auctionRecord(order: BidOrder, orders: Orders): JsonOf<AuctionOrder> {
  const { bid, stage, items, payId, returned } = order
  const { goods } = bid
  const back = returned.paid + returned.balance + returned.points
  return {
    order_sn: order.sn,
    pid: goods.pid,
    site_id: goods.siteId,
    title: goods.nameZh,
    image: `${goods.pictures[0]}?w=800`,
    goods: { ...goodsRecord(goods, { inChinese: true }), tags_v2: tagsOf(goods) },
    bid_type: bid.isBuyNow ? bidTypes.buyNow : bidTypes.bid,
    bid_count: items[0]?.count,
    bid_price_jp: String(bid.price),
    others: { current_price_jp: String(auctionPriceOf(order)), jp_shipping_guard: items[0]?.isGuarded },
    status: auctionStatusOf(order),
    auction_status_desc: {
      title: { text: statusText(order), color: colourOf(order) },
      sub_title: { text: stage === 'bidding' && !isPlaced(bid) ? lateBidText : bundleText(order), color: slate },
    },
    deadline_desc: bidStatusOf(order) === bidStatus.running ? Math.round(bid.endsAt / 1000) : 0,
    refund_desc: back ? `已退回${inYen(back)}` : '',
    can_cancel_bid: stage === 'unpaid' || stage === 'bidding',
    pay_id: payId,
    pay_type: payTypes.find(({ pay_id }) => pay_id === payId)?.pay_type,
    ...bundleRecord(order, orders),
    large_confirm_purchase: order.hold?.kind === 'large',
    purchase_credit_second_info: speedInfo(order, orders),
  }
}
