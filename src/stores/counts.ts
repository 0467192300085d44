import { cartGetCartNum } from '~/api/cart'
import { messageGetMessageCenterByUid } from '~/api/messages'
import { UserBound } from './UserBound'

/** The number on the cart tab. */
export const cartCount = new UserBound(() => cartGetCartNum({}))

/** The number on the bells. */
export const unreadCount = new UserBound(async () => (await messageGetMessageCenterByUid({})).unread_message_count)
