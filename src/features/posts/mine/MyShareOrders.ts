import { when } from 'mobx'
import { commentGetCommentList, type MyReview } from '~/api/posts/reviews'
import { makeState } from '~/device/makeState'
import type { Layer } from '~/navigation/layers'
import { personalCenter } from '~/stores/user/personalCenter'
import { showUnasked } from '~/ui/feedback/queue'
import { numbered, Paged } from '~/ui/list/paging/Paged'
import { offsiteShareOrders } from '../offsite/offsiteShareOrders'
import { showShareOrderProfileEditDialog } from './profile'

type ShareOrderTab = 'inner' | 'outer'

/** What the user has told of orders, here and elsewhere. */
export class MyShareOrders {
  readonly inner = new Paged<MyReview>(numbered(1, commentGetCommentList), (review) => review.posts?.id || review)
  readonly outer = offsiteShareOrders(1)
  private hasAskedForProfile = false
  private isGone = false

  constructor(public tab: ShareOrderTab) {
    makeState(this)
  }

  dispose() {
    this.isGone = true
  }

  /** Whoever comes back to posts elsewhere sees how they stand by now. A list without any posts is asked for again, too. */
  show(tab: ShareOrderTab) {
    const list = this[tab]
    if (tab !== this.tab && !list.isLoading && (tab === 'outer' || !list.items.length)) void list.refresh()
    this.tab = tab
  }

  /** Shows what became of these orders, where the user is in the lists. */
  follow(orders: string[]) {
    void this.inner.reloadAround(({ posts }) => orders.includes(posts?.ext_data.order_sn ?? ''))
    void this.outer.reloadAround(({ order_sn }) => orders.includes(order_sn))
  }

  /** Posts are looked at by themselves. */
  catchUp() {
    void this.inner.catchUp()
    void this.outer.catchUp()
  }

  /** Asks, once, for the name and face that the posts are known by, when one of them is missing. */
  async askForProfile(over: Layer) {
    if (this.hasAskedForProfile) return
    this.hasAskedForProfile = true
    // A link may lead here before the user has seen the tab that loads it.
    if (!personalCenter.value) personalCenter.refresh().catch(() => {})
    await when(() => this.isGone || personalCenter.value !== undefined)
    if (this.isGone) return
    const { nickname = '', avatar = '' } = personalCenter.value?.user_info ?? {}
    const ask = () => showShareOrderProfileEditDialog({ nickname, avatar })
    if (!nickname || !avatar) await showUnasked(ask, { over, load: showShareOrderProfileEditDialog.load })
  }
}
