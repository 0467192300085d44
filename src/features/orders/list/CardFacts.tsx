import { Calculator } from 'lucide-react'
import type { OrderListItem } from '~/api/orders/listItem'
import { orderStatus } from '~/api/orders/status'
import { openActionLink } from '~/navigation/links'
import { Fact } from '~/ui/layout/facts/Fact'
import { grouped } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { canEstimateFreight, freightEstimateLink } from '../freightEstimate'
import { isNearlyOver } from '../places'

/** What an order comes to, what it weighs, and how long the warehouse keeps it. */
export const CardFacts = ({ order }: { order: OrderListItem }) => {
  const { order_status, deadline, show_countdown, net_shipping_fee_jp, goods_list } = order
  const hasLeft = hasLeftJapan(order)
  const weight = hasLeft ? order.outgoing_weight : order.goods_weight
  const [line] = goods_list
  return (
    <div className="empty:hidden">
      {order_status !== orderStatus.unpaid && <CardTotal order={order} />}
      {line && goods_list.length === 1 && canEstimateFreight(order_status, line) ? (
        <Fact small label="国际运费" value={<Estimate link={freightEstimateLink(line)} />} />
      ) : (
        net_shipping_fee_jp && <Fact small label="国际运费" value={grouped(net_shipping_fee_jp)} />
      )}
      {Number(weight) > 0 && <Fact small label={hasLeft ? '出库重量' : '入库重量'} value={`${grouped(weight)}g`} />}
      {order_status === orderStatus.stored && show_countdown && deadline > 0 && (
        <Fact
          small
          label="存储时间"
          value={<CountdownText end={deadline} prefix="剩余 " className={isNearlyOver(deadline) ? 'text-amber' : 'text-ink'} />}
        />
      )}
    </div>
  )
}

export const CardTotal = ({ order, size = 16 }: { order: OrderListItem; size?: number }) => (
  <Fact small label="订单总额" value={<PriceText amount={order.pay_amount_jp} size={size} unitSize={13} tone="ink" />} />
)

/** What such a goods usually costs on its way home. */
const Estimate = ({ link }: { link: string }) => (
  <button
    className="relative inline-flex items-center gap-4 text-blue before:absolute before:-inset-8 active:opacity-50"
    onClick={() => openActionLink(link)}
  >
    <Calculator size={14} strokeWidth={1.75} aria-hidden />
    运费预估
  </button>
)

const { unpaid, paid, bought, stored, packing, packed, forfeited, sent, received, shown } = orderStatus
const inJapan: unknown[] = [unpaid, paid, bought, stored, packing, packed, forfeited]
const sentHome: unknown[] = [sent, received, shown]

const hasLeftJapan = ({ order_status, shipping_time }: OrderListItem) =>
  sentHome.includes(order_status) || (!inJapan.includes(order_status) && shipping_time !== '')
