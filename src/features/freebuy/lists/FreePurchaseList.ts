import { type FreePurchaseOrder, freePurchaseGetOrderList } from '~/api/freebuy/freePurchase'
import { makeState } from '~/device/makeState'
import type { Layer } from '~/navigation/layers'
import { numbered, Paged } from '~/ui/list/paging/Paged'
import { type FreePurchaseListTab, freePurchaseListTabs, openFreePurchaseListPage } from '../openers'
import { Wishes } from './Wishes'

/** Wishes, and what became of those that were applied for, each state behind its tab. */
export class FreePurchaseList {
  readonly wishes = new Wishes()
  private readonly opened = new Map<FreePurchaseListTab, Paged<FreePurchaseOrder>>()

  constructor(
    public tab: FreePurchaseListTab,
    layer: Layer,
  ) {
    makeState(this)
    this.turnTo(tab)
    openFreePurchaseListPage.register(layer, (wanted) => this.turnTo(wanted.tab))
  }

  /** What was applied for and is in the state of the tab that shows. */
  get applications() {
    return this.opened.get(this.tab)
  }

  /** Reads again what is there: meanwhile the service has looked at more. */
  turnTo(tab: FreePurchaseListTab) {
    const known = this.opened.get(tab)
    if (tab === 'pendingSubmit') void this.wishes.load()
    else if (known) void known.catchUp()
    else this.opened.set(tab, listOf(freePurchaseListTabs[tab]))
    this.tab = tab
  }
}

const listOf = (status: string) =>
  new Paged<FreePurchaseOrder>(
    numbered(1, (page) => freePurchaseGetOrderList({ status, page, count: 10 })),
    ({ order_sn }) => order_sn,
    { isAlive: true },
  )
