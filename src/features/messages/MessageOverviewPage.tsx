import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { type MessageCenterSummary, messageKinds } from '~/api/account/messages'
import { usePageState } from '~/navigation/LayersView'
import { messageCenter } from '~/stores/user/counts'
import { userStore } from '~/stores/user/user'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { PendingView } from '~/ui/state/PendingView'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { CountBadge } from '~/ui/text/tags/CountBadge'
import { MessageOverview } from './MessageOverview'
import { formatMessageTime } from './messageTime'
import { openMessageListPage } from './openers'

export default observer(function MessageOverviewPage() {
  const overview = usePageState(() => new MessageOverview())
  useEffect(() => void overview.refresh(), [overview, userStore.currentUserId])
  useAppEvents(overview.refresh, 'absence')
  return (
    <Page background="bg-ground">
      <TitleBar title="我的消息" />
      {messageCenter.value ? (
        <Section className="overflow-clip">
          {messageCenter.value.list.map((kind) => (
            <KindRow key={kind.type} {...kind} />
          ))}
        </Section>
      ) : (
        <PendingView failure={overview.failure} onRetry={overview.refresh}>
          <Section className="overflow-clip">
            <Skeleton count={3}>
              <KindRow {...sample} />
            </Skeleton>
          </Section>
        </PendingView>
      )}
    </Page>
  )
})

type Kind = MessageCenterSummary['list'][number]

const sample: Kind = {
  type: messageKinds.announcement,
  name: '公告信息',
  icon: blankPicture,
  title: '一行文字的标题',
  new_message_time: '',
  unread_message_count: 0,
}

const KindRow = ({ type, name, icon, title, new_message_time, unread_message_count }: Kind) => (
  <button
    className="tappable group relative flex w-full items-center gap-12 px-15 text-left active:bg-mist"
    onClick={() => type && openMessageListPage({ kind: type })}
  >
    <RetryNetworkImage imageUrl={icon} className="size-48 shrink-0 rounded-full" />
    <span className="grid min-w-0 flex-1 grid-cols-[minmax(0,1fr)] gap-2 border-line py-15 group-not-first:border-t">
      <span className="flex items-baseline justify-between gap-12">
        <b className="truncate font-semibold text-16">{name}</b>
        <time className="shrink-0 text-12 text-slate tabular-nums">{formatMessageTime(new_message_time)}</time>
      </span>
      <span className="flex items-center justify-between gap-12">
        <span className={`truncate text-14 leading-20 ${unread_message_count ? '' : 'text-slate'}`}>
          {title || (!new_message_time && '暂无消息')}
        </span>
        <CountBadge count={unread_message_count} />
      </span>
    </span>
  </button>
)
