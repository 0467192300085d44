import { reaction } from 'mobx'
import { appEvents } from '~/api/client/events'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { userStore } from '~/stores/user/user'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'
import type { Query } from '~/ui/state/Query'

/**
 * Keeps a seller's page up to date with the user: when another one signs in, it reads the seller again, and when they block goods, they
 * leave the list. If they block the seller themselves, the goods stay, so that they can change their mind. Returns a function that ends this.
 */
export function refreshForUser(seller: Query<unknown>, goods: () => PagedQuery<GoodsListItem> | undefined) {
  const stopWatching = reaction(() => userStore.currentUserId, seller.refresh)
  const stopListening = appEvents.subscribe('blocked', ({ pid }) => {
    if (pid) goods()?.remove((one) => one.pid === pid)
    // Reading a shop again also brings its bestsellers.
    void seller.refresh()
  })
  return () => {
    stopWatching()
    stopListening()
  }
}
