import { messageGetMessageCenterByUid } from '~/api/account/messages'
import { cartGetCartNum } from '~/api/checkout/cartNum'
import { UserQuery } from './UserQuery'

/** The number on the cart tab. */
export const cartCount = new UserQuery(() => cartGetCartNum({}))

/** The latest message of each kind, and the number of unread ones. */
export const messageCenter = new UserQuery(() => messageGetMessageCenterByUid({}))

/** The number of unread messages, as the bells show it. */
export const unreadCount = {
  get value() {
    return messageCenter.value?.unread_message_count
  },
  refresh: messageCenter.refresh,
  follow: messageCenter.follow,
}
