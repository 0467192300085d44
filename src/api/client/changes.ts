import { stopwatch } from '~/device/clock'
import { appEvents, type Changes } from './events'
import { numbersIn } from './orderNumbers'
import type { Reader } from './read'
import { ApiError, isRefused, mayHaveArrived, noContent, type Params, postQuietly } from './request'

/**
 * Makes an operation publish what it has changed, so that pages read it again. It does so, too, when the answer was lost, since the back end
 * may have done it, and after a refusal, since another phone may have changed the thing since it was shown. `idsIn` picks the ids of the
 * changed things out of the request. By default these are the numbers of orders.
 */
export const publishing =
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
      if (mayHaveArrived(error) || isRefused(error)) appEvents.publish(type, idsIn(asked))
      throw error
    }
  }

/** Makes an operation tell other windows alone, since the page that asks for it reads itself again afterwards. */
export const publishingToOtherWindows =
  <Asked extends unknown[], T>(type: keyof Changes, send: (...asked: Asked) => Promise<T>) =>
  (...asked: Asked) =>
    send(...asked).finally(() => appEvents.tellOtherWindows(type))

/** An operation that changes something. `type` says which pages, in other windows, too, hear of it. */
export const post = <Asked extends Params, T>(path: string, read: Reader<T>, type: keyof Changes) =>
  publishing(type, postQuietly<Asked, T>(path, read))

/**
 * For an operation on the goods of an order. The back end doesn't want the order's number, but the pages that show the order
 * need it to read themselves again.
 */
export const publishingOrder = <Asked extends Params, T>(send: (asked: Params) => Promise<T>) =>
  publishing('order', ({ order_sn: _, ...asked }: Asked & { order_sn: string }) => send(asked))

/** A request that failed after so many milliseconds isn't sent a second time, since the user has waited long enough. */
const patience = 10_000

/**
 * Sends a request once more when its answer was lost, so that the user doesn't read of a failure though the back end has
 * done what they wanted. Only for what may be done twice. `end` handles a refusal of the second request, which may only mean
 * that everything is done already.
 */
export const retryIfLost =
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

/** Takes the refusal with this code for success, since it means that everything is done already: `retryIfLost(send, unlessDone(4602))`. */
export const unlessDone = (code: number) => (refusal: unknown) => {
  if (!(refusal instanceof ApiError && refusal.code === code)) throw refusal
}

/** Takes a lost answer for success where `look` finds that the back end has done it: `send(asked).catch(unlessArrived(urlExists))`. */
export const unlessArrived = (look: () => Promise<boolean>) => async (error: unknown) => {
  if (!mayHaveArrived(error) || !(await look().catch(() => false))) throw error
}

/** An operation that changes something, and that the back end may be asked for twice without doing it twice. */
const changes =
  (type: keyof Changes) =>
  <Asked extends Params = { order_sn: string }, T = void>(path: string, read = noContent as Reader<T>) =>
    publishing(type, retryIfLost(postQuietly<Asked, T>(path, read)))

/** An operation that changes orders: `export const orderCancelOrder = changesOrder('/Order/cancelOrder')`. */
export const changesOrder = changes('order')
export const changesAuction = changes('auction')
export const changesFreeBuyCart = changes('freeBuyCart')
