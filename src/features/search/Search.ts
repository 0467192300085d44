import { compareStructural, reaction, when } from 'mobx'
import { isWebUrl } from '~/api/client/isWebUrl'
import { normalizeGoodsLinkInput } from '~/api/goods/goodsLinks'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { readFilterValues } from '~/features/refinement/filterValues'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSite } from '~/stores/search/searchSite'
import { sendUserActionEvent, type UserActionScene } from '~/stores/statistics'
import { showLoadingOverlay, showToastMessage } from '~/ui/feedback/feedback'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { lookUpLinkedGoods, openLinkedGoods } from './linkedGoods'
import type { SearchResultsArgs } from './openers'
import { sitesSearchedTogether } from './searchedTogether'
import { SearchSession, type SessionStart } from './session/SearchSession'
import { Suggestions } from './session/Suggestions'

const sitesOf = (scope: string) => (scope === 'all' ? sitesSearchedTogether() : [scope])

interface SearchRequest {
  keyword: string
  /** The user has tapped the keyword among the hot words. */
  isHot?: boolean
  /** The user has typed the keyword, and not only tapped it. */
  userInput?: boolean
  /** The site whose results show first. */
  siteId?: string
  scene?: UserActionScene
}

export class Search {
  readonly input = new SearchInputHolder()
  readonly suggestions = new Suggestions(this.input)
  /** The site that is searched, or `all` for the user's own choice of sites. */
  scope!: string
  session!: SearchSession
  /** The keyword that an empty field searches for. */
  hint: string
  showsResults = false
  readonly offeredCoupons = new Set<string>()
  /** The search that a link or a card has asked for. It begins as soon as the page opens. */
  private readonly initialRequest?: SearchRequest
  /** Whether the results are those of `opening`: the user hasn't searched by themselves since. */
  private showsInitialResults = false
  private readonly stopWaiting?: () => void
  private readonly stopMoving: () => void
  /** A search that waits until the app knows the sites. */
  private waitingRequest?: SearchRequest

  constructor(
    private readonly args: SearchResultsArgs,
    private readonly leave: () => void,
  ) {
    const { keyword = '', filter, scene, searchNow } = args
    this.hint = keyword
    if (searchNow && (keyword || Object.keys(readFilterValues(filter)).length)) this.initialRequest = { keyword, scene }
    makeState(this)
    this.applyArgs()
    void sendUserActionEvent({ ns: 'search', mt: 'pv', ent: this.scope })
    this.stopMoving = reaction(() => searchSite.chosen, this.switchToSite)
    // With a slow connection, the sites are loaded late.
    if (!remoteConfig.isReady) this.stopWaiting = when(() => remoteConfig.isReady, this.applyArgs)
  }

  /** Whether the page has begun to search by itself, so that the keyboard needn't open. */
  get startsAtOnce() {
    return Boolean(this.initialRequest)
  }

  /** Opens the page with the same results. */
  get link() {
    const { request, siteId: tab, refinement } = this.session
    const { currentSort: sort, filters } = refinement
    const filter = JSON.stringify(filters.inJson)
    return `vo://mall/search?${new URLSearchParams({ site_id: this.scope, tab, keyword: request.keyword, sort, filter })}`
  }

  get isFindingSimilar() {
    return Boolean(this.args.findSimilar) && this.showsInitialResults
  }

  /** Suggests words while the user types, and hides the results when they tap the field. Returns a function that ends this. */
  watchInput() {
    const stopCompleting = this.suggestions.watchInput()
    const stopWatching = reaction(
      () => this.input.hasFocus,
      (hasFocus) => {
        if (hasFocus) this.showsResults = false
      },
    )
    return () => {
      stopCompleting()
      stopWatching()
    }
  }

  submit() {
    const keyword = this.input.text.trim() || this.hint
    if (!keyword) return void showToastMessage('请输入搜索词')
    return this.search({ keyword, userInput: true })
  }

  async search(request: SearchRequest) {
    const { keyword, isHot = false, userInput, siteId, scene = this.sceneOf(keyword, isHot) } = request
    this.input.setText(keyword)
    this.input.blur()
    this.suggestions.clear()
    if (!remoteConfig.isReady) {
      this.waitingRequest = request
      return void showToastMessage('网络连接后将自动搜索')
    }
    if (!(await ensureLoginForBrowsingScene('search'))) return this.leave()
    // A link may have filters but no keyword. That works for one site; all sites together need a keyword.
    if (!keyword && this.scope === 'all') return void showToastMessage('请输入搜索词')
    if (await openIfLink(keyword)) return
    if (this.scope === 'all' && !this.showsResults && !this.isReadyFor(siteId)) this.startSession(siteId)
    // If the user has chosen no sites, the page shows sites to choose from instead of results.
    this.showsResults = this.session.siteIds.length > 0
    if (!this.showsResults) return void showToastMessage('请选择站点')
    this.showsInitialResults = request === this.initialRequest
    this.session.start({ keyword, scene, userInput, fromOutside: this.showsInitialResults && this.args.fromOutside })
  }

  /** If results show, or if the user has chosen all sites, this searches for the text of the field at once. */
  searchIn(scope: string) {
    searchSite.choose(scope)
    this.scope = scope
    this.startSession()
    const keyword = this.input.text.trim() || this.hint
    if ((this.showsResults || scope === 'all') && keyword) void this.search({ keyword, userInput: true })
    else this.showsResults = false
  }

  /** Returns whether there was anything to go back to. If not, the page may close. */
  stepBack() {
    const { results, request } = this.session
    if (!this.showsResults && results) {
      // The field must lose its focus, since only gaining it opens the search again.
      this.input.blur()
      this.input.setText(request.keyword)
      this.suggestions.clear()
      this.showsResults = true
      return true
    }
    // If a link or a card has led to these results, the user hasn't seen the start of the search, so they can't go back to it.
    if (!this.showsResults || this.scope !== 'all' || this.showsInitialResults) return false
    this.showsResults = false
    this.startSession()
    return true
  }

  /** Starts another search if results of all sites show, except for users in test group A. Other results stay. */
  onEmptied() {
    this.hint = ''
    if (this.scope !== 'all') this.session.clearKeyword()
    if (this.showsResults && this.startsNewSearch) this.input.focus()
  }

  dispose() {
    this.stopWaiting?.()
    this.stopMoving()
    this.session.close()
  }

  private applyArgs() {
    if (this.session?.results) return
    const { scope, filter, sort } = this.args
    this.scope = scope ?? (searchSite.lastChosen === 'all' ? 'all' : searchSite.current)
    const tabs = this.scope === 'all' ? ['all', ...sitesSearchedTogether()] : []
    const tab = tabs.find((id) => id === this.args.tab)
    // Without a tab, the filters of a link belong to one site. The search of all sites doesn't know most of them, and nothing
    // would show the user that they apply.
    const filters = this.scope === 'all' && !tab ? {} : readFilterValues(filter)
    this.session = this.sessionWith({ siteId: tab, sort, filters })
    // A search that the user has begun meanwhile replaces the one for which the page was opened.
    const request = this.waitingRequest ?? this.initialRequest
    if (request && remoteConfig.isReady) void this.search(request)
  }

  /**
   * Follows the user when they choose another site on a page above this one, such as the search by a picture. Results stay, and
   * so does a search of all sites.
   */
  private switchToSite(site?: string) {
    if (!site || site === this.scope || this.scope === 'all' || this.session.results) return
    this.scope = site
    this.startSession()
  }

  /**
   * Whether another keyword begins a new search of all sites. For users in test group A, the tab stays with its sorting and its
   * filters.
   */
  private get startsNewSearch() {
    return this.scope === 'all' && !remoteConfig.isInTestGroup('goodsSearch', 'A')
  }

  /**
   * Whether the next search can use the current session. The first search can, so that it is sorted as the link says, unless the
   * user has chosen other sites since.
   */
  private isReadyFor(siteId?: string) {
    const goesOn = !this.session.results || !this.startsNewSearch
    return !siteId && goesOn && compareStructural(this.session.siteIds, sitesOf(this.scope))
  }

  private startSession(siteId?: string) {
    this.session.close()
    this.session = this.sessionWith({ siteId })
  }

  private sessionWith(start: SessionStart) {
    return new SearchSession(sitesOf(this.scope), { ...start, isTogether: this.scope === 'all' })
  }

  private sceneOf(keyword: string, isHot: boolean): UserActionScene {
    const kind = this.scope === 'all' ? 'searchMultiple' : 'searchSingle'
    return { kind: isHot ? `${kind}Hot` : kind, value: keyword }
  }
}

/** Returns whether the keyword is the URL or the number of an item or a shop. */
async function openIfLink(keyword: string) {
  const link = normalizeGoodsLinkInput(keyword)
  if (!link) return false
  // A bare number may be a keyword, so it only counts as an item if there is one with that number.
  const isUrl = isWebUrl(link) && keyword.includes(link.replace('https://', ''))
  const close = showLoadingOverlay('url分析中...')
  try {
    const goods = await lookUpLinkedGoods(link)
    if (!isUrl && (typeof goods === 'string' || !goods.lookup)) return false
    if (typeof goods === 'string') showToastMessage(goods)
    else void openLinkedGoods(goods, { kind: 'searchFreeSite' })
    return true
  } catch (error) {
    writeUserLog('[Search]', error)
    return false
  } finally {
    close()
  }
}
