import { type ShareOrderApplication, shareOrderGetList } from '~/api/posts/offsitePosts'
import { ownPostsOnPage } from '~/api/posts/reviews'
import { numbered, Paged } from '~/ui/list/paging/Paged'

/** The posts elsewhere that the user has told of, the latest first. */
export const offsiteShareOrders = () =>
  new Paged<ShareOrderApplication>(numbered(ownPostsOnPage, shareOrderGetList), ({ id }) => id, { isAlive: true })
