import type { MessageKind } from '../../../src/api/account/messages.ts'

/** Something that the service has told a shopper. */
export interface Message {
  kind: MessageKind
  title: string
  /** The text of the message, in HTML. */
  content: string
  img?: string
  /**
   * The in-app link that the message opens, or a function that finds it when the message is read. A message
   * without one has a page of its own.
   */
  action?: string | (() => string)
  at: number
}

/** A picture of one thing, as messages carry it. */
export const thing = (name: string) => `/picture/${name}-face.webp?w=160`

/** Words that say how little is left, of an item or of time, in the app's red. */
export const urgent = (words: string) => `<span style="color:#d22b2b">${words}</span>`
