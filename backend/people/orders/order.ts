import type { ShippingAddress } from '../../../src/api/account/address.ts'
import { addressIsFixed } from '../../../src/api/account/declaringAddress.ts'
import { noServices, type ServiceValues } from '../../../src/api/checkout/serviceKinds.ts'
import { type OrderStatus, orderHolds, orderStates, orderStatus, orderStops } from '../../../src/api/orders/status.ts'
import type { Filings } from '../../catalogue/freight/filing.ts'
import { shareOf, sum } from '../../catalogue/lists.ts'
import type { Bill, Bought } from '../../catalogue/prices/bill.ts'
import { totalPrice, toYuan } from '../../catalogue/prices/money.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { now } from '../../catalogue/time.ts'
import { Refusal } from '../../endpoint.ts'
import type { Bid } from './bids.ts'
import { type HoldKind, holds } from './holds.ts'
import type { Payable } from './money.ts'
import type { FreightQuote } from './shipping/freight.ts'
import { type OrderStage, stages, stopAt } from './stages.ts'
import type { Complaint } from './warehouse/complaints.ts'
import type { Discard } from './warehouse/discards.ts'
import type { Photos } from './warehouse/examination.ts'

export interface OrderItem extends Bought {
  id: string
  /** The price of one piece on the day of the order, in yen. */
  price: number
  /** The weight of one piece. It becomes less if the warehouse throws away its box. */
  grams: number
  isLarge?: boolean
  /** The services that the shopper has ordered together with the goods, if they have added others since. Those were paid apart. */
  servicesOrdered?: ServiceValues
  /** Whether the services are on the bill of another order, which was paid together with this one and holds more pieces of the goods. */
  isServedByOther?: boolean
  /** Whether the item was sold out when the service wanted to buy it. */
  isMissing?: boolean
  /** How many pieces were thrown away since. */
  discarded?: number
  /** The warehouse's photos of the goods. They stay with it when its order is merged or split. */
  photos?: Photos
  /** When experts will have confirmed that the item is genuine. */
  authenticAt?: number
  complaint?: Complaint
  /** Whether the shopper's cover has paid for the goods, as it does once. */
  isPaidOut?: boolean
  /** How much the cover has paid, in yen. When an order is split, the parts of an item share this record with the cover. */
  covered: { yen: number }
  discards?: Discard[]
  /** The filings of the goods with customs, if they have changed since the order. */
  filings?: Filings
}

/** What the shopper has chosen for their order besides goods and services. */
interface OrderOptions {
  /** What the service does when some of the goods are sold out: pay everything back, or buy the rest. */
  whenMissing?: 'refundAll' | 'buyRest'
  /** Whether the parcel is to be declared at customs beforehand. */
  isFiled?: boolean
  /** The ids of the goods that the shopper has marked as fragile. */
  fragile?: string[]
  source?: string
  /** Whether the goods are bought at once after the payment. */
  isHurried?: boolean
  /** Whether the goods are bought together with those of other shoppers, which takes longer. */
  isJoined?: boolean
  /** Whether the shopper knows that their goods will be split into several orders, since they are too dear for one parcel. */
  isByParcel?: boolean
  /** Whether the shopper has used one of their monthly chances to have an order bought before others. */
  isFirst?: boolean
}

/** Something that is being done with an order, which doesn't go on meanwhile. */
export interface Hold {
  kind: HoldKind
  since: number
  /** When the hold ends by itself. */
  until?: number
  /** Does what follows from the end of the hold. It may answer a message to the shopper, which then replaces the usual one. */
  // biome-ignore lint/suspicious/noConfusingVoidType: most ends have nothing to answer.
  atItsEnd?: () => News | undefined | void
}

export interface News {
  title: string
  text: string
  /** The page that the message leads to, if not that of the order. A function finds it when the message is read. */
  link?: string | (() => string)
  /** The goods that the message is about, if not the whole order. */
  about?: OrderItem
}

/** How an order travels home, as it was paid. */
export interface Parcel extends Payable {
  quote: FreightQuote
  /** What the parcel weighed when it left the warehouse, in grams. */
  outgoingGrams?: number
  /** How much was paid back because the parcel weighed less than the shopper had paid for, in yen. */
  lighterBy?: number
}

export interface Order extends Payable {
  id: string
  items: OrderItem[]
  /** The bill of the order. Its total is always the same as `due` without `returned`. */
  bill: Bill
  address?: ShippingAddress
  options: OrderOptions
  /** The way to pay that the shopper has chosen. */
  payId: string
  stage: OrderStage
  /** When the present stage began. The time of a hold is added, so that it doesn't count. */
  since: number
  hold?: Hold
  /** The history of the order, the oldest step first: each stage and each hold, when it began, and how a hold has ended. */
  steps: { to: OrderStage | HoldKind; at: number; outcome?: string }[]
  /** The weight that the scale of the warehouse has shown; 0 before that. */
  grams: number
  /** For a parcel that was packed before its freight is paid: the port or line for which it was packed, and its weight. */
  packed?: { code: string; grams: number; isInsured: boolean }
  /** Whether the warehouse has measured the parcel, as airlines want it. */
  isMeasured?: boolean
  parcel?: Parcel
  /** The bid with which the shopper has bought or wants to buy the goods in an auction. */
  bid?: Bid
  /** Until when a won item stays with its seller, since the shopper may want it to travel together with others of that seller. */
  waitsUntil?: number
  /**
   * What the order will have cost once it's paid, if it raises a bid that still holds the shopper's balance and coupons. The order takes them
   * over then.
   */
  heldByBid?: Pick<Payable, 'due' | 'coupons'>
  /** Runs if the order ends without a payment. */
  ifUnpaid?: () => void
  /** The request that has placed the order. If the same request comes again while the order is unpaid, it gets this order. */
  request: string
  /**
   * The orders that were paid together, and the sum in yen. The shopper has placed the first one, and the others were split from it since
   * they were too dear for one parcel.
   */
  paidTogether?: { orders: Order[]; yen: number }
  /** What the others of them took over from the payment for this one when it was paid back, since they cost more without it. */
  passedOn?: number
  /** The sold-out goods because of which the whole order was paid back. They may belong to another order that was paid together with it. */
  endedBy?: OrderItem[]
  /** The orders that were merged into this one, or split from it. */
  children: Order[]
  madeBy?: 'merging' | 'bundling' | 'splitting'
  /** The order into which this one was merged. From then on only that one has a present stage and a parcel. */
  within?: Order
  /** Why the order was closed, if that wasn't by a refund or the like: others took its place, or nothing is left of it. */
  ending?: '已拆单' | '已撤销合单' | '已弃件' | '已更新出价'
  /** Whether the shopper has deleted the order, so that no list shows it. */
  isRemoved?: boolean
}

export const rootOrder = (order: Order): Order => (order.within ? rootOrder(order.within) : order)

/** The order with which the shopper has bought an item. It may have been merged into the given one. */
export function ownOrder(item: OrderItem, order: Order): Order {
  const child = order.children.find(({ items }) => items.includes(item))
  return child ? ownOrder(item, child) : order
}

export const orderedAt = ({ steps }: Order) => steps[0]?.at ?? 0

/** What chance decides about an order depends on its goods alone, so that it stays the same whatever else the shopper has ordered. */
export const chanceIn = ({ items }: Pick<Order, 'items'>, about: string) =>
  randomFrom([about, ...items.map(({ goods }) => goods.pid)].join(' '))

/** When an order first came to a stage. */
export const reachedAt = ({ steps }: Order, stage: OrderStage) => steps.find(({ to }) => to === stage)?.at

/** When the goods of an order came into the warehouse. They may have come together with those of other orders. */
export const storedAt = (order: Order): number | undefined =>
  reachedAt(order, 'stored') ?? (order.within && storedAt(order.within))

/** Notes the stage of an order. Nothing else follows: no money moves, and the shopper gets no message. */
export function setStage(order: Order, stage: OrderStage) {
  order.stage = stage
  order.since = now()
  order.steps.push({ to: stage, at: now(), outcome: order.ending })
}

/**
 * What a payment app takes for something, in yuan. It takes one sum for orders that were paid together, so their shares are rounded to add
 * up to that.
 */
export function yuanPaid(payable: Payable & Pick<Order, 'paidTogether'>) {
  const together: Payable[] = payable.paidTogether?.orders ?? [payable]
  const shares = together.map(({ due }) => due.paid)
  return shareOf(Math.round(toYuan(sum(shares)) * 100), shares, together.indexOf(payable)) / 100
}

/** The state of an order for the app. A bid has none until it is won, or until the shopper buys the goods at its buy-now price. */
export function statusOf(order: Order): OrderStatus | undefined {
  const { bid, stage, steps } = rootOrder(order)
  const isOrder = !bid || steps.some(({ to }) => to === 'won' || to === 'paid')
  return isOrder ? stages[stage].status : undefined
}

/** What the state of an order means for it. A bid counts as an unpaid order. */
export const orderStateOf = (order: Order) => orderStates[statusOf(order) ?? orderStatus.unpaid]

/** The words that tell the shopper where an order is. */
export function statusText(order: Order) {
  if (order.within && !order.items.some(countOf)) return '已弃件'
  const { hold, stage, ending } = rootOrder(order)
  return hold ? holds[hold.kind].title : (ending ?? stages[stage].title)
}

/** What is being done with an order, as the app knows it. */
export const doingWith = ({ hold, within }: Order) =>
  within ? orderHolds.merged : hold ? holds[hold.kind].status : orderHolds.nothing

/** The sentence that names the order into which this one was merged. It is empty for all others. */
export const whereItLies = (order: Order) => (order.within ? `该订单已合入${rootOrder(order).sn}，请在合单订单中操作` : '')

/** Refuses an order that lies in another one, since the shopper has to do this with that one. */
export function checkOutermost(order: Order) {
  if (order.within) throw new Refusal(4121, whereItLies(order))
}

/** Whether the shopper can still change the address of an order. That ends when its parcel has come to the given stage. */
export function isAddressable(order: Order, until: 'stored' | 'packed') {
  const { isOpen, stop } = orderStateOf(order)
  return until === 'stored' ? isOpen : stop !== undefined && stop <= orderStops.warehouse
}

export function checkAddressable(order: Order, until: 'stored' | 'packed') {
  checkOutermost(order)
  if (!isAddressable(order, until)) throw new Refusal(addressIsFixed, '包裹已在打包，不能修改地址')
}

/** Whether an order lies in the warehouse by itself, and nothing is being done with it. */
export const isFree = ({ stage, within, hold }: Order) => stage === 'stored' && !within && !hold
/** Whether the order lies freely in the warehouse, with its parcel still open. */
export const isReadyToPack = (order: Order) => isFree(order) && !order.packed

/** Whether customs are inspecting the order's parcel. */
export const isInspected = ({ hold }: Order) => hold?.kind === 'inspection'

/** Whether customs wait for papers that the shopper hasn't sent yet. */
export const needsPapers = (order: Order) => isInspected(order) && order.hold?.until === undefined

/** Whether the shopper can still order services for the goods: while they are being bought, or lie in the warehouse unpacked. */
export const takesServices = (order: Order) =>
  isReadyToPack(order) || (stopAt(order.stage) === orderStops.seller && !order.options.isJoined && !order.within && !order.hold)

/** How the goods of an order travel, as far as the services of the warehouse depend on it. */
export const travelIn = ({ item, order }: { item: OrderItem; order: Order }) => ({
  isLarge: item.isLarge,
  isShared: order.children.length > 0,
  isWrong: Boolean(item.photos?.instead),
})

/** Whether the order waits to be bought, and can still be put before others. */
export const canBePutFirst = ({ stage, hold, options }: Order) =>
  stage === 'paid' && !hold && !options.isJoined && !options.isHurried && !options.isFirst

export const isMerged = ({ madeBy }: Order) => madeBy === 'merging'

/** How many pieces of an item are left, without those that were sold out or thrown away. */
export const countOf = ({ count, discarded = 0, isMissing }: OrderItem) => (isMissing ? 0 : count - discarded)

/** Whether cover has paid for all that is left of an order, so that the shopper loses nothing if the warehouse destroys it. */
export const isPaidOut = ({ items }: Order) => items.every((item) => item.isPaidOut || !countOf(item))

/** What part of an order is left, by its price. It is less than the whole if the shopper had some of the goods thrown away. */
export function shareLeft({ items }: Order) {
  const bought = items.filter(({ isMissing }) => !isMissing)
  return totalPrice(bought.map((item) => ({ ...item, count: countOf(item) }))) / (totalPrice(bought) || 1)
}

/** The goods with the services that were ordered together with it, as the order's bill counts them. */
export const asOrdered = (item: OrderItem): OrderItem => ({
  ...item,
  services: item.isServedByOther ? noServices : (item.servicesOrdered ?? item.services),
})

/** Whether the goods were bought, or are going to be. */
export const isUnderway = (order: Order) => {
  const status = statusOf(order)
  const stop = status && orderStates[status].stop
  return Boolean(stop) && stop !== orderStops.home
}
