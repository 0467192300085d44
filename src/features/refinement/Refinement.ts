import type { SearchSortOptionList } from '~/api/search/sortOptions'
import { makeState } from '~/device/makeState'
import { retryOnReconnect } from '~/stores/config/connection'
import { defaultSort, type ListOptions, siteOptions, sortsInRow, usualSortOptions } from '~/stores/search/siteOptions'
import { FilterChoice } from './FilterChoice'
import type { FilterValues } from './filterValues'

export interface RefinementOptions {
  sort?: string
  filters?: FilterValues
  /** The filters and sortings of a list that isn't a site's search results. */
  listOptions?: ListOptions
  /** Whether all sortings are side by side, instead of in a menu. By default, the user's test group decides. */
  inRow?: boolean
}

export type Sorting = Pick<Refinement, 'currentSort' | 'sortOptions' | 'sortBy'>

/** Searches again after each change. */
export class Refinement {
  /** Until the user has chosen one, the site decides. */
  sort?: string
  sortOptions: SearchSortOptionList
  readonly inRow: boolean
  readonly filters: FilterChoice

  constructor(
    private readonly siteId: string,
    private readonly searchAgain: (changed: 'sort' | 'filters') => unknown,
    { sort, filters, listOptions = siteOptions, inRow = sortsInRow() }: RefinementOptions = {},
  ) {
    this.sort = sort
    this.inRow = inRow
    this.sortOptions = usualSortOptions(inRow)
    this.filters = new FilterChoice(siteId, filters, listOptions)
    makeState(this)
    void this.loadSortOptions(listOptions)
    // Loads the names of filters that came by a link, since their tags need them.
    if (this.filters.isActive) void retryOnReconnect(this.filters.loadFields)
  }

  get currentSort() {
    return this.sort ?? defaultSort(this.sortOptions)
  }

  sortBy(sort: string) {
    console.debug(`[Search] listener option.value = ${sort}`)
    this.sort = sort
    this.searchAgain('sort')
  }

  /** Changes the filters and searches again: `refinement.changeFilters(({ remove }) => remove(['price']))`. */
  changeFilters(change: (filters: FilterChoice) => void) {
    change(this.filters)
    console.debug('[Search] listener optionToggles', this.filters.inJson)
    this.searchAgain('filters')
  }

  private async loadSortOptions(listOptions: ListOptions) {
    this.sortOptions = await retryOnReconnect(() => listOptions.sorting(this.siteId, this.inRow))
  }
}
