import { type FilterOption, fetchFilterOptions, readSearchFilterConfig, type SearchFilterConfig } from '~/api/search/filters'
import { aiSearchGetCategories, aiSearchGetSites, type SearchCategoryNode, type SearchSiteGroup } from '~/api/search/places'
import { aiSearchShowFilters, type QuickFilter } from '~/api/search/quickFilters'
import { searchGetFilters } from '~/api/search/siteFilters'
import { type SearchSortOptionList, searchGetSortList, sortOptionsInRow, standardSortOptions } from '~/api/search/sortOptions'
import { siteIds } from '~/api/sellers/siteIds'
import { delay } from '~/device/clock'
import { writeUserLog } from '~/device/userLog'
import { retryOnReconnect } from '../config/connection'
import { remoteConfig } from '../config/remoteConfig'

const allResults: Map<string, unknown>[] = []

/**
 * Sends each request only once for every site or link, and then returns the same response. Sends it again after a failure, or if
 * `isThere` says that the response was empty.
 */
function oncePerSite<Result>(ask: (siteId: string) => Promise<Result>, isThere: (result: Result) => unknown = () => true) {
  const results = new Map<string, Promise<Result>>()
  allResults.push(results)
  return (siteId = '') => {
    const earlierResult = results.get(siteId)
    if (earlierResult) return earlierResult
    const result = ask(siteId)
    results.set(siteId, result)
    const forget = () => results.get(siteId) === result && results.delete(siteId)
    result.then((response) => isThere(response) || forget(), forget)
    return result
  }
}

const isFilled = (list: unknown[]) => list.length > 0
const categories = oncePerSite(() => aiSearchGetCategories({}), isFilled)

/** Whether the user sees all ways to sort side by side, as a test group does, or in a list that opens. */
export const sortsInRow = () => remoteConfig.isInTestGroup('goodsSearch', 'A')

/** The ways to sort until a site's own have loaded, or if it has none. */
export const usualSortOptions = (inRow: boolean) => (inRow ? sortOptionsInRow : standardSortOptions)

export interface ListOptions {
  sorting: (siteId: string, inRow?: boolean) => Promise<SearchSortOptionList>
  filters: (siteId: string) => Promise<Pick<SearchFilterConfig, 'fields'>>
  quickFilters: (siteId: string) => Promise<QuickFilter[]>
  /** Loads a filter's options by their link, if that isn't the URL of an operation. */
  linkedOptions?: (link: string) => Promise<FilterOption[]>
  /** Whether the filter sheet stays open when the user taps outside it. */
  staysOpen?: boolean
  /** The filter sheet's buttons. `ok`: 清除 and 确定. Otherwise: 重置 and 完成. */
  buttons?: 'ok' | 'done'
  /** Whether each chosen option has a tag of its own. Otherwise, one tag counts them. */
  hasTagPerOption?: boolean
}

/**
 * Whether a site, or all sites together (`all`), can be filtered. Users who see the ways to sort side by side can only filter
 * single sites.
 */
export const hasFilters = (siteId: string) => (siteId === 'all' ? !sortsInRow() : siteId !== '' && siteId !== siteIds.site5)

const logged = <Result>(tag: string, result: Promise<Result>) =>
  result.catch((error) => {
    writeUserLog(tag, error)
    throw error
  })

const filtersOf = oncePerSite<SearchFilterConfig>(async (siteId) =>
  hasFilters(siteId) ? logged('[Search][Page] filter', searchGetFilters(siteId)) : readSearchFilterConfig({ fields: [] }, siteId),
)

const sortingByApi = oncePerSite((siteId) => searchGetSortList(siteId, false))
const sortingByAi = oncePerSite((siteId) => searchGetSortList(siteId, true))

/**
 * Returns the ways to sort a site's results. All sites together (`all`), and sites that send none, have the usual ones. Only for
 * users who see them in a list that opens, the AI host is asked.
 */
async function sorting(siteId: string, inRow = sortsInRow()): Promise<SearchSortOptionList> {
  const usualOptions = usualSortOptions(inRow)
  if (!siteId || siteId === 'all') return usualOptions
  const options = await (inRow || sortsInRow() ? sortingByApi : sortingByAi)(siteId)
  return options.list.length ? options : usualOptions
}

/** Nothing is requested before a site is chosen. */
export const siteOptions = {
  sorting,
  filters: (siteId: string) =>
    siteId === 'all' ? logged('[Search][v2] load category tree', filtersOfAllSites()) : filtersOf(siteId),
  quickFilters: oncePerSite<QuickFilter[]>(async (siteId) => {
    if (siteId === 'all') return [withSoldOut]
    return siteId ? aiSearchShowFilters({ site_id: siteId }) : []
  }),
  siteGroups: oncePerSite<SearchSiteGroup[]>(() => aiSearchGetSites({}), isFilled),
  linkedOptions: oncePerSite<FilterOption[]>(fetchFilterOptions, isFilled),
}

export const clearSiteOptions = () => allResults.forEach((results) => void results.clear())

async function filtersOfAllSites() {
  const optionOf = ({ cat_id, name_zh, children }: SearchCategoryNode): object => ({
    value: cat_id,
    label: name_zh,
    has_child: Math.min(1, children.length),
    children: children.map(optionOf),
  })
  const tree = { type: 'cascader', name: 'vo_cat_id', label: '分类', multiple: 1, options: (await categories()).map(optionOf) }
  return readSearchFilterConfig({ fields: [tree] }, 'all')
}
const withSoldOut: QuickFilter = { label: '含无货', filters: { selling_status: '0' } }

export const defaultSort = ({ default: defaultValue, list }: SearchSortOptionList) => defaultValue || list[0]?.value || ''

const sortingTimeout = 1500

/**
 * Returns how a site, or all together (`all`), sorts by default. If that takes too long, the search starts with the usual
 * sorting, and `searchAgain` is called when the site's own has arrived.
 */
export async function usualSort(siteId: string, searchAgain: () => unknown, inRow?: boolean) {
  const ask = () => siteOptions.sorting(siteId, inRow)
  const lateOptions = retryOnReconnect(ask)
  const inTime = ask().catch((error) => writeUserLog('[Search] sortResposne', error))
  const tooLate = delay(sortingTimeout)
  const options = await Promise.race([inTime, tooLate])
  if (options) return defaultSort(options)
  void lateOptions.then((options) => defaultSort(options) && searchAgain())
  return ''
}
