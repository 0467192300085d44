import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { type OrderListItem, orderListItem } from '~/api/orders/listItem'
import { orderStatus } from '~/api/orders/status'
import { orderListTabs } from '~/api/orders/tabs'
import { useLink, usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { Page } from '~/ui/layout/Page'
import { PagedList } from '~/ui/list/paging/PagedList'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { sampleGoods } from '~/ui/state/samples'
import { type OrderListTab, openOrderDetailPage } from '../openers'
import { ListHeader } from '../parts/ListHeader'
import { NoOrders } from '../parts/NoOrders'
import { OrderCard } from './OrderCard'
import { OrderList } from './OrderList'
import { OrderTabs } from './OrderTabs'

export default observer(function OrderListPage({ tab }: LayerProps<{ tab?: OrderListTab }>) {
  const orders = usePageState(() => new OrderList(tab))
  usePreload(openOrderDetailPage.load)
  useLink(`vo://mall/order_list?stat=${orderListTabs[orders.tab]}`)
  return (
    <Page background="bg-ground">
      <PageHeading className="sr-only">我的订单</PageHeading>
      <Header orders={orders} />
      <Orders orders={orders} />
    </Page>
  )
})

const Header = observer(function Header({ orders }: { orders: OrderList }) {
  const { input, tab, sorting, sort, chooseTab, search, sortBy } = orders
  return (
    <ListHeader
      input={input}
      hint="搜索订单号、商品名"
      onSearch={search}
      sorting={sorting?.options}
      value={sort}
      onChange={sortBy}
    >
      <OrderTabs tab={tab} onChange={chooseTab} />
    </ListHeader>
  )
})

const Orders = observer(function Orders({ orders }: { orders: OrderList }) {
  const { tab, keywords, currentList, chooseTab, searchMore } = orders
  const renderItem = useCallback(
    (order: OrderListItem) => {
      const open = async () => {
        const next = await openOrderDetailPage({ order_sn: order.order_sn, preview: order })
        if (next) chooseTab(next)
      }
      return <OrderCard order={order} onOpen={open} onStale={currentList.catchUp} />
    },
    [chooseTab, currentList],
  )
  return (
    <PagedList
      list={currentList}
      sample={sampleOn(tab)}
      empty={
        <NoOrders
          more={keywords ? { text: tab === 'all' ? '查看全部订单' : '在全部订单中查找', act: searchMore } : undefined}
          text={tab === 'all' ? undefined : '这里还没有订单'}
        />
      }
    >
      {renderItem}
    </PagedList>
  )
})

const sampleOn = (tab: OrderListTab) =>
  orderListItem({
    order_sn: 'sample',
    order_status: orderStatus.paid,
    status_desc: '已支付',
    sort_time: '2025-12-28 08:12:00',
    goods_list: [{ pid: '1', buy_count: 1, goods: sampleGoods }],
    pay_amount_jp: '12800',
    user_can_refund: true,
    ...onTab[tab],
  })

const fromWarehouse = {
  show_warehouse_video: true,
  warehouse_video_action: 'film',
  goods_weight: '1280',
  outgoing_weight: '1280',
}
const onTab: Partial<Record<OrderListTab, object>> = {
  inHouse: {
    ...fromWarehouse,
    order_status: orderStatus.stored,
    show_countdown: true,
    deadline: 4_000_000_000,
    can_combine_order: true,
    can_choose_express: 1,
  },
  pendingReceive: {
    ...fromWarehouse,
    order_status: orderStatus.shipped,
    net_shipping_fee_jp: '1280日元',
    express_info: { info: '包裹已从日本寄出', time: '12-28 08:12' },
  },
  pendingExhibition: {
    ...fromWarehouse,
    order_status: orderStatus.received,
    net_shipping_fee_jp: '1280日元',
    can_comment: true,
  },
}
