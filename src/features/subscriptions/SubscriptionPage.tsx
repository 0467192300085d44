import { observer } from 'mobx-react-lite'
import { ApiError } from '~/api/client/request'
import { goodsGetSeller } from '~/api/goods'
import {
  newGoodsSubscribeDelete,
  newGoodsSubscribeReopen,
  newGoodsSubscribeStop,
  noSuchSubscription,
  type Subscription,
  subscriptionStatus,
} from '~/api/lists/subscriptions'
import { sellerTypes } from '~/api/sellers/codes'
import { sellerInfo } from '~/api/sellers/sellerInfo'
import { readFilterValues } from '~/features/refinement/filterValues'
import { Refinement } from '~/features/refinement/Refinement'
import { openSellerPage } from '~/features/sellers/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { announce, withLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { SellerHeader } from '~/ui/seller/SellerHeader'
import { SellerMarks } from '~/ui/seller/SellerMarks'
import { identityMarks } from '~/ui/seller/sellerFacts'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { sortLabelOf } from './SearchSubscription'
import { KeywordAdvice, SubscriptionNotice, useNoticePrice } from './subscriptionForm'

export default observer(function SubscriptionPage({ subscription, close }: LayerProps<{ subscription: Subscription }>) {
  const { id, site_id, seller_id, params, status } = subscription
  const price = useNoticePrice(site_id)
  const change = (send: typeof newGoodsSubscribeStop, done: string) =>
    withLoading(async () => {
      await send({ subscribe_id: id }).catch((error) => {
        // Another window has deleted it, so nothing is left to do here.
        if (error instanceof ApiError && error.code === noSuchSubscription) close()
        throw error
      })
      announce(done)
      close()
    })
  const remove = async () => {
    if (await showConfirmDialog({ title: '提示', content: '确定要删除这个订阅吗？', isFinal: true }))
      await change(newGoodsSubscribeDelete, '已删除')
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="新品订阅" />
      <SubscriptionNotice about={seller_id ? 'seller' : 'search'} price={price} />
      {seller_id && <WatchedSeller subscription={subscription} />}
      <Section>
        <Rows>
          <Row label="搜索站点" value={remoteConfig.siteDetail(site_id)?.cnName} />
          {seller_id ? (
            <Row label="包含缺货商品" value={params?.get?.status ? '是' : '否'} />
          ) : (
            <SearchRows subscription={subscription} />
          )}
        </Rows>
        {!seller_id && <KeywordAdvice className="px-15 pb-15" />}
      </Section>
      <BottomBar className="*:flex-1">
        <Button variant="secondary" size="large" onClick={remove}>
          删除订阅
        </Button>
        {status === subscriptionStatus.stopped ? (
          <Button size="large" onClick={() => change(newGoodsSubscribeReopen, '已启用')}>
            启用订阅
          </Button>
        ) : (
          <Button size="large" onClick={() => change(newGoodsSubscribeStop, '已停止')}>
            停止订阅
          </Button>
        )}
      </BottomBar>
    </Page>
  )
})

const sample = sellerInfo({ seller_type: sellerTypes.person, badge_desc: '已实名认证' })

const WatchedSeller = observer(function WatchedSeller({ subscription }: { subscription: Subscription }) {
  const { seller_id, seller_name, site_id } = subscription
  const named = sellerInfo({ name: seller_name })
  const seller = usePageState(() => new Query(async () => (await goodsGetSeller(seller_id)) ?? named))
  return (
    <Section>
      <SectionHeader title="订阅店铺" />
      <div className="mt-12">
        <SellerHeader seller={seller.value ?? named} onlyName onClick={() => openSellerPage({ seller_id, site_id })} />
      </div>
      <QueryView query={seller} sample={sample} isPart>
        {(seller) => <SellerMarks marks={identityMarks(seller)} />}
      </QueryView>
    </Section>
  )
})

const SearchRows = observer(function SearchRows({ subscription: { site_id, params } }: { subscription: Subscription }) {
  const { query, translate, sort, filter } = params?.post ?? {}
  const refinement = usePageState(
    () => new Refinement(site_id, () => {}, { sort, filters: readFilterValues(filter), inRow: false }),
  )
  const narrowedTo = refinement.filters.tags.flatMap(({ label, options }) => (options?.length ? options : label)).join('、')
  return (
    <>
      <Row label="搜索关键词" value={query} />
      <Row label="是否使用自动翻译" value={translate ? '是' : '否'} />
      <Row label="排序" value={sortLabelOf(refinement)} />
      {/* The names of the filters are loaded later, or not at all if the connection is bad. */}
      {refinement.filters.isActive && <Row label="筛选" value={narrowedTo || '已设置'} />}
    </>
  )
})
