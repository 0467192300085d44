import { now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { runDue, scheduleAt } from '../schedule.ts'
import { notePurchases } from '../standing.ts'
import { sendOrderMessage } from './course.ts'
import { type HoldKind, holds } from './holds.ts'
import { OrderBook } from './OrderBook.ts'
import type { Hold, Order, OrderMessage } from './order.ts'
import type { OrderStage } from './stages.ts'
import { Timetable } from './timetable.ts'
import { nextWarning } from './warehouse/storage.ts'

export abstract class OrdersInTime extends OrderBook {
  readonly times: Timetable

  constructor(readonly shopper: Shopper) {
    super()
    this.times = new Timetable(shopper, now())
    notePurchases(shopper, this.all)
  }

  /** Moves an order towards a stage, which it may miss. */
  abstract moveTowards(order: Order, target: OrderStage): void

  /**
   * Keeps an order at its stage while something is done with it, such as weighing. `onEnd` runs afterwards, and may return a
   * message for the shopper. Repeating a hold only changes its end.
   */
  hold(order: Order, kind: HoldKind, days?: number, onEnd?: Hold['onEnd']) {
    const until = this.times.holdEnds(now(), kind, days)
    if (order.hold?.kind === kind) {
      order.hold.until = until
      order.hold.onEnd = onEnd ?? order.hold.onEnd
      return
    }
    order.hold = { kind, since: now(), until, onEnd }
    order.history.push({ to: kind, at: now() })
    const [title, text] = holds[kind].startMessage ?? []
    if (title && text) this.sendMessage(order, { title, text })
  }

  /** The time of the hold doesn't count for the order's stage. */
  release(order: Order) {
    const { hold, stage } = order
    if (!hold) return
    order.hold = undefined
    order.stageStartedAt += now() - hold.since
    const message = hold.onEnd?.()
    const { endMessage: [title, text] = [] } = holds[hold.kind]
    const outcome = message?.title ?? title
    if (outcome && order.stage === stage) order.history.push({ to: hold.kind, at: now(), outcome })
    if (message) this.sendMessage(order, message)
    else if (title && text) this.sendMessage(order, { title, text })
  }

  /** Runs `act` after so many days of the order's own time. */
  runAfterDays(days: number, act: () => void) {
    scheduleAt(this.shopper, this.times.addDays(now(), days), act)
  }

  sendMessage = (order: Order, message: OrderMessage) => sendOrderMessage(order, this.shopper, message)

  catchUp() {
    runDue(this.shopper, () => this.all.flatMap((order) => this.stepsOf(order)))
  }

  private stepsOf(order: Order) {
    const { hold, mergedInto } = order
    if (mergedInto) return []
    if (hold) return hold.until === undefined ? [] : [{ at: hold.until, act: () => this.release(order) }]
    const next = this.times.nextStage(order)
    return next ? [{ at: next.at, act: () => this.moveTowards(order, next.to) }, ...nextWarning(order, this)] : []
  }
}
