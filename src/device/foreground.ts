import { makeAutoObservable, reaction } from 'mobx'

/** Whether the app is what the user looks at. */
class Foreground {
  isActive = !globalThis.document?.hidden

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
    globalThis.document?.addEventListener('visibilitychange', () => {
      this.isActive = !document.hidden
    })
  }

  /** Runs `act` each time the user comes back to the app. Answers how to stop that. */
  onReturn(act: () => void) {
    return reaction(
      () => this.isActive,
      (isActive) => isActive && act(),
    )
  }
}

export const foreground = new Foreground()
