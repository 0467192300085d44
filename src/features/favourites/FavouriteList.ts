import { type CollectFilterOptions, collectCancelCollect } from '~/api/lists/collect'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { wallet } from '~/stores/user/wallet'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { announce, withLoading } from '~/ui/feedback/feedback'
import { byPageNumber, PagedQuery } from '~/ui/list/paging/PagedQuery'
import { Ticks } from '~/ui/list/ticks/Ticks'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import type { Kind } from './kinds'

const pageSize = 20

export class FavouriteList<Entry extends object> {
  readonly input = new SearchInputHolder()
  readonly ticks: Ticks<Entry>
  list: PagedQuery<Entry>
  isChoosing = false
  part: string
  filter?: string
  private keyword?: string

  /** `filters` returns nothing until they have loaded. The list then stays as it is until the user chooses one. */
  constructor(
    readonly kind: Kind<Entry>,
    private readonly filters: () => CollectFilterOptions | undefined,
  ) {
    this.part = this.parts[0]?.value ?? ''
    this.filter = filters()?.default
    makeState(this)
    this.list = this.createList()
    this.ticks = new Ticks(() => this.list.items, { idOf: kind.idOf })
  }

  get parts() {
    return this.kind.parts?.() ?? []
  }

  /** Until the user chooses a filter, the default is marked, even if it has loaded after the list. */
  get shownFilter() {
    return this.filter ?? this.filters()?.default
  }

  get filterOptions() {
    const { canFilter = () => true } = this.kind
    return this.filters()
      ?.options.filter(({ key }) => canFilter(key, this.part))
      .map(({ key, name }) => ({ value: key, label: name }))
  }

  private createList() {
    return new PagedQuery(byPageNumber(pageSize, this.fetchPage), this.kind.idOf, 'favourite')
  }

  private async fetchPage(page: number) {
    if (this.kind.parts && !this.part) return []
    return this.kind.read({ page, filter: this.fittingFilter, keyword: this.keyword }, this.part)
  }

  /**
   * The filter for requests. If the chosen one doesn't fit this part of the favourites, none is used here. If all parts have the
   * same filters, any filter counts, even one that isn't offered.
   */
  private get fittingFilter() {
    const { filter = '', kind, filterOptions } = this
    return !kind.canFilter || filterOptions?.some(({ value }) => value === filter) ? filter : ''
  }

  choosePart(part: string) {
    if (part === this.part) return
    this.part = part
    this.keyword = undefined
    this.input.setText('')
    if (this.kind.choosesInOnePart) this.isChoosing = false
    this.restart()
  }

  search(keyword: string) {
    const isSame = keyword === (this.keyword ?? '')
    this.keyword = keyword
    if (isSame) void this.list.refresh()
    else this.restart()
  }

  filterBy(filter: string) {
    this.filter = filter
    this.restart()
  }

  get isNarrowed() {
    return Boolean(this.keyword || (this.fittingFilter && this.fittingFilter !== this.filters()?.default))
  }

  showAll() {
    this.keyword = undefined
    this.input.setText('')
    this.filter = this.filters()?.default
    this.restart()
  }

  private restart() {
    this.ticks.clear()
    this.list = this.createList()
  }

  toggleChoosing() {
    this.isChoosing = !this.isChoosing
  }

  readonly remove = oneAtATime(async (one?: Entry) => {
    const { idOf, questions, type, onRemoved } = this.kind
    const ids = (one ? [one] : this.ticks.ticked).map(idOf).filter(Boolean)
    const content = questions[one ? 'one' : 'many']
    if (!ids.length || !(await showConfirmDialog({ title: '提示', content, isFinal: true }))) return
    await withLoading(async () => {
      try {
        await collectCancelCollect({ type, values: ids })
      } catch (error) {
        // The request may have arrived although its response is lost, so the list is reloaded.
        await this.list.catchUp()
        throw error
      }
      this.list.remove((entry) => ids.includes(idOf(entry)))
      this.ticks.clear()
      announce('已删除')
      if (onRemoved) ids.forEach(onRemoved)
      wallet.refresh().catch(() => {})
    })
  })
}
