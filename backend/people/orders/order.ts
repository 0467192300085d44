import type { ShippingAddress } from '../../../src/api/account/address.ts'
import { addressIsFixed } from '../../../src/api/account/declaringAddress.ts'
import { noServices, type ServiceValues } from '../../../src/api/checkout/serviceKinds.ts'
import { type OrderStatus, orderHolds, orderStatus, orderStatusInfo, orderSteps } from '../../../src/api/orders/status.ts'
import type { Filings } from '../../catalogue/freight/filing.ts'
import { proportionalShare, sum } from '../../catalogue/lists.ts'
import type { Bill, PurchaseItem } from '../../catalogue/prices/bill.ts'
import { totalPrice, toYuan } from '../../catalogue/prices/money.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { now } from '../../catalogue/time.ts'
import { Refusal, refuse } from '../../endpoint.ts'
import type { Bid } from './bids.ts'
import { type HoldKind, holds } from './holds.ts'
import type { Payable } from './money.ts'
import type { FreightQuote } from './shipping/freight.ts'
import type { ParcelFee } from './shipping/owedFees.ts'
import { type OrderStage, orderStepOf, stages } from './stages.ts'
import type { Complaint } from './warehouse/complaints.ts'
import type { Discard } from './warehouse/discards.ts'
import type { Photos } from './warehouse/examination.ts'

export interface OrderItem extends PurchaseItem {
  id: string
  /** Per piece on the day of the order, in yen. */
  price: number
  /** Per piece, in grams. Drops if the warehouse throws away the box. */
  grams: number
  isLarge?: boolean
  /** The services ordered together with the goods, if others were added since. Those were paid separately. */
  servicesOrdered?: ServiceValues
  /** Whether the services are on the bill of another order, which was paid together with this one and has more pieces. */
  isServedByOther?: boolean
  /** Whether the item was sold out when the service wanted to buy it. */
  isMissing?: boolean
  discarded?: number
  /** Photos stay with the item when its order is merged or split. */
  photos?: Photos
  /** When experts will have confirmed that the item is genuine. */
  authenticAt?: number
  complaint?: Complaint
  /** Whether the shopper's cover has paid for the item, which it does once. */
  isPaidOut?: boolean
  /** How much the cover has paid, in yen. If an order is split, the parts of an item share this record. */
  covered: { yen: number }
  discards?: Discard[]
  /** The item's filings with customs, if they have changed since the order. */
  filings?: Filings
}

interface OrderOptions {
  whenMissing?: 'refundAll' | 'buyRest'
  /** Whether the goods are filed with customs beforehand. */
  isFiled?: boolean
  /** Ids of goods. */
  fragile?: string[]
  source?: string
  /** Whether the goods are bought at once after the payment. */
  isHurried?: boolean
  /** Whether the goods are bought together with those of other shoppers, which takes longer. */
  isJoined?: boolean
  /** Whether the shopper has agreed to several orders, since the goods are too expensive for one parcel. */
  isByParcel?: boolean
  /** Whether the shopper has used one of their monthly priority purchases for the order. */
  isFirst?: boolean
}

export interface Hold {
  kind: HoldKind
  since: number
  /** When the hold ends by itself. */
  until?: number
  /** Runs when the hold ends. It may return a message to the shopper, which then replaces the usual one. */
  // biome-ignore lint/suspicious/noConfusingVoidType: most functions here return nothing.
  onEnd?: () => OrderMessage | undefined | void
}

export interface OrderMessage {
  title: string
  text: string
  /** The page that the message opens, if not the order. A function is called when the message is read. */
  link?: string | (() => string)
  /** The item that the message is about, if not the whole order. */
  about?: OrderItem
}

export interface Parcel extends Payable {
  quote: FreightQuote
  outgoingGrams?: number
  /** In yen, if the parcel weighed less than paid for. */
  weightRefund?: number
  /** Exists once the shopper has asked for the certificate. `real` is the duty that customs charged, in yen. */
  certificate?: { real?: number }
}

export interface Order extends Payable {
  id: string
  items: OrderItem[]
  /** The bill of the order. Its total equals `due` less `returned`, apart from what cover has paid. */
  bill: Bill
  address?: ShippingAddress
  options: OrderOptions
  payId: string
  stage: OrderStage
  /** When the present stage began, moved forward by the length of any holds. */
  stageStartedAt: number
  hold?: Hold
  /** The oldest step first: stages and holds, when they began, and how the holds ended. */
  history: { to: OrderStage | HoldKind; at: number; outcome?: string }[]
  /** The weight that the warehouse's scale showed. 0: not weighed yet. */
  grams: number
  /** For a parcel that was packed before its freight is paid: the port or shipping method, and the weight. */
  packed?: { code: string; grams: number; isInsured: boolean }
  /** Whether the warehouse has measured the parcel, which airlines require. */
  isMeasured?: boolean
  /**
   * Whether the shopper wants a photo of the closed parcel, which is paid together with the freight. When the order is split or a
   * merge is undone, only the first part keeps the request, so that it costs the same.
   */
  wantsPhoto?: boolean
  /** When the next warning about the end of the storage can be due, if not from the start. */
  nextWarningFrom?: number
  /** Shipping to the warehouse that is still unpaid. */
  owedShipping?: ParcelFee[]
  parcel?: Parcel
  bid?: Bid
  /** When a won item leaves its seller, if it waits for others of that seller. */
  waitsUntil?: number
  /** Whether the shopper wants a won item to travel to the warehouse alone. */
  isAlone?: boolean
  /**
   * The payment of a raised bid, which applies once it is paid. Until then, the earlier bid holds the same balance and coupons.
   */
  heldByBid?: Pick<Payable, 'due' | 'coupons'>
  /** Runs if the order ends without a payment. */
  ifUnpaid?: () => void
  /**
   * The orders that were paid together, since their goods are too expensive for one parcel, and the sum in yen.
   */
  paidTogether?: { orders: Order[]; yen: number }
  /** The part of this order's refund that paid for the others in `paidTogether`, which cost more without it. In yen. */
  passedOn?: number
  /**
   * The sold-out goods for which the whole order was refunded. They may belong to another order that was paid together with it.
   */
  endedBy?: OrderItem[]
  /** The orders that were merged into this one, or split from it. */
  children: Order[]
  madeBy?: 'merging' | 'bundling' | 'splitting'
  /** The order into which this one was merged. From then on, only that one has a present stage and a parcel. */
  mergedInto?: Order
  /** Why the order was closed, if not by its stage: others replaced it, or nothing is left of it. */
  closeReason?: '已拆单' | '已撤销合单' | '已弃件' | '已更新出价'
  isRemoved?: boolean
}

export const rootOrder = (order: Order): Order => (order.mergedInto ? rootOrder(order.mergedInto) : order)

/** The order with which the shopper bought an item. It may have been merged into the given one. */
export function ownOrder(item: OrderItem, order: Order): Order {
  const child = order.children.find(({ items }) => items.includes(item))
  return child ? ownOrder(item, child) : order
}

export const orderedAt = ({ history }: Order) => history[0]?.at ?? 0

/** Random numbers for an order. They depend on its goods alone, so that other orders don't change them. */
export const randomFor = ({ items }: Pick<Order, 'items'>, about: string) =>
  randomFrom([about, ...items.map(({ goods }) => goods.pid)].join(' '))

export const reachedAt = ({ history }: Order, stage: OrderStage) => history.find(({ to }) => to === stage)?.at

export const storedAt = (order: Order): number | undefined =>
  reachedAt(order, 'stored') ?? (order.mergedInto && storedAt(order.mergedInto))

/** Moves no money and sends no message. */
export function setStage(order: Order, stage: OrderStage) {
  order.stage = stage
  order.stageStartedAt = now()
  order.history.push({ to: stage, at: order.stageStartedAt, outcome: order.closeReason })
}

/**
 * What a payment app charges for something, in yuan. Orders that were paid together share one sum, so that their rounded shares
 * add up.
 */
export function yuanPaid(payable: Payable & Pick<Order, 'paidTogether'>) {
  const together: Payable[] = payable.paidTogether?.orders ?? [payable]
  const shares = together.map(({ due }) => due.paid)
  return proportionalShare(Math.round(toYuan(sum(shares)) * 100), shares, together.indexOf(payable)) / 100
}

/** The status that the app gets. A bid has none until it is won, or until the shopper buys the item at its buy-now price. */
export function statusOf(order: Order): OrderStatus | undefined {
  const { bid, stage, history } = rootOrder(order)
  const isOrder = !bid || history.some(({ to }) => to === 'won' || to === 'paid')
  return isOrder ? stages[stage].status : undefined
}

/** A bid counts as an unpaid order. */
export const statusInfoOf = (order: Order) => orderStatusInfo[statusOf(order) ?? orderStatus.unpaid]

export function statusText(order: Order) {
  if (order.mergedInto && !order.items.some(countOf)) return '已弃件'
  const { hold, stage, closeReason } = rootOrder(order)
  return hold ? holds[hold.kind].title : (closeReason ?? stages[stage].title)
}

export const holdCodeOf = ({ hold, mergedInto }: Order) =>
  mergedInto ? orderHolds.merged : hold ? holds[hold.kind].status : orderHolds.nothing

export const mergedIntoText = (order: Order) => (order.mergedInto ? `该订单已合入${rootOrder(order).sn}，请在合单订单中操作` : '')

export function assertNotMerged(order: Order) {
  if (order.mergedInto) throw new Refusal(4121, mergedIntoText(order))
}

export function isAddressable(order: Order, until: 'stored' | 'packed') {
  const { isOpen, step } = statusInfoOf(order)
  return until === 'stored' ? isOpen : step !== undefined && step <= orderSteps.warehouse
}

export function assertAddressable(order: Order, until: 'stored' | 'packed') {
  assertNotMerged(order)
  if (!isAddressable(order, until)) throw new Refusal(addressIsFixed, '包裹已在打包，不能修改地址')
}

export const isAvailable = ({ stage, mergedInto, hold }: Order) => stage === 'stored' && !mergedInto && !hold
export const isReadyToPack = (order: Order) => isAvailable(order) && !order.packed

export const isInspected = ({ hold }: Order) => hold?.kind === 'inspection'

export const needsDocuments = (order: Order) => isInspected(order) && order.hold?.until === undefined

export const canAddServices = (order: Order) =>
  isReadyToPack(order) ||
  (orderStepOf(order.stage) === orderSteps.seller && !order.options.isJoined && !order.mergedInto && !order.hold)

export const serviceConditions = ({ item, order }: { item: OrderItem; order: Order }) => ({
  isLarge: item.isLarge,
  isShared: order.children.length > 0,
  isWrong: Boolean(item.photos?.wrongItem),
})

export const canBePrioritized = ({ stage, hold, options }: Order) =>
  stage === 'paid' && !hold && !options.isJoined && !options.isHurried && !options.isFirst

export const isMerged = ({ madeBy }: Order) => madeBy === 'merging'

export const countOf = ({ count, discarded = 0, isMissing }: OrderItem) => (isMissing ? 0 : count - discarded)

/** Whether cover has paid for all that is left of an order, so that the shopper loses nothing if the warehouse destroys it. */
export const isPaidOut = ({ items }: Order) => items.every((item) => item.isPaidOut || !countOf(item))

export function remainingShare({ items }: Order) {
  const bought = items.filter(({ isMissing }) => !isMissing)
  return totalPrice(bought.map((item) => ({ ...item, count: countOf(item) }))) / (totalPrice(bought) || 1)
}

/** An item with the services that are on the order's bill. */
export const asOrdered = <Item extends Omit<OrderItem, 'id'>>(item: Item): Item => ({
  ...item,
  services: item.isServedByOther ? noServices : (item.servicesOrdered ?? item.services),
})

export const isUnderway = (order: Order) => {
  const status = statusOf(order)
  const step = status && orderStatusInfo[status].step
  return Boolean(step) && step !== orderSteps.home
}

export const refusePost = () => refuse(4106, '该订单不能晒单')
