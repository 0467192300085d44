import { ChevronRight } from 'lucide-react'
import { type ChildOrder, childOrder, type Order } from '~/api/orders/order'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { goodsOf } from '~/api/orders/orderGoods'
import { GoodsPhotoStrip } from '~/ui/goods/GoodsPhotoStrip'
import { goodsLabel } from '~/ui/goods/goodsLabel'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { rowLine } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { Skeleton } from '~/ui/state/skeletons'
import { yenText } from '~/ui/text/price/amounts'
import { openOrderDetailPage, openSubOrderDetailPage } from '../openers'
import { isMergedIntoOther } from '../statusInfo'

/** Until the children have loaded, the goods from the order list show instead. */
export const ChildOrders = ({ of: { child_order_list: orders, order_goods_list: goods, status_desc } }: { of: Order }) => (
  <Section className="">
    {orders.length
      ? orders.map((order) => <Child key={order.order_sn} order={order} whole={status_desc} />)
      : goods.map((line, index) => (
          <div key={index} className={`px-15 py-12 ${rowLine}`}>
            <Skeleton>
              <ChildHeader order={sample} />
            </Skeleton>
            <Pictures goods={[line]} count={1} />
          </div>
        ))}
  </Section>
)

interface ChildProps {
  order: ChildOrder
  /** The state of the whole order. A child only shows its own state if that differs. */
  whole?: string
}

/** Merged orders have a simpler page than those that are shipped alone. */
const Child = ({ order, whole }: ChildProps) => {
  const { order_sn, goods_list, goods_count } = order
  return (
    <Tappable
      className={`px-15 py-12 tapped:opacity-60 ${rowLine}`}
      onClick={() => (isMergedIntoOther(order) ? openSubOrderDetailPage : openOrderDetailPage)({ order_sn })}
    >
      <ChildHeader order={order} whole={whole} />
      <Pictures goods={goods_list} count={goods_count} />
    </Tappable>
  )
}

const ChildHeader = ({ order, whole }: ChildProps) => {
  const { order_sn, status_desc, shop, order_price_jp, goods_list, goods_count } = order
  const name = shop?.name || order_sn
  return (
    <header className="flex items-center gap-4">
      <div className="flex min-w-0 flex-1 flex-wrap items-baseline justify-between gap-x-8">
        <p className="flex min-w-0 items-baseline gap-8">
          <TappableLabel
            isTappable
            ariaLabel={`${goodsLabel(goods_list, goods_count)}，${name}`}
            className="truncate font-semibold text-16"
          >
            {name}
          </TappableLabel>
          {status_desc !== whole && <span className="shrink-0 text-12 text-slate">{status_desc}</span>}
        </p>
        <span className="text-13 tabular-nums">
          <small className="text-12 text-slate">订单总额：</small>
          {yenText(order_price_jp)}
        </span>
      </div>
      <ChevronRight size={18} strokeWidth={1.5} className="-mr-4 shrink-0 text-ash" aria-hidden />
    </header>
  )
}

const Pictures = ({ goods, count }: { goods: OrderGoods[]; count: number }) => (
  <div className="mt-10">
    <GoodsPhotoStrip goods={goods.map(goodsOf)} count={count} />
  </div>
)

const sample = childOrder({ shop: { name: '一家店铺' }, order_price_jp: '12800' })
