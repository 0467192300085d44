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
  readonly inner = new Paged<MyReview>(numbered(1, commentGetCommentList), (review) => review.posts?.id || review, {
    isAlive: true,
  })
  readonly outer = offsiteShareOrders(1)
  private hasAskedForProfile = false
  private isGone = false

  constructor(public tab: ShareOrderTab) {
    makeState(this)
  }

  dispose() {
    this.isGone = true
  }

  /** Whoever turns to other posts sees how they stand by now. */
  show(tab: ShareOrderTab) {
    const list = this[tab]
    if (tab !== this.tab && !list.isLoading) void list.catchUp()
    this.tab = tab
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
