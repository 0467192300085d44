import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { type MessageItem, type MessageKind, messageKinds, readStatus } from '~/api/account/messages'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'
import { blankPicture } from '~/ui/state/samples'
import { MessageCell } from './MessageCell'
import { MessageList } from './MessageList'

const titles: Record<MessageKind, string> = {
  [messageKinds.announcement]: '公告信息',
  [messageKinds.order]: '订单通知',
  [messageKinds.service]: '服务通知',
}
const pullTexts = { idle: '继续下拉全部标记为已读', beginRefresh: '释放全部标记已读', loading: '' }

export default observer(function MessageListPage({ kind }: LayerProps<{ kind: MessageKind }>) {
  const list = usePageState(() => new MessageList(kind))
  // Stays the same function, so that a new page of messages doesn't redraw the earlier ones.
  const renderItem = useCallback((message: MessageItem) => <MessageCell message={message} list={list} />, [list])
  return (
    <Page background="bg-ground">
      <TitleBar title={titles[kind]} />
      <PagedList
        list={list.messages}
        header={<PullHint list={list} />}
        // Pulling down a list with messages marks all of them as read. An empty list is only reloaded.
        {...(list.messages.items.length && { onRefresh: list.markAllRead, refreshTexts: pullTexts })}
        sample={kind === messageKinds.announcement ? announcement : orderMessage}
        empty={<EmptyStateView picture="messages" text={'(。・ˍ・。)\n这里没有相关消息哦~'} action={goShopping} />}
      >
        {renderItem}
      </PagedList>
    </Page>
  )
})

const orderMessage: MessageItem = {
  id: '',
  title: '付款成功',
  content: '<div>我们正在向卖家下单。</div><div>一行文字的商品名称</div>',
  img: blankPicture,
  action: '',
  type: messageKinds.order,
  status: readStatus.read,
  show_time: '12-28 08:24',
}

const announcement: MessageItem = {
  ...orderMessage,
  content: '一行文字那么长的公告内容，后面还有',
  type: messageKinds.announcement,
}

const PullHint = observer(function PullHint({ list }: { list: MessageList }) {
  if (!list.hasUnread) return <div className="h-8" />
  return <p className="py-7 text-center text-12 text-slate leading-16 in-data-pulled:invisible">下拉可标记已读哦</p>
})
