import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { pageSettled } from '~/device/idle'
import { unreadCount } from '~/stores/user/counts'
import { MessageBellIcon } from '~/ui/text/tags/CountBadge'

const count = () => pageSettled().then(() => unreadCount.refresh())

/** Counts the unread messages each time the user sees it again. */
export const MessageBell = observer(function MessageBell() {
  useEffect(() => foreground.onVisit(() => void count().catch(() => {})), [])
  return <MessageBellIcon count={unreadCount.value} />
})
