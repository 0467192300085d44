import type { ShippingAddress } from '../../../src/api/account/address.ts'
import type { Bill, Bought } from '../../catalogue/prices/bill.ts'
import { now } from '../../catalogue/time.ts'
import { type Bid, bidStatus, bidStatusOf } from './bids.ts'
import type { Payable } from './money.ts'
import { type OrderStage, type OrderStatus, orderStages, type ParcelStage, parcelStages, type Stage } from './stages.ts'

/** Something that goes from stage to stage. */
interface Journey<Name> {
  stage: Name
  /** Each stage so far, and when it began. The first is the oldest. */
  steps: { stage: Name; at: number }[]
  /** How long a day of it takes. */
  pace: number
}

export interface OrderItem extends Bought {
  id: string
  /** Of one piece, in yen, on the day of the order. */
  price: number
  /** The seller had none left. */
  isMissing?: boolean
}

/** What the shopper wished for beside the goods. */
interface OrderWishes {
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
}

export interface Order extends Journey<OrderStage>, Payable {
  id: string
  items: OrderItem[]
  /** Its total is what is due, and not returned. */
  bill: Bill
  address?: ShippingAddress
  wishes: OrderWishes
  parcel?: Parcel
  /** For what is bought at an auction. */
  bid?: Bid
  /** The request that it was made by. The same once more means the same order, as long as it is unpaid. */
  request: string
  /** No list shows it any more. */
  isRemoved?: boolean
}

/** Orders that go home together. */
export interface Parcel extends Journey<ParcelStage>, Payable {
  orders: Order[]
  address?: ShippingAddress
  /** What the way home costs, in yen. */
  freight: number
}

export const beginAt = <Name>(stage: Name, pace: number): Journey<Name> => ({ stage, steps: [{ stage, at: now() }], pace })

export function goOn<Name>(journey: Journey<Name>, stage: Name) {
  journey.stage = stage
  journey.steps.push({ stage, at: now() })
}

export const orderedAt = ({ steps }: Order) => steps[0]?.at ?? 0

const stageOf = ({ stage, parcel }: Order): Stage<unknown> =>
  stage === 'travelling' && parcel ? parcelStages[parcel.stage] : orderStages[stage]

/** An auction counts as an order once it is won. */
export const statusOf = (order: Order): OrderStatus | undefined =>
  order.bid && bidStatusOf(order) !== bidStatus.won ? undefined : stageOf(order).status

/** What comes next by itself, and when. */
export function nextStep<Name extends string>({ stage, steps, pace }: Journey<Name>, stages: Record<Name, Stage<Name>>) {
  const { next } = stages[stage]
  const since = steps.at(-1)?.at ?? 0
  return next && { to: next.to, at: since + ('after' in next ? next.after : next.days * pace) }
}
