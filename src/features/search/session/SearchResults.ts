import { jsonToObject, jsonToString } from '~/api/client/read'
import { ApiError, LostResponse } from '~/api/client/request'
import { WithdrawnError } from '~/api/client/sockets'
import { idOfResult, type SearchCouponPopup, type SearchResultItem, type SearchResultPage } from '~/api/search/goods'
import { searchGetRecommendShop, searchGetUserSearchConfig } from '~/api/search/keyword'
import type { SearchQuery, SearchRefusal, SearchTransport } from '~/api/search/transport'
import { type SellerInfo, sellerOf } from '~/api/sellers/sellerInfo'
import { delay } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import type { FilterChoice } from '~/features/refinement/FilterChoice'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { usualSort } from '~/stores/search/siteOptions'
import { sendStatRecord, type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { showRefusal } from '../refusals'

/** Without `sort`, the site decides how the results are sorted. */
type UnsortedQuery = Omit<SearchQuery, 'sort' | 'paySource'> & { sort?: string; scene: UserActionScene }

/** Whether a keyword that was searched as typed stays untranslated after a change of filters or sorting. */
export const keepsWordsAsTyped = () => remoteConfig.isInTestGroup('goodsSearch', 'A')

interface NextPage {
  query: SearchQuery
  next: unknown
}

/**
 * How long the found goods wait for the recommended shop above them, in milliseconds. A later shop would push them away under the
 * user's finger, so it shows with the next page.
 */
const maxShopDelay = 300

/** Each search has an object of its own, so that a late response can't get among the results of the next one. */
export class SearchResults {
  list: PagedQuery<SearchResultItem>
  /** Only the search of a single site finds a shop. */
  shop?: SellerInfo
  /** May have come too late to show already. */
  private foundShop?: SellerInfo
  coupon?: SearchCouponPopup
  refusal?: SearchRefusal
  /** Whether nothing on sale is all that the keyword says. */
  isSimilar = false
  private isOver = false

  constructor(
    private readonly transport: SearchTransport,
    public query: UnsortedQuery,
    private readonly filters: FilterChoice,
    /** The translation of the keyword, if it is known from an earlier search. */
    public translated = '',
    /** By keyword, from earlier searches. */
    private readonly coupons = new Map<string, SearchCouponPopup>(),
  ) {
    makeState(this)
    this.list = this.createList()
  }

  get translatedTo() {
    const { keyword, translate, original } = this.query
    return translate && !original && this.translated !== keyword ? this.translated : ''
  }

  /** A Chinese keyword will probably be translated. Only the response tells for sure. */
  get mayBeTranslated() {
    const { keyword, translate, original } = this.query
    return translate && !original && /\p{Script=Han}/u.test(keyword)
  }

  /** Hosts that are searched over a socket may change a word without saying so, so for them this is always offered. */
  get canSearchAsTyped() {
    const { keyword, original } = this.query
    return keepsWordsAsTyped() ? this.translatedTo !== '' : keyword !== '' && !original
  }

  /** Statistics don't count the keyword as typed this time. */
  refresh() {
    this.query = { ...this.query, original: this.query.original && keepsWordsAsTyped(), userInput: false }
    return this.list.refresh()
  }

  report(mt: 'search' | 'res' | 'no_res' | 'goods', { pid = '', translated = this.translated } = {}) {
    const { keyword, siteIds, isTogether } = this.query
    const act = mt === 'goods' ? '' : '1'
    const ent = Number(isTogether)
    sendStatRecord({ ns: 'search', mt, ext: keyword, tan: translated, tai: siteIds.join('|'), ent, act, pos: pid })
  }

  hide(isBlocked: (goods: Partial<SearchResultItem>) => boolean) {
    this.list.remove(isBlocked)
    const { org_seller_id, site_id } = this.shop ?? this.foundShop ?? {}
    if (isBlocked({ org_seller_id, site_id })) this.shop = this.foundShop = undefined
  }

  cancel() {
    this.isOver = true
  }

  private createList() {
    return new PagedQuery(this.fetchPage, idOfResult)
  }

  private async fetchPage(next?: NextPage) {
    if (next) return this.fetchMore(next)
    const { query } = this
    const [siteId = '', ...others] = query.siteIds
    const sort = query.sort ?? (await usualSort(others.length ? 'all' : siteId, this.sortAgain))
    return this.fetchFirst({ ...query, sort, paySource: this.paySourceOf(query.keyword) })
  }

  private sortAgain() {
    if (!this.isOver) this.list = this.createList()
  }

  /** If several sites are searched, the source is the keyword alone, wherever the user came from. */
  private paySourceOf(keyword: string) {
    const { scene, isTogether } = this.query
    return userActionSceneName(isTogether ? { kind: 'searchMultiple', value: keyword } : scene)
  }

  private request(query: SearchQuery, next?: unknown, onTranslation?: (translated: string) => void) {
    if (this.isOver) throw new WithdrawnError()
    return this.transport.fetchPage(query, next, onTranslation)
  }

  private setTranslation(translated: string) {
    this.translated = translated
  }

  private async search(query: SearchQuery, onTranslation?: (translated: string) => void) {
    const response = this.request(query, undefined, onTranslation)
    this.report('search')
    const page = await response
    if (onTranslation) this.translated = page.translate
    this.report(page.list.length ? 'res' : 'no_res', { translated: page.translate })
    return page
  }

  private async fetchFirst(initialQuery: SearchQuery) {
    const shop = this.loadShop().catch((error) => writeUserLog('[Search] shop', error))
    try {
      const { query, page } = await this.searchOrRetry(initialQuery)
      await Promise.race([shop, delay(maxShopDelay)])
      this.shop = this.foundShop
      this.refusal = undefined
      this.isSimilar = page.isSimilar
      if (!this.isOver) this.loadExtras(page)
      // The next pages search with the same words as this one, and statistics count them for these words.
      const nextQuery = { ...query, paySource: this.paySourceOf(page.translate || query.keyword) }
      return { items: page.list, next: page.list.length && page.hasMore ? { query: nextQuery, next: page.next } : undefined }
    } catch (error) {
      if (!(error instanceof WithdrawnError)) this.handleFailure(error)
      throw error
    }
  }

  /** Repeats an empty search of a single site without a translation, since some sites only find the keyword as typed. */
  private async searchOrRetry(query: SearchQuery) {
    const page = await this.search(query, this.setTranslation)
    const isTranslated = query.translate && !query.original
    if (page.list.length || !isTranslated || query.siteIds.length !== 1) return { query, page }
    const typedQuery = { ...query, translate: false }
    return { query: typedQuery, page: await this.search(typedQuery) }
  }

  private handleFailure(error: unknown) {
    // Over a socket, no response means that nothing was found. A refused search, or a failed request, has not searched at all.
    if (error instanceof LostResponse && this.transport.silenceMeansEmpty) this.report('no_res', { translated: '' })
    if (!this.isOver) this.refusal = showRefusal(error)
    if (error instanceof ApiError) this.translated = jsonToString(jsonToObject(error.data)?.translate) || this.translated
  }

  private async loadShop() {
    const { keyword, isTogether, siteIds } = this.query
    const [site_id = ''] = siteIds
    if (!keyword || isTogether) return
    const { shop } = await searchGetRecommendShop({ keyword, site_id })
    this.foundShop = shop && sellerOf(site_id, shop)
  }

  private loadExtras(page: SearchResultPage) {
    console.debug('[Search] sync_filter=', page.syncFilter)
    void this.filters.applyLinks(page.syncFilter).catch((error) => writeUserLog('[Search] sync_filter', error))
    void this.loadCoupon(page).catch((error) => writeUserLog('[Search] coupon', error))
  }

  /** Results that come over a socket bring the coupon along; otherwise it is asked for. */
  private async loadCoupon(page: SearchResultPage) {
    const { keyword } = this.query
    if ('popup' in page) this.coupon = page.popup
    else this.coupon = this.coupons.get(keyword) ?? (await searchGetUserSearchConfig({ keyword })).popup
    if (this.coupon?.img) this.coupons.set(keyword, this.coupon)
  }

  private async fetchMore({ query, next }: NextPage) {
    const page = await this.request(query, next)
    // A single site may send one empty page although others follow, so the next one is read as well.
    const filledPage = page.list.length || query.siteIds.length > 1 ? page : await this.request(query, page.next)
    this.shop = this.foundShop
    return { items: filledPage.list, next: filledPage.hasMore ? { query, next: filledPage.next } : undefined }
  }
}
