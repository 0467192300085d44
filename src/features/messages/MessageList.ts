import { observable } from 'mobx'
import {
  type MessageItem,
  type MessageKind,
  messageGetMessageListByUidAndType,
  messageUserReadMessageByType,
  readStatus,
} from '~/api/account/messages'
import { makeState } from '~/device/makeState'
import { messageCenter } from '~/stores/user/counts'
import { tryWithLoading } from '~/ui/feedback/feedback'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { openMessageDetailPage } from './openers'
import { openMessageLink } from './openMessageLink'
import { noteMessageRead } from './readMessage'

const count = 20

/** A message without an id is recognised by its text when the list is reloaded. */
const identityOf = ({ id, title, content, action, show_time }: MessageItem) =>
  id || JSON.stringify([title, content, action, show_time])

export class MessageList {
  readonly messages: PagedQuery<MessageItem>
  /** The messages that the user has read since they were loaded. */
  private readonly read = observable.set<string>()
  private readAllAt = 0

  constructor(readonly kind: MessageKind) {
    this.messages = new PagedQuery(this.fetchPage, identityOf, 'purchases')
    makeState(this)
  }

  isUnread = (message: MessageItem) => message.status === readStatus.unread && !this.read.has(identityOf(message))

  get hasUnread() {
    if (this.messages.hasLoaded || this.messages.failure) return this.messages.items.some(this.isUnread)
    return messageCenter.value?.list.some(({ type, unread_message_count }) => type === this.kind && unread_message_count > 0)
  }

  async markAllRead() {
    await messageUserReadMessageByType({ type: this.kind })
    this.readAllAt = performance.now()
    this.noteRead(this.messages.items)
    messageCenter.refresh().catch(() => {})
  }

  async open(message: MessageItem) {
    const { id, title, action } = message
    if (!id && !action) return
    if (id && action && !(await tryWithLoading(() => noteMessageRead(id)))) return
    this.noteRead([message])
    await (action ? openMessageLink(action) : openMessageDetailPage({ id, title }))
  }

  private noteRead(messages: readonly MessageItem[]) {
    for (const message of messages) this.read.add(identityOf(message))
  }

  private fetchPage = async (id?: string) => {
    const askedAt = performance.now()
    const items = await messageGetMessageListByUidAndType({ type: this.kind, count, ...(id && { id }) })
    // This page was requested before the user marked all messages as read.
    if (askedAt < this.readAllAt) this.noteRead(items)
    return { items, next: items.length < count ? undefined : items.at(-1)?.id }
  }
}
