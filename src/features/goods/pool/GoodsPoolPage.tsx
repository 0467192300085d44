import { Share2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useCallback, useEffect, useState } from 'react'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { CardPage } from '~/features/cards/CardPage'
import { CardPageBar } from '~/features/cards/CardPageBar'
import { PageCards } from '~/features/cards/PageCards'
import { SortRow } from '~/features/refinement/SortRow'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { GoodsLongPressMenu } from '~/ui/goods/menu/GoodsLongPressMenu'
import { DisplayCurrencySwitch } from '~/ui/input/choices/DisplayCurrencySwitch'
import { Page } from '~/ui/layout/Page'
import { TitleBarButton } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { SearchField } from '~/ui/search/SearchField'
import { EmptySearchResultView } from '~/ui/state/EmptyStateView'
import { RetryLine } from '~/ui/state/RetryLine'
import type { GoodsPoolArgs } from '../openers'
import { GoodsPool } from './GoodsPool'

export default observer(function GoodsPoolPage({ source_id, page_id = '' }: LayerProps<GoodsPoolArgs>) {
  const pool = usePageState(() => new GoodsPool({ source_id, page_id }))
  // Without an id, `CardPage` would load the home page.
  const [cards] = useState(() => (page_id ? new CardPage({ page_id }) : undefined))
  const { goods } = pool
  useEffect(() => watchBlocks(goods.remove), [goods])
  const renderItem = useCallback(
    (goods: GoodsListItem) => (
      <GoodsLongPressMenu goods={goods}>
        <GoodsCard goods={goods} lines={goods.auction && 'auction'} showsSite onClick={() => pool.open(goods)} />
      </GoodsLongPressMenu>
    ),
    [pool],
  )
  return (
    <Page background="bg-ground">
      {!cards && <PageHeading className="sr-only">精选商品</PageHeading>}
      <CardPageBar
        info={cards?.info}
        actions={
          <TitleBarButton ariaLabel="分享" onClick={pool.share}>
            <Share2 size={20} />
          </TitleBarButton>
        }
      />
      <PagedList
        list={goods}
        columns={2}
        empty={<EmptySearchResultView of={pool} />}
        header={
          <>
            <div className="bg-white">
              {cards?.failure ? <RetryLine onRetry={cards.refresh} /> : cards && <PageCards page={cards} />}
            </div>
            <Search pool={pool} />
          </>
        }
      >
        {renderItem}
      </PagedList>
    </Page>
  )
})

const Search = observer(function Search({ pool }: { pool: GoodsPool }) {
  return (
    <div className="sticky top-0 z-3 bg-white">
      <div className="flex px-15 pt-9">
        <SearchField input={pool.input} onSearch={pool.search} onClear={() => pool.search('')} hint="商品名称" />
      </div>
      <div className="@container flex items-center gap-24 px-15 text-14">
        <SortRow sorting={pool} />
        <DisplayCurrencySwitch className="ml-auto" />
      </div>
    </div>
  )
})
