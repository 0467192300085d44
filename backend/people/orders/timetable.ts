import { isDeclared } from '../../catalogue/freight/lines.ts'
import { entryForLevel } from '../../catalogue/membership/levels.ts'
import { storageDays } from '../../catalogue/membership/privileges.ts'
import { day, minute } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { levelOf } from '../rewards/membership.ts'
import { nextOfBid } from './bids.ts'
import { type HoldKind, holds } from './holds.ts'
import { isInspected, type Order } from './order.ts'
import { type OrderStage, stages, storageTime } from './stages.ts'

export function storageTimeOf(shopper: Shopper) {
  const promised = entryForLevel(storageDays, levelOf(shopper))?.value
  return promised ? promised * day : storageTime
}

export class Timetable {
  constructor(
    private readonly shopper: Shopper,
    /** The end of the shopper's past. After it, a day lasts a minute, so that an order's whole journey can be tried out. */
    private readonly pastEndedAt: number,
  ) {}

  isPast = (moment: number) => moment < this.pastEndedAt

  /** The moment that is `days` of an order's own time after `since`. */
  addDays = (since: number, days: number) => since + days * (this.isPast(since) ? day : minute)

  storedUntil = ({ stageStartedAt }: Pick<Order, 'stageStartedAt'>) => stageStartedAt + storageTimeOf(this.shopper)

  /** Returns `undefined` if that isn't known when the hold begins. */
  holdEnds(since: number, kind: HoldKind, days = holds[kind].days) {
    const { after } = holds[kind]
    return days === undefined ? after && since + after : this.addDays(since, days)
  }

  nextStage(order: Order): { to: OrderStage; at: number } | undefined {
    const { stage, stageStartedAt, options } = order
    const ofBid = nextOfBid(order)
    if (ofBid) return ofBid
    const { next } = stages[stage]
    if (!next) return undefined
    if (stage === 'stored') return { to: next.to, at: this.storedUntil(order) }
    if (stage === 'won' && order.waitsUntil) return { to: next.to, at: this.addDays(order.waitsUntil, 1) }
    if ('after' in next) return { to: next.to, at: stageStartedAt + next.after }
    const days = stage !== 'paid' ? next.days : options.isFirst ? 0.25 : options.isJoined ? joinedDays : next.days
    const shipsFrom = stage === 'bought' ? order.items.map(({ goods }) => goods.shipsFrom ?? 0) : []
    return { to: next.to, at: Math.max(this.addDays(stageStartedAt, days), ...shipsFrom) }
  }

  payableUntil = (order: Order) => this.nextStage(order)?.at ?? order.stageStartedAt

  /**
   * When a shopper can first cancel an order. If it is bought together with others, that is after a day, in which they can join.
   */
  refundableFrom = ({ stageStartedAt, options }: Order) => (options.isJoined ? this.addDays(stageStartedAt, 1) : stageStartedAt)
}

/** How many days the service waits for other shoppers who buy from the same shop. */
const joinedDays = 3

export const isDeclaredParcel = ({ parcel }: Order) => Boolean(parcel && isDeclared(parcel.quote.route.line))

/** The parcels to a person that customs are working on, without those being inspected. Customs take only one at a time. */
export const parcelsAtCustoms = (consignee: string | undefined, orders: Order[]) =>
  orders.filter(
    (order) =>
      order.stage === 'customs' &&
      !order.mergedInto &&
      !isInspected(order) &&
      isDeclaredParcel(order) &&
      order.address?.consignee === consignee,
  )

export const waitsForOtherParcel = (order: Order, all: Order[]) =>
  isDeclaredParcel(order) && parcelsAtCustoms(order.address?.consignee, all).some((other) => other !== order)
