import { observer } from 'mobx-react-lite'
import { useCallback, useEffect } from 'react'
import type { SearchResultItem } from '~/api/search/goods'
import { useLayer } from '~/navigation/LayersView'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { Tabs } from '~/ui/input/strips/Tabs'
import { AutoHideBar } from '~/ui/list/AutoHideBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { EndOfResults, LongWait, NothingFound, Refusal, SearchAllSites, SearchTranslated, unfreezeAction } from '../resultStates'
import type { Search } from '../Search'
import { productKindsOf } from '../session/productKinds'
import { AboveGoods } from './AboveGoods'
import { offerCoupon } from './coupon'
import { FoundGoods } from './FoundGoods'
import { OptionBar } from './OptionBar'
import { openFoundGoods } from './openFoundGoods'
import { RecommendedShop } from './RecommendedShop'
import { sample } from './sample'
import { Tools } from './Tools'

interface SearchProps {
  search: Search
}

/** The bar's white background begins behind the round corners of the header. */
const barLook = 'rounded-b-16 bg-white pt-16 shadow-soft'

export const ResultsView = observer(function ResultsView({ search }: SearchProps) {
  const { session, scope } = search
  const { results, siteId } = session
  const list = results?.list
  const coupon = results?.coupon
  const layer = useLayer()
  useEffect(() => results && watchBlocks(results.hide), [results])
  useEffect(() => {
    if (coupon) void offerCoupon(coupon, search, layer)
  }, [coupon, search, layer])
  const renderItem = useCallback(
    (goods: SearchResultItem) => {
      const open = () => {
        results?.report('goods', { pid: goods.pid })
        void openFoundGoods(goods, results?.query.scene)
      }
      return <FoundGoods goods={goods} siteId={siteId} scope={scope} onOpen={open} />
    },
    [results, siteId, scope],
  )
  if (!results || !list) return null
  const bar = <OptionBar session={session} />
  if (results.refusal)
    return (
      <div className="relative -mt-16 flex min-h-0 flex-1 flex-col">
        <div className={barLook}>{bar}</div>
        <AboveResults search={search} />
        <Refusal refusal={results.refusal} list={list} onAppeal={unfreezeAction(results)} />
        <Tools session={session} />
      </div>
    )
  return (
    <div className="relative -mt-16 flex min-h-0 flex-1 flex-col">
      <PagedList
        list={list}
        onRefresh={results.refresh}
        columns={2}
        header={
          <>
            <AutoHideBar className={barLook}>{bar}</AutoHideBar>
            <AboveResults search={search} />
            <LongWait list={list} siteId={siteId} />
          </>
        }
        sample={sample}
        empty={
          <NothingFound keyword={results.query.keyword} refinement={session.refinement}>
            <SearchAllSites search={search} />
            <SearchTranslated session={session} />
          </NothingFound>
        }
        end={<EndOfResults search={search} />}
      >
        {renderItem}
      </PagedList>
      <Tools session={session} />
    </div>
  )
})

const AboveResults = observer(function AboveResults({ search }: SearchProps) {
  const { siteId, productKind, chooseProductKind, results } = search.session
  const kinds = productKindsOf(siteId)
  return (
    <>
      {productKind && (
        <Tabs
          fullWidth
          options={kinds}
          value={productKind.value}
          onChange={(chosen) => chooseProductKind(kinds.find(({ value }) => value === chosen) ?? productKind)}
          ariaLabel="商品种类"
        />
      )}
      <AboveGoods search={search} />
      {results?.shop?.action && <RecommendedShop shop={results.shop} scene={results.query.scene} />}
    </>
  )
})
