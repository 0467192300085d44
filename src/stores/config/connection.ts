import { when } from 'mobx'
import { appEvents } from '~/api/client/events'
import { delay } from '~/device/clock'
import { makeState } from '~/device/makeState'

/**
 * Whether the back end can be reached. Requests for the configuration find out, see `configFetch`: if one fails, the back end
 * counts as lost until any request gets a response. Code whose requests have failed tries again when `reconnects` changes.
 */
class Connection {
  isLost = false
  /** Whether any request has failed, so that the configuration is soon requested to see if the back end is there. */
  isInDoubt = false
  /** How often the back end has come back, also after a single request without a response. */
  reconnects = 0
  private hasMissed = false

  constructor() {
    makeState(this)
  }

  get isReachable() {
    return !this.isLost && !this.hasMissed
  }

  /** Publishes the absence when it begins, so that the response that ends it counts as newer. */
  markLost() {
    if (!this.isLost) appEvents.publish('absence')
    this.isLost = true
  }

  markReachable() {
    if (this.isLost || this.hasMissed) this.reconnects++
    this.isLost = this.isInDoubt = this.hasMissed = false
  }

  /**
   * Any other request got a response, so the back end is back. There is no need to wait for the next request for the
   * configuration.
   */
  markAnswered() {
    if (this.isLost) this.markReachable()
  }

  /** A request got no response. Try it again, even if the back end turns out to be there. */
  markUnanswered() {
    this.hasMissed = this.isInDoubt = true
  }

  /** The back end has refused a request. It refuses all of them during maintenance. */
  markRefused() {
    this.isInDoubt = true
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
