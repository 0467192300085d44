import { messageGetMessageCenterByUid } from '~/api/account/messages'
import { cartGetCartNum } from '~/api/checkout/cartNum'
import { UserQuery } from './UserQuery'

/** The number on the cart tab. */
export const cartCount = new UserQuery(() => cartGetCartNum({}))

/** What the user was told: the newest of each kind of messages, and how much is unread. */
export const messageCenter = new UserQuery(() => messageGetMessageCenterByUid({}))

/** The number of unread messages, which shows on the bells. */
export const unreadCount = {
  get value() {
    return messageCenter.value?.unread_message_count
  },
  refresh: messageCenter.refresh,
  follow: messageCenter.follow,
}
