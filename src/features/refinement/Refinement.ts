import type { SearchSortOptionList } from '~/api/search/sortOptions'
import { makeState } from '~/device/makeState'
import { untilItWorks } from '~/stores/config/connection'
import { defaultSort, type ListOptions, siteOptions, sortsInRow, usualSortOptions } from '~/stores/search/siteOptions'
import { FilterChoice } from './FilterChoice'
import type { FilterValues } from './filterValues'

export interface Refined {
  sort?: string
  filters?: FilterValues
  /** Where the list is no site's. */
  offered?: ListOptions
  /** Whether all ways to sort stand side by side, or in a list that opens. Left out where each user has the bar of their own group. */
  inRow?: boolean
}

/** How a list is sorted, and how else it can be. */
export type Sorting = Pick<Refinement, 'currentSort' | 'sortOptions' | 'sortBy'>

/** How the results of one site, or of `all`, are sorted and narrowed. Whatever of it changes, it has them searched again. */
export class Refinement {
  /** What the user sorts by. Until they choose, the site decides. */
  sort?: string
  /** What else the site can sort by. */
  sortOptions: SearchSortOptionList
  readonly inRow: boolean
  readonly filters: FilterChoice

  constructor(
    private readonly siteId: string,
    private readonly searchAgain: () => unknown,
    { sort, filters, offered = siteOptions, inRow = sortsInRow() }: Refined = {},
  ) {
    this.sort = sort
    this.inRow = inRow
    this.sortOptions = usualSortOptions(inRow)
    this.filters = new FilterChoice(siteId, filters, offered)
    makeState(this)
    void this.loadSortOptions(offered)
    // Loads the names of the filters that a link brought, so that the tags can say them.
    if (this.filters.isActive) void untilItWorks(this.filters.loadFields)
  }

  get currentSort() {
    return this.sort ?? defaultSort(this.sortOptions)
  }

  sortBy(sort: string) {
    this.sort = sort
    this.searchAgain()
  }

  /** Changes the filters: `refinement.narrow(({ remove }) => remove(['price']))`. */
  narrow(change: (filters: FilterChoice) => void) {
    change(this.filters)
    this.searchAgain()
  }

  private async loadSortOptions(offered: ListOptions) {
    this.sortOptions = await untilItWorks(() => offered.sorting(this.siteId, this.inRow))
  }
}
