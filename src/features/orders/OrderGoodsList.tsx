import type { ChildOrder } from '~/api/orders/order'
import type { OrderGoods } from '~/api/orders/orderGoods'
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
            onServices={onServices && (() => onServices(line))}
            {...shows}
          />
        )}
      </Fold>
    </Section>
  )
}
