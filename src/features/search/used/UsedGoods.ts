import { goodsGetUsedList } from '~/api/goods/usedGoods'
import { idOfResult, type SearchResultItem } from '~/api/search/goods'
import { makeState } from '~/device/makeState'
import { userActionSceneName } from '~/stores/statistics'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import type { UsedGoodsArgs } from '../openers'

export class UsedGoods {
  readonly list: PagedQuery<SearchResultItem>
  total = 0
  /** In yen. */
  lowestPrice = ''

  constructor(private readonly args: UsedGoodsArgs) {
    makeState(this)
    this.list = new PagedQuery(this.fetchPage, idOfResult)
  }

  /** Also reloads the number of offers and their lowest price. */
  hide(isBlocked: (goods: Partial<SearchResultItem>) => boolean) {
    this.list.remove(isBlocked)
    return this.list.catchUp()
  }

  private async fetchPage(page = 1) {
    const { scene = {}, url, site_id } = this.args
    const response = await goodsGetUsedList({ url, site_id, page }, { pay_src: userActionSceneName(scene) })
    if (page === 1 || response.total) this.setSummary(response.total, response.price_jp)
    return { items: response.list, next: response.next_page ? page + 1 : undefined }
  }

  private setSummary(total: number, lowestPrice: string) {
    this.total = total
    this.lowestPrice = lowestPrice
  }
}
