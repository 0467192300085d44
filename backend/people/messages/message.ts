import type { MessageKind } from '../../../src/api/account/messages.ts'

export interface Message {
  /** A notice of the service by default. */
  kind?: MessageKind
  title: string
  /** In HTML. */
  content: string
  img?: string
  /**
   * The in-app link that the message opens, or a function that returns it when the message is read. Without one, the message has
   * its own page.
   */
  action?: string | (() => string)
  at: number
}

export const messagePictureUrl = (name: string) => `/picture/${name}-face.webp?w=160`

export const urgent = (words: string) => `<span style="color:#d22b2b">${words}</span>`
