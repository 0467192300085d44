import { makeAutoObservable, observableRef } from 'mobx'
import type { OrderListItem, OrderSorting } from '~/api/orders/listItem'
import { orderGetListV1, ordersOnPage } from '~/api/orders/operations'
import { sendUserActionEvent } from '~/stores/statistics'
import { numbered, Paged } from '~/ui/list/paging/Paged'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { priorityQuota } from '../hurry/priorityQuota'
import { type OrderListTab, orderListTabs } from '../openers'

/** The orders behind a tab, found by a search and sorted in some way. */
class ShownOrders {
  /** How they can be sorted, as each answer says. */
  sorting?: OrderSorting
  readonly list: Paged<OrderListItem>
  /** The user has sorted them otherwise than usual. */
  readonly isSorted

  constructor(tab: OrderListTab, keywords: string, sort_by = '') {
    this.isSorted = sort_by !== ''
    makeAutoObservable(this, { sorting: observableRef, list: false, isSorted: false })
    const read = async (page: number) => {
      const answer = await orderGetListV1({
        order_status: orderListTabs[tab],
        page,
        ...(keywords && { keywords }),
        sort_by: page > 1 ? this.sort : sort_by,
      })
      this.learn(answer.sort_meta)
      return answer.list
    }
    this.list = new Paged(numbered(ordersOnPage, read), ({ order_sn }) => order_sn)
  }

  get sort() {
    return this.sorting?.current || this.sorting?.default || ''
  }

  private learn(sorting?: OrderSorting) {
    this.sorting = sorting
  }
}

/** The user's orders, behind a tab for each state. */
export class OrderList {
  tab: OrderListTab
  shown: ShownOrders
  readonly input = new SearchInputHolder()
  /** What was looked for last, also if something else has been typed since. */
  keywords = ''
  /** Tabs that were open before show again at once. */
  private readonly kept = new Map<OrderListTab, ShownOrders>()

  constructor(tab: OrderListTab = 'all') {
    this.tab = tab
    this.shown = new ShownOrders(tab, '')
    makeAutoObservable<this, 'kept'>(this, { shown: observableRef, input: false, kept: false }, { autoBind: true })
    priorityQuota.refresh().catch(() => {})
    void sendUserActionEvent({ ns: 'order_list', mt: 'pv', tai: orderListTabs[tab] })
  }

  /** Words that were typed meanwhile count, too. Every tab begins with its usual order. */
  choose(tab: OrderListTab) {
    const { text } = this.input
    this.input.blur()
    if (tab === this.tab && text === this.keywords) return void this.shown.list.refresh()
    if (text !== this.keywords) this.kept.clear()
    else if (!this.shown.isSorted && this.shown.list.hasLoaded) this.kept.set(this.tab, this.shown)
    this.keywords = text
    this.tab = tab
    const kept = this.kept.get(tab)
    // Orders go on by themselves.
    void kept?.list.catchUp()
    this.shown = kept ?? new ShownOrders(tab, text)
  }

  search(keywords: string) {
    this.keywords = keywords
    this.kept.clear()
    this.shown = new ShownOrders(this.tab, keywords)
  }

  /** The way on after a search that found nothing: first behind all tabs, then without its words. */
  searchMore() {
    this.input.setText(this.tab === 'all' ? '' : this.keywords)
    this.choose('all')
  }

  sortBy(key: string) {
    if (!key || key === this.shown.sort) return
    void sendUserActionEvent({ ns: 'order_list', mt: 'sort_change', tai: key })
    this.shown = new ShownOrders(this.tab, this.keywords, key)
  }

  /** Reads what has changed anew, where it stands. It may have gone to another tab, or come from there. */
  follow(numbers: string[]) {
    this.kept.clear()
    return this.shown.list.reloadAround(({ order_sn }) => numbers.includes(order_sn))
  }

  /** Any of them may have gone on by itself. */
  catchUp() {
    return this.follow([])
  }
}
