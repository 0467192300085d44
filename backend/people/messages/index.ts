import { type MessageKind, messageKinds } from '../../../src/api/account/messages.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { goodsLink } from '../../catalogue/records.ts'
import { day, now } from '../../catalogue/time.ts'
import { memoized, type Shopper } from '../../market.ts'
import { newId } from '../newId.ts'
import { isNewcomer } from '../standing.ts'
import { announcements, welcome } from './announcements.ts'
import type { Message } from './message.ts'
import { serviceNotes } from './serviceNotes.ts'

export interface StoredMessage extends Message {
  kind: MessageKind
  id: string
  isRead: boolean
}

const boxOf = memoized((_: Shopper): StoredMessage[] => [])

/** A message counts as read if it is over two days older than the shopper's sign-in. */
function addMessage(shopper: Shopper, message: Message) {
  const box = boxOf(shopper)
  const index = box.findIndex(({ at }) => at <= message.at)
  const isRead = message.at < shopper.joinedAt - 2 * day
  box.splice(index < 0 ? box.length : index, 0, { kind: messageKinds.service, ...message, id: newId(), isRead })
}

export const sendMessage = (shopper: Shopper, message: Omit<Message, 'at'>) => addMessage(shopper, { ...message, at: now() })

export const sendGoodsMessage = (shopper: Shopper, { pid, pictures, nameZh }: Goods, title: string, text: string) =>
  sendMessage(shopper, {
    title,
    img: pictures[0],
    content: `${text}<br>${nameZh}`,
    action: goodsLink(pid),
  })

const firstMessages = memoized((shopper: Shopper) => {
  const messages = isNewcomer(shopper) ? [welcome(shopper.joinedAt)] : [...announcements(), ...serviceNotes(shopper)]
  for (const message of messages) addMessage(shopper, message)
  return messages
})

/** The latest first. */
export function messagesOf(shopper: Shopper): readonly StoredMessage[] {
  firstMessages(shopper)
  return boxOf(shopper)
}
