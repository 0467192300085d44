import { reaction } from 'mobx'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { appEvents } from '~/api/road/events'
import { userStore } from '~/stores/user/user'
import type { Paged } from '~/ui/list/paging/Paged'
import type { Loaded } from '~/ui/state/Loaded'

/**
 * Has the page of a seller follow what the user does elsewhere. Whoever signs in sees what the seller is to them, and goods that are
 * blocked leave the list. Whoever blocks the seller goes on looking at what is on sale, and can take it back. Answers how to stop.
 */
export function followUser(seller: Loaded<unknown>, goods: () => Paged<GoodsListItem> | undefined) {
  const stopWatching = reaction(() => userStore.currentUserId, seller.refresh)
  const stopListening = appEvents.subscribe('blocked', ({ pid }) => {
    if (pid) goods()?.remove((one) => one.pid === pid)
    // Shops tell of their best sellers, too.
    void seller.refresh()
  })
  return () => {
    stopWatching()
    stopListening()
  }
}
