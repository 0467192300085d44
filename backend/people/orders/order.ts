import type { ShippingAddress } from '../../../src/api/account/address.ts'
import { addressIsFixed } from '../../../src/api/account/declaringAddress.ts'
import type { ServiceValues } from '../../../src/api/checkout/serviceKinds.ts'
import { type OrderStatus, orderStates, orderStatus, orderStops } from '../../../src/api/orders/status.ts'
import type { Filings } from '../../catalogue/freight/filing.ts'
import type { Bill, Bought } from '../../catalogue/prices/bill.ts'
import { now } from '../../catalogue/time.ts'
import { Refusal } from '../../family.ts'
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
  /** Of one piece, in yen, on the day of the order. */
  price: number
  /** What one piece weighs. The warehouse may take something off it. */
  grams: number
  isLarge?: boolean
  /** What it was ordered with, if more was asked for since. That was paid apart from the order. */
  servicesOrdered?: ServiceValues
  /** The seller had none left. */
  isMissing?: boolean
  /** How many pieces were thrown away since. */
  discarded?: number
  /** What the warehouse keeps of it goes along into whatever order the goods come to lie in. */
  photos?: Photos
  /** When experts know that it is genuine. */
  authenticAt?: number
  complaint?: Complaint
  discards?: Discard[]
  /** What customs know of it since it was changed. */
  filings?: Filings
}

/** What the shopper wished for beside the goods. */
interface OrderOptions {
  note?: string
  noteTags?: string[]
  /** What is to happen when some of the goods are sold out: all is paid back, or the rest is bought. */
  whenMissing?: 'refundAll' | 'buyRest'
  /** Whether the parcel is to be declared at customs beforehand. */
  isFiled?: boolean
  /** What breaks easily, by the keys of its items. */
  fragile?: string[]
  source?: string
  /** Is bought the moment it is paid. */
  isHurried?: boolean
  /** Is bought together with the orders of others, which takes longer. */
  isJoined?: boolean
  /** Its buyer was told that goods too dear for one parcel come as several orders. */
  isByParcel?: boolean
  /** The member used one of his turns to be bought for first. */
  isFirst?: boolean
}

/** Something that the warehouse or somebody else does with an order, which stays where it is meanwhile. */
export interface Hold {
  kind: HoldKind
  since: number
  /** When the hold ends by itself. */
  until?: number
  /** What comes of it. A message that it answers takes the place of the usual one. */
  // biome-ignore lint/suspicious/noConfusingVoidType: most ends have nothing to answer.
  atItsEnd?: () => News | undefined | void
}

export interface News {
  title: string
  text: string
  /** Where it leads, if not to the order. A function finds that when the message is read. */
  link?: string | (() => string)
  /** The goods that they are about, if not the whole order. */
  about?: OrderItem
}

/** How an order travels home, as it was paid. */
export interface Parcel extends Payable {
  quote: FreightQuote
  /** What it weighed when it left, in grams. */
  outgoingGrams?: number
  /** What came back because that was less than it was paid for, in yen. */
  lighterBy?: number
}

export interface Order extends Payable {
  id: string
  items: OrderItem[]
  /** Its total is what is due, and not returned. */
  bill: Bill
  address?: ShippingAddress
  options: OrderOptions
  /** The way it was paid, or is to be. */
  payId: string
  stage: OrderStage
  /** From when on the stage's own time counts. Holds move it on. */
  since: number
  hold?: Hold
  /** Each stage and hold so far, and when it began, or what came of a hold. The first is the oldest. */
  steps: { to: OrderStage | HoldKind; at: number; outcome?: string }[]
  /** What the scale showed, since it is in the warehouse. */
  grams: number
  /** The port or line for which the parcel was packed, and its weight, where it is packed before its way home is paid. */
  packed?: { code: string; grams: number; isInsured: boolean }
  /** The airlines know its size. */
  isMeasured?: boolean
  parcel?: Parcel
  /** For what is bought at an auction. */
  bid?: Bid
  /** The request that it was made by. The same once more means the same order, as long as it is unpaid. */
  request: string
  /** One payment of so many yen was for all of these orders. The first one was placed, the others were made of it. */
  paidTogether?: { orders: Order[]; yen: number }
  /** Goods that were sold out, for which all was paid back: its own, or those of an order that was paid together with it. */
  endedBy?: OrderItem[]
  /** The orders that it was made of, or that were made of it. */
  children: Order[]
  madeBy?: 'merging' | 'bundling' | 'splitting'
  /** The order that it lies in: where it is, and what happens to it, only that one knows. */
  within?: Order
  /** What became of it, when others took its place or nothing is left. */
  ending?: '已拆单' | '已撤销合单' | '已弃件' | '已更新出价'
  /** No list shows it any more. */
  isRemoved?: boolean
}

export const outermost = (order: Order): Order => (order.within ? outermost(order.within) : order)

export const orderedAt = ({ steps }: Order) => steps[0]?.at ?? 0

/** When an order first came to a stage. */
export const reachedAt = ({ steps }: Order, stage: OrderStage) => steps.find(({ to }) => to === stage)?.at

export function goOn(order: Order, stage: OrderStage) {
  order.stage = stage
  order.since = now()
  order.steps.push({ to: stage, at: now(), outcome: order.ending })
}

/** An auction counts as an order once it is won, or bought at its own price. */
export function statusOf(order: Order): OrderStatus | undefined {
  const { bid, stage, steps } = outermost(order)
  const isOrder = !bid || steps.some(({ to }) => to === 'won' || to === 'paid')
  return isOrder ? stages[stage].status : undefined
}

/** What the shopper reads of where an order is. */
export function statusText(order: Order) {
  if (order.within && !order.items.some(countOf)) return '已弃件'
  const { hold, stage, ending } = outermost(order)
  return hold ? holds[hold.kind].title : (ending ?? stages[stage].title)
}

/** How the app knows what is being done with an order, or that it lies in another one. */
export const doingWith = ({ hold, within }: Order) => (within ? '9' : hold ? holds[hold.kind].status : '0')

/** Says where to go with an order that lies in another one. Nothing for all others. */
export const whereItLies = (order: Order) => (order.within ? `该订单已合入${outermost(order).sn}，请在合单订单中操作` : '')

/** Refuses what is only done with the order that it lies in. */
export function checkOutermost(order: Order) {
  if (order.within) throw new Refusal(4121, whereItLies(order))
}

/** Whether an order can still get another address: until its parcel has come so far. */
export function isAddressable(order: Order, until: 'stored' | 'packed') {
  const { isOpen, stop } = orderStates[statusOf(order) ?? orderStatus.unpaid]
  return until === 'stored' ? isOpen : stop !== undefined && stop <= orderStops.warehouse
}

export function checkAddressable(order: Order, until: 'stored' | 'packed') {
  checkOutermost(order)
  if (!isAddressable(order, until)) throw new Refusal(addressIsFixed, '包裹已在打包，不能修改地址')
}

/** Lies in the warehouse by itself, and nothing is being done with it. */
export const isFree = ({ stage, within, hold }: Order) => stage === 'stored' && !within && !hold
/** Whether the order lies freely in the warehouse, with its parcel still open. */
export const isLoose = (order: Order) => isFree(order) && !order.packed

/** The customs have laid the parcel aside, to look into it. */
export const isInspected = ({ hold }: Order) => hold?.kind === 'inspection'

/** The customs wait for papers that they haven't got yet. */
export const needsPapers = (order: Order) => isInspected(order) && order.hold?.until === undefined

/** The warehouse can still do more for its goods when they come, or as long as they lie there. */
export const takesServices = (order: Order) =>
  isLoose(order) || (stopAt(order.stage) === orderStops.seller && !order.options.isJoined && !order.within && !order.hold)

/** How the goods of an order travel, as far as the services of the warehouse depend on it. */
export const travelIn = ({ item, order }: { item: OrderItem; order: Order }) => ({
  isLarge: item.isLarge,
  isShared: order.children.length > 0,
})

/** Whether the order waits to be bought, and can still be put before others. */
export const canBePutFirst = ({ stage, hold, options }: Order) =>
  stage === 'paid' && !hold && !options.isJoined && !options.isHurried && !options.isFirst

export const isMerged = ({ madeBy }: Order) => madeBy === 'merging'

/** What is left of an item, since some may have been sold out or thrown away. */
export const countOf = ({ count, discarded = 0, isMissing }: OrderItem) => (isMissing ? 0 : count - discarded)

/** An item as its order's bill knows it. */
export const asOrdered = (item: OrderItem): OrderItem => ({ ...item, services: item.servicesOrdered ?? item.services })

/** Whether it was bought, or is going to be. */
export const isUnderway = (order: Order) => {
  const status = statusOf(order)
  const stop = status && orderStates[status].stop
  return Boolean(stop) && stop !== orderStops.home
}
