import { ChevronRight } from 'lucide-react'
import { cardPages } from '~/api/content/cardPages'
import type { Order } from '~/api/orders/order'
import { orderHolds, orderStatus, orderSteps } from '~/api/orders/status'
import { now } from '~/device/clock'
import { openCardPage } from '~/features/cards/openers'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { Skeleton } from '~/ui/state/skeletons'
import { PriceText } from '~/ui/text/price/PriceText'
import { WholeAmounts } from '~/ui/text/price/WholeAmounts'
import { CountdownText, DeadlineText } from '~/ui/text/time/CountdownText'
import { dayClock } from '~/ui/text/time/timeLeft'
import { buttonsOf } from '../buttons'
import type { OrderAction } from '../orderActions'
import { endsSoon } from '../parts/placePicture'
import { hasStatus, isInTransit, statusInfoOf } from '../statusInfo'
import { ProgressSteps } from './ProgressSteps'

const { unpaid, stored, packing, posted } = orderStatus

interface StatusHeaderProps {
  order: Order
  /** The order is still loading, so the page shows the order list's data. */
  isLoading?: boolean
  onPress: (action: OrderAction) => unknown
}

function tapAction(order: Order, onPress: StatusHeaderProps['onPress']) {
  const { order_status, status, can_choose_express } = order
  if (order_status === unpaid) return () => onPress('pay')
  if (order_status === stored && status === orderHolds.nothing && can_choose_express) return () => onPress('choose')
  if (order_status === packing) return () => openCardPage({ page_id: cardPages.departures })
  return isInTransit(order) || order_status === posted ? () => onPress('track') : undefined
}

const isPaymentOverdue = ({ order_status, deadline }: Order) => order_status === unpaid && deadline * 1000 <= now()

export const StatusHeader = ({ order, isLoading, onPress }: StatusHeaderProps) => {
  const { order_status, status_desc, top_tips_desc } = order
  const act = tapAction(order, onPress)
  const waits = buttonsOf(order, 'page').some(({ weight }) => weight === 'waits')
  return (
    <Tappable className={`px-15 pt-15 pb-12 tapped:opacity-80 ${waits ? 'bg-butter' : ''}`} onClick={act}>
      <header className="flex flex-wrap items-center leading-28">
        <h2 className="mr-auto font-semibold text-20">
          <TappableLabel isTappable={Boolean(act)}>{status_desc}</TappableLabel>
        </h2>
        <TimeLeft order={order} />
        <RefundWait order={order} />
        {order_status === packing && <span className="text-14">查看航班表</span>}
        {act && !isPaymentOverdue(order) && <ChevronRight size={18} strokeWidth={1.5} className="-mr-4" aria-hidden />}
      </header>
      {top_tips_desc && (
        <p className="mt-2 font-medium text-14 leading-20">
          <WholeAmounts text={top_tips_desc} />
        </p>
      )}
      <LatestUpdate order={order} />
      {order_status === unpaid && <Due order={order} isLoading={isLoading} />}
      <ProgressSteps order={order} />
    </Tappable>
  )
}

const TimeLeft = ({ order: { order_status, deadline, show_countdown } }: { order: Order }) =>
  show_countdown &&
  (order_status === unpaid || order_status === stored) && (
    <DeadlineText end={deadline} prefix="还剩 " className={`text-14 ${endsSoon(deadline) ? 'text-amber' : ''}`} />
  )

export const RefundWait = ({ order: { refund_remain_time } }: { order: Order }) =>
  refund_remain_time * 1000 > now() && (
    <p className="text-13 text-slate">
      <CountdownText end={refund_remain_time} format={dayClock} endedText="00:00:00" className="font-medium text-ink" /> 后可退款
    </p>
  )

/** The order list doesn't know this amount, so a skeleton shows first. */
const Due = ({ order, isLoading }: Pick<StatusHeaderProps, 'order' | 'isLoading'>) => {
  const isKnown = Boolean(order.pay_amount_jp)
  if (!isKnown && !isLoading) return null
  const { pay_amount_jp, pay_amount, exchange_rate } = isKnown ? order : sampleSum
  const sum = (
    <PriceText
      isSum
      prefix="合计"
      amount={pay_amount_jp}
      yuan={pay_amount}
      rate={exchange_rate}
      size={30}
      unitSize={14}
      tone="ink"
    />
  )
  return <div className="mt-8 min-h-51">{isKnown ? sum : <Skeleton>{sum}</Skeleton>}</div>
}

const sampleSum = { pay_amount_jp: '5,000', pay_amount: '240.00', exchange_rate: '0.0480' }

const showsChanges = (order: Order) => statusInfoOf(order)?.step === orderSteps.seller || hasStatus(packing, posted)(order)

export const LatestUpdate = ({ order }: { order: Order }) => {
  const { status_desc, order_change, express_info } = order
  const [change] = order_change
  const [trackingEntry] = express_info?.express_list ?? []
  const latestUpdate = showsChanges(order)
    ? change && { text: change.note, time: change.created_at }
    : isInTransit(order) && trackingEntry && { text: trackingEntry.info, time: trackingEntry.time }
  return (
    latestUpdate && (
      <p className="mt-2 flex flex-wrap items-baseline gap-x-6 text-13 leading-20">
        {latestUpdate.text !== status_desc && <span>{latestUpdate.text}</span>}
        <time className="text-12 text-slate tabular-nums">{latestUpdate.time}</time>
      </p>
    )
  )
}
