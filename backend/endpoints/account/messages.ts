import * as api from '../../../src/api/account/messages.ts'
import { dateText, now, timeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, type ResponseOf, refuse } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { messagesOf, type StoredMessage } from '../../people/messages/index.ts'
import { messagePictureUrl } from '../../people/messages/message.ts'

const kinds: [api.MessageKind, name: string, icon: string][] = [
  [api.messageKinds.announcement, '公告信息', '1f4e2-blush'],
  [api.messageKinds.order, '订单通知', '1f4e6-sand'],
  [api.messageKinds.service, '服务通知', '1f48c-sky'],
]

const messagesOfKind = (user: Shopper, kind?: string | number) =>
  messagesOf(user).filter((message) => message.kind === Number(kind))
const unreadCount = (messages: readonly StoredMessage[]) => messages.filter(({ isRead }) => !isRead).length

function shownTime(at: number) {
  const [time, today] = [timeText(at), dateText(now())]
  if (time.startsWith(today)) return time.slice(11, 16)
  return time.startsWith(today.slice(0, 4)) ? time.slice(5, 16) : dateText(at)
}

const itemRecord = ({ id, title, content, img = '', action = '', kind, isRead, at }: StoredMessage): JsonOf<api.MessageItem> => ({
  id,
  title,
  content,
  img,
  action: typeof action === 'function' ? action() : action,
  type: kind,
  status: isRead ? api.readStatus.read : api.readStatus.unread,
  show_time: shownTime(at),
})

export const message: Endpoints = {
  '/Message/getMessageCenterByUid': (_, { user }): ResponseOf<typeof api.messageGetMessageCenterByUid> => ({
    unread_message_count: unreadCount(messagesOf(user)),
    list: kinds.map(([type, name, icon]) => {
      const messages = messagesOfKind(user, type)
      const [newest] = messages
      return {
        type,
        name,
        icon: messagePictureUrl(icon),
        unread_message_count: unreadCount(messages),
        title: newest?.title ?? '',
        new_message_time: newest ? timeText(newest.at) : '',
      }
    }),
  }),
  '/Message/getMessageListByUidAndType': (
    { type, count, id }: FieldsOf<typeof api.messageGetMessageListByUidAndType>,
    { user },
  ): ResponseOf<typeof api.messageGetMessageListByUidAndType> => {
    const messages = messagesOfKind(user, type)
    const from = id ? messages.findIndex((message) => message.id === id) + 1 : 0
    return messages.slice(from, from + (Number(count) || 20)).map(itemRecord)
  },
  '/Message/getMessageById': (
    { id }: FieldsOf<typeof api.messageGetMessageById>,
    { user },
  ): ResponseOf<typeof api.messageGetMessageById> => {
    const message = messagesOf(user).find((one) => one.id === id) ?? refuse(1, '消息不存在或已删除')
    message.isRead = true
    return itemRecord(message)
  },
  '/Message/userReadMessageByType': ({ type }: FieldsOf<typeof api.messageUserReadMessageByType>, { user }) => {
    for (const message of messagesOfKind(user, type)) message.isRead = true
  },
}
