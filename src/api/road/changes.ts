import { appEvents, type Changes } from './events'
import { jsonToObject, jsonToString, type Reader } from './read'
import { ApiError, mayHaveArrived, nothing, type Params, post } from './request'

/** The order numbers among the fields of a question or an answer. Several come in one text. */
const numbersIn = (fields: unknown) => {
  const { order_sn, current_order_sn, order_sns } = jsonToObject(fields) ?? {}
  return [order_sn, current_order_sn, order_sns].flatMap((named) => jsonToString(named).match(/[\w-]+/g) ?? [])
}

/** Lets an operation tell what it has changed, or may have changed when its answer was lost. */
export const telling =
  <Asked extends Params, Rest extends unknown[], T>(type: keyof Changes, send: (asked: Asked, ...rest: Rest) => Promise<T>) =>
  async (asked: Asked, ...rest: Rest) => {
    try {
      const answer = await send(asked, ...rest)
      appEvents.publish(type, [...numbersIn(asked), ...numbersIn(answer)])
      return answer
    } catch (error) {
      if (mayHaveArrived(error)) appEvents.publish(type, numbersIn(asked))
      throw error
    }
  }

const changes =
  (type: keyof Changes) =>
  <Asked extends Params = { order_sn: string }, T = void>(path: string, read = nothing as Reader<T>) =>
    telling(type, post<Asked, T>(path, read))

/** An operation that changes orders: `export const orderCancelOrder = changesOrder('/Order/cancelOrder')`. */
export const changesOrder = changes('order')
export const changesAuction = changes('auction')
export const changesFreeBuyCart = changes('freeBuyCart')

/**
 * For an operation that may be asked twice: where no answer came, it is asked once more, so that what has arrived doesn't pass for a
 * failure. `done` is the code by which the back end then says that there is nothing left to do, where it doesn't answer as before.
 */
export const untilHeard =
  <Asked extends unknown[]>(send: (...asked: Asked) => Promise<unknown>, done?: number) =>
  async (...asked: Asked) => {
    try {
      await send(...asked)
    } catch (error) {
      if (!mayHaveArrived(error)) throw error
      await send(...asked).catch((refusal) => {
        if (!(refusal instanceof ApiError && refusal.code === done)) throw refusal
      })
    }
  }
