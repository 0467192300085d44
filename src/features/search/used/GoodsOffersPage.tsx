import { observer } from 'mobx-react-lite'
import { useCallback, useEffect } from 'react'
import type { SearchResultItem } from '~/api/search/goods'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { SkinHeader } from '~/ui/layout/SkinHeader'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'
import type { UsedGoodsArgs } from '../openers'
import { LongWait } from '../resultStates'
import { FoundGoods } from '../results/FoundGoods'
import { sample } from '../results/sample'
import { UsedGoods } from './UsedGoods'

export default observer(function GoodsOffersPage({ args }: LayerProps<UsedGoodsArgs>) {
  const { site_id } = args
  const usedGoods = usePageState(() => new UsedGoods(args))
  const { list, total, lowestPrice } = usedGoods
  const site = remoteConfig.siteDetail(site_id)
  useEffect(() => watchBlocks(usedGoods.hide), [usedGoods])
  const renderItem = useCallback((goods: SearchResultItem) => <FoundGoods goods={goods} siteId="" />, [])
  return (
    <div className="relative isolate flex min-h-0 flex-1 flex-col bg-ground">
      <SkinHeader part="top" />
      <TitleBar
        background=""
        title={<RetryNetworkImage imageUrl={site?.logo} alt={site?.cnName} className="h-32 w-134 object-contain" />}
      />
      <div className="relative flex min-h-0 flex-1 flex-col">
        <PagedList
          list={list}
          columns={2}
          header={
            total > 0 ? (
              <p className="px-15 pt-10 text-12 text-slate">
                共{total}件商品，{lowestPrice}日元起
              </p>
            ) : (
              <LongWait list={list} siteId={site_id} />
            )
          }
          sample={sample}
          empty={<EmptyStateView picture="error_apply_goods" text="暂时没有二手商品" action={goShopping} />}
          end="已经到底啦"
        >
          {renderItem}
        </PagedList>
      </div>
    </div>
  )
})
