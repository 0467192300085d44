import {
  codeOf,
  jsonToId,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  nonEmpty,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../client/read'
import { get, type NoParams, noContent } from '../client/request'

/** Announcements 1, orders 2, service 3. */
export const messageKind = codeOf(1, 2, 3)
export type MessageKind = NonNullable<RecordOf<typeof messageKind>>

const messageCenterSummary = record({
  unread_message_count: nonEmpty(jsonToIntOrNone),
  list: requiredList(
    listOf(
      record({
        type: messageKind,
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

const messageItem = record({
  id: jsonToId,
  title: jsonToString,
  /** The text of the message, in HTML. */
  content: jsonToString,
  img: jsonToString,
  /** An in-app link that the message leads to, in place of a page of its own. */
  action: jsonToString,
  type: messageKind,
  /** 0 for a message that the user hasn't read. */
  status: jsonToIntOrNone,
  show_time: jsonToString,
})
export type MessageItem = RecordOf<typeof messageItem>

/** Answers the messages that are older than the one with this `id`, or the newest ones without it. */
export const messageGetMessageListByUidAndType = get<{ type: MessageKind; count: 20; id?: string }, MessageItem[]>(
  '/Message/getMessageListByUidAndType',
  requiredList(listOf(messageItem)),
)
/** Reads a message. The back end then counts it as read. */
export const messageGetMessageById = get<{ id: string }, MessageItem>('/Message/getMessageById', required(messageItem))
/** Marks a message as read, for pages that don't need its text. */
export const messageNoteRead = get<{ id: string }, void>('/Message/getMessageById', noContent)
export const messageUserReadMessageByType = get<{ type: MessageKind }, void>('/Message/userReadMessageByType', noContent)
