import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { addressOfOrder, orderAddress } from '~/api/account/address'
import { type Order, order as readOrder } from '~/api/orders/order'
import { orderHolds, orderStatus } from '~/api/orders/status'
import { CardList } from '~/features/cards/CardList'
import { OthersBought } from '~/features/recommended/OthersBought'
import { useLink, usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { AddressLine } from '~/ui/layout/AddressLine'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Scroller } from '~/ui/list/Scroller'
import { smoothScrollToTop } from '~/ui/list/smoothScroll'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { useDeadline } from '~/ui/state/hooks/useDeadline'
import { PendingView } from '~/ui/state/PendingView'
import { ReservedSpace } from '~/ui/state/ReservedSpace'
import { RetryLine } from '~/ui/state/RetryLine'
import { sampleAddress, sampleStoredLine } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { addServices } from '../addServices'
import type { OrderDetailArgs, OrderListTab } from '../openers'
import { OrderFacts } from '../parts/OrderFacts'
import { OrderGoodsList } from '../parts/OrderGoodsList'
import { hasChildren, isMergedIntoOther, isShippingPaid, statusInfoOf } from '../statusInfo'
import { ActionBar } from './ActionBar'
import { ChildOrders } from './ChildOrders'
import { Guarantee } from './Guarantee'
import { OrderDetail } from './OrderDetail'
import { orderAdverts } from './orderAdverts'
import { PaymentSuccess } from './PaymentSuccess'
import { Sections } from './Sections'
import { StatusHeader } from './StatusHeader'

export default observer(function OrderDetailPage({ args, layer }: LayerProps<OrderDetailArgs, OrderListTab>) {
  const detail = usePageState(() => new OrderDetail(args, layer))
  const { order, query } = detail
  const toAllOrders = { text: '查看全部订单', act: () => detail.leaveFor('all') }
  useAutoRefresh(query.request, query.refresh)
  useLink(`vo://mall/order_detail?order_sn=${args.order_sn}`)
  return (
    <Page background="bg-ground">
      <TitleBar title="订单详情" />
      {order ? (
        <OrderContent detail={detail} order={order} />
      ) : order === null ? (
        <EmptyStateView picture="gone" text="订单不存在，可能已经删除" action={toAllOrders} />
      ) : (
        <PendingView
          failure={query.failure && detail.isJustPaid ? '支付成功，订单稍后显示' : query.failure}
          onRetry={query.refresh}
          fallbackAction={detail.isJustPaid ? undefined : toAllOrders}
        >
          <Skeleton>
            <Start order={sample} />
            <Adverts />
            <Facts />
            <ActionBar order={sample} onPress={nothing} />
          </Skeleton>
        </PendingView>
      )}
    </Page>
  )
})

const OrderContent = observer(function OrderContent({ detail, order }: { detail: OrderDetail; order: Order }) {
  const { query, isJustPaid, knowsAdverts, others, press, changeAddress } = detail
  const isWhole = query.value !== undefined
  const isLoading = !isWhole && !query.failure
  const scroller = useRef<HTMLDivElement>(null)
  useDeadline(order.deadline, query.refresh)
  useDeadline(order.refund_remain_time, query.refresh)
  // Scrolls to the top after the payment, where 支付成功！ appears.
  useEffect(() => {
    if (isJustPaid && scroller.current) smoothScrollToTop(scroller.current)
  }, [isJustPaid])
  return (
    <>
      <Scroller ref={scroller} onRefresh={detail.refresh}>
        <Start order={order} isLoading={isLoading} isJustPaid={isJustPaid} onPress={press} onAddress={changeAddress} />
        {isWhole && <Guarantee order={order} />}
        {isLoading && isShippingPaid(order) && <Skeleton children={<Guarantee order={guaranteed} />} />}
        <Adverts />
        {isWhole && knowsAdverts ? (
          <>
            <Sections order={order} />
            {others && <OthersBought list={others} page="order_detail" scene={{ kind: 'orderDetailRecommendGoods' }} />}
            <i className="h-15 shrink-0" />
          </>
        ) : query.failure ? (
          <RetryLine onRetry={query.refresh} />
        ) : (
          <Skeleton>
            <Facts />
          </Skeleton>
        )}
      </Scroller>
      <ActionBar order={order} onPress={press} />
    </>
  )
})

const Adverts = observer(function Adverts() {
  return (
    <ReservedSpace name="order" isLoading={orderAdverts.isLoading}>
      <CardList cards={orderAdverts.value ?? []} />
    </ReservedSpace>
  )
})

interface StartProps {
  order: Order
  /** The order is still loading, so the page shows the order list's data. */
  isLoading?: boolean
  isJustPaid?: boolean
  onPress?: OrderDetail['press']
  onAddress?: () => unknown
}

const nothing = async () => {}

const Start = ({ order, isLoading, isJustPaid, onPress = nothing, onAddress }: StartProps) => {
  const { order_sn, order_status = 0, address } = order
  return (
    <>
      <Section className="overflow-clip">
        {/* Data from before the payment would still say 待支付. */}
        {isJustPaid && order_status <= orderStatus.paid ? (
          <PaymentSuccess order={order} />
        ) : (
          <StatusHeader order={order} isLoading={isLoading} onPress={onPress} />
        )}
        {address && (
          <AddressLine
            address={addressOfOrder(address)}
            withCountry
            onChange={(statusInfoOf(order)?.isOpen ?? true) && !isMergedIntoOther(order) ? onAddress : undefined}
          />
        )}
        {isLoading && (
          <Skeleton>
            <AddressLine address={addressOfOrder(orderAddress(sampleAddress))} />
          </Skeleton>
        )}
      </Section>
      {hasChildren(order) ? (
        (isLoading || order.child_order_list.length > 0) && <ChildOrders of={order} />
      ) : (
        <OrderGoodsList
          order={order}
          isLoading={isLoading}
          showsLosses
          showsGoodsPrice
          onServices={(line) => addServices(order_sn, line)}
        />
      )}
    </>
  )
}

const guaranteed = readOrder({ sunshine_customs: { service_list: { title: '阳光通关服务', list: [{ name: '如实申报' }] } } })

const Facts = () => (
  <OrderFacts title="订单明细" visibleCount={4} facts={Array(4).fill({ label: '订单编号', value: '128,000日元' })} />
)

const sample = readOrder({
  order_status: orderStatus.stored,
  status: orderHolds.nothing,
  status_desc: '已入库',
  top_tips_desc: '说明订单正在等什么',
  address: sampleAddress,
  shop: { name: '一家店铺' },
  order_goods_list: [{ ...sampleStoredLine, goods_price_jp: '12800' }],
  can_combine_order: true,
  can_friend_payment: true,
  show_value_add_btn: true,
  show_warehouse_video: true,
  warehouse_video_action: 'film',
})
