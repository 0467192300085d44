import { oneOf } from '../../../src/api/client/read.ts'
import type * as api from '../../../src/api/orders/auctions.ts'
import { bidStatus } from '../../../src/api/orders/tabs.ts'
import { findEntry, pageOf } from '../../catalogue/lists.ts'
import type { Endpoints, FieldsOf, ResponseOf } from '../../endpoint.ts'
import { bidStatusOf } from '../../people/orders/bids.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { type Order, orderedAt, reachedAt } from '../../people/orders/order.ts'
import { bundle, findBundle, sendAlone } from '../../people/orders/together/bundles.ts'
import { buyAtOnce } from './helpers/buyAtOnce.ts'
import { onOrder } from './orders.ts'
import { auctionRecord, type BidOrder } from './records/auctionRecord.ts'

const isBid = (order: Order): order is BidOrder => order.bid !== undefined

const endOf = ({ bid }: BidOrder) => bid.endsAt
const wonAt = (order: BidOrder) => reachedAt(order, 'won') ?? reachedAt(order, 'paid') ?? 0

const sorting: Record<api.AuctionOrdering, (order: BidOrder) => number> = {
  left_time_asc: endOf,
  left_time_desc: (order) => -endOf(order),
  bid_time_asc: (order) => -orderedAt(order),
  bid_time_desc: orderedAt,
  success_time_desc: (order) => -wonAt(order),
  success_time_asc: wonAt,
  end_time_desc: (order) => -endOf(order),
  end_time_asc: endOf,
}

const isFoundBy = ({ bid: { goods }, sn }: BidOrder, words: string) =>
  [goods.pid, goods.name, goods.nameZh, sn].some((text) => text.toLowerCase().includes(words))

export const auctions: Endpoints = {
  '/Auction/getList': (
    { auction_status, page, count, keywords = '', sort_key = '' }: FieldsOf<typeof api.getList>,
    { user },
  ): ResponseOf<typeof api.auctionGetList> => {
    const orders = ordersOf(user)
    const status = oneOf(bidStatus, bidStatus.running)(auction_status)
    const words = keywords.trim().toLowerCase()
    const by = findEntry(sorting, sort_key) ?? sorting[status === bidStatus.running ? 'left_time_asc' : 'bid_time_asc']
    const found = orders.all
      .filter(isBid)
      .filter((order) => !order.isRemoved && bidStatusOf(order) === status && isFoundBy(order, words))
      .sort((a, b) => by(a) - by(b))
    return pageOf(found, page, Number(count) || 5).list.map((order) => auctionRecord(order, orders))
  },
  '/Auction/cancelAuctionBid': onOrder((all, order) => (order.paidAt ? all.withdraw(order) : all.cancel(order))),
  /** Changes nothing, since the mock always knows the current price. */
  '/Auction/syncBidInfo': ({ order_sn }: FieldsOf<typeof api.auctionSyncBidInfo>, { user }) =>
    void ordersOf(user).findVisibleOrRefuse(order_sn),
  '/Auction/retryAuctionCreditSecond': ({ order_sn }: FieldsOf<typeof api.auctionRetryAuctionCreditSecond>, { user }) =>
    buyAtOnce(user, order_sn),

  '/Auction/bundleApplyReview': (
    { order_sn }: FieldsOf<typeof api.auctionBundleApplyReview>,
    { user },
  ): ResponseOf<typeof api.auctionBundleApplyReview> => {
    const orders = ordersOf(user)
    return findBundle(orders.findVisibleOrRefuse(order_sn), orders)
      .filter(isBid)
      .map((order) => auctionRecord(order, orders))
  },
  '/Auction/bundleApply': ({ current_order_sn = '', order_sns = '' }: FieldsOf<typeof api.auctionBundleApply>, { user }) => {
    const orders = ordersOf(user)
    const numbers = new Set([current_order_sn, ...order_sns.split(',').filter(Boolean)])
    bundle(
      [...numbers].map((sn) => orders.findOrRefuse(sn)),
      orders,
    )
  },
  '/Auction/userCancelBundle': onOrder((all, order) => sendAlone(order, all)),
}
