import { when } from 'mobx'
import { sellerOf } from '~/api/sellers/sellerInfo'
import { type ShopIndex, sellerIndexV1 } from '~/api/sellers/shops'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { Refinement } from '~/features/refinement/Refinement'
import { withSearchRefusalText } from '~/features/search/refusals'
import { sendUserActionEvent } from '~/stores/statistics'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { Query } from '~/ui/state/Query'
import { refreshForUser } from '../refreshForUser'
import { SellerRelation } from '../SellerRelation'
import { ShopResults } from './ShopResults'
import { shopFilterParams, shopOptions } from './shopOptions'

interface ShopDetails {
  /** Missing if the shop no longer exists. */
  index?: ShopIndex
  relation?: SellerRelation
}

export class Shop {
  readonly details: Query<ShopDetails>
  readonly input: SearchInputHolder
  refinement?: Refinement
  results?: ShopResults
  /** The keyword of the last search. The field may have another text by now. */
  private keyword: string
  private translates = true
  readonly dispose: () => void

  constructor(
    readonly id: string,
    keyword = '',
  ) {
    this.input = new SearchInputHolder(keyword)
    this.keyword = keyword.trim()
    this.details = new Query(() => this.fetchDetails())
    makeState(this)
    void sendUserActionEvent({ ns: 'search', mt: 'pv', ent: '4' })
    when(
      () => Boolean(this.details.value?.index),
      () => this.details.value?.index && this.open(this.details.value.index),
    )
    this.dispose = refreshForUser(this.details, () => this.results?.list)
  }

  get showsTopGoods() {
    return this.refinement?.currentSort === 'hot'
  }

  /** If the bestsellers show, the results replace them. */
  search() {
    this.keyword = this.input.text.trim()
    if (this.showsTopGoods) this.refinement?.sortBy('')
    else this.searchAgain()
  }

  private searchAgain() {
    const { refinement } = this
    if (!refinement) return
    console.debug('[Search] listener controller', refinement.currentSort, refinement.filters.values)
    this.input.setText(this.keyword)
    if (!this.showsTopGoods) this.results = new ShopResults(this.searchParams(refinement))
  }

  /** Some words mean something else in Japanese. From now on, no keyword is translated in this shop. */
  searchAsTyped() {
    this.translates = false
    this.searchAgain()
  }

  get link() {
    const keywords = this.results?.query.keyword ?? this.keyword
    return `vo://mall/seller?${new URLSearchParams({ site_id: siteIds.rakuten, seller_id: this.id, keywords })}`
  }

  clearKeyword() {
    this.keyword = ''
  }

  /** Filters don't apply to the bestsellers, so the results replace them. */
  private refine(changed: 'sort' | 'filters') {
    if (this.showsTopGoods && changed === 'filters') this.refinement?.sortBy('')
    else this.searchAgain()
  }

  private async fetchDetails(): Promise<ShopDetails> {
    const index = await withSearchRefusalText(sellerIndexV1({ site_id: siteIds.rakuten, seller_id: this.id, page: 1 }))
    // Even if the record of a shop is missing, its goods can be bought.
    if (!index.info && !index.goods_list.length) return {}
    // The record of a shop may lack its id, so the id in the request is used.
    return { index, relation: index.info && new SellerRelation({ ...sellerOf(siteIds.rakuten, index.info), id: this.id }) }
  }

  private open(index: ShopIndex) {
    const refinement = new Refinement(siteIds.rakuten, this.refine, { listOptions: shopOptions(this.id, index), inRow: true })
    void refinement.filters.loadFields()
    this.refinement = refinement
    this.results = new ShopResults(this.searchParams(refinement), this.keyword ? undefined : index)
  }

  private searchParams({ currentSort, filters }: Refinement) {
    return {
      keyword: this.keyword,
      seller_id: this.id,
      translate: this.translates ? 1 : 0,
      ...(currentSort && { sort: currentSort }),
      ...shopFilterParams(filters.values),
    } as const
  }
}
