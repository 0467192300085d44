import { makeState } from './makeState'

/** Whether a message has a title, a text or a link. */
function hasContent(message: unknown) {
  const { notification, data } = Object(message)
  const { title, body } = Object(notification)
  return [title, body, Object(data).action].some((text) => typeof text === 'string' && text.trim())
}

/**
 * The message that waits for the user, who opens it by a tap on its banner. The shell around the web view brings messages in as events
 * named `pushmessage`.
 */
class PushService {
  /** As the service sent it. */
  pending?: object

  constructor() {
    makeState(this)
    globalThis.window?.addEventListener('pushmessage', (event) => this.deliver((event as CustomEvent<object>).detail))
  }

  deliver(message: object) {
    if (hasContent(message)) this.pending = message
  }

  /** Hands the message over, once. */
  take() {
    const message = this.pending
    this.pending = undefined
    return message
  }
}

export const pushService = new PushService()
