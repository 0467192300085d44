import { page } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'
import { coming } from '~/ui/state/coming'

/** Filters by their names, as a link carries them. */
type SearchFilterValues = Record<string, unknown>

interface SearchResultsArgs {
  keyword?: string
  filter?: SearchFilterValues
  sort?: string
  /** Whether it searches at once, or waits for the user to tap. */
  searchNow?: boolean
  findSimilar?: boolean
  scene?: UserActionScene
}
/** Searches the site that `searchSite` names. */
export const openSearchResultsPage = page<SearchResultsArgs>(coming('搜索'))

interface SearchInputArgs {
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
export const openSearchInputPage = page<SearchInputArgs>(coming('图片搜索'))
