import { observer } from 'mobx-react-lite'
import { orderGetDetailV2 } from '~/api/orders/operations'
import type { LogisticsChoice, SubOrder } from '~/api/shipping/choice'
import { usePageState } from '~/navigation/LayersView'
import { GoodsPhotoStrip } from '~/ui/goods/GoodsPhotoStrip'
import { Collapsible } from '~/ui/layout/rows/Collapsible'
import { Query } from '~/ui/state/Query'
import { yenText } from '~/ui/text/price/amounts'
import type { ShippingRoute } from '../lines/routes'
import { ParcelFacts } from './ParcelFacts'

interface MergedOrdersProps {
  info: LogisticsChoice
  route?: ShippingRoute
}

/** The number of orders and the exchange rate come from the merged order. */
export const MergedOrders = observer(function MergedOrders({ info, route }: MergedOrdersProps) {
  const { order_sn, sub_orders } = info
  const mergedOrder = usePageState(() => new Query(() => orderGetDetailV2({ order_sn }), 'order'))
  return (
    <>
      <SubOrders orders={sub_orders} count={mergedOrder.value?.child_order_list.length || sub_orders.length} />
      <ParcelFacts info={info} route={route} isMerged rate={mergedOrder.value?.exchange_rate} />
    </>
  )
})

export const SubOrders = ({ orders, count }: { orders: SubOrder[]; count: number }) => {
  const all = `共${count}笔订单`
  return (
    <Collapsible items={orders} visibleCount={3} openText={all} closeText={all}>
      {({ shop_name, order_price_jp, goods_count, order_goods_list }, index) => (
        <section key={index} className="mx-15 border-line py-12 not-first:border-t">
          <header className="mb-8 flex flex-wrap items-baseline gap-x-12">
            <h2 className="truncate font-medium text-15">{shop_name}</h2>
            <span className="ml-auto text-13 tabular-nums">
              <small className="text-12 text-slate">订单总额：</small>
              {yenText(order_price_jp)}
            </span>
          </header>
          <GoodsPhotoStrip goods={order_goods_list} count={goods_count} />
        </section>
      )}
    </Collapsible>
  )
}
