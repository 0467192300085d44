import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { addressOfOrder, orderAddress } from '~/api/account/address'
import { orderListItem } from '~/api/orders/listItem'
import type { Order } from '~/api/orders/order'
import { orderStatus } from '~/api/orders/status'
import { CardList } from '~/features/cards/CardList'
import { OthersBought } from '~/features/recommended/OthersBought'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { AddressLine } from '~/ui/layout/AddressLine'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Scroller } from '~/ui/list/Scroller'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { useEnd } from '~/ui/state/moments/useEnd'
import { useFresh } from '~/ui/state/moments/useFresh'
import { Pending } from '~/ui/state/Pending'
import { RetryLine } from '~/ui/state/RetryLine'
import { Bones, noPicture } from '~/ui/state/skeletons'
import { addServices } from '../addServices'
import { hasChildren, isInside, stateOf } from '../kinds'
import type { OrderDetailArgs, OrderListTab } from '../openers'
import { OrderFacts } from '../parts/OrderFacts'
import { OrderGoodsList } from '../parts/OrderGoodsList'
import { Bar } from './Bar'
import { Children } from './Children'
import { Guarantee } from './Guarantee'
import { JustPaid } from './JustPaid'
import { knownOrder } from './knownOrder'
import { OrderDetail } from './OrderDetail'
import { Place } from './Place'
import { Sections } from './Sections'

export default observer(function OrderDetailPage({ close: _, layer, ...args }: Opened<OrderDetailArgs, OrderListTab>) {
  const detail = usePageState(() => new OrderDetail(args, layer))
  const { order, loaded } = detail
  const toAllOrders = { text: '查看全部订单', act: () => detail.leaveFor('all') }
  useFresh(loaded)
  return (
    <Page ground="bg-ground">
      <TitleBar title="订单详情" />
      {order ? (
        <Shown detail={detail} order={order} />
      ) : order === null ? (
        <EmptyStateView picture="assets/error/gone.png" text="订单不存在，可能已经删除" action={toAllOrders} />
      ) : (
        <Pending
          failure={loaded.failure && detail.isJustPaid ? '支付成功，订单稍后显示' : loaded.failure}
          onRetry={loaded.refresh}
          instead={detail.isJustPaid ? undefined : toAllOrders}
        >
          <Bones>
            <Start order={sample} />
            <Facts />
          </Bones>
        </Pending>
      )}
    </Page>
  )
})

/** Each section knows by itself when it has something to say. */
const Shown = observer(function Shown({ detail, order }: { detail: OrderDetail; order: Order }) {
  const { loaded, isJustPaid, adverts, others, press, changeAddress } = detail
  const isWhole = loaded.value !== undefined
  const scroller = useRef<HTMLDivElement>(null)
  useEnd(order.deadline, loaded.refresh)
  useEnd(order.refund_remain_time, loaded.refresh)
  return (
    <>
      <Scroller ref={scroller} onRefresh={detail.refresh}>
        <Start
          order={order}
          isComing={!isWhole && !loaded.failure}
          isJustPaid={isJustPaid}
          onPress={press}
          onAddress={changeAddress}
        />
        {isWhole ? (
          <>
            <Guarantee order={order} />
            <CardList cards={adverts} />
            <Sections order={order} />
            {others && <OthersBought list={others} page="order_detail" scene={{ kind: 'orderDetailRecommendGoods' }} />}
            <i className="h-15 shrink-0" />
          </>
        ) : loaded.failure ? (
          <RetryLine onRetry={loaded.refresh} />
        ) : (
          <Bones>
            <Facts />
          </Bones>
        )}
      </Scroller>
      <Bar order={order} onPress={press} />
    </>
  )
})

interface StartProps {
  order: Order
  /** Shows what the list knew of the order, while the rest is being read. */
  isComing?: boolean
  isJustPaid?: boolean
  onPress?: OrderDetail['press']
  /** Sends the order elsewhere. */
  onAddress?: () => unknown
}

/** What shows first: where the order is, where it goes, and what is in it. */
const Start = ({ order, isComing, isJustPaid, onPress = async () => {}, onAddress }: StartProps) => {
  const { order_sn, order_status = 0, address } = order
  return (
    <>
      <Section className="overflow-clip">
        {isJustPaid && order_status === orderStatus.paid ? <JustPaid order={order} /> : <Place order={order} onPress={onPress} />}
        {address && (
          <AddressLine
            address={addressOfOrder(address)}
            withCountry
            onChange={(stateOf(order)?.isOpen ?? true) && !isInside(order) ? onAddress : undefined}
          />
        )}
        {isComing && (
          <Bones>
            <AddressLine address={addressOfOrder(sampleAddress)} />
          </Bones>
        )}
      </Section>
      {hasChildren(order) ? (
        (isComing || order.child_order_list.length > 0) && <Children of={order} />
      ) : (
        <OrderGoodsList order={order} showsLosses showsGoodsPrice onServices={(line) => addServices(order_sn, line)} />
      )}
    </>
  )
}

const Facts = () => <OrderFacts title="订单明细" shown={4} facts={Array(4).fill({ label: '订单编号', value: '128,000日元' })} />

const sampleAddress = orderAddress({ consignee: '收件人', mobile: '13800000000', address: '一行那么长的地址，后面还有门牌号' })

const sample = {
  ...knownOrder(
    orderListItem({
      order_status: orderStatus.paid,
      status_desc: '已支付',
      goods_list: [
        { pname: '两行文字那么长的商品名称，后面还有一些说明文字', price_jp: '12800', buy_count: 1, goods: { pimg: noPicture } },
      ],
    }),
  ),
  address: sampleAddress,
}
