import { runInAction } from 'mobx'
import { postGetThirdGoodsAskList, type SiteRemark } from '~/api/goods/remarks'
import { makeState } from '~/device/makeState'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'

export class GoodsQuestions {
  readonly list: PagedQuery<SiteRemark>
  canAsk = false
  isTranslated = false
  private isForced = false

  constructor(readonly pid: string) {
    makeState(this)
    this.list = new PagedQuery<SiteRemark>(this.fetchPage)
  }

  toggleTranslation() {
    this.isTranslated = !this.isTranslated
  }

  /** Makes the back end load the questions from the item's site again, instead of returning its stored ones. */
  refresh() {
    this.isForced = true
    return this.list.refresh()
  }

  private async fetchPage(page = 1) {
    const is_force = this.isForced
    this.isForced = false
    const { list, has_next, can_send_ask } = await postGetThirdGoodsAskList({ pid: this.pid, page, is_force })
    if (page === 1) runInAction(() => (this.canAsk = can_send_ask))
    return { items: list, next: has_next ? page + 1 : undefined }
  }
}
