import { makeState } from './makeState'

/** Whether the link of a message leads anywhere. `app/` sets this function at the start. */
export const pushSettings = { isUsable: async (_link: string) => false }

/** Whether a message has a title, a text or a link that can be followed. */
async function hasContent(message: unknown) {
  const { notification, data } = Object(message)
  const { title, body } = Object(notification)
  const { action } = Object(data)
  const hasWords = [title, body].some((text) => typeof text === 'string' && text.trim())
  return hasWords || (typeof action === 'string' && (await pushSettings.isUsable(action)))
}

/**
 * The message that waits for the user, who opens it by a tap on its banner. The shell around the web view brings messages in as events
 * named `pushmessage`.
 */
class PushService {
  /** The message as the push service sent it. */
  pending?: object

  constructor() {
    makeState(this)
    globalThis.window?.addEventListener('pushmessage', (event) => void this.deliver((event as CustomEvent<object>).detail))
  }

  async deliver(message: object) {
    if (await hasContent(message)) this.pending = message
  }

  /** Returns the waiting message, and forgets it. */
  take() {
    const message = this.pending
    this.pending = undefined
    return message
  }
}

export const pushService = new PushService()
