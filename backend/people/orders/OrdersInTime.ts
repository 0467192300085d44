import { at, now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { notePurchases } from '../standing.ts'
import { tellOf } from './course.ts'
import { type HoldKind, holds } from './holds.ts'
import { OrderBook } from './OrderBook.ts'
import type { Hold, News, Order } from './order.ts'
import type { OrderStage } from './stages.ts'
import { Timetable } from './timetable.ts'
import { nextWarning } from './warehouse/storage.ts'

/** Moves orders on by themselves when their time has come. */
export abstract class OrdersInTime extends OrderBook {
  readonly times: Timetable
  private appointments: { at: number; act: () => void }[] = []

  constructor(readonly shopper: Shopper) {
    super()
    this.times = new Timetable(shopper, now())
    notePurchases(shopper, this.all)
  }

  /** Sends an order on to a stage, which it may miss. */
  abstract moveTowards(order: Order, wanted: OrderStage): void

  /**
   * Keeps an order at its stage while something is done with it, such as weighing. `atItsEnd` says what follows, and may answer a message
   * for the shopper. If the same is being done already, only its end is set anew.
   */
  hold(order: Order, kind: HoldKind, days?: number, atItsEnd?: Hold['atItsEnd']) {
    const until = this.times.holdEnds(now(), kind, days)
    if (order.hold?.kind === kind) {
      order.hold.until = until
      order.hold.atItsEnd = atItsEnd ?? order.hold.atItsEnd
      return
    }
    order.hold = { kind, since: now(), until, atItsEnd }
    order.steps.push({ to: kind, at: now() })
    const [title, text] = holds[kind].news ?? []
    if (title && text) this.tell(order, { title, text })
  }

  /** Ends a hold, so that the order goes on. The time of the hold doesn't count for its stage. */
  release(order: Order) {
    const { hold, stage } = order
    if (!hold) return
    order.hold = undefined
    order.since += now() - hold.since
    const news = hold.atItsEnd?.()
    const { done: [title, text] = [] } = holds[hold.kind]
    const outcome = news?.title ?? title
    if (outcome && order.stage === stage) order.steps.push({ to: hold.kind, at: now(), outcome })
    if (news) this.tell(order, news)
    else if (title && text) this.tell(order, { title, text })
  }

  /** Runs `act` in so many days of the order's own time. */
  later(days: number, act: () => void) {
    this.runAt(this.times.after(now(), days), act)
  }

  /** Runs `act` at a moment of the shopper's own time, such as that of a reminder. */
  runAt(moment: number, act: () => void) {
    this.appointments.push({ at: moment, act })
  }

  tell = (order: Order, news: News) => tellOf(order, this.shopper, news)

  /** Does everything that is due by now, each step at its own moment. That works even if the shopper comes back much later. */
  catchUp() {
    for (let step = this.nextStep; step && step.at <= now(); step = this.nextStep) at(step.at, step.act)
  }

  private get nextStep() {
    const steps = this.all.flatMap((order) => {
      if (order.within) return []
      const { hold } = order
      if (hold) return hold.until === undefined ? [] : { at: hold.until, act: () => this.release(order) }
      const next = this.times.next(order)
      return next ? [{ at: next.at, act: () => this.moveTowards(order, next.to) }, ...nextWarning(order, this)] : []
    })
    const appointments = this.appointments.map((appointment) => ({
      at: appointment.at,
      act: () => {
        this.appointments = this.appointments.filter((one) => one !== appointment)
        appointment.act()
      },
    }))
    return [...steps, ...appointments].sort((a, b) => a.at - b.at)[0]
  }
}
