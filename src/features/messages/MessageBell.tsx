import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { unreadCount } from '~/stores/user/counts'
import { MessageBellIcon } from '~/ui/text/tags/CountBadge'

/** Counts the unread messages each time the user sees it again. */
export const MessageBell = observer(function MessageBell() {
  useEffect(() => {
    const stopFollowing = unreadCount.follow()
    const stopListening = foreground.onReturn(() => void unreadCount.refresh().catch(() => {}))
    return () => {
      stopFollowing()
      stopListening()
    }
  }, [])
  return <MessageBellIcon count={unreadCount.value} />
})
