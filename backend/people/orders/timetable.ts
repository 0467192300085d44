import { isDeclared } from '../../catalogue/freight/lines.ts'
import { entryAt } from '../../catalogue/membership/levels.ts'
import { storageDays } from '../../catalogue/membership/privileges.ts'
import { day, minute } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { progressOf } from '../rewards/membership.ts'
import { nextOfBid } from './bids.ts'
import { type HoldKind, holds } from './holds.ts'
import { isInspected, type Order } from './order.ts'
import { type OrderStage, stages, storageTime } from './stages.ts'

/** When things happen to the orders of a shopper. */
export class Timetable {
  constructor(
    private readonly shopper: Shopper,
    /**
     * What began before lies in a member's past, and takes its true time. Since then a day lasts a minute, so that one can try the whole
     * road.
     */
    private readonly pastEndedAt: number,
  ) {}

  private isPast = (moment: number) => moment < this.pastEndedAt

  /** So many days later. */
  after = (since: number, days: number) => since + days * (this.isPast(since) ? day : minute)

  /** How long the warehouse keeps something: the longer, the higher the shopper's level is. */
  private storageTime(since: number) {
    const promised = this.isPast(since) ? undefined : entryAt(storageDays, progressOf(this.shopper).level)?.value
    return promised ? promised * day : storageTime
  }

  /** When the free storage of an order ends. */
  storedUntil = (order: Order) => order.since + this.storageTime(order.since)

  /** When a hold is over, if that is known at its beginning. */
  holdEnds(since: number, kind: HoldKind, days = holds[kind].days) {
    const { after } = holds[kind]
    return days === undefined ? after && since + after : this.after(since, days)
  }

  /** What comes next for an order by itself, and when. */
  next(order: Order): { to: OrderStage; at: number } | undefined {
    const { stage, since, options } = order
    const ofBid = nextOfBid(order)
    if (ofBid) return ofBid
    const { next } = stages[stage]
    if (!next) return undefined
    if (stage === 'stored') return { to: next.to, at: this.storedUntil(order) }
    if ('after' in next) return { to: next.to, at: since + next.after }
    const days = stage !== 'paid' ? next.days : options.isFirst ? 0.25 : options.isJoined ? joinedDays : next.days
    return { to: next.to, at: this.after(since, days) }
  }

  /** The moment until which an order or a bid can be paid. */
  payableUntil = (order: Order) => this.next(order)?.at ?? order.since

  /** When a common purchase can be left: not before the others have had their time to join. */
  refundableFrom = ({ since, options }: Order) => (options.isJoined ? this.after(since, 1) : since)
}

/** The service waits so long for others who buy from the same shop. */
const joinedDays = 3

export const isDeclaredParcel = ({ parcel }: Order) => Boolean(parcel && isDeclared(parcel.quote.way.line))

/** The declared parcels to a person that are at the customs just now. These take one at a time, beside what they have laid aside. */
export const atCustomsFor = (consignee: string | undefined, orders: Order[]) =>
  orders.filter(
    (order) =>
      order.stage === 'customs' &&
      !order.within &&
      !isInspected(order) &&
      isDeclaredParcel(order) &&
      order.address?.consignee === consignee,
  )

export const waitsForAnother = (order: Order, all: Order[]) =>
  isDeclaredParcel(order) && atCustomsFor(order.address?.consignee, all).some((other) => other !== order)
