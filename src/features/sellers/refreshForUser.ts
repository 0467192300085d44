import { reaction } from 'mobx'
import { appEvents } from '~/api/client/events'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { userStore } from '~/stores/user/user'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'
import type { Query } from '~/ui/state/Query'

/** The goods of a blocked seller stay, so that the user can change their mind. Returns a function that ends this. */
export function refreshForUser(seller: Query<unknown>, goods: () => PagedQuery<GoodsListItem> | undefined) {
  const stopWatching = reaction(() => userStore.currentUserId, seller.refresh)
  const stopListening = appEvents.subscribe('blocked', ({ pid }) => {
    if (pid) goods()?.remove((one) => one.pid === pid)
    // Reloading a shop also updates its bestsellers.
    void seller.refresh()
  })
  return () => {
    stopWatching()
    stopListening()
  }
}
