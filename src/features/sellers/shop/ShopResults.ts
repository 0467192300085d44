import type { GoodsListItem } from '~/api/lists/goodsListItem'
import type { SearchRefusal } from '~/api/search/transport'
import { type ShopIndex, sellerSearchGoods } from '~/api/sellers/shops'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { showRefusal } from '~/features/search/refusals'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'

type Wanted = Omit<Parameters<typeof sellerSearchGoods>[0], 'page' | 'page_id' | 'site_id'>

interface Mark {
  page: number
  cursor: string
}

/** If this many goods or fewer came with the shop itself, a search adds others. */
const fewGoods = 3

export class ShopResults {
  readonly list: PagedQuery<GoodsListItem>
  translated
  refusal?: SearchRefusal
  private readonly known: GoodsListItem[]

  /** `opening` has the goods that came with the shop itself. */
  constructor(
    readonly wanted: Wanted,
    opening?: Pick<ShopIndex, 'goods_list' | 'translate'>,
  ) {
    this.known = opening?.goods_list ?? []
    this.translated = opening?.translate ?? ''
    makeState(this)
    this.list = new PagedQuery<GoodsListItem>(this.fetchPage, ({ pid }) => pid)
  }

  private async fetchPage(mark?: Mark) {
    if (!mark && this.known.length > fewGoods) return { items: this.known, next: { page: 2, cursor: '' } }
    const { page, cursor } = mark ?? { page: 1, cursor: '' }
    try {
      const found = await sellerSearchGoods({ ...this.wanted, site_id: siteIds.rakuten, page, page_id: cursor })
      if (!mark) this.translated = found.translate
      this.refusal = undefined
      return {
        items: mark ? found.list : [...this.known, ...found.list],
        next: found.has_next ? { page: page + 1, cursor: found.org_page_id } : undefined,
      }
    } catch (error) {
      // If only a later page is refused, the goods that were found stay.
      if (!mark) this.refusal = showRefusal(error)
      throw error
    }
  }
}
