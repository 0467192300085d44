import { when } from 'mobx'
import { makeState } from '~/device/makeState'

/**
 * Whether the back end is there. The request for the configuration finds out, see `configFetch`: whatever keeps that from the app, be it
 * a dead line or maintenance, means that the back end is away, until any request is answered. Who failed for want of it tries again when
 * `returns` changes.
 */
class Connection {
  isLost = false
  /** Something could not be had, so the configuration is asked for soon. */
  isInDoubt = false
  /** How often the back end came back, if only for a request that got no answer. */
  returns = 0
  /** How often all was dead, and then well again. */
  recoveries = 0
  private hasMissed = false

  constructor() {
    makeState(this)
  }

  lost() {
    this.isLost = true
  }

  reached() {
    if (this.isLost) this.recoveries++
    if (this.isLost || this.hasMissed) this.returns++
    this.isLost = this.isInDoubt = this.hasMissed = false
  }

  /** Somebody else has got an answer: what was lost is back, and nobody waits for the next look at the configuration. */
  heard() {
    if (this.isLost) this.reached()
  }

  /** A request got no answer of the back end's own. Even if that is there, the request deserves another try. */
  missed() {
    this.hasMissed = this.isInDoubt = true
  }

  /** The back end has said no, as it does to everything while it is being maintained. */
  refused() {
    this.isInDoubt = true
  }
}

export const connection = new Connection()

/** Loads what the app can do without for now: when that fails, again each time the back end has come back. */
export async function untilItWorks<T>(load: () => Promise<T>): Promise<T> {
  const { returns } = connection
  try {
    return await load()
  } catch {
    await when(() => connection.returns > returns)
    return untilItWorks(load)
  }
}

const longestPause = 60_000

/** Has code that nothing can stand in for, or that `lazy` would never ask for again, brought once more whenever it gets lost on the way. */
export async function arrivalOf<Module>(load: () => Promise<Module>, pause = 4000): Promise<Module> {
  try {
    return await load()
  } catch {
    await new Promise((resolve) => setTimeout(resolve, pause))
    await when(() => !connection.isLost)
    return arrivalOf(load, Math.min(2 * pause, longestPause))
  }
}
