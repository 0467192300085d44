import { type AuctionOrder, type AuctionOrdering, auctionGetList, auctionsOnPage } from '~/api/orders/auctions'
import { makeState } from '~/device/makeState'
import { PagedQueries } from '~/ui/list/paging/PagedQueries'
import { byPageNumber, PagedQuery } from '~/ui/list/paging/PagedQuery'
import { SearchInputHolder } from '~/ui/search/SearchInputHolder'
import { type MyAuctionTab, myAuctionTabs } from '../openers'

export class MyAuctions {
  tab: MyAuctionTab
  /** Empty for the tab's usual sorting. */
  sort: AuctionOrdering | '' = ''
  keywords = ''
  readonly input = new SearchInputHolder()
  private readonly lists: PagedQueries<AuctionOrder>

  constructor(tab: MyAuctionTab = 'bidding') {
    this.tab = tab
    this.lists = new PagedQueries(this.listKey, () => this.createList())
    makeState(this)
  }

  get currentList() {
    return this.lists.list
  }

  chooseTab(tab: MyAuctionTab) {
    this.input.blur()
    this.input.setText(this.keywords)
    this.sort = ''
    this.tab = tab
    this.lists.choose(this.listKey)
  }

  search(keywords: string) {
    this.keywords = keywords.trim()
    this.lists.choose(this.listKey)
  }

  showAll() {
    this.input.setText('')
    this.search('')
  }

  sortBy(key: AuctionOrdering | '') {
    this.sort = key === this.sort ? '' : key
    this.lists.choose(this.listKey)
  }

  private get listKey() {
    return [this.tab, this.sort, this.keywords].join()
  }

  private createList() {
    const { tab, sort, keywords } = this
    const read = (page: number) => auctionGetList({ auction_status: myAuctionTabs[tab], page, keywords, sort_key: sort })
    return new PagedQuery(byPageNumber(auctionsOnPage, read), ({ order_sn }) => order_sn, 'purchases')
  }
}
