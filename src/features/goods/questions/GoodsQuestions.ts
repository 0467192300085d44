import { runInAction } from 'mobx'
import { postGetThirdGoodsAskList, type SiteRemark } from '~/api/goods/remarks'
import { makeState } from '~/device/makeState'
import { Paged } from '~/ui/list/paging/Paged'

/** What was asked of a goods' seller, and the answers. */
export class GoodsQuestions {
  readonly list: Paged<SiteRemark>
  /** The user may ask, too. */
  canAsk = false
  isTranslated = false
  private asksAnew = false

  constructor(readonly pid: string) {
    makeState(this)
    this.list = new Paged<SiteRemark>(this.read, (question) => question.id || question)
  }

  toggleTranslation() {
    this.isTranslated = !this.isTranslated
  }

  /** Has the site looked at again, in place of what the back end remembers of it. */
  refresh() {
    this.asksAnew = true
    return this.list.refresh()
  }

  private async read(page = 1) {
    const is_force = this.asksAnew
    this.asksAnew = false
    const { list, has_next, can_send_ask } = await postGetThirdGoodsAskList({ pid: this.pid, page, is_force })
    if (page === 1) runInAction(() => (this.canAsk = can_send_ask))
    return { items: list, next: has_next ? page + 1 : undefined }
  }
}
