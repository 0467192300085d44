import { type ShareOrderApplication, shareOrderGetList } from '~/api/posts/offsitePosts'
import { byPageNumber, PagedQuery } from '~/ui/list/paging/PagedQuery'

/** A page with fewer than `size` posts is the last one. */
export const offsiteShareOrders = (size: number) =>
  new PagedQuery<ShareOrderApplication>(byPageNumber(size, shareOrderGetList), undefined, 'purchases')
