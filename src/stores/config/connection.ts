import { when } from 'mobx'
import { appEvents } from '~/api/client/events'
import { makeState } from '~/device/makeState'

/**
 * Whether the back end can be reached. The request for the configuration finds out, see `configFetch`: if it fails, be it for a
 * dead line or for maintenance, the back end counts as lost until any request is answered. Code whose requests have failed
 * tries again when `returns` changes.
 */
class Connection {
  isLost = false
  /** Whether any request has failed, so that the configuration is soon asked for to see if the back end is there. */
  isInDoubt = false
  /** How often the back end has come back, also after a single request without an answer. */
  reconnects = 0
  private hasMissed = false

  constructor() {
    makeState(this)
  }

  /** Whether all requests were answered of late. */
  get isReachable() {
    return !this.isLost && !this.hasMissed
  }

  /** The absence counts from its beginning, so that the answer that tells of the return is newer. */
  lost() {
    if (!this.isLost) appEvents.publish('absence')
    this.isLost = true
  }

  reached() {
    if (this.isLost || this.hasMissed) this.reconnects++
    this.isLost = this.isInDoubt = this.hasMissed = false
  }

  /** Any other request was answered, so the back end is back. Nobody has to wait for the next request for the configuration. */
  heard() {
    if (this.isLost) this.reached()
  }

  /** A request got no answer from the back end. It deserves another try, even if the back end turns out to be there. */
  missed() {
    this.hasMissed = this.isInDoubt = true
  }

  /** The back end has refused a request. It refuses all of them while it is being maintained. */
  refused() {
    this.isInDoubt = true
  }
}

export const connection = new Connection()

/** Loads something that the app can do without for a while. After a failure it is loaded again as soon as the back end has come back. */
export async function retryOnReconnect<T>(load: () => Promise<T>): Promise<T> {
  const { reconnects: returns } = connection
  try {
    return await load()
  } catch {
    await when(() => connection.reconnects > returns)
    return retryOnReconnect(load)
  }
}

const longestPause = 60_000

/**
 * Loads code that the app can't do without, and that React's `lazy` wouldn't load a second time. Where the code doesn't arrive, it
 * is loaded again until it does: after a pause that grows each time, and at once when the back end is back.
 */
export async function importWithRetry<Module>(load: () => Promise<Module>, pause = 4000): Promise<Module> {
  const { reconnects: returns } = connection
  try {
    return await load()
  } catch {
    await Promise.race([new Promise((resolve) => setTimeout(resolve, pause)), when(() => connection.reconnects > returns)])
    await when(() => !connection.isLost)
    return importWithRetry(load, Math.min(2 * pause, longestPause))
  }
}
