import { page, popup, sheet } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'

/** Filters by their names, as a link carries them. */
type SearchFilterValues = Record<string, unknown>

export interface SearchResultsArgs {
  /** The site to search, or `all`; the user's own choice when left out. */
  place?: string
  keyword?: string
  filter?: SearchFilterValues
  sort?: string
  /** Whether it searches at once, or waits for the user to tap. */
  searchNow?: boolean
  findSimilar?: boolean
  /** The keyword is a stranger's, whose link led here: the phone doesn't remember it among the user's own. */
  fromOutside?: boolean
  scene?: UserActionScene
}
export const openSearchResultsPage = page<SearchResultsArgs>(() => import('./SearchPage'))

export interface SearchInputArgs {
  site_id?: string
  filter?: SearchFilterValues
  sort?: string
  pictureUrl?: string
  /** What the page says above the picture, and while it searches. */
  title?: string
  waitingText?: string
  scene?: UserActionScene
}
/** Searches by a picture. */
export const openSearchInputPage = page<SearchInputArgs>(() => import('./picture/PictureSearchPage'))

/** Answers the key of one of the pictures that were searched with before. */
export const showPictureHistorySheet = sheet<object, string>(() => import('./picture/PictureHistorySheet'))

export interface SearchPlaceArgs {
  place: string
  /** Not every site can be searched by a picture, and some have pages of their own, but are no place to search. */
  sites?: 'searched' | 'searchedByPicture' | 'withPages'
  /** Also several sites together, where the configuration allows it. */
  offersAll?: boolean
}
/** Answers the site to go to, `all` for several together, or `picture`. */
export const showSearchPlaceSheet = sheet<SearchPlaceArgs, string>(() => import('./places/SearchPlaceSheet'))

/** Answers the sites that are searched together from now on. */
export const showSiteGroupSheet = sheet<{ sites: string[] }, string[]>(() => import('./places/SiteGroupSheet'))

export interface SearchFeedbackArgs {
  keyword: string
  translated: string
  /** How many goods the search has found so far. */
  count: number
  /** The site that was searched, or `all`. */
  siteId: string
  /** What was searched for, if it was a picture. */
  picture?: { address: string; key: string }
}
/** Asks what was wrong with the results. */
export const openSearchFeedbackPage = page<SearchFeedbackArgs>(() => import('./feedback/SearchFeedbackPage'))

/** Shows whom the user can tell of a search by a picture that went wrong. */
export const showEngineerCard = popup(() => import('./feedback/EngineerCard'))

export interface UsedGoodsArgs {
  site_id: string
  /** Where the site has the article. */
  url: string
  scene?: UserActionScene
}
/** Shows the second-hand offers of an article. */
export const openGoodsOffersPage = page<UsedGoodsArgs>(() => import('./used/GoodsOffersPage'))
