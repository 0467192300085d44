import { day, now } from '../../catalogue/time.ts'
import { remembered, type Shopper } from '../../market.ts'
import { isNewcomer } from '../standing.ts'
import { announcements, welcome } from './announcements.ts'
import type { Message } from './message.ts'
import { orderNews } from './orderNews.ts'
import { serviceNotes } from './serviceNotes.ts'

export interface KeptMessage extends Message {
  id: number
  isRead: boolean
}

/** All that a shopper was told, the latest first. Members haven't looked since the day before yesterday. */
export const messagesOf = remembered((shopper: Shopper): KeptMessage[] => {
  const messages = isNewcomer(shopper)
    ? [welcome(shopper.joinedAt)]
    : [...announcements(), ...orderNews(shopper), ...serviceNotes(shopper)]
  const unreadSince = now() - 2 * day
  return messages
    .sort((a, b) => a.at - b.at)
    .map((message, place) => ({ ...message, id: (shopper.uid % 1_000_000) * 1000 + place + 1, isRead: message.at < unreadSince }))
    .reverse()
})
