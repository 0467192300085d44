import { jsonToObject, jsonToString } from '~/api/road/read'
import { ApiError, LostAnswer } from '~/api/road/request'
import { WithdrawnError } from '~/api/road/sockets'
import { idOfResult, type SearchCouponPopup, type SearchResultItem, type SearchResultPage } from '~/api/search/goods'
import { searchGetRecommendShop, searchGetUserSearchConfig } from '~/api/search/keyword'
import type { SearchQuery, SearchRefusal, SearchTransport } from '~/api/search/transport'
import { type SellerInfo, sellerOf } from '~/api/sellers/sellerInfo'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import type { FilterChoice } from '~/features/refinement/FilterChoice'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { usualSort } from '~/stores/search/siteOptions'
import { sendStatRecord, type UserActionScene, userActionSceneName } from '~/stores/statistics'
import { Paged } from '~/ui/list/paging/Paged'
import { hearRefusal } from '../refusals'

/** A search that leaves its sorting to the site until the user chooses one. */
type WantedSearch = Omit<SearchQuery, 'sort' | 'paySource'> & { sort?: string; scene: UserActionScene }

/**
 * Who has asked for a keyword as it was typed goes on with that, however the results change: so it is for users of the first version.
 * The others get it translated again with the next change.
 */
export const keepsWordsAsTyped = () => remoteConfig.isInTestGroup('goodsSearch', 'A')

/** Where the next page lies, and the question that asks for it. */
interface Place {
  query: SearchQuery
  next: unknown
}

/**
 * How long found goods wait for the shop above them, in milliseconds. One that comes later would push them away from under a finger, so it
 * shows with the next page, when the user is further down.
 */
const patience = 300

/**
 * What one search finds, page after page. The next search gets results of its own, so no late answer of this one can come between
 * them.
 */
export class SearchResults {
  list: Paged<SearchResultItem>
  /** A shop that has what was searched for. Only the search of a single site names one. */
  shop?: SellerInfo
  /** The same shop, which may have come too late to show already. */
  private foundShop?: SellerInfo
  /** Comes with some keywords. */
  coupon?: SearchCouponPopup
  refusal?: SearchRefusal
  private isOver = false

  constructor(
    private readonly transport: SearchTransport,
    public query: WantedSearch,
    private readonly filters: FilterChoice,
    /** What the keyword was translated to, if it was searched for before. */
    public translated = '',
    /** The coupons that have come with keywords, by these. Nobody asks for them again. */
    private readonly coupons = new Map<string, SearchCouponPopup>(),
  ) {
    makeState(this)
    this.list = this.open()
  }

  /** The word that was searched for in place of the typed one, if it is another. */
  get translatedTo() {
    const { keyword, translate, original } = this.query
    return translate && !original && this.translated !== keyword ? this.translated : ''
  }

  /** Whether the keyword will be searched for in other words, as far as one can tell before the answer: it is in Chinese. */
  get mayBeTranslated() {
    const { keyword, translate, original } = this.query
    return translate && !original && /\p{Script=Han}/u.test(keyword)
  }

  /** Whether it may help to search for the word as it was typed. A host on a connection makes more of words than the translation it names. */
  get canSearchAsTyped() {
    const { keyword, original } = this.query
    return keepsWordsAsTyped() ? this.translatedTo !== '' : keyword !== '' && !original
  }

  /** Searches once more for the same, which nobody has typed this time. */
  refresh() {
    this.query = { ...this.query, original: this.query.original && keepsWordsAsTyped(), userInput: false }
    return this.list.refresh()
  }

  /** Tells the statistics of a search, of what came of it, or of a goods that was opened. */
  report(mt: 'search' | 'res' | 'no_res' | 'goods', { pid = '', translated = this.translated } = {}) {
    const { keyword, siteIds, together } = this.query
    const act = mt === 'goods' ? '' : '1'
    const ent = Number(together)
    sendStatRecord({ ns: 'search', mt, ext: keyword, tan: translated, tai: siteIds.join('|'), ent, act, pos: pid })
  }

  /** Takes out what the user has blocked, the shop above the goods included. */
  leaveOut(isBlocked: (goods: Partial<SearchResultItem>) => boolean) {
    this.list.remove(isBlocked)
    const { org_seller_id, site_id } = this.shop ?? this.foundShop ?? {}
    if (isBlocked({ org_seller_id, site_id })) this.shop = this.foundShop = undefined
  }

  /** Another search takes its place, and is not to be disturbed by what this one would still ask. */
  end() {
    this.isOver = true
  }

  private open() {
    return new Paged(this.read, idOfResult)
  }

  private async read(place?: Place) {
    if (place) return this.readMore(place)
    const [siteId = '', ...others] = this.query.siteIds
    const { scene: _, sort = await usualSort(others.length ? 'all' : siteId, this.sortAgain), ...wanted } = this.query
    return this.readFirst({ ...wanted, sort, paySource: this.paySourceOf(wanted.keyword) })
  }

  private sortAgain() {
    if (!this.isOver) this.list = this.open()
  }

  /** A search of several sites is counted for its words alone, wherever the user came from. */
  private paySourceOf(words: string) {
    const { scene, together } = this.query
    return userActionSceneName(together ? { kind: 'searchMultiple', value: words } : scene)
  }

  private ask(query: SearchQuery, next?: unknown, hearTranslation?: (translated: string) => void) {
    if (this.isOver) throw new WithdrawnError()
    return this.transport.read(query, next, hearTranslation)
  }

  private learnTranslation(translated: string) {
    this.translated = translated
  }

  /** Asks for a first page, and tells the statistics of it and of what came of it. */
  private async search(query: SearchQuery, hearTranslation?: (translated: string) => void) {
    const answer = this.ask(query, undefined, hearTranslation)
    this.report('search')
    const page = await answer
    if (hearTranslation) this.translated = page.translate
    this.report(page.list.length ? 'res' : 'no_res', { translated: page.translate })
    return page
  }

  private async readFirst(wanted: SearchQuery) {
    const shop = this.findShop().catch((error) => writeUserLog('[Search] shop', error))
    let query = wanted
    try {
      let page = await this.search(query, this.learnTranslation)
      // Some sites know a goods only by the word that the shopper typed.
      if (!page.list.length && query.translate && !query.original && query.siteIds.length === 1) {
        query = { ...query, translate: false }
        page = await this.search(query)
      }
      const late = new Promise<void>((resolve) => setTimeout(resolve, patience))
      await Promise.race([shop, late])
      this.shop = this.foundShop
      this.refusal = undefined
      if (!this.isOver) this.followPage(page)
      // Later pages are asked for by the words that found this one, and counted for them.
      const later = { ...query, paySource: this.paySourceOf(page.translate || query.keyword) }
      return { items: page.list, next: page.list.length && page.hasMore ? { query: later, next: page.next } : undefined }
    } catch (error) {
      if (error instanceof WithdrawnError) throw error
      // A host that keeps silent counts as one that found nothing. A refused search, or a request that failed, has not looked for anything.
      if (error instanceof LostAnswer && this.transport.silenceCounts) this.report('no_res', { translated: '' })
      if (!this.isOver) this.refusal = hearRefusal(error)
      if (error instanceof ApiError) this.translated = jsonToString(jsonToObject(error.data)?.translate) || this.translated
      throw error
    }
  }

  private async findShop() {
    const { keyword, together, siteIds } = this.query
    const [site_id = ''] = siteIds
    if (!keyword || together) return
    const { shop } = await searchGetRecommendShop({ keyword, site_id })
    this.foundShop = shop && sellerOf(site_id, shop)
  }

  /** Takes up what came with the goods, or could have. */
  private followPage(page: SearchResultPage) {
    void this.filters.follow(page.syncFilter).catch((error) => writeUserLog('[Search] sync_filter', error))
    void this.loadCoupon(page).catch((error) => writeUserLog('[Search] coupon', error))
  }

  /** Only one of the roads brings it along with the goods. */
  private async loadCoupon(page: SearchResultPage) {
    const { keyword } = this.query
    if ('popup' in page) this.coupon = page.popup
    else this.coupon = this.coupons.get(keyword) ?? (await searchGetUserSearchConfig({ keyword })).popup
    if (this.coupon?.img) this.coupons.set(keyword, this.coupon)
  }

  private async readMore({ query, next }: Place) {
    const page = await this.ask(query, next)
    // A single page may be empty although others follow.
    const filled = page.list.length || query.siteIds.length > 1 ? page : await this.ask(query, page.next)
    this.shop = this.foundShop
    return { items: filled.list, next: filled.hasMore ? { query, next: filled.next } : undefined }
  }
}
