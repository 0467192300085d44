import type { ReactNode } from 'react'
import { orderGetDetailV2 } from '~/api/orders/operations'
import { type Order, order } from '~/api/orders/order'
import { orderStatus } from '~/api/orders/status'
import { usePageState } from '~/navigation/LayersView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { sampleLine } from '~/ui/state/samples'
import { openOrderAction } from '../openers'

interface OrderViewProps {
  order_sn: string
  children: (order: Order) => ReactNode
}

export const OrderView = ({ order_sn, children }: OrderViewProps) => {
  const query = usePageState(() => new Query(() => orderGetDetailV2({ order_sn }), 'order'))
  return (
    <QueryView query={query} fallbackAction={openOrderAction(order_sn)} sample={sample}>
      {children}
    </QueryView>
  )
}

const event = { info: '包裹已从日本寄出，正在飞往中国', time: '12-28 08:12' }

const sample = order({
  order_sn: 'CX00000000',
  order_status: orderStatus.stored,
  large_confirm_purchase: 1,
  shop: { name: '一家店铺' },
  order_goods_list: [sampleLine],
  child_order_list: ['CX00000001', 'CX00000002'].map((order_sn) => ({
    order_sn,
    pay_time: event.time,
    goods_list: [sampleLine],
    goods_count: 1,
  })),
  express_info: { express_name: '国际物流', express_id: '000000000', status: '运输中', express_list: Array(4).fill(event) },
})
