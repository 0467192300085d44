import { now, tickingNow } from '~/device/clock'
import { makeState } from '~/device/makeState'

/** The wait until another code can be asked for. It goes on while the sign-in is closed, until somebody has signed in. */
class CodeCountdown {
  private endsAt = 0

  constructor() {
    makeState(this)
  }

  get secondsLeft() {
    return Math.max(0, Math.ceil((this.endsAt - tickingNow()) / 1000))
  }

  start() {
    this.endsAt = now() + 60_000
  }

  stop() {
    this.endsAt = 0
  }
}

export const codeCountdown = new CodeCountdown()
