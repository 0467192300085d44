import {
  type CodeIn,
  jsonToId,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  nonEmpty,
  oneOf,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../client/read'
import { get, type NoParams, noContent } from '../client/request'

export const messageKinds = { announcement: 1, order: 2, service: 3 } as const
export type MessageKind = CodeIn<typeof messageKinds>

export const readStatus = { unread: 0, read: 1 } as const

const messageCenterSummary = record({
  unread_message_count: nonEmpty(jsonToIntOrNone),
  list: requiredList(
    listOf(
      record({
        type: oneOf(messageKinds),
        name: jsonToString,
        unread_message_count: jsonToInt,
        title: jsonToString,
        icon: jsonToString,
        new_message_time: jsonToString,
      }),
    ),
  ),
})
export type MessageCenterSummary = RecordOf<typeof messageCenterSummary>

export const messageGetMessageCenterByUid = get<NoParams, MessageCenterSummary>(
  '/Message/getMessageCenterByUid',
  messageCenterSummary,
)

export const messageItem = record({
  id: jsonToId,
  title: jsonToString,
  /** In HTML. */
  content: jsonToString,
  img: jsonToString,
  /** An in-app link that the message opens instead of its own page. */
  action: jsonToString,
  type: oneOf(messageKinds),
  status: oneOf(readStatus),
  show_time: jsonToString,
})
export type MessageItem = RecordOf<typeof messageItem>

/** Returns the messages older than the one with this `id`, or the newest ones without it. */
export const messageGetMessageListByUidAndType = get<{ type: MessageKind; count: 20; id?: string }, MessageItem[]>(
  '/Message/getMessageListByUidAndType',
  requiredList(listOf(messageItem)),
)
/** Also marks the message as read. */
export const messageGetMessageById = get<{ id: string }, MessageItem>('/Message/getMessageById', required(messageItem))
/** For pages that don't need the message's text. */
export const messageNoteRead = get<{ id: string }, void>('/Message/getMessageById', noContent)
export const messageUserReadMessageByType = get<{ type: MessageKind }, void>('/Message/userReadMessageByType', noContent)
