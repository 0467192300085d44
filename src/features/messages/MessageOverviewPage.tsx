import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { MessageCenterSummary } from '~/api/messages'
import { usePageState } from '~/navigation/LayersView'
import { messageCenter } from '~/stores/user/counts'
import { userStore } from '~/stores/user/user'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Pending } from '~/ui/state/Pending'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { CountBadge } from '~/ui/text/tags/CountBadge'
import { MessageOverview } from './MessageOverview'
import { formatMessageTime } from './messageTime'
import { openMessageCenterPage } from './openers'

export default observer(function MessageOverviewPage() {
  const overview = usePageState(() => new MessageOverview())
  useEffect(() => void overview.refresh(), [overview, userStore.currentUserId])
  return (
    <Page>
      <TitleBar title="我的消息" />
      {messageCenter.value ? (
        messageCenter.value.list.map((kind) => <KindRow key={kind.type} {...kind} />)
      ) : (
        <Pending failure={overview.failure} onRetry={overview.refresh}>
          <RowsSkeleton count={3} />
        </Pending>
      )}
    </Page>
  )
})

type Kind = MessageCenterSummary['list'][number]

const KindRow = ({ type, name, icon, title, new_message_time, unread_message_count }: Kind) => (
  <button
    className="relative flex h-84 items-center gap-15 pr-15 pl-24 text-left after:absolute after:right-0 after:bottom-0 after:left-15 after:h-[0.5px] after:bg-line active:bg-fog"
    onClick={() => type && openMessageCenterPage({ kind: type })}
  >
    <RetryNetworkImage imageUrl={icon} className="size-36 shrink-0 rounded-full" />
    <span className="grid min-w-0 flex-1 grid-cols-1 gap-3">
      <span className="flex items-baseline justify-between">
        <b className="font-medium text-15">{name}</b>
        <time className="text-13 text-slate tabular-nums">{formatMessageTime(new_message_time)}</time>
      </span>
      <span className="flex h-20 items-center gap-10 text-13 text-slate">
        <span className="flex-1 truncate">{title || '暂无消息'}</span>
        <CountBadge count={unread_message_count} />
      </span>
    </span>
  </button>
)
