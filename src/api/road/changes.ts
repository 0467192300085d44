import { stopwatch } from '~/device/clock'
import { appEvents, type Changes } from './events'
import { numbersIn } from './orderNumbers'
import type { Reader } from './read'
import { ApiError, mayHaveArrived, nothing, type Params, postQuietly } from './request'

/**
 * Lets an operation tell what it has changed, or may have changed when its answer was lost. `idsIn` finds what that is among the fields of
 * the question, where it isn't orders.
 */
export const telling =
  <Asked extends Params, Rest extends unknown[], T>(
    type: keyof Changes,
    send: (asked: Asked, ...rest: Rest) => Promise<T>,
    idsIn: (asked: Asked) => string[] = numbersIn,
  ) =>
  async (asked: Asked, ...rest: Rest) => {
    try {
      const answer = await send(asked, ...rest)
      appEvents.publish(type, [...idsIn(asked), ...numbersIn(answer)])
      return answer
    } catch (error) {
      if (mayHaveArrived(error)) appEvents.publish(type, idsIn(asked))
      throw error
    }
  }

/** An operation that changes something. `type` says which pages, in other windows, too, hear of it. */
export const post = <Asked extends Params, T>(path: string, read: Reader<T>, type: keyof Changes) =>
  telling(type, postQuietly<Asked, T>(path, read))

/** For what is done to goods of an order: the back end isn't told the order's number, but the pages that show the order are. */
export const tellingOrder = <Asked extends Params, T>(send: (asked: Params) => Promise<T>) =>
  telling('order', ({ order_sn: _, ...asked }: Asked & { order_sn: string }) => send(asked))

/** A request that failed after so many milliseconds isn't sent a second time, since the user has waited long enough. */
const patience = 10_000

/**
 * For an operation that may be asked twice: where no answer came, it is asked once more, so that what has arrived doesn't pass for a
 * failure. `end` deals with a refusal of that, which may say that there is nothing left to do.
 */
export const untilHeard =
  <Asked extends unknown[], T>(send: (...asked: Asked) => Promise<T>, end: (refusal: unknown) => T = raise) =>
  (...asked: Asked) => {
    const waited = stopwatch()
    return send(...asked).catch((error) => {
      if (!mayHaveArrived(error) || waited() > patience) throw error
      return send(...asked).catch(end)
    })
  }

const raise = (error: unknown): never => {
  throw error
}

/** By this code the back end says that there is nothing left to do: `untilHeard(send, unlessDone(4602))`. */
export const unlessDone = (code: number) => (refusal: unknown) => {
  if (!(refusal instanceof ApiError && refusal.code === code)) throw refusal
}

/** The back end changes nothing when it is asked again for what it has done. */
const changes =
  (type: keyof Changes) =>
  <Asked extends Params = { order_sn: string }, T = void>(path: string, read = nothing as Reader<T>) =>
    telling(type, untilHeard(postQuietly<Asked, T>(path, read)))

/** An operation that changes orders: `export const orderCancelOrder = changesOrder('/Order/cancelOrder')`. */
export const changesOrder = changes('order')
export const changesAuction = changes('auction')
export const changesFreeBuyCart = changes('freeBuyCart')
