import { type FilterOption, fetchFilterOptions, readSearchFilterConfig, type SearchFilterConfig } from '~/api/search/filters'
import { aiSearchGetCategories, aiSearchGetSites, type SearchCategoryNode, type SearchSiteGroup } from '~/api/search/places'
import { aiSearchShowFilters, type QuickFilter } from '~/api/search/quickFilters'
import { searchGetFilters } from '~/api/search/siteFilters'
import { type SearchSortOptionList, searchGetSortList, sortOptionsInRow, standardSortOptions } from '~/api/search/sortOptions'
import { siteIds } from '~/api/sellers/siteIds'
import { remoteConfig } from '../config/remoteConfig'

/** Asks once for each site or link. What failed is asked for again. */
function once<Answer>(ask: (siteId: string) => Promise<Answer>) {
  const answers = new Map<string, Promise<Answer>>()
  const get = (siteId = '') => {
    const known = answers.get(siteId)
    if (known) return known
    const answer = ask(siteId)
    answers.set(siteId, answer)
    answer.catch(() => answers.delete(siteId))
    return answer
  }
  return Object.assign(get, { forget: () => answers.clear() })
}

/** Some users have all ways to sort side by side, the others in a list that opens. */
export const sortsInRow = () => remoteConfig.isInTestGroup('goodsSearch', 'A')

/** How results can be sorted until the site has said so, or where it never does. */
export const usualSortOptions = () => (sortsInRow() ? sortOptionsInRow : standardSortOptions)

/** What a list can be sorted and narrowed by. */
export interface ListOptions {
  sorting: (siteId: string) => Promise<SearchSortOptionList>
  filters: (siteId: string) => Promise<Pick<SearchFilterConfig, 'fields'>>
  quickFilters: (siteId: string) => Promise<QuickFilter[]>
  /** Reads the options behind a filter's link, where that is no address. */
  behind?: (link: string) => Promise<FilterOption[]>
}

/** Whether the results of a site, or of `all`, can be narrowed on the filter sheet. */
export const hasFilters = (siteId: string) => siteId !== siteIds.site5

/** What the back end offers to sort and narrow a search by. */
export const siteOptions = {
  /** All sites together, `all`, are sorted in the usual ways, and so is a site that names none. */
  sorting: once(async (siteId): Promise<SearchSortOptionList> => {
    if (siteId === 'all') return usualSortOptions()
    const options = await searchGetSortList(siteId, !sortsInRow())
    return options.list.length ? options : usualSortOptions()
  }),
  filters: once<SearchFilterConfig>(async (siteId) => {
    if (siteId === 'all') return filtersOfAllSites()
    return hasFilters(siteId) ? searchGetFilters(siteId) : readSearchFilterConfig({ fields: [] }, siteId)
  }),
  quickFilters: once<QuickFilter[]>(async (siteId) => (siteId === 'all' ? [withSoldOut] : aiSearchShowFilters(siteId))),
  siteGroups: once<SearchSiteGroup[]>(aiSearchGetSites),
  behind: once<FilterOption[]>(fetchFilterOptions),
}

/** Asks everything anew from now on. */
export const forgetSiteOptions = () => Object.values(siteOptions).forEach(({ forget }) => void forget())

/** All that sites have in common: categories, and goods that are sold out. */
async function filtersOfAllSites() {
  const categories = await aiSearchGetCategories()
  const optionOf = ({ cat_id, name_zh, children }: SearchCategoryNode): object => ({
    value: cat_id,
    label: name_zh,
    has_child: Math.min(1, children.length),
    children: children.map(optionOf),
  })
  const tree = { type: 'cascader', name: 'vo_cat_id', label: '分类', multiple: 1, options: categories.map(optionOf) }
  return readSearchFilterConfig({ fields: [tree] }, 'all')
}
const withSoldOut: QuickFilter = { label: '含无货', filters: { selling_status: '0' } }

/** What a list is sorted by until the user chooses. */
export const defaultSort = ({ default: named, list }: SearchSortOptionList) => named || list[0]?.value || ''
