import type { Order } from '~/api/orders/order'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { orderSteps } from '~/api/orders/status'
import { Collapsible } from '~/ui/layout/rows/Collapsible'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { Skeleton } from '~/ui/state/skeletons'
import { OrderGoodsCard } from '../OrderGoodsCard'
import { hasReached, statusInfoOf } from '../statusInfo'

interface OrderGoodsListProps {
  order: Order
  isLoading?: boolean
  showsLosses?: boolean
  showsGoodsPrice?: boolean
  /** Once the user has unfolded all goods, they can't fold them again. */
  staysOpen?: boolean
  onServices?: (line: OrderGoods) => unknown
}

/** Not while the warehouse is working on the goods. */
const takesServices = (order: Order) =>
  hasReached(order, orderSteps.seller) && statusInfoOf(order)?.isOpen && !(Number(order.status) > 0)

export const OrderGoodsList = ({ order, isLoading, staysOpen, onServices, ...shows }: OrderGoodsListProps) => {
  const { order_sn, shop, order_goods_list, buy_goods_count, order_status } = order
  const all = `共${buy_goods_count ?? ''}件商品`
  return (
    <Section className="pt-12">
      {shop?.name && <SectionHeader title={<span className="line-clamp-1">{shop.name}</span>} className="px-15" />}
      {isLoading && !shop?.name && <Skeleton children={<SectionHeader title="一家店铺" className="px-15" />} />}
      <Collapsible items={order_goods_list} visibleCount={2} openText={all} closeText={all} staysOpen={staysOpen}>
        {(line, index) => (
          <OrderGoodsCard
            key={line.order_goods_id || index}
            line={line}
            order_sn={order_sn}
            status={order_status}
            isLoading={isLoading}
            onServices={onServices && takesServices(order) ? () => onServices(line) : undefined}
            {...shows}
          />
        )}
      </Collapsible>
    </Section>
  )
}
