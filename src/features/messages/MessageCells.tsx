import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { MessageItem } from '~/api/messages'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import type { MessageList } from './MessageList'

interface CellProps {
  message: MessageItem
  list: MessageList
}

/** Announcements and what concerns orders: the title leads. */
export const NoticeMessageCell = ({ message, list }: CellProps) => (
  <Cell message={message} list={list}>
    <span className="flex min-h-48 items-center gap-6 py-9">
      <b className="line-clamp-2 font-medium text-15">{message.title}</b>
      <UnreadDot message={message} list={list} />
      <time className="ml-auto shrink-0 pl-9 text-13 text-slate tabular-nums">{message.show_time}</time>
    </span>
    <span className="flex gap-15 pb-24">
      <RetryNetworkImage imageUrl={message.img} className="size-78 shrink-0 rounded-9" />
      <Content message={message} />
    </span>
  </Cell>
)

/** What concerns the user alone: the time leads. */
export const ServiceMessageCell = ({ message, list }: CellProps) => (
  <Cell message={message} list={list}>
    <span className="flex items-center gap-6 pt-15 text-15 tabular-nums">
      <time>{message.show_time}</time>
      <UnreadDot message={message} list={list} />
    </span>
    <span className="flex gap-9 py-15">
      <RetryNetworkImage imageUrl={message.img} className="size-48 shrink-0 rounded-6" />
      <span className="grid min-w-0 gap-3">
        <b className="font-medium text-15">{message.title}</b>
        <Content message={message} />
      </span>
    </span>
  </Cell>
)

const Cell = ({ message, list, children }: CellProps & { children: ReactNode }) => (
  <button
    className="wrap-anywhere block w-full border-line border-b-[0.5px] px-15 text-left active:bg-fog"
    onClick={() => list.open(message)}
  >
    {children}
  </button>
)

const UnreadDot = observer(function UnreadDot({ message, list }: CellProps) {
  return list.isUnread(message) && <i className="size-9 shrink-0 rounded-full bg-red" role="img" aria-label="未读" />
})

/** The cell is one button, so links in it are only words. */
const Content = ({ message: { content, type } }: { message: MessageItem }) => (
  <HtmlContentView
    html={content.replace(/<\/?(?:a|iframe)\b[^>]*>/gi, '')}
    className={`min-w-0 text-13 text-slate leading-20 ${type === 1 ? 'line-clamp-1 self-start **:inline **:p-0!' : ''}`}
  />
)
