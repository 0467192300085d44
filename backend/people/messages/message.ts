import type { MessageKind } from '../../../src/api/account/messages.ts'

/** Something that the service has told a shopper. */
export interface Message {
  kind: MessageKind
  title: string
  /** HTML. */
  content: string
  img?: string
  /** An in-app link, or what finds it when the message is read. Without one the message has a page of its own. */
  action?: string | (() => string)
  at: number
}

/** A picture of one thing, as messages carry it. */
export const thing = (name: string) => `/picture/${name}-face.webp?w=160`
