import { messageGetMessageCenterByUid } from '~/api/account/messages'
import { cartGetCartNum } from '~/api/checkout/cartNum'
import { UserQuery } from './UserQuery'

export const cartCount = new UserQuery(() => cartGetCartNum({}))

export const messageCenter = new UserQuery(() => messageGetMessageCenterByUid({}))

export const unreadCount = {
  get value() {
    return messageCenter.value?.unread_message_count
  },
  refresh: messageCenter.refresh,
  follow: messageCenter.startAutoRefresh,
}
