import { Calculator, Play } from 'lucide-react'
import type { ReactNode } from 'react'
import type { OrderListItem } from '~/api/orders/listItem'
import { orderStatus } from '~/api/orders/status'
import { openActionLink } from '~/navigation/links'
import { Fact } from '~/ui/layout/facts/Fact'
import { groupDigits } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import { DeadlineText } from '~/ui/text/time/CountdownText'
import { canEstimateFreight, freightEstimateLink } from '../freightEstimate'
import { endsSoon } from '../parts/placePicture'
import { isShipped, statusInfoOf } from '../statusInfo'

export const CardFacts = ({ order }: { order: OrderListItem }) => {
  const { order_status, deadline, show_countdown, net_shipping_fee_jp, goods_list } = order
  const hasLeft = hasLeftJapan(order)
  const weight = hasLeft ? order.outgoing_weight : order.goods_weight
  const [line] = goods_list
  const video = order.show_warehouse_video && order.warehouse_video_action
  return (
    <div className="empty:hidden">
      {order_status !== orderStatus.unpaid && <CardTotal order={order} />}
      {line && goods_list.length === 1 && canEstimateFreight(order_status, line) ? (
        <Fact
          small
          label="国际运费"
          value={<FactLink link={freightEstimateLink(line)} icon={<Calculator size={14} strokeWidth={1.75} />} text="运费预估" />}
        />
      ) : (
        net_shipping_fee_jp && <Fact small label="国际运费" value={groupDigits(net_shipping_fee_jp)} />
      )}
      {Number(weight) > 0 && <Fact small label={hasLeft ? '出库重量' : '入库重量'} value={`${groupDigits(weight)}g`} />}
      {video && (
        <Fact
          small
          label="入库快照"
          value={<FactLink link={video} icon={<Play size={11} className="fill-current" />} text="查看" name="查看入库快照" />}
        />
      )}
      {order_status === orderStatus.stored && show_countdown && deadline > 0 && (
        <Fact
          small
          label="存储时间"
          value={
            <DeadlineText
              end={deadline}
              prefix="剩余 "
              className={`whitespace-nowrap ${endsSoon(deadline) ? 'text-amber' : 'text-ink'}`}
            />
          }
        />
      )}
    </div>
  )
}

export const CardTotal = ({ order, size = 16 }: { order: OrderListItem; size?: number }) => (
  <Fact small label="订单总额" value={<PriceText isSum amount={order.pay_amount_jp} size={size} unitSize={13} />} />
)

const FactLink = ({ link, icon, text, name }: { link: string; icon: ReactNode; text: string; name?: string }) => (
  <button
    aria-label={name}
    className="tap-margin-8 text-blue active:opacity-50 [&_svg]:-mt-2 [&_svg]:mr-4 [&_svg]:inline"
    onClick={() => openActionLink(link)}
  >
    {icon}
    {text}
  </button>
)

/** Closed orders have no step, so for them this depends on the shipping time. */
const hasLeftJapan = (order: OrderListItem) =>
  statusInfoOf(order)?.step === undefined ? order.shipping_time !== '' : isShipped(order)
