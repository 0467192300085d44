import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import type { AuctionOrder } from '~/api/orders/auctions'
import { auctionLists, auctionSortOptions } from '~/features/account/auctionLists'
import { useLink, usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Page } from '~/ui/layout/Page'
import { PagedList } from '~/ui/list/paging/PagedList'
import { type MyAuctionTab, myAuctionTabs, openMyAuctionsPage } from '../openers'
import { ListHeader } from '../parts/ListHeader'
import { NoOrders } from '../parts/NoOrders'
import { AuctionCard } from './AuctionCard'
import { sampleAuction } from './AuctionGoods'
import { MyAuctions } from './MyAuctions'

export default observer(function MyAuctionsPage({ tab, layer }: LayerProps<{ tab?: MyAuctionTab }>) {
  const auctions = usePageState(() => {
    const newAuctions = new MyAuctions(tab)
    openMyAuctionsPage.register(layer, ({ tab = 'bidding' } = {}) => newAuctions.chooseTab(tab))
    return newAuctions
  })
  useLink(`vo://mall/my/auction?status=${myAuctionTabs[auctions.tab]}`)
  return (
    <Page background="bg-ground">
      <PageHeading className="sr-only">我的竞拍</PageHeading>
      <Header auctions={auctions} />
      <Auctions auctions={auctions} />
    </Page>
  )
})

const Header = observer(function Header({ auctions }: { auctions: MyAuctions }) {
  const { input, tab, sort, chooseTab, search, sortBy } = auctions
  return (
    <ListHeader
      input={input}
      hint="搜索商品标题/拍卖编号"
      onSearch={search}
      sorting={auctionSortOptions[tab]}
      value={sort}
      onChange={sortBy}
    >
      <Tabs
        options={auctionLists.map(({ tab, label }) => ({ value: tab, label }))}
        value={tab}
        onChange={chooseTab}
        ariaLabel="状态"
        fullWidth
      />
    </ListHeader>
  )
})

const Auctions = observer(function Auctions({ auctions }: { auctions: MyAuctions }) {
  const { tab, currentList, keywords, showAll } = auctions
  const renderItem = useCallback(
    (auction: AuctionOrder) => <AuctionCard auction={auction} isAmongWon={tab === 'doneBidder'} onStale={currentList.catchUp} />,
    [tab, currentList],
  )
  return (
    <PagedList
      list={currentList}
      sample={sampleAuction}
      empty={<NoOrders text="这里还没有竞拍" more={keywords ? { text: '查看全部', act: showAll } : undefined} />}
    >
      {renderItem}
    </PagedList>
  )
})
