import { when } from 'mobx'
import { sellerOf } from '~/api/sellers/sellerInfo'
import { type ShopIndex, sellerIndexV1 } from '~/api/sellers/shops'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { Refinement } from '~/features/refinement/Refinement'
import { inWordsOfSearch } from '~/features/search/refusals'
import { sendUserActionEvent } from '~/stores/statistics'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { Loaded } from '~/ui/state/Loaded'
import { followUser } from '../followUser'
import { SellerTies } from '../SellerTies'
import { ShopResults } from './ShopResults'
import { shopFilterParams, shopOptions } from './shopOptions'

interface KnownShop {
  /** Nothing when the shop isn't there any more. */
  index?: ShopIndex
  ties?: SellerTies
}

/** A shop of the marketplace of shops: who it is, and what it sells, searched, sorted and narrowed as the user wants it. */
export class Shop {
  readonly known: Loaded<KnownShop>
  readonly input: SearchInputHolder
  refinement?: Refinement
  results?: ShopResults
  /** What was searched for last. The field may say something else by now. */
  private keyword: string
  private translates = true
  readonly dispose: () => void

  constructor(
    readonly id: string,
    keyword = '',
  ) {
    this.input = new SearchInputHolder(keyword)
    this.keyword = keyword.trim()
    this.known = new Loaded(() => this.read())
    makeState(this)
    void sendUserActionEvent({ ns: 'search', mt: 'pv', ent: '4' })
    when(
      () => Boolean(this.known.value?.index),
      () => this.known.value?.index && this.open(this.known.value.index),
    )
    this.dispose = followUser(this.known, () => this.results?.list)
  }

  /** The best sellers show in place of what was found. */
  get showsTopGoods() {
    return this.refinement?.currentSort === 'hot'
  }

  /** Looks for what is typed, and for everything when that is nothing. The best sellers give way to what is found. */
  search() {
    this.keyword = this.input.text.trim()
    if (this.showsTopGoods) this.refinement?.sortBy('')
    else this.searchAgain()
  }

  /** Looks for the same in another way. The best sellers stay while filters change, which count for all other ways to sort. */
  private searchAgain() {
    const { refinement } = this
    if (!refinement) return
    this.input.setText(this.keyword)
    if (!this.showsTopGoods) this.results = new ShopResults(this.wanted(refinement))
  }

  /** Some words mean something else in Japanese. From now on none is translated here. */
  searchAsTyped() {
    this.translates = false
    this.searchAgain()
  }

  /** A tag that is taken away takes the keyword with it. */
  forgetKeyword() {
    this.keyword = ''
  }

  private refine() {
    this.searchAgain()
    const { currentSort, filters } = this.refinement ?? {}
    console.debug('[Search] listener controller', currentSort, filters?.values)
  }

  private async read(): Promise<KnownShop> {
    const index = await inWordsOfSearch(sellerIndexV1({ site_id: siteIds.rakuten, seller_id: this.id, page: 1 }))
    // The goods of a shop can be bought also where its record is missing.
    if (!index.info && !index.goods_list.length) return {}
    // The record of a shop may lack the id by which it is asked for.
    return { index, ties: index.info && new SellerTies({ ...sellerOf(siteIds.rakuten, index.info), id: this.id }) }
  }

  private open(index: ShopIndex) {
    const refinement = new Refinement(siteIds.rakuten, this.refine, { offered: shopOptions(this.id, index), inRow: true })
    void refinement.filters.loadFields()
    this.refinement = refinement
    this.results = new ShopResults(this.wanted(refinement), this.keyword ? undefined : index)
  }

  private wanted({ currentSort, filters }: Refinement) {
    return {
      keyword: this.keyword,
      seller_id: this.id,
      translate: this.translates ? 1 : 0,
      ...(currentSort && { sort: currentSort }),
      ...shopFilterParams(filters.values),
    } as const
  }
}
