import { observer } from 'mobx-react-lite'
import { type MessageItem, type MessageKind, messageKinds } from '~/api/account/messages'
import { GoodsPhoto } from '~/ui/goods/GoodsPhoto'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import type { MessageList } from './MessageList'
import { messagePreview } from './messagePreview'

interface CellProps {
  message: MessageItem
  list: MessageList
}

/** Of an announcement only one line shows, since a tap opens the rest. */
export const MessageCell = observer(function MessageCell({ message, list }: CellProps) {
  const { items, hasMore } = list.messages
  const isUnread = list.isUnread(message)
  return (
    <button
      className={`tappable group wrap-anywhere relative flex w-full gap-12 bg-white px-15 text-left active:bg-mist ${message === items[0] ? 'rounded-t-16' : ''} ${!hasMore && message === items.at(-1) ? 'rounded-b-16' : ''}`}
      onClick={() => list.open(message)}
    >
      {message.img && (
        <span className="my-12 size-56 shrink-0 overflow-hidden rounded-12 bg-mist">
          <GoodsPhoto goods={{ pimg: message.img }} />
        </span>
      )}
      <span className="min-w-0 flex-1 border-line py-12 group-later-row:border-t">
        <span className="flex flex-wrap items-baseline gap-x-16">
          <b className={`flex-[1_1_6em] text-16 leading-22 ${isUnread ? 'font-semibold' : 'font-medium'}`}>
            {isUnread ? <UnreadTitle title={message.title} /> : message.title}
          </b>
          <time className="shrink-0 text-12 text-slate tabular-nums">{message.show_time}</time>
        </span>
        <Content message={message} kind={list.kind} />
      </span>
    </button>
  )
})

/** The mark stays on one line with the last two characters. */
function UnreadTitle({ title }: { title: string }) {
  const [, start, end] = title.match(/^(.*?)(.{0,2})$/su) ?? []
  return (
    <>
      {start}
      <span className="whitespace-nowrap">
        {end}
        <i className="absolute mt-[0.45em] ml-5 size-8 rounded-full bg-grape" role="img" aria-label="未读" />
      </span>
    </>
  )
}

const Content = ({ message: { content, type }, kind }: { message: MessageItem; kind: MessageKind }) => (
  <HtmlContentView
    html={messagePreview(content, kind)}
    className={`mt-2 text-pretty text-14 text-slate leading-20 ${type === messageKinds.announcement ? 'line-clamp-1 **:inline **:p-0!' : ''}`}
  />
)
