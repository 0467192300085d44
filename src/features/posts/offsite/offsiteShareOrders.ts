import { type ShareOrderApplication, shareOrderGetList } from '~/api/posts/offsitePosts'
import { numbered, Paged } from '~/ui/list/paging/Paged'

/** The posts elsewhere that the user has told of, the latest first. */
export const offsiteShareOrders = () =>
  new Paged<ShareOrderApplication>(numbered(1, shareOrderGetList), ({ id }) => id, { isAlive: true })
