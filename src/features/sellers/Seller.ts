import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { sellerOf } from '~/api/sellers/sellerInfo'
import { type SellerInChinese, sellerGetGoodsList, sellerIndex, translateGetSellerDetailZh } from '~/api/sellers/sellers'
import { sellerSearchGoods } from '~/api/sellers/shops'
import { makeState } from '~/device/makeState'
import { withLoading } from '~/ui/feedback/feedback'
import { Paged } from '~/ui/list/paging/Paged'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { Loaded } from '~/ui/state/Loaded'
import { reloadAsked } from '~/ui/state/reloads'
import { followUser } from './followUser'
import { SellerTies } from './SellerTies'

interface KnownSeller {
  /** Nothing when the seller isn't there any more. */
  ties?: SellerTies
}

/** What the page after this one is asked by. It goes on with the search that it belongs to, whatever the field says by now. */
interface Mark {
  keyword: string
  page: number
  cursor: string
}

/** Somebody who sells on one of the sites, and what they have on sale. */
export class Seller {
  readonly known: Loaded<KnownSeller>
  readonly goods: Paged<GoodsListItem>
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
    this.known = new Loaded(this.readSeller)
    this.goods = new Paged<GoodsListItem>(this.readGoods, ({ pid }) => pid)
    this.dispose = followUser(this.known, () => this.goods)
  }

  get name() {
    const { info } = this.known.value?.ties ?? {}
    return (this.isTranslated && this.inChinese?.name) || info?.name || '匿名卖家'
  }

  get introduction() {
    const { info } = this.known.value?.ties ?? {}
    return (this.isTranslated && this.inChinese?.introduction) || info?.introduction || ''
  }

  /** Between the seller's own words and Chinese. */
  async toggleTranslation() {
    if (this.isTranslated || this.inChinese) {
      this.isTranslated = !this.isTranslated
      return
    }
    await withLoading(async () => {
      this.inChinese = await translateGetSellerDetailZh({ seller_id: this.known.value?.ties?.info.id || this.id })
      this.isTranslated = true
    })
  }

  /** Looks for something among what the seller has; for nothing, shows all of it. The list stays as it was when that fails. */
  async search(keyword: string) {
    this.keyword = keyword.trim()
    await withLoading(() => reloadAsked(this.goods.refresh))
  }

  private async readSeller(): Promise<KnownSeller> {
    const found = await sellerIndex({ seller_id: this.id })
    const info = found && sellerOf(this.siteId, found)
    return { ties: info && new SellerTies(info, { seller_id: this.id, site_id: this.siteId || info.site_id }) }
  }

  private async readGoods({ keyword, page, cursor }: Mark = { keyword: this.keyword, page: 1, cursor: '' }) {
    const seller_id = this.id
    const { list, has_next, next } = keyword
      ? await this.find(keyword, page, cursor)
      : await sellerGetGoodsList({ seller_id, page_id: cursor || '0' }).then((answer) => ({ ...answer, next: answer.page_id }))
    return { items: list, next: has_next ? { keyword, page: page + 1, cursor: next } : undefined }
  }

  private async find(keyword: string, page: number, page_id: string) {
    // Some links don't name the site.
    const site_id = this.siteId || (this.known.value?.ties?.info.site_id ?? '')
    const asked = { keyword, site_id, seller_id: this.id, translate: 0, page, page_id } as const
    const answer = await sellerSearchGoods(asked)
    return { ...answer, next: answer.org_page_id }
  }
}
