import { type ShareOrderApplication, shareOrderGetList } from '~/api/posts/offsitePosts'
import { numbered, Paged } from '~/ui/list/paging/Paged'

/** The offsite posts that the user has told the service about, the latest first. A page with fewer than `size` posts is the last one. */
export const offsiteShareOrders = (size: number) =>
  new Paged<ShareOrderApplication>(numbered(size, shareOrderGetList), (post) => post.id || post, 'purchases')
