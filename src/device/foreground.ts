import { reaction } from 'mobx'
import { makeState } from './makeState'

/** Whether the app is what the user looks at. */
class Foreground {
  private isInView = !globalThis.document?.hidden
  private visits = 0
  /** How often the user came back to this window. */
  returns = 0

  constructor() {
    makeState(this)
    globalThis.document?.addEventListener('visibilitychange', () => {
      // The return counts before pages hear of it, so that what they read then is newer than the absence.
      if (!document.hidden) this.returns++
      this.isInView = !document.hidden
    })
  }

  get isActive() {
    return this.isInView && this.visits === 0
  }

  /** Says that the user is in another app of the phone, until the answered function is called. */
  leave() {
    this.visits++
    return () => {
      this.visits--
    }
  }

  /** Says that the user is in another app of the phone, until `visit` has settled. */
  leaveFor<T>(visit: () => Promise<T>): Promise<T> {
    const comeBack = this.leave()
    return visit().finally(comeBack)
  }

  /**
   * Runs `act` once the user looks at a page that has just come into view, and each time they come back to the app. A page under a panel
   * that stands for another app shows again a moment before they are back: that is one visit. Returns how to stop it.
   */
  onVisit(act: () => void) {
    if (this.isActive) act()
    return this.onReturn(act)
  }

  /** Runs `act` each time the user turns to something else: the phone may end the app from then on. Returns how to stop that. */
  onLeave(act: () => void) {
    return reaction(
      () => this.isActive,
      (isActive) => isActive || act(),
    )
  }

  /** Runs `act` each time the user comes back to the app. Returns how to stop that. */
  onReturn(act: () => void) {
    return reaction(
      () => this.isActive,
      (isActive) => isActive && act(),
    )
  }
}

export const foreground = new Foreground()
