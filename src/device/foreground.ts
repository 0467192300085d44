import { reaction } from 'mobx'
import { makeState } from './makeState'

class Foreground {
  private isInView = !globalThis.document?.hidden
  private visits = 0
  /** How often the user has come back to this window. */
  returns = 0

  constructor() {
    makeState(this)
    globalThis.document?.addEventListener('visibilitychange', () => {
      console.debug(`[AppState] event: ${document.visibilityState}\n[TEST] [ASA] app status ${document.visibilityState}`)
      // Count the return before pages react to it, so that the data they load then is newer than the absence.
      if (!document.hidden) this.returns++
      this.isInView = !document.hidden
    })
  }

  get isActive() {
    return this.isInView && this.visits === 0
  }

  /** Marks the user as being in another app of the phone, until the returned function is called. */
  leave() {
    this.visits++
    return () => {
      this.visits--
    }
  }

  leaveFor<T>(visit: () => Promise<T>): Promise<T> {
    const comeBack = this.leave()
    return visit().finally(comeBack)
  }

  /**
   * Calls `act` once the user sees a new page, and each time they come back to the app. A panel that simulates another app closes
   * a moment before they are back, which counts as one visit. Returns a function that stops this.
   */
  onVisit(act: () => void) {
    if (this.isActive) act()
    return this.onReturn(act)
  }

  /**
   * Calls `act` each time the user leaves the app, since the phone may end it from then on. Returns a function that stops this.
   */
  onLeave(act: () => void) {
    return reaction(
      () => this.isActive,
      (isActive) => isActive || act(),
    )
  }

  onReturn(act: () => void) {
    return reaction(
      () => this.isActive,
      (isActive) => isActive && act(),
    )
  }
}

export const foreground = new Foreground()
