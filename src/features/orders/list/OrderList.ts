import { observable, runInAction } from 'mobx'
import type { OrderListItem, OrderSorting } from '~/api/orders/listItem'
import { orderGetListV1, ordersOnPage } from '~/api/orders/operations'
import { orderListTabs } from '~/api/orders/tabs'
import { makeState } from '~/device/makeState'
import { sendUserActionEvent } from '~/stores/statistics'
import { PagedQueries } from '~/ui/list/paging/PagedQueries'
import { byPageNumber, PagedQuery } from '~/ui/list/paging/PagedQuery'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import type { OrderListTab } from '../openers'
import { priorityQuota } from '../priority/priorityQuota'

export class OrderList {
  tab: OrderListTab
  /** The last searched keyword, which the field may no longer contain. `undefined` until the first search or change of tab. */
  keywords?: string
  readonly input = new SearchInputHolder()
  /** Empty for the tab's usual sorting. */
  private wantedSort = ''
  private readonly lists: PagedQueries<OrderListItem>
  /** Sent with the first page of each list. */
  private readonly sortings = observable.map<string, OrderSorting>({}, { deep: false })

  constructor(tab: OrderListTab = 'all') {
    this.tab = tab
    this.lists = new PagedQueries(this.listKey, (listKey) => this.createList(listKey))
    makeState(this)
    void sendUserActionEvent({ ns: 'order_list', mt: 'pv', tai: orderListTabs[tab] })
  }

  get currentList() {
    return this.lists.list
  }

  get sorting() {
    return this.sortings.get(this.listKey)
  }

  get sort() {
    return sortIn(this.sorting)
  }

  /** If the user has typed a keyword without searching, it is used now. */
  chooseTab(tab: OrderListTab) {
    this.input.blur()
    this.wantedSort = ''
    this.keywords = this.input.text
    this.tab = tab
    this.lists.choose(this.listKey)
  }

  search(keywords: string) {
    console.debug('onEditingComplete')
    this.keywords = keywords
    this.wantedSort = ''
    this.lists.choose(this.listKey)
  }

  /** Widens a search that found nothing: first to all tabs, then by dropping the keyword. */
  searchMore() {
    this.input.setText(this.tab === 'all' ? '' : (this.keywords ?? ''))
    this.chooseTab('all')
  }

  sortBy(key: string) {
    if (!key || key === this.sort) return
    void sendUserActionEvent({ ns: 'order_list', mt: 'sort_change', tai: key })
    const { sorting } = this
    this.wantedSort = key
    // Shows the new sorting as chosen at once, even if the sorted list can't be loaded.
    if (sorting) this.sortings.set(this.listKey, { ...sorting, current: key })
    this.lists.choose(this.listKey)
  }

  private get listKey() {
    return [this.tab, this.wantedSort, this.keywords].join()
  }

  private createList(listKey: string) {
    const { tab, keywords } = this
    let sort = this.wantedSort
    const read = async (page: number) => {
      console.debug(`[Order] load More ${page}`)
      if (page === 1) priorityQuota.refresh().catch(() => {})
      const { list, sort_meta } = await orderGetListV1({
        order_status: orderListTabs[tab],
        page,
        // An empty keyword is only sent after a search or a change of tab.
        keywords: keywords || (this.keywords === undefined ? undefined : ''),
        sort_by: sort,
      })
      if (page === 1) {
        // Further pages use the sorting of the first one, even if the back end chose it.
        sort = sortIn(sort_meta)
        runInAction(() => this.sortings.set(listKey, sort_meta))
      }
      return list
    }
    return new PagedQuery(byPageNumber(ordersOnPage, read), ({ order_sn }) => order_sn, 'purchases')
  }
}

const sortIn = (sorting?: OrderSorting) => sorting?.current || sorting?.default || ''
