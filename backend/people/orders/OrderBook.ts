import { noSuchOrder } from '../../../src/api/orders/operations.ts'
import type { OrderStatus } from '../../../src/api/orders/status.ts'
import { type BidStatus, bidStatus, type OrderListCode } from '../../../src/api/orders/tabs.ts'
import { auctionRound, isAuction } from '../../catalogue/auctions.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { Refusal, refuse } from '../../endpoint.ts'
import { bidStatusOf } from './bids.ts'
import { type HoldKind, holds } from './holds.ts'
import { assertNotMerged, isAvailable, isReadyToPack, type Order, type OrderItem, rootOrder, statusOf } from './order.ts'
import { isOnTab } from './stages.ts'

const whyUnavailable = ({ parcel, closeReason }: Order) =>
  parcel ? '该订单已申请发货' : closeReason ? `该订单${closeReason}` : '只有已入库的订单才能办理'

/** Each method that finds an order refuses one that isn't in the state that it names. */
export class OrderBook {
  /** The latest first. */
  readonly all: Order[] = []

  /** Finds any order, including those that no list shows any more. */
  findOrRefuse = (sn?: string) => this.all.find((order) => order.sn === sn) ?? refuse(noSuchOrder, '订单不存在')

  /** Finds an order that the shopper hasn't deleted. */
  findVisibleOrRefuse(sn?: string) {
    const order = this.findOrRefuse(sn)
    if (rootOrder(order).isRemoved) throw new Refusal(noSuchOrder, '订单不存在')
    return order
  }

  /** Finds an order in the warehouse with which nothing is in progress. */
  findAvailableOrRefuse(sn?: string) {
    const order = this.idleOrRefuse(this.findOrRefuse(sn))
    if (!isAvailable(order)) throw new Refusal(4301, whyUnavailable(order))
    return order
  }

  /** Finds an order in the warehouse whose parcel is still open. */
  findUnpackedOrRefuse(sn?: string) {
    const order = this.findAvailableOrRefuse(sn)
    if (!isReadyToPack(order)) throw new Refusal(4307, '包裹已打包，不能再办理')
    return order
  }

  findItemOrRefuse(id?: string): { item: OrderItem; order: Order } {
    // A merged order has the same items as its original orders, so it is skipped.
    const order = this.all.find(({ items, madeBy }) => madeBy !== 'merging' && items.some((item) => item.id === id))
    const item = order?.items.find((one) => one.id === id)
    if (!order || !item) throw new Refusal(noSuchOrder, '订单不存在')
    // The items of a split order have new ids in its parts. Older messages still name the old ones.
    const parts = order.closeReason === '已拆单' ? order.children.flatMap(({ items }) => items) : []
    const moved = parts.find(({ goods }) => goods.pid === item.goods.pid)
    return moved ? this.findItemOrRefuse(moved.id) : { item, order: rootOrder(order) }
  }

  /**
   * Finds the order that was split into this part and others. Skips a merged order, which may also have the part among its
   * children.
   */
  wholeOf = (part: Order) =>
    this.all.find(({ closeReason, children }) => closeReason === '已拆单' && children.includes(part)) as Order

  /** Finds the order that a payment was for. Payments for its freight and services have numbers derived from its own. */
  findByPayment(sn: string) {
    const digits = (text: string) => text.replace(/^[A-Z]+|F\d+$/g, '')
    return this.all.find((order) => digits(order.sn) === digits(sn))
  }

  /** Refuses an order that was merged into another one, or with which something is in progress. */
  idleOrRefuse(order: Order, allowed?: HoldKind) {
    assertNotMerged(order)
    if (order.hold && order.hold.kind !== allowed) throw new Refusal(4120, `订单${holds[order.hold.kind].title}，完成后才能操作`)
    return order
  }

  onTab = (tab: OrderListCode) => this.listed((status) => isOnTab(status, tab))

  listWithStatus = (...statuses: OrderStatus[]) => this.listed((status) => statuses.includes(status))

  private listed(isWanted: (status: OrderStatus) => boolean) {
    return this.all.filter((order) => {
      const status = order.mergedInto || order.isRemoved || order.closeReason === '已撤销合单' ? undefined : statusOf(order)
      return status !== undefined && isWanted(status)
    })
  }

  bidsAt = (status: BidStatus) => this.all.filter((order) => !order.isRemoved && bidStatusOf(order) === status)

  /** The shopper's bid in the auction's present round, unless it was called off. A raised bid counts once it is paid. */
  findBid(goods: Goods) {
    const bids = this.bidsOn(goods)
    return bids.find(({ paidAt }) => paidAt) ?? bids[0]
  }

  protected bidsOn(goods: Goods) {
    const endsAt = isAuction(goods) && auctionRound(goods).endsAt
    return this.all.filter(
      (order) => order.bid?.goods.pid === goods.pid && order.bid.endsAt === endsAt && bidStatusOf(order) !== bidStatus.calledOff,
    )
  }

  unpaidWith = ({ pid }: Goods) =>
    this.all.find(({ stage, items, bid }) => stage === 'unpaid' && !bid && items.some(({ goods }) => goods.pid === pid))
}
