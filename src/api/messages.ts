import { codeOf, jsonToInt, jsonToString, listOf, type RecordOf, record } from './read'
import { get, type NoParams } from './request'

/** Announcements 1, orders 2, service 3. */
export const messageKind = codeOf(1, 2, 3)
export type MessageKind = NonNullable<RecordOf<typeof messageKind>>

const messageCenterSummary = record({
  unread_message_count: jsonToInt,
  list: listOf(
    record({
      type: messageKind,
      name: jsonToString,
      unread_message_count: jsonToInt,
      title: jsonToString,
      icon: jsonToString,
      new_message_time: jsonToString,
    }),
  ),
})
export type MessageCenterSummary = RecordOf<typeof messageCenterSummary>

export const messageGetMessageCenterByUid = get<NoParams, MessageCenterSummary>(
  '/Message/getMessageCenterByUid',
  messageCenterSummary,
)
