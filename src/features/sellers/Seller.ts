import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { sellerOf } from '~/api/sellers/sellerInfo'
import { type SellerInChinese, sellerGetGoodsList, sellerIndex, translateGetSellerDetailZh } from '~/api/sellers/sellers'
import { sellerSearchGoods } from '~/api/sellers/shops'
import { makeState } from '~/device/makeState'
import { reloadOrFail } from '~/stores/reloads'
import { withLoading } from '~/ui/feedback/feedback'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { Query } from '~/ui/state/Query'
import { refreshForUser } from './refreshForUser'
import { SellerRelation } from './SellerRelation'

interface SellerDetails {
  /** Missing if the seller no longer sells. */
  relation?: SellerRelation
}

/** Also holds the keyword, so that the page belongs to the same search even if the field has another text by now. */
interface NextPage {
  keyword: string
  page: number
  cursor: string
}

export class Seller {
  readonly details: Query<SellerDetails>
  readonly goods: PagedQuery<GoodsListItem>
  readonly input = new SearchInputHolder()
  isTranslated = false
  private inChinese?: SellerInChinese
  private keyword = ''
  readonly dispose: () => void

  constructor(
    readonly id: string,
    private readonly siteId: string,
  ) {
    makeState(this)
    this.details = new Query(this.fetchSeller)
    this.goods = new PagedQuery<GoodsListItem>(this.fetchGoods, ({ pid }) => pid)
    this.dispose = refreshForUser(this.details, () => this.goods)
  }

  get name() {
    const { info } = this.details.value?.relation ?? {}
    return (this.isTranslated && this.inChinese?.name) || info?.name || '匿名卖家'
  }

  get introduction() {
    const { info } = this.details.value?.relation ?? {}
    return (this.isTranslated && this.inChinese?.introduction) || info?.introduction || ''
  }

  async toggleTranslation() {
    if (this.isTranslated || this.inChinese) {
      this.isTranslated = !this.isTranslated
      return
    }
    await withLoading(async () => {
      this.inChinese = await translateGetSellerDetailZh({ seller_id: this.details.value?.relation?.info.id || this.id })
      this.isTranslated = true
    })
  }

  /** Without a keyword, all goods show. If the search fails, the list stays as it was. */
  async search(keyword: string) {
    this.keyword = keyword.trim()
    await withLoading(() => reloadOrFail(this.goods.refresh))
  }

  private async fetchSeller(): Promise<SellerDetails> {
    const response = await sellerIndex({ seller_id: this.id })
    const info = response && sellerOf(this.siteId, response)
    return { relation: info && new SellerRelation(info, { seller_id: this.id, site_id: this.siteId || info.site_id }) }
  }

  private async fetchGoods({ keyword, page, cursor }: NextPage = { keyword: this.keyword, page: 1, cursor: '' }) {
    const { list, has_next, next } = keyword
      ? await this.searchGoods(keyword, page, cursor)
      : await sellerGetGoodsList({ seller_id: this.id, page_id: cursor || '0' }).then((response) => ({
          ...response,
          next: response.page_id,
        }))
    return { items: list, next: has_next ? { keyword, page: page + 1, cursor: next } : undefined }
  }

  private async searchGoods(keyword: string, page: number, page_id: string) {
    // Some links don't name the site, so it is taken from the seller's record.
    const site_id = this.siteId || (this.details.value?.relation?.info.site_id ?? '')
    const params = { keyword, site_id, seller_id: this.id, translate: 0, page, page_id } as const
    const response = await sellerSearchGoods(params)
    return { ...response, next: response.org_page_id }
  }
}
