import { makeState } from '~/device/makeState'
import { untilItWorks } from '~/stores/config/connection'
import { defaultSort, type ListOptions, siteOptions, usualSortOptions } from '~/stores/search/siteOptions'
import { FilterChoice } from './FilterChoice'
import type { FilterValues } from './filterValues'

export interface Refined {
  sort?: string
  filters?: FilterValues
  /** Where the list is no site's. */
  offered?: ListOptions
}

/** How a list is sorted, and how else it can be. */
export type Sorting = Pick<Refinement, 'currentSort' | 'sortOptions' | 'sortBy'>

/** How the results of one site, or of `all`, are sorted and narrowed. Whatever of it changes, it has them searched again. */
export class Refinement {
  /** What the user sorts by. Until they choose, the site decides. */
  sort?: string
  /** What else the site can sort by. */
  sortOptions = usualSortOptions()
  readonly filters: FilterChoice

  constructor(
    private readonly siteId: string,
    private readonly searchAgain: () => unknown,
    { sort, filters, offered = siteOptions }: Refined = {},
  ) {
    this.sort = sort
    this.filters = new FilterChoice(siteId, filters, offered)
    makeState(this)
    void this.loadSortOptions(offered)
    if (this.filters.isActive) void this.checkFilters()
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
    this.sortOptions = await untilItWorks(() => offered.sorting(this.siteId))
  }

  /** A link may narrow the search by what no longer exists. Until the names of the filters come, nothing says that it does. */
  private async checkFilters() {
    const { filters } = this
    let { values } = filters
    await untilItWorks(() => {
      values = filters.values
      return filters.loadFields()
    })
    if (filters.values !== values) this.searchAgain()
  }
}
