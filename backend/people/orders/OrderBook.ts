import { noSuchOrder } from '../../../src/api/orders/operations.ts'
import type { OrderStatus } from '../../../src/api/orders/status.ts'
import { type BidStatus, bidStatus, type OrderListCode } from '../../../src/api/orders/tabs.ts'
import { auctionAt, isAuction } from '../../catalogue/auctions.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { Refusal } from '../../endpoint.ts'
import { bidStatusOf } from './bids.ts'
import { type HoldKind, holds } from './holds.ts'
import { checkOutermost, isFree, isReadyToPack, type Order, type OrderItem, rootOrder, statusOf } from './order.ts'
import { isOnTab } from './stages.ts'

const whyNotFree = ({ parcel, ending }: Order) =>
  parcel ? '该订单已申请发货' : ending ? `该订单${ending}` : '只有已入库的订单才能办理'

/** Finds the orders of one shopper. Each way to find one says what is wanted of it, and refuses an order with which that isn't possible. */
export class OrderBook {
  /** All orders of the shopper, the latest first. */
  readonly all: Order[] = []

  /** Finds any order of the shopper's, also one that no list shows any more. */
  find(sn?: string) {
    const found = this.all.find((order) => order.sn === sn)
    if (!found) throw new Refusal(noSuchOrder, '订单不存在')
    return found
  }

  /** Finds an order that the shopper can still look at. */
  seen(sn?: string) {
    const order = this.find(sn)
    if (rootOrder(order).isRemoved) throw new Refusal(noSuchOrder, '订单不存在')
    return order
  }

  /** Finds an order that lies in the warehouse, and that nothing is being done with. */
  free(sn?: string) {
    const order = this.ready(this.find(sn))
    if (!isFree(order)) throw new Refusal(4301, whyNotFree(order))
    return order
  }

  /** Finds an order of the shopper's whose parcel isn't closed yet. */
  loose(sn?: string) {
    const order = this.free(sn)
    if (!isReadyToPack(order)) throw new Refusal(4307, '包裹已打包，不能再办理')
    return order
  }

  /** Finds an item by its number, and the order in which it lies now. */
  item(id?: string): { item: OrderItem; order: Order } {
    // A merged order holds the same goods as the orders that were merged, so it is skipped.
    const order = this.all.find(({ items, madeBy }) => madeBy !== 'merging' && items.some((item) => item.id === id))
    const item = order?.items.find((one) => one.id === id)
    if (!order || !item) throw new Refusal(noSuchOrder, '订单不存在')
    // In the parts of a split order the goods have other numbers. Messages from before still name the old one.
    const parts = order.ending === '已拆单' ? order.children.flatMap(({ items }) => items) : []
    const moved = parts.find(({ goods }) => goods.pid === item.goods.pid)
    return moved ? this.item(moved.id) : { item, order: rootOrder(order) }
  }

  /**
   * The order that was split into this part and others. The part may lie in a merged order by now, which also has it among its
   * children, so that one is skipped.
   */
  wholeOf = (part: Order) => this.all.find(({ ending, children }) => ending === '已拆单' && children.includes(part)) as Order

  /** Finds the order that a payment was for. The payments of its freight and services have numbers that are made from the order's own. */
  paidWith(sn: string) {
    const digits = (text: string) => text.replace(/^[A-Z]+|F\d+$/g, '')
    return this.all.find((order) => digits(order.sn) === digits(sn))
  }

  /** Refuses an order that lies in another one, and one that something is being done with. */
  ready(order: Order, allowed?: HoldKind) {
    checkOutermost(order)
    if (order.hold && order.hold.kind !== allowed) throw new Refusal(4120, `订单${holds[order.hold.kind].title}，完成后才能操作`)
    return order
  }

  onTab = (tab: OrderListCode) => this.listed((status) => isOnTab(status, tab))

  /** The orders that have one of these statuses. */
  at = (...statuses: OrderStatus[]) => this.listed((status) => statuses.includes(status))

  private listed(isWanted: (status: OrderStatus) => boolean) {
    return this.all.filter((order) => {
      const status = order.within || order.isRemoved || order.ending === '已撤销合单' ? undefined : statusOf(order)
      return status !== undefined && isWanted(status)
    })
  }

  bidsAt = (status: BidStatus) => this.all.filter((order) => !order.isRemoved && bidStatusOf(order) === status)

  /** The shopper's last bid in the auction that runs now, unless it was called off. */
  bidOn = (goods: Goods) => this.bidsOn(goods)[0]

  protected bidsOn(goods: Goods) {
    const endsAt = isAuction(goods) && auctionAt(goods).endsAt
    return this.all.filter(
      (order) => order.bid?.goods.pid === goods.pid && order.bid.endsAt === endsAt && bidStatusOf(order) !== bidStatus.calledOff,
    )
  }

  /** The order that keeps an item for the shopper until it is paid. */
  unpaidWith = ({ pid }: Goods) =>
    this.all.find(({ stage, items, bid }) => stage === 'unpaid' && !bid && items.some(({ goods }) => goods.pid === pid))

  /** Finds the unpaid order that an earlier copy of the same request has made. */
  madeBy = (request: string) => this.all.find((order) => order.stage === 'unpaid' && order.request === request)
}
