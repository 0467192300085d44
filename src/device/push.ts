import { makeState } from './makeState'

/** The message that waits for the user. The shell around the web view brings messages in as events named `pushmessage`. */
class PushService {
  /** As the service sent it. */
  pending?: object

  constructor() {
    makeState(this)
    globalThis.window?.addEventListener('pushmessage', (event) => this.deliver((event as CustomEvent<object>).detail))
  }

  deliver(message: object) {
    this.pending = message
  }

  /** Hands the message over, once. */
  take() {
    const message = this.pending
    this.pending = undefined
    return message
  }
}

export const pushService = new PushService()
