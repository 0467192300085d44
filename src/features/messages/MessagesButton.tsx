import { observer } from 'mobx-react-lite'
import { unreadCount } from '~/stores/user/counts'
import { MessageBellIcon } from '~/ui/text/tags/CountBadge'
import { openMessageOverviewPage } from './openers'

export const MessagesButton = observer(function MessagesButton() {
  return (
    <button
      className="-ml-10 grid size-50 shrink-0 place-items-center active:opacity-60"
      onClick={() => openMessageOverviewPage()}
    >
      <MessageBellIcon count={unreadCount.value} />
    </button>
  )
})
