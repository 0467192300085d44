import { observer } from 'mobx-react-lite'
import { type RefObject, useCallback, useRef } from 'react'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { sellerInfo } from '~/api/sellers/sellerInfo'
import { siteIds } from '~/api/sellers/siteIds'
import type { Refinement } from '~/features/refinement/Refinement'
import { RefinementBar } from '~/features/refinement/RefinementBar'
import { NothingFound, Refusal } from '~/features/search/resultStates'
import { TranslationNotice } from '~/features/search/TranslationNotice'
import { useLink, usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { CurrencySwitch } from '~/ui/art/CurrencySwitch'
import { ChipStrip } from '~/ui/input/strips/ChipStrip'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { AutoHideBar } from '~/ui/list/AutoHideBar'
import { PagedItems } from '~/ui/list/paging/PagedItems'
import { Scroller } from '~/ui/list/Scroller'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { SearchField } from '~/ui/search/SearchField'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture, sampleGoods } from '~/ui/state/samples'
import { GridSkeleton, Skeleton } from '~/ui/state/skeletons'
import { BlockButton } from '../BlockButton'
import { OfferedGoods } from '../OfferedGoods'
import type { SellerArgs } from '../openers'
import { SellerGone } from '../SellerGone'
import { SellerRelation } from '../SellerRelation'
import { Shop } from './Shop'
import { ShopProfile } from './ShopProfile'
import type { ShopResults } from './ShopResults'
import { TopGoods } from './TopGoods'

export default observer(function ShopPage({ seller_id, keywords }: LayerProps<SellerArgs>) {
  const shop = usePageState(() => new Shop(seller_id, keywords))
  useLink(shop.link)
  return (
    <Page background="bg-ground">
      <TitleBar
        title={<SiteLogo />}
        leading={<BlockButton details={shop.details} />}
        actions={<CurrencySwitch className="mr-8 h-44" />}
      />
      <QueryView query={shop.details} skeleton={<PageSkeleton shop={shop} />}>
        {({ index, relation }) =>
          index ? <OpenShop shop={shop} relation={relation} /> : <SellerGone text="找不到这家店铺，可能已经关闭" />
        }
      </QueryView>
    </Page>
  )
})

const sample = sellerInfo({
  site_id: siteIds.rakuten,
  name: '店铺名称',
  photo_url: blankPicture,
  vo_sale_cnt: 100,
  goods_cnt: '100',
  review: { score: '4.5' },
})

const PageSkeleton = ({ shop }: { shop: Shop }) => (
  <>
    <Skeleton>
      <ShopProfile relation={new SellerRelation(sample)} />
      <div className="mt-8 rounded-16 bg-white pb-94 shadow-soft">
        <SearchAndFilters shop={shop} />
      </div>
    </Skeleton>
    <GridSkeleton className="px-15 pt-10" />
  </>
)

const SiteLogo = observer(function SiteLogo() {
  const { logo, cnName } = remoteConfig.siteDetail(siteIds.rakuten) ?? {}
  return <RetryNetworkImage className="mx-auto h-26 object-contain" imageUrl={logo} alt={cnName} fallback={cnName} />
})

const OpenShop = observer(function OpenShop({ shop, relation }: { shop: Shop; relation?: SellerRelation }) {
  const scroller = useRef<HTMLDivElement>(null)
  return (
    <Scroller ref={scroller} list={shop.showsTopGoods ? shop : shop.results?.list}>
      {relation && <ShopProfile relation={relation} />}
      <AutoHideBar className="mt-8 rounded-16 bg-white shadow-soft">
        <SearchAndFilters shop={shop} />
      </AutoHideBar>
      <Goods shop={shop} scroller={scroller} />
    </Scroller>
  )
})

const SearchAndFilters = observer(function SearchAndFilters({ shop }: { shop: Shop }) {
  const { input, search, refinement, clearKeyword } = shop
  return (
    <>
      <div className="flex px-15 pt-12">
        <SearchField input={input} onSearch={search} onClear={search} hint="搜索店铺内商品" button={false} boxColor="bg-mist" />
      </div>
      {refinement && (
        <>
          <RefinementBar
            refinement={refinement}
            end={null}
            hidesTags={shop.showsTopGoods}
            keyword={shop.results?.query.keyword}
            onUntag={clearKeyword}
          />
          <Categories shop={shop} refinement={refinement} />
        </>
      )}
    </>
  )
})

const Categories = observer(function Categories({ shop, refinement }: { shop: Shop; refinement: Refinement }) {
  const categories = shop.details.value?.index?.first_category ?? []
  const { category, brands } = refinement.filters.values
  if (!categories.length || category || brands || shop.results?.query.keyword) return null
  return (
    <div className="pb-8">
      <ChipStrip
        options={categories.map(({ cat_id, cat_name }) => ({ value: cat_id, label: cat_name }))}
        onChange={(category) => refinement.changeFilters(({ set }) => set({ category }))}
        ariaLabel="分类"
      />
    </div>
  )
})

interface GoodsProps {
  shop: Shop
  scroller: RefObject<HTMLDivElement | null>
}

const Goods = observer(function Goods({ shop, scroller }: GoodsProps) {
  const { results, showsTopGoods, details } = shop
  if (showsTopGoods)
    return <TopGoods list={details.value?.index?.top_goods_list ?? []} scene={{ kind: 'shopGoods', value: shop.id }} />
  return results ? <FoundGoods shop={shop} scroller={scroller} results={results} /> : null
})

const FoundGoods = observer(function FoundGoods({ shop, scroller, results }: GoodsProps & { results: ShopResults }) {
  const { list, refusal, translated, query } = results
  const renderItem = useCallback(
    (goods: GoodsListItem) => <OfferedGoods goods={goods} scene={{ kind: 'shopGoods', value: shop.id }} />,
    [shop],
  )
  if (refusal) return <Refusal refusal={refusal} list={list} />
  return (
    <>
      {translated && translated !== query.keyword && <TranslationNotice translated={translated} onClick={shop.searchAsTyped} />}
      <div className="h-10 shrink-0" />
      <PagedItems
        list={list}
        scroller={scroller}
        columns={2}
        sample={sampleGoods}
        empty={<NothingFound keyword={query.keyword} refinement={shop.refinement} />}
      >
        {renderItem}
      </PagedItems>
    </>
  )
})
