import { compareStructural, reaction, when } from 'mobx'
import { normalizeGoodsLinkInput } from '~/api/goods/goodsLinks'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { readFilterValues } from '~/features/refinement/filterValues'
import { ensureLoginForBrowsingScene } from '~/features/signin/browsingGate'
import { isWebAddress } from '~/features/web/openers'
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

/** All sites that the user has chosen, or the one that search is set to. */
const sitesOf = (place: string) => (place === 'all' ? sitesSearchedTogether() : [place])

interface Asked {
  keyword: string
  /** Tapped among the hot words. */
  isHot?: boolean
  /** Typed, and not only tapped. */
  userInput?: boolean
  /** The site whose results show first. */
  siteId?: string
  scene?: UserActionScene
}

/** The search page: first what to look for and where, then what was found. */
export class Search {
  readonly input = new SearchInputHolder()
  readonly suggestions = new Suggestions(this.input)
  /** The site that is searched, or `all` for the user's own choice of sites. */
  place!: string
  session!: SearchSession
  /** What an empty field searches for. */
  hint: string
  /** Whether the results show, or the beginning of another search. */
  showsResults = false
  /** The keywords whose coupon was offered on this page. */
  readonly offeredCoupons = new Set<string>()
  /** The search that a link or a card asks for, which begins as soon as the page opens. */
  private readonly opening?: Asked
  /** The results are those of `opening`: the user hasn't searched by himself since. */
  private isAsOpened = false
  private readonly stopWaiting?: () => void
  private readonly stopMoving: () => void
  /** Waits for the sites to be known. */
  private asked?: Asked

  constructor(
    private readonly args: SearchResultsArgs,
    private readonly leave: () => void,
  ) {
    const { keyword = '', filter, scene, searchNow } = args
    this.hint = keyword
    if (searchNow && (keyword || Object.keys(readFilterValues(filter)).length)) this.opening = { keyword, scene }
    makeState(this)
    this.begin()
    void sendUserActionEvent({ ns: 'search', mt: 'pv', ent: this.place })
    this.stopMoving = reaction(() => searchSite.chosen, this.moveTo)
    // On a bad line the sites are known late.
    if (!remoteConfig.isReady) this.stopWaiting = when(() => remoteConfig.isReady, this.begin)
  }

  /** Has been searching since it opened, so nobody wants the keyboard. */
  get startsAtOnce() {
    return Boolean(this.opening)
  }

  /** The page was opened to find goods like another one, and still does. */
  get isFindingSimilar() {
    return Boolean(this.args.findSimilar) && this.isAsOpened
  }

  /** Completes what is typed, and makes room for another search once the field is tapped. Answers how to stop. */
  follow() {
    const stopCompleting = this.suggestions.follow()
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

  /** What the search key does, and the button beside the field. */
  submit() {
    const keyword = this.input.text.trim() || this.hint
    if (!keyword) return void showToastMessage('请输入搜索词')
    return this.search({ keyword, userInput: true })
  }

  /** Looks for a keyword or, if it names one by its address, opens the goods itself. */
  async search(asked: Asked) {
    const { keyword, isHot = false, userInput, siteId, scene = this.sceneOf(keyword, isHot) } = asked
    this.input.setText(keyword)
    this.input.blur()
    this.suggestions.forget()
    if (!remoteConfig.isReady) {
      this.asked = asked
      return void showToastMessage('网络连接后将自动搜索')
    }
    if (!(await ensureLoginForBrowsingScene('search'))) return this.leave()
    // A link may name filters only. They narrow one site, but all sites need a word.
    if (!keyword && this.place === 'all') return void showToastMessage('请输入搜索词')
    if (await openGoodsAt(keyword)) return
    if (this.place === 'all' && !this.showsResults && !this.isReadyFor(siteId)) this.open(siteId)
    // Without a site there are no results, but sites to choose from.
    this.showsResults = this.session.siteIds.length > 0
    if (!this.showsResults) return void showToastMessage('请选择站点')
    this.isAsOpened = asked === this.opening
    this.session.start({ keyword, scene, userInput, isStrangers: this.isAsOpened && this.args.fromOutside })
  }

  /** Searches somewhere else from now on: for what the field says at once, if results show or the user turns to all sites. */
  searchIn(place: string) {
    searchSite.choose(place)
    this.place = place
    this.open()
    const keyword = this.input.text.trim() || this.hint
    if ((this.showsResults || place === 'all') && keyword) void this.search({ keyword, userInput: true })
    else this.showsResults = false
  }

  /** Leads back to what the user did here before. Answers whether there was anything; otherwise the page may be left. */
  stepBack() {
    const { results, search } = this.session
    if (!this.showsResults && results) {
      // Only a field that isn't in use opens the search when it is tapped.
      this.input.blur()
      this.input.setText(search.keyword)
      this.suggestions.forget()
      this.showsResults = true
      return true
    }
    // Results that a link or a card led to have no beginning that the user has seen.
    if (!this.showsResults || this.place !== 'all' || this.isAsOpened) return false
    this.showsResults = false
    this.open()
    return true
  }

  /**
   * The field was emptied on purpose. Over the results of all sites that begins another search; those of one site stay in sight, and for
   * users of the first version all do.
   */
  onEmptied() {
    this.hint = ''
    if (this.place !== 'all') this.session.forgetKeyword()
    if (this.showsResults && this.beginsAnew) this.input.focus()
  }

  dispose() {
    this.stopWaiting?.()
    this.stopMoving()
    this.session.close()
  }

  /** Goes where the user was sent, or else where they searched last. */
  private begin() {
    if (this.session?.results) return
    const { place, filter, sort } = this.args
    this.place = place ?? (searchSite.kept === 'all' ? 'all' : searchSite.current)
    // The filters of a link are those of a site. All sites together know few of them, and no tag would name the others.
    this.session = this.sessionWith({ sort, filters: this.place === 'all' ? {} : readFilterValues(filter) })
    // What the user has asked for meanwhile counts more than what the page was opened for.
    const asked = this.asked ?? this.opening
    if (asked && remoteConfig.isReady) void this.search(asked)
  }

  /** Another site was chosen on a page above this one, such as the search by a picture. Results stay, and so does a search of all sites. */
  private moveTo(site?: string) {
    if (!site || site === this.place || this.place === 'all' || this.session.results) return
    this.place = site
    this.open()
  }

  /** Other words for all sites begin another search. Users of the first version stay on their tab, with its order and its filters. */
  private get beginsAnew() {
    return this.place === 'all' && !remoteConfig.isInTestGroup('goodsSearch', 'A')
  }

  /** A first search is sorted as the link says that led here, unless the user has chosen other sites since. */
  private isReadyFor(siteId?: string) {
    const goesOn = !this.session.results || !this.beginsAnew
    return !siteId && goesOn && compareStructural(this.session.siteIds, sitesOf(this.place))
  }

  private open(siteId?: string) {
    this.session.close()
    this.session = this.sessionWith({ siteId })
  }

  private sessionWith(start: SessionStart) {
    return new SearchSession(sitesOf(this.place), { ...start, together: this.place === 'all' })
  }

  private sceneOf(keyword: string, isHot: boolean): UserActionScene {
    const kind = this.place === 'all' ? 'searchMultiple' : 'searchSingle'
    return { kind: isHot ? `${kind}Hot` : kind, value: keyword }
  }
}

/** Answers whether a keyword names a goods or a shop, and has been dealt with. */
async function openGoodsAt(keyword: string) {
  const link = normalizeGoodsLinkInput(keyword)
  if (!link) return false
  // A bare number may as well be something to look for, unless a goods has it.
  const isAddress = isWebAddress(link) && keyword.includes(link)
  const close = showLoadingOverlay('url分析中...')
  try {
    const goods = await lookUpLinkedGoods(link)
    if (goods?.lookup || (goods && isAddress)) void openLinkedGoods(goods, { kind: 'searchFreeSite' })
    else if (isAddress) showToastMessage('当前站点暂不支持')
    else return false
    return true
  } catch (error) {
    writeUserLog('[Search]', error)
    return false
  } finally {
    close()
  }
}
