import { observer } from 'mobx-react-lite'
import { type ReactNode, useCallback } from 'react'
import { saleStatus } from '~/api/lists/codes'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { sellerTypes } from '~/api/sellers/codes'
import { sellerInfo } from '~/api/sellers/sellerInfo'
import { siteIds } from '~/api/sellers/siteIds'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { SearchField } from '~/ui/search/SearchField'
import { EmptySearchResultView } from '~/ui/state/EmptyStateView'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture, sampleGoods } from '~/ui/state/samples'
import { GridSkeleton, Skeleton } from '~/ui/state/skeletons'
import { BlockButton } from './BlockButton'
import { OfferedGoods } from './OfferedGoods'
import type { SellerArgs } from './openers'
import { Seller } from './Seller'
import { SellerGone } from './SellerGone'
import { SellerProfile } from './SellerProfile'
import { SellerRelation } from './SellerRelation'

export default observer(function SellerPage({ seller_id, site_id = '' }: LayerProps<SellerArgs>) {
  const seller = usePageState(() => new Seller(seller_id, site_id))
  return (
    <Page background="bg-ground">
      <TitleBar title="卖家出品" leading={<BlockButton details={seller.details} />} />
      <QueryView query={seller.details} skeleton={<PageSkeleton seller={seller} />}>
        {({ relation }) =>
          relation ? (
            <SellersGoods
              seller={seller}
              header={
                <>
                  <SellerProfile seller={seller} relation={relation} />
                  {relation.info.support_search && <GoodsSearch seller={seller} />}
                </>
              }
            />
          ) : (
            <SellerGone />
          )
        }
      </QueryView>
    </Page>
  )
})

const sample = sellerInfo({
  site_id: siteIds.mercari,
  seller_type: sellerTypes.person,
  badge_desc: '已实名认证',
  num_sell_items: '120',
  ratings: { good: 480, bad: 2 },
  photo_url: blankPicture,
  introduction: '说一说自己',
})

const PageSkeleton = ({ seller }: { seller: Seller }) => (
  <>
    <Skeleton>
      <SellerProfile seller={seller} relation={new SellerRelation(sample)} />
      <GoodsSearch seller={seller} />
    </Skeleton>
    <GridSkeleton className="px-15 pt-12" />
  </>
)

const GoodsSearch = observer(function GoodsSearch({ seller }: { seller: Seller }) {
  return (
    <div className="flex px-15 pt-12">
      <SearchField
        input={seller.input}
        onSearch={seller.search}
        onClear={() => seller.search('')}
        hint="店铺内搜索"
        button={false}
        boxColor="bg-white"
      />
    </div>
  )
})

const SellersGoods = observer(function SellersGoods({ seller, header }: { seller: Seller; header: ReactNode }) {
  const { id } = seller
  const renderItem = useCallback(
    (goods: GoodsListItem) => (
      <OfferedGoods goods={goods} isSold={goods.status === saleStatus.sold} scene={{ kind: 'shopGoods', value: id }} />
    ),
    [id],
  )
  return (
    <PagedList list={seller.goods} columns={2} header={header} sample={sampleGoods} empty={<EmptySearchResultView of={seller} />}>
      {renderItem}
    </PagedList>
  )
})
