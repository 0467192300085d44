import { page, popup, sheet } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'

type SearchFilterValues = Record<string, unknown>

export interface SearchResultsArgs {
  /** The site to search, or `all`. Without it, the user's last choice counts. */
  scope?: string
  /** In a search of all sites, the tab to which `sort` and `filter` belong: a site, or `all`. */
  tab?: string
  keyword?: string
  filter?: SearchFilterValues
  sort?: string
  searchNow?: boolean
  findSimilar?: boolean
  /** The keyword comes from a link outside the app, so the phone doesn't add it to the user's earlier keywords. */
  fromOutside?: boolean
  scene?: UserActionScene
}
export const openSearchResultsPage = page<SearchResultsArgs>(() => import('./SearchPage'))

export interface PictureSearchArgs {
  site_id?: string
  filter?: SearchFilterValues
  sort?: string
  pictureUrl?: string
  title?: string
  waitingText?: string
  scene?: UserActionScene
}
/** Lets the user search for goods by a picture. */
export const openPictureSearchPage = page<PictureSearchArgs>(() => import('./picture/PictureSearchPage'))

/** Resolves with the key of the chosen picture, or with '' if the user wants to take another one. */
export const showPictureHistorySheet = sheet<object, string>(() => import('./picture/PictureHistorySheet'))

export interface SearchScopeArgs {
  scope: string
  /**
   * Which sites the user can choose: those that can be searched, those that can be searched by a picture, or those that have a
   * page.
   */
  sites?: 'searched' | 'searchedByPicture' | 'withPages'
  /** Also offers the search of several sites together, if the configuration allows it. */
  offersAll?: boolean
}
/** Returns a site, `all` for several sites together, or `picture`. */
export const showSearchScopeSheet = sheet<SearchScopeArgs, string>(() => import('./places/SearchScopeSheet'))

export const showSiteGroupSheet = sheet<{ sites: string[] }, string[]>(() => import('./places/SiteGroupSheet'))

export interface SearchFeedbackArgs {
  keyword: string
  translated: string
  count: number
  /** The site that was searched, or `all`. */
  siteId: string
  picture?: { url: string; key: string }
}
export const openSearchFeedbackPage = page<SearchFeedbackArgs>(() => import('./feedback/SearchFeedbackPage'))

/** Shows the contact to whom the user can report a search by a picture that went wrong. */
export const showEngineerCard = popup(() => import('./feedback/EngineerCard'))

export interface UsedGoodsArgs {
  site_id: string
  /** URL of the product on its site. */
  url: string
  scene?: UserActionScene
}
export const openGoodsOffersPage = page<UsedGoodsArgs>(() => import('./used/GoodsOffersPage'))
