import type { GoodsListItem } from '~/api/lists/goodsListItem'
import type { SearchRefusal } from '~/api/search/transport'
import { type ShopIndex, sellerSearchGoods } from '~/api/sellers/shops'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { showRefusal } from '~/features/search/refusals'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'

type ShopQuery = Omit<Parameters<typeof sellerSearchGoods>[0], 'page' | 'page_id' | 'site_id'>

interface NextPage {
  page: number
  cursor: string
}

/** If this many goods or fewer came with the shop itself, a search adds others. */
const fewGoods = 3

export class ShopResults {
  readonly list: PagedQuery<GoodsListItem>
  translated
  refusal?: SearchRefusal
  private readonly firstGoods: GoodsListItem[]

  /** `index` has the goods that came with the shop itself. */
  constructor(
    readonly query: ShopQuery,
    index?: Pick<ShopIndex, 'goods_list' | 'translate'>,
  ) {
    this.firstGoods = index?.goods_list ?? []
    this.translated = index?.translate ?? ''
    makeState(this)
    this.list = new PagedQuery<GoodsListItem>(this.fetchPage, ({ pid }) => pid)
  }

  private async fetchPage(next?: NextPage) {
    if (!next && this.firstGoods.length > fewGoods) return { items: this.firstGoods, next: { page: 2, cursor: '' } }
    const { page, cursor } = next ?? { page: 1, cursor: '' }
    try {
      const response = await sellerSearchGoods({ ...this.query, site_id: siteIds.rakuten, page, page_id: cursor })
      if (!next) this.translated = response.translate
      this.refusal = undefined
      return {
        items: next ? response.list : [...this.firstGoods, ...response.list],
        next: response.has_next ? { page: page + 1, cursor: response.org_page_id } : undefined,
      }
    } catch (error) {
      // If only a later page is refused, the goods that were found stay.
      if (!next) this.refusal = showRefusal(error)
      throw error
    }
  }
}
