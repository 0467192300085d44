import type { ChildOrder } from '~/api/orders/order'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { orderStatus } from '~/api/orders/status'
import { Fold } from '~/ui/layout/rows/Fold'
import { Head, Section } from '~/ui/layout/Section'
import { OrderGoodsCard } from './OrderGoodsCard'

interface OrderGoodsListProps {
  order: Omit<ChildOrder, 'goods_list'>
  showsLosses?: boolean
  showsGoodsPrice?: boolean
  /** Adds services to one of them. */
  onServices?: (line: OrderGoods) => unknown
}

const { paid, bought, stored } = orderStatus

/** The warehouse can still do more for the goods of an order, as long as it isn't busy with them. */
const takesServices = ({ order_status, status }: OrderGoodsListProps['order']) =>
  [paid, bought, stored].some((open) => open === order_status) && !(Number(status) > 0)

/** The first two goods of an order, and the others after a tap. */
export const OrderGoodsList = ({ order, onServices, ...shows }: OrderGoodsListProps) => {
  const { order_sn, shop, order_goods_list, buy_goods_count, order_status } = order
  const all = `共${buy_goods_count}件商品`
  return (
    <Section className="pt-12">
      {shop?.name && <Head title={<span className="line-clamp-1">{shop.name}</span>} className="px-15" />}
      <Fold items={order_goods_list} shown={2} openText={all} closeText={all}>
        {(line, place) => (
          <OrderGoodsCard
            key={line.order_goods_id || place}
            line={line}
            order_sn={order_sn}
            status={order_status}
            onServices={onServices && takesServices(order) ? () => onServices(line) : undefined}
            {...shows}
          />
        )}
      </Fold>
    </Section>
  )
}
