import { when } from 'mobx'
import { commentGetCommentList, type MyReview } from '~/api/posts/reviews'
import { makeState } from '~/device/makeState'
import type { Layer } from '~/navigation/layers'
import { personalCenter } from '~/stores/user/personalCenter'
import { queuePopup } from '~/ui/feedback/popupQueue'
import { byPageNumber, PagedQuery } from '~/ui/list/paging/PagedQuery'
import { offsiteShareOrders } from '../offsite/offsiteShareOrders'
import type { ShareOrderTab } from '../openers'
import { showShareOrderProfileEditDialog } from './profile'

export class MyShareOrders {
  readonly inner = new PagedQuery<MyReview>(byPageNumber(1, commentGetCommentList), ({ posts }) => posts?.id, 'purchases')
  readonly outer = offsiteShareOrders(1)
  private hasAskedForProfile = false

  constructor(public tab: ShareOrderTab) {
    makeState(this)
  }

  /** The tab's list is loaded again, since some of the posts may have been checked meanwhile. */
  chooseTab(tab: ShareOrderTab) {
    const list = this[tab]
    if (tab !== this.tab && !list.isLoading) void list.catchUp()
    this.tab = tab
  }

  /** Posts show the user's nickname and avatar. */
  async askForProfile(layer: Layer) {
    if (this.hasAskedForProfile) return
    this.hasAskedForProfile = true
    // If the user has come by a link, their data may not be loaded yet.
    if (!personalCenter.value) personalCenter.refresh().catch(() => {})
    await when(() => personalCenter.value !== undefined)
    const { nickname = '', avatar = '' } = personalCenter.value?.user_info ?? {}
    const ask = () => showShareOrderProfileEditDialog({ nickname, avatar })
    if (!nickname || !avatar) await queuePopup(ask, { page: layer, load: showShareOrderProfileEditDialog.load })
  }
}
