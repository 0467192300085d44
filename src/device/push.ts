import { makeState } from './makeState'

/** Whether a message's link leads anywhere. Set by `app/`. */
export const pushSettings = { isUsable: async (_link: string) => false }

async function checkContent(message: unknown) {
  const { notification, data } = Object(message)
  const { title, body } = Object(notification)
  const { action } = Object(data)
  const hasWords = [title, body].some((text) => typeof text === 'string' && text.trim())
  return hasWords || (typeof action === 'string' && (await pushSettings.isUsable(action)))
}

/**
 * Holds the latest message until the user taps its banner. The shell around the web view sends messages as `pushmessage` events.
 */
class PushService {
  /** As the push service sent it. */
  pending?: object

  constructor() {
    makeState(this)
    globalThis.window?.addEventListener('pushmessage', (event) => void this.deliver((event as CustomEvent<object>).detail))
  }

  async deliver(message: object) {
    if (await checkContent(message)) this.pending = message
  }

  take() {
    const message = this.pending
    this.pending = undefined
    return message
  }
}

export const pushService = new PushService()
