import { compareStructural } from 'mobx'
import { SearchByRequest } from '~/api/search/byRequest'
import { SearchBySocket } from '~/api/search/bySocket'
import type { SearchCouponPopup } from '~/api/search/goods'
import type { SearchTransport } from '~/api/search/transport'
import { makeState } from '~/device/makeState'
import { Refinement, type RefinementOptions } from '~/features/refinement/Refinement'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { keywordTranslation } from '~/stores/search/keywordTranslation'
import { searchHistory } from '~/stores/search/searchHistory'
import type { UserActionScene } from '~/stores/statistics'
import { type ProductKind, productKindsOf } from './productKinds'
import { keepsWordsAsTyped, SearchResults } from './SearchResults'

export interface SessionStart extends RefinementOptions {
  /** The user searches the sites that they have chosen together, even if that is a single one. */
  isTogether?: boolean
  siteId?: string
}

interface SessionRequest {
  keyword: string
  scene: UserActionScene
  userInput?: boolean
  fromOutside?: boolean
}

const createTransport = (): SearchTransport =>
  remoteConfig.isInTestGroup('goodsSearch', 'A')
    ? new SearchByRequest(remoteConfig.isInTestGroup('searchSingle', 'B'))
    : new SearchBySocket()

const placeOf = (siteIds: string[]) => (siteIds.length > 1 ? 'all' : (siteIds[0] ?? ''))

/** Searches again when the keyword, the sites, the sorting or the filters change. */
export class SearchSession {
  /** The field may have another text by now. */
  request: SessionRequest = { keyword: '', scene: {} }
  /** The site whose results show, or `all` for those of all chosen sites together. */
  siteId: string
  refinement: Refinement
  /** Undefined if several sites are searched. */
  productKind?: ProductKind
  results?: SearchResults
  /** Each new search begins with the user's usual choice. */
  isTranslated = true
  /** Whether the user has emptied the field since the last search. */
  private isForgotten = false
  /** The source by which statistics count the goods that the user opens. */
  private scene: UserActionScene = {}
  /** The site whose tab stays first: the site of a hot word, or the only site that was searched at first. */
  private readonly firstSite?: string
  private readonly isTogether: boolean
  private readonly transport = createTransport()
  private readonly coupons = new Map<string, SearchCouponPopup>()

  /** If there are several `siteIds`, the user can also see the results of each alone. */
  constructor(
    public siteIds: string[],
    { siteId = placeOf(siteIds), isTogether = siteIds.length > 1, ...options }: SessionStart = {},
  ) {
    this.isTogether = isTogether
    this.siteId = siteId
    if (siteId !== 'all') this.firstSite = siteId
    if (!isTogether) this.productKind = productKindsOf(siteId)[0]
    this.refinement = this.createRefinement(siteId, options)
    makeState(this)
  }

  private get firstPlace() {
    return this.firstSite || placeOf(this.siteIds)
  }

  private get shownSites() {
    return this.siteId === 'all' ? this.siteIds : [this.siteId]
  }

  /** The tabs between which the user can choose: `all`, and each site. The one with which the search began comes first. */
  get tabs() {
    if (!this.isTogether) return []
    return [...new Set([this.firstPlace, ...(this.siteIds.length > 1 ? ['all'] : []), ...this.siteIds])]
  }

  start(request: SessionRequest) {
    this.request = request
    this.scene = request.scene
    this.isForgotten = false
    this.isTranslated = this.translatesUsually
    if (!request.fromOutside) searchHistory.add(request.keyword)
    this.runSearch({ userInput: request.userInput })
  }

  /** The results stay, but when the user next changes a filter, the keyword is dropped. */
  clearKeyword() {
    this.isForgotten = true
  }

  /** In test group A, if the results of one of several sites show, this only turns off their translation. */
  searchAsTyped() {
    if (this.isTogether && this.siteId !== 'all' && keepsWordsAsTyped()) return this.setTranslated(false)
    if (!this.isTogether) this.scene = { kind: 'searchSingle', value: this.request.keyword }
    this.runSearch({ original: true })
  }

  chooseProductKind(kind: ProductKind) {
    this.productKind = kind
    this.rerunSearch()
  }

  /** Each site has a sorting and filters of its own. */
  chooseTab(siteId: string) {
    if (siteId === this.siteId) return
    // Statistics count only the first results for the hot word or link that led to them.
    this.scene = { kind: 'searchMultiple', value: this.request.keyword }
    this.isTranslated = this.translatesUsually
    this.loadTab(siteId)
  }

  /** If the first tab and its sites stay the same, so do its sorting and filters. */
  changeSites(siteIds: string[]) {
    const previousSites = this.shownSites
    this.siteIds = siteIds
    if (this.siteId === this.firstPlace && compareStructural(previousSites, this.shownSites)) this.rerunSearch()
    else this.loadTab(this.firstPlace)
  }

  /** If several sites are searched, this only counts for the results that show; for a single site it is remembered. */
  setTranslated(isOn: boolean) {
    this.isTranslated = isOn
    if (!this.isTogether) keywordTranslation.setOn(this.siteId, isOn)
    this.rerunSearch(false)
  }

  close() {
    this.results?.cancel()
    this.transport.close()
  }

  private createRefinement(siteId: string, options?: RefinementOptions) {
    const refinement: Refinement = new Refinement(siteId, () => refinement === this.refinement && this.rerunSearch(), options)
    return refinement
  }

  private loadTab(siteId: string) {
    this.siteId = siteId
    this.refinement = this.createRefinement(siteId)
    this.rerunSearch()
  }

  private get translatesUsually() {
    return keywordTranslation.isOn(this.isTogether ? 'all' : this.siteId)
  }

  private get staysAsTyped() {
    return keepsWordsAsTyped() && this.results?.query.original
  }

  private rerunSearch(original = this.staysAsTyped) {
    if (this.results) this.runSearch({ original })
  }

  /** Only a search that the user has begun themselves can count as typed. */
  private runSearch({ original = false, userInput = false }) {
    const { sort, filters: chosen } = this.refinement
    if (this.isForgotten && chosen.isActive) this.request = { ...this.request, keyword: '' }
    const { keyword } = this.request
    const filters = { ...chosen.inJson, ...(this.productKind && { search_type: this.productKind.value }) }
    console.debug('[Search] filter=', filters)
    const query = {
      keyword,
      siteIds: this.shownSites,
      isTogether: this.isTogether,
      sort,
      filters,
      translate: this.isTranslated,
      original,
      userInput,
      scene: this.scene,
      paidOrders: remoteConfig.config?.user_info?.order_pay_cnt ?? 0,
    }
    const { results: previous } = this
    previous?.cancel()
    const translation = previous?.query.keyword === keyword ? previous.translated : ''
    this.results = new SearchResults(this.transport, query, chosen, translation, this.coupons)
  }
}
