import { observable, runInAction } from 'mobx'
import type { OrderListItem, OrderSorting } from '~/api/orders/listItem'
import { orderGetListV1, ordersOnPage } from '~/api/orders/operations'
import { makeState } from '~/device/makeState'
import { sendUserActionEvent } from '~/stores/statistics'
import { numbered, Paged } from '~/ui/list/paging/Paged'
import { PagedChoice } from '~/ui/list/paging/PagedChoice'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { priorityQuota } from '../hurry/priorityQuota'
import { type OrderListTab, orderListTabs } from '../openers'

/** The user's orders, behind a tab for each state. */
export class OrderList {
  tab: OrderListTab
  /** What was looked for last, also if something else has been typed since. Nothing until the user has searched or changed the tab. */
  keywords?: string
  readonly input = new SearchInputHolder()
  /** Empty for the usual order of the tab. */
  private wantedSort = ''
  /** A list for each tab, search and order. */
  private readonly lists: PagedChoice<OrderListItem>
  /** How each of them can be sorted, as its first page says. */
  private readonly sortings = observable.map<string, OrderSorting>({}, { deep: false })

  constructor(tab: OrderListTab = 'all') {
    this.tab = tab
    this.lists = new PagedChoice(this.wanted, (wanted) => this.open(wanted))
    makeState(this)
    void sendUserActionEvent({ ns: 'order_list', mt: 'pv', tai: orderListTabs[tab] })
  }

  get shown() {
    return this.lists.list
  }

  get sorting() {
    return this.sortings.get(this.wanted)
  }

  get sort() {
    return sortIn(this.sorting)
  }

  /** Words that were typed meanwhile count, too. Every tab begins with its usual order. */
  choose(tab: OrderListTab) {
    this.input.blur()
    this.wantedSort = ''
    this.keywords = this.input.text
    this.tab = tab
    this.lists.choose(this.wanted)
  }

  search(keywords: string) {
    this.keywords = keywords
    this.wantedSort = ''
    this.lists.choose(this.wanted)
  }

  /** The way on after a search that found nothing: first behind all tabs, then without its words. */
  searchMore() {
    this.input.setText(this.tab === 'all' ? '' : (this.keywords ?? ''))
    this.choose('all')
  }

  sortBy(key: string) {
    if (!key || key === this.sort) return
    void sendUserActionEvent({ ns: 'order_list', mt: 'sort_change', tai: key })
    const { sorting } = this
    this.wantedSort = key
    // The choice shows at once, also where the list in its new order doesn't come.
    if (sorting) this.sortings.set(this.wanted, { ...sorting, current: key })
    this.lists.choose(this.wanted)
  }

  private get wanted() {
    return [this.tab, this.wantedSort, this.keywords].join()
  }

  private open(wanted: string) {
    const { tab, keywords } = this
    let sort = this.wantedSort
    const read = async (page: number) => {
      if (page === 1) priorityQuota.refresh().catch(() => {})
      const { list, sort_meta } = await orderGetListV1({
        order_status: orderListTabs[tab],
        page,
        // Who has searched, or changed the tab, looks for empty words. Who has only opened the list looks for none.
        keywords: keywords || (this.keywords === undefined ? undefined : ''),
        sort_by: sort,
      })
      if (page === 1) {
        // The list stays in the order that its first page came in, also where the back end chose that.
        sort = sortIn(sort_meta)
        runInAction(() => this.sortings.set(wanted, sort_meta))
      }
      return list
    }
    return new Paged(numbered(ordersOnPage, read), ({ order_sn }) => order_sn, { isAlive: true })
  }
}

/** In which order a list is, by its own words. */
const sortIn = (sorting?: OrderSorting) => sorting?.current || sorting?.default || ''
