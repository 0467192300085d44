import { compareStructural } from 'mobx'
import { SearchByRequest } from '~/api/search/byRequest'
import { SearchBySocket } from '~/api/search/bySocket'
import type { SearchCouponPopup } from '~/api/search/goods'
import type { SearchTransport } from '~/api/search/transport'
import { makeState } from '~/device/makeState'
import { type Refined, Refinement } from '~/features/refinement/Refinement'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { keywordTranslation } from '~/stores/search/keywordTranslation'
import { searchHistory } from '~/stores/search/searchHistory'
import type { UserActionScene } from '~/stores/statistics'
import { type ProductKind, productKindsOf } from './productKinds'
import { keepsWordsAsTyped, SearchResults } from './SearchResults'

export interface SessionStart extends Refined {
  /** The sites are the user's choice of those that are searched together, be it a single one. */
  together?: boolean
  /** The site whose results show first. */
  siteId?: string
}

interface Search {
  keyword: string
  /** Where the user came from. */
  scene: UserActionScene
  /** Whether the keyword was typed, and not only tapped. */
  userInput?: boolean
  /** A stranger's link asked for it, and not the user. */
  isStrangers?: boolean
}

/** The configuration says how this user's searches travel. */
const openTransport = (): SearchTransport =>
  remoteConfig.isInTestGroup('goodsSearch', 'A')
    ? new SearchByRequest(remoteConfig.isInTestGroup('searchSingle', 'B'))
    : new SearchBySocket()

const placeOf = (siteIds: string[]) => (siteIds.length > 1 ? 'all' : (siteIds[0] ?? ''))

/**
 * A shopper's search for as long as its page is open: for what, where, how sorted and narrowed. Whatever of it changes once there are
 * results, it searches again.
 */
export class SearchSession {
  /** The last search of the user's own. The field may say something else by now. */
  search: Search = { keyword: '', scene: {} }
  /** The site whose results show, or `all` for those of all chosen sites together. */
  siteId: string
  /** How they are sorted and narrowed. */
  refinement: Refinement
  /** Only the search of a single site keeps them apart. */
  productKind?: ProductKind
  results?: SearchResults
  /** Whether the keyword of the results is translated. Each search of the user's own begins as the search page says. */
  isTranslated = true
  /** The field has been emptied since the last search. */
  private isForgotten = false
  /** What the opened goods are counted for. */
  private scene: UserActionScene = {}
  /** The site of a hot word, or the only one that was searched at first. Its tab stays first. */
  private readonly firstSite?: string
  private readonly together: boolean
  private readonly transport = openTransport()
  private readonly coupons = new Map<string, SearchCouponPopup>()

  /** Several sites are searched together, and can then be looked at one by one. */
  constructor(
    public siteIds: string[],
    { siteId = placeOf(siteIds), together = siteIds.length > 1, ...refined }: SessionStart = {},
  ) {
    this.together = together
    this.siteId = siteId
    if (siteId !== 'all') this.firstSite = siteId
    if (!together) this.productKind = productKindsOf(siteId)[0]
    this.refinement = this.refine(siteId, refined)
    makeState(this)
  }

  private get firstPlace() {
    return this.firstSite || placeOf(this.siteIds)
  }

  /** The sites whose goods show. */
  private get shownSites() {
    return this.siteId === 'all' ? this.siteIds : [this.siteId]
  }

  /** The places whose results can be looked at, if there is a choice. The one that the search began with comes first. */
  get places() {
    if (!this.together) return []
    return [...new Set([this.firstPlace, ...(this.siteIds.length > 1 ? ['all'] : []), ...this.siteIds])]
  }

  /** Looks for something else, as the user sorted and narrowed the search before. */
  start(search: Search) {
    this.search = search
    this.scene = search.scene
    this.isForgotten = false
    this.isTranslated = this.translatesUsually
    if (!search.isStrangers) searchHistory.add(search.keyword)
    this.run({ userInput: search.userInput })
  }

  /** Leaves the results as they are. From the next change on, filters alone say what to look for, as soon as there are any. */
  forgetKeyword() {
    this.isForgotten = true
  }

  /**
   * Searches the keyword as it was typed, without a translation. On the tab of one of several sites, users of the first version turn the
   * translation off by that, so that it is back on the next tab.
   */
  searchAsTyped() {
    if (this.together && this.siteId !== 'all' && keepsWordsAsTyped()) return this.turnTranslation(false)
    if (!this.together) this.scene = { kind: 'searchSingle', value: this.search.keyword }
    this.run({ original: true })
  }

  chooseProductKind(kind: ProductKind) {
    this.productKind = kind
    this.rerun()
  }

  /** Shows the results of one of the sites, or of all of them. Each is sorted and narrowed in its own ways. */
  show(siteId: string) {
    if (siteId === this.siteId) return
    // A hot word or a link led to the first results only.
    this.scene = { kind: 'searchMultiple', value: this.search.keyword }
    this.isTranslated = this.translatesUsually
    this.turnTo(siteId)
  }

  /** Searches other sites from now on, and shows the first tab. If that shows already, with the same sites, it stays sorted and narrowed. */
  changeSites(siteIds: string[]) {
    const before = this.shownSites
    this.siteIds = siteIds
    if (this.siteId === this.firstPlace && compareStructural(before, this.shownSites)) this.rerun()
    else this.turnTo(this.firstPlace)
  }

  /** Where several sites are searched, this counts only for the results that show. A single site keeps it for the next searches. */
  turnTranslation(isOn: boolean) {
    this.isTranslated = isOn
    if (!this.together) keywordTranslation.turn(this.siteId, isOn)
    this.rerun(false)
  }

  close() {
    this.results?.end()
    this.transport.close()
  }

  private refine(siteId: string, refined?: Refined) {
    const refinement: Refinement = new Refinement(siteId, () => refinement === this.refinement && this.rerun(), refined)
    return refinement
  }

  private turnTo(siteId: string) {
    this.siteId = siteId
    this.refinement = this.refine(siteId)
    this.rerun()
  }

  /** Whether the search page says that keywords are translated. Several sites together have a choice of their own. */
  private get translatesUsually() {
    return keywordTranslation.isOn(this.together ? 'all' : this.siteId)
  }

  private get staysAsTyped() {
    return keepsWordsAsTyped() && this.results?.query.original
  }

  private rerun(original = this.staysAsTyped) {
    if (this.results) this.run({ original })
  }

  /** Only a search of the user's own can count as typed. */
  private run({ original = false, userInput = false }) {
    const { sort, filters: chosen } = this.refinement
    if (this.isForgotten && chosen.isActive) this.search = { ...this.search, keyword: '' }
    const { keyword } = this.search
    const filters = { ...chosen.inJson, ...(this.productKind && { search_type: this.productKind.value }) }
    const query = {
      keyword,
      siteIds: this.shownSites,
      together: this.together,
      sort,
      filters,
      translate: this.isTranslated,
      original,
      userInput,
      scene: this.scene,
      paidOrders: remoteConfig.config?.user_info?.order_pay_cnt ?? 0,
    }
    const { results: before } = this
    before?.end()
    const known = before?.query.keyword === keyword ? before.translated : ''
    this.results = new SearchResults(this.transport, query, chosen, known, this.coupons)
  }
}
