import { reaction } from 'mobx'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { appEvents } from '~/api/road/events'
import { userStore } from '~/stores/user/user'
import type { Paged } from '~/ui/list/paging/Paged'
import type { Loaded } from '~/ui/state/Loaded'

/**
 * Keeps a seller's page up to date with the user: when another one signs in, it reads the seller again, and when he blocks goods, they
 * leave the list. If he blocks the seller himself, the goods stay, so that he can change his mind. Answers a function that ends this.
 */
export function followUser(seller: Loaded<unknown>, goods: () => Paged<GoodsListItem> | undefined) {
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
