import { when } from 'mobx'
import { appEvents } from '~/api/client/events'
import { delay } from '~/device/clock'
import { makeState } from '~/device/makeState'

/**
 * Whether the back end can be reached. Requests for the configuration find out, see `configFetch`: if one fails, the back end
 * counts as lost until any request gets a response. Code whose requests have failed tries again when `reconnects` changes.
 */
class Connection {
  /**
   * - `refusing`: the back end has refused a request. It refuses all of them during maintenance.
   * - `unanswered`: a request got no response.
   * - `lost`: the last request for the configuration has failed, or the phone is offline.
   */
  private state: 'reachable' | 'refusing' | 'unanswered' | 'lost' = 'reachable'
  /** How often the back end has come back, also after a single request without a response. */
  reconnects = 0

  constructor() {
    makeState(this)
  }

  get isLost() {
    return this.state === 'lost'
  }

  /** Whether any request has failed, so that the configuration is soon requested to see if the back end is there. */
  get isInDoubt() {
    return this.state !== 'reachable'
  }

  get isReachable() {
    return this.state === 'reachable' || this.state === 'refusing'
  }

  /** Publishes the absence when it begins, so that the response that ends it counts as newer. */
  markLost() {
    if (!this.isLost) appEvents.publish('absence')
    this.state = 'lost'
  }

  markReachable() {
    if (!this.isReachable) this.reconnects++
    this.state = 'reachable'
  }

  /**
   * Any other request got a response, so the back end is back. There is no need to wait for the next request for the
   * configuration.
   */
  markAnswered() {
    if (this.isLost) this.markReachable()
  }

  /** The request is sent again once the back end has answered another, even if it was there all the time. */
  markUnanswered() {
    if (!this.isLost) this.state = 'unanswered'
  }

  markRefused() {
    if (this.state === 'reachable') this.state = 'refusing'
  }
}

export const connection = new Connection()

/** Loads something that the app can do without for a while. After a failure, loads it again as soon as the back end is back. */
export async function retryOnReconnect<T>(load: () => Promise<T>): Promise<T> {
  const { reconnects } = connection
  try {
    return await load()
  } catch {
    await when(() => connection.reconnects > reconnects)
    return retryOnReconnect(load)
  }
}

const maxPause = 60_000

/**
 * Loads code that the app can't do without, and that React's `lazy` wouldn't load a second time. After a failure, loads it again
 * when the back end is back, or after a pause that doubles each time.
 */
export async function importWithRetry<Module>(load: () => Promise<Module>, pause = 4000): Promise<Module> {
  const { reconnects } = connection
  try {
    return await load()
  } catch {
    await Promise.race([delay(pause), when(() => connection.reconnects > reconnects)])
    await when(() => !connection.isLost)
    return importWithRetry(load, Math.min(2 * pause, maxPause))
  }
}
