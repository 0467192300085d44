import type { ApplicationStatus } from '~/api/freebuy/codes'
import { type FreePurchaseOrder, freePurchaseGetOrderList } from '~/api/freebuy/freePurchase'
import { makeState } from '~/device/makeState'
import type { Layer } from '~/navigation/layers'
import { byPageNumber, PagedQuery } from '~/ui/list/paging/PagedQuery'
import { type FreePurchaseListTab, freePurchaseListTabs, openFreePurchaseListPage } from '../openers'
import { Wishes } from './Wishes'

export class FreePurchaseList {
  readonly wishes = new Wishes()
  private readonly loadedLists = new Map<FreePurchaseListTab, PagedQuery<FreePurchaseOrder>>()

  constructor(
    public tab: FreePurchaseListTab,
    layer: Layer,
  ) {
    makeState(this)
    this.chooseTab(tab)
    openFreePurchaseListPage.register(layer, (args) => this.chooseTab(args.tab))
  }

  get applications() {
    return this.loadedLists.get(this.tab)
  }

  /** Also reloads the tab's list, since the service may have reviewed more applications. */
  chooseTab(tab: FreePurchaseListTab) {
    const list = this.loadedLists.get(tab)
    if (tab === 'pendingSubmit') void this.wishes.load()
    else if (list) void list.catchUp()
    else this.loadedLists.set(tab, listOf(freePurchaseListTabs[tab]))
    this.tab = tab
  }
}

const listOf = (status: ApplicationStatus) =>
  new PagedQuery<FreePurchaseOrder>(
    byPageNumber(1, (page) => freePurchaseGetOrderList({ status, page, count: 10 })),
    ({ order_sn }) => order_sn,
    'purchases',
  )
