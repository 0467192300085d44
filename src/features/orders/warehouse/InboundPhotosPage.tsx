import { Play } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ChildOrder } from '~/api/orders/order'
import { goodsOf } from '~/api/orders/orderGoods'
import type { LayerProps } from '~/navigation/opener'
import { GoodsPhotoStrip } from '~/ui/goods/GoodsPhotoStrip'
import { Button } from '~/ui/input/Button'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { fullTime } from '~/ui/text/time/dates'
import { type OrderArgs, openOrderAction, openWarehouseVideoPage } from '../openers'
import { OrderView } from '../parts/OrderView'

export default observer(function InboundPhotosPage({ order_sn }: LayerProps<OrderArgs>) {
  return (
    <Page background="bg-ground">
      <TitleBar title="入库快照" />
      <OrderView order_sn={order_sn}>
        {({ child_order_list }) =>
          child_order_list.length ? (
            child_order_list.map((order) => <Arrival key={order.order_sn} order={order} />)
          ) : (
            <EmptyStateView text="该订单没有子订单" action={openOrderAction(order_sn)} />
          )
        }
      </OrderView>
    </Page>
  )
})

const Arrival = ({ order: { order_sn, pay_time, goods_list, goods_count } }: { order: ChildOrder }) => (
  <Section className="px-15 py-12">
    <header className="flex flex-wrap items-baseline justify-between gap-x-12 text-14 tabular-nums">
      <h2 className="font-medium">订单号：{order_sn}</h2>
      <time className="text-12 text-slate">{fullTime(pay_time)}</time>
    </header>
    <div className="mt-10">
      <GoodsPhotoStrip goods={goods_list.map(goodsOf)} count={goods_count} />
    </div>
    <Button variant="secondary" className="mt-12 w-full text-14!" onClick={() => openWarehouseVideoPage({ order_sn })}>
      <Play size={13} className="fill-current" aria-hidden />
      查看入库快照
    </Button>
  </Section>
)
