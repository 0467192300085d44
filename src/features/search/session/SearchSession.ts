import { makeAutoObservable, observableRef } from 'mobx'
import { SearchByRequest } from '~/api/search/byRequest'
import { SearchBySocket } from '~/api/search/bySocket'
import { standardSortOptions } from '~/api/search/sortOptions'
import type { SearchTransport } from '~/api/search/transport'
import { writeUserLog } from '~/device/userLog'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { keywordTranslation } from '~/stores/search/keywordTranslation'
import { searchHistory } from '~/stores/search/searchHistory'
import { defaultSort, siteOptions } from '~/stores/search/siteOptions'
import type { UserActionScene } from '~/stores/statistics'
import { FilterChoice } from '../filters/FilterChoice'
import type { FilterValues } from '../filters/values'
import { type ProductKind, productKindsOf } from './productKinds'
import { SearchResults } from './SearchResults'

export interface SessionStart {
  /** The sites are the user's choice of those that are searched together, be it a single one. */
  together?: boolean
  /** The site whose results show first. */
  siteId?: string
  sort?: string
  filters?: FilterValues
}

interface Search {
  keyword: string
  /** Where the user came from. */
  scene: UserActionScene
  /** Whether the keyword was typed, and not only tapped. */
  userInput?: boolean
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
  /** What the user sorts by. Until they choose, the site decides. */
  sort?: string
  /** What else the site can sort by. */
  sortOptions = standardSortOptions
  productKind?: ProductKind
  filters: FilterChoice
  results?: SearchResults
  private firstPlace: string
  private readonly together: boolean
  private readonly transport = openTransport()

  /** Several sites are searched together, and can then be looked at one by one. */
  constructor(
    public siteIds: string[],
    { siteId = placeOf(siteIds), together = siteIds.length > 1, sort, filters }: SessionStart = {},
  ) {
    this.together = together
    this.siteId = siteId
    this.firstPlace = siteId
    this.sort = sort
    this.productKind = productKindsOf(siteId)[0]
    this.filters = new FilterChoice(siteId, filters)
    makeAutoObservable<this, 'transport'>(
      this,
      { search: observableRef, filters: observableRef, results: observableRef, sortOptions: observableRef, transport: false },
      { autoBind: true },
    )
    void this.loadSortOptions()
    if (this.filters.isActive) void this.checkFilters()
  }

  /** The places whose results can be looked at, if there is a choice. The one that the search began with comes first. */
  get places() {
    if (!this.together) return []
    return [...new Set([this.firstPlace, ...(this.siteIds.length > 1 ? ['all'] : []), ...this.siteIds])]
  }

  get currentSort() {
    return this.sort ?? defaultSort(this.sortOptions)
  }

  /** Looks for something else, as the user sorted and narrowed the search before. */
  start(search: Search) {
    this.search = search
    searchHistory.add(search.keyword)
    this.run()
  }

  /** The same again, without translating the keyword. Any other change translates it again. */
  searchAsTyped() {
    this.run(true)
  }

  sortBy(sort: string) {
    this.sort = sort
    this.rerun()
  }

  chooseProductKind(kind: ProductKind) {
    this.productKind = kind
    this.rerun()
  }

  /** Changes the filters: `session.narrow(({ remove }) => remove(['price']))`. */
  narrow(change: (filters: FilterChoice) => void) {
    change(this.filters)
    this.rerun()
  }

  /** Shows the results of one of the sites, or of all of them. Each is sorted and narrowed in its own ways. */
  show(siteId: string) {
    if (siteId === this.siteId) return
    this.siteId = siteId
    this.sort = undefined
    this.productKind = productKindsOf(siteId)[0]
    this.filters = new FilterChoice(siteId)
    void this.loadSortOptions()
    this.rerun()
  }

  /** Searches other sites from now on. */
  changeSites(siteIds: string[]) {
    this.siteIds = siteIds
    this.firstPlace = placeOf(siteIds)
    this.siteId = ''
    this.show(this.firstPlace)
  }

  /** Whether the keyword is translated: a choice that the search of several sites has apart from that of a single one. */
  get isTranslated() {
    return keywordTranslation.isOn(this.place)
  }

  turnTranslation(isOn: boolean) {
    keywordTranslation.turn(this.place, isOn)
    this.rerun()
  }

  close() {
    this.transport.close()
  }

  private async loadSortOptions() {
    const { siteId } = this
    const options = await siteOptions.sorting(siteId).catch(() => standardSortOptions)
    if (siteId === this.siteId) this.sortOptions = options
  }

  /** A link may narrow the search by what no longer exists. */
  private async checkFilters() {
    const { filters } = this
    const { values } = filters
    await filters.loadFields().catch((error) => writeUserLog('[Search][Page] filter', error))
    if (filters === this.filters && filters.values !== values) this.rerun()
  }

  private get place() {
    return this.together ? 'all' : this.siteId
  }

  private rerun() {
    if (this.results) this.run()
  }

  private run(original = false) {
    const { keyword, scene, userInput = false } = this.search
    const siteIds = this.siteId === 'all' ? this.siteIds : [this.siteId]
    const filters = { ...this.filters.values, ...(this.productKind && { search_type: this.productKind.value }) }
    const query = {
      keyword,
      siteIds,
      sort: this.sort,
      filters,
      translate: this.isTranslated,
      original,
      userInput,
      scene,
      paidOrders: remoteConfig.config?.user_info?.order_pay_cnt ?? 0,
    }
    this.results = new SearchResults(this.transport, query, this.filters)
  }
}
