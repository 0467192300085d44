import { stopwatch } from '~/device/clock'
import { appEvents, type Changes } from './events'
import { orderNumbersIn } from './orderNumbers'
import type { Reader } from './read'
import { ApiError, isLostResponse, isRefused, newRequestId, noContent, type Params, postQuietly } from './request'

/**
 * Makes an operation publish the ids of what it changes, so that pages reload. It also does so after a lost response or a
 * refusal, since the back end or another phone may have changed the data.
 */
export const publishing =
  <RequestParams extends Params, Rest extends unknown[], T>(
    type: keyof Changes,
    send: (params: RequestParams, ...rest: Rest) => Promise<T>,
    idsIn: (params: RequestParams) => string[] = orderNumbersIn,
  ) =>
  async (params: RequestParams, ...rest: Rest) => {
    try {
      const response = await send(params, ...rest)
      appEvents.publish(type, [...idsIn(params), ...orderNumbersIn(response)])
      return response
    } catch (error) {
      if (isLostResponse(error) || isRefused(error)) appEvents.publish(type, idsIn(params))
      throw error
    }
  }

/** Publishes a change to other windows only, since the calling page reloads itself. */
export const publishingToOtherWindows =
  <Args extends unknown[], T>(type: keyof Changes, send: (...params: Args) => Promise<T>) =>
  (...params: Args) =>
    send(...params).finally(() => appEvents.publishToOtherWindows(type))

/** An operation that publishes a change of this type to all pages and windows. */
export const post = <RequestParams extends Params, T>(path: string, read: Reader<T>, type: keyof Changes) =>
  publishing(type, postQuietly<RequestParams, T>(path, read))

/** For operations on the items of an order. `order_sn` isn't sent: it only tells pages which order to reload. */
export const publishingOrder = <RequestParams extends Params, T>(send: (params: Params) => Promise<T>) =>
  publishing('order', ({ order_sn: _, ...params }: RequestParams & { order_sn: string }) => send(params))

/** In milliseconds. A request that fails later isn't sent again, since the user has waited long enough. */
const maxWait = 10_000

/**
 * Sends a request again if its response was lost, with the same `request_id`. Only for what may be done twice, since a back end
 * may ignore that id. `end` handles a refusal of the second request, which may mean that the first one succeeded.
 */
export const retryIfLost =
  <RequestParams extends Params, Rest extends unknown[], T>(
    send: (params: RequestParams, ...rest: Rest) => Promise<T>,
    end: (refusal: unknown) => T = rethrow,
  ) =>
  (params: RequestParams, ...rest: Rest) => {
    const elapsed = stopwatch()
    const request = { ...params, request_id: newRequestId() }
    return send(request, ...rest).catch((error) => {
      if (!isLostResponse(error) || elapsed() > maxWait) throw error
      return send(request, ...rest).catch(end)
    })
  }

export const rethrow = (error: unknown): never => {
  throw error
}

/** Treats a refusal with this code as success, since the work is already done: `retryIfLost(send, unlessDone(4602))`. */
export const unlessDone = (code: number) => (refusal: unknown) => {
  if (!(refusal instanceof ApiError && refusal.code === code)) throw refusal
}

/** Treats a lost response as success if `hasArrived` resolves with `true`: `send(params).catch(unlessArrived(urlExists))`. */
export const unlessArrived = (hasArrived: () => Promise<boolean>) => async (error: unknown) => {
  if (!isLostResponse(error) || !(await hasArrived().catch(() => false))) throw error
}

/** Only for changes that may be requested twice. */
const changes =
  (type: keyof Changes) =>
  <RequestParams extends Params = { order_sn: string }, T = void>(path: string, read = noContent as Reader<T>) =>
    publishing(type, retryIfLost(postQuietly<RequestParams, T>(path, read)))

export const changesOrder = changes('order')
export const changesAuction = changes('auction')
export const changesFreeBuyCart = changes('freeBuyCart')
