import { Truck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import type { OrderListItem } from '~/api/orders/listItem'
import { goodsOf } from '~/api/orders/orderGoods'
import { orderStatus } from '~/api/orders/status'
import { GoodsPhotoStrip } from '~/ui/goods/GoodsPhotoStrip'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { goodsLabel } from '~/ui/goods/goodsLabel'
import { useGuides } from '~/ui/guide/useGuides'
import { Button } from '~/ui/input/Button'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { Section } from '~/ui/layout/Section'
import { useDeadline } from '~/ui/state/hooks/useDeadline'
import { DeadlineText } from '~/ui/text/time/CountdownText'
import { dayText } from '~/ui/text/time/dates'
import { VipBadge } from '~/ui/vip/VipBadge'
import { buttonsOf, type OrderButton } from '../buttons'
import { openOrderDetailPage } from '../openers'
import { orderActions } from '../orderActions'
import { placePicture } from '../parts/placePicture'
import { priorityQuota } from '../priority/priorityQuota'
import { isInTransit, statusInfoOf } from '../statusInfo'
import { CardFacts, CardTotal } from './CardFacts'
import { OrderSites } from './OrderSites'

interface OrderCardProps {
  order: OrderListItem
  onOpen: () => unknown
  /** Called when the time to pay or to ship is over, to reload the order. */
  onStale: () => unknown
}

export const OrderCard = ({ order, onOpen, onStale }: OrderCardProps) => {
  useDeadline(order.deadline, onStale)
  const buttons = buttonsOf(order, 'list')
  const card = useRef<HTMLElement>(null)
  useGuides(
    buttons.some(({ action }) => action === 'merge'),
    [['mergeOrderTip', card]],
  )
  const isUnpaid = order.order_status === orderStatus.unpaid
  return (
    <article>
      <Section ref={card} className="overflow-clip">
        <Tappable onClick={onOpen}>
          <Header order={order} />
          {order.goods_list.length > 1 ? <ManyGoods order={order} /> : <OneGoods order={order} />}
          <div className={waitsForUser(order, buttons) ? 'bg-butter pt-12' : ''}>
            {isUnpaid && (
              <div className="px-15 pb-6">
                <CardTotal order={order} size={20} />
              </div>
            )}
            <LatestUpdate order={order} />
            <Footer order={order} buttons={buttons} />
          </div>
        </Tappable>
      </Section>
    </article>
  )
}

/** Goods in the warehouse also wait, but for weeks, so only packed ones are marked. */
const waitsForUser = ({ btn_map }: OrderListItem, buttons: OrderButton[]) =>
  buttons.some(({ action, weight }) => weight === 'waits' && (action !== 'choose' || btn_map?.choose_express_btn_text))

const Header = ({ order }: { order: OrderListItem }) => {
  const { order_status, status_desc, sort_time, created_at } = order
  const picture = placePicture({ order_status })
  const status = status_desc.split('|').at(-1)
  return (
    <header className="flex items-center justify-between gap-12 px-15 pt-12 text-14 leading-22">
      <p className="flex min-w-0 items-center gap-6">
        <OrderSites order={order} />
        <small className="shrink-0 text-12 text-slate tabular-nums">
          {dayText(sort_time.includes('-') ? sort_time : created_at)}
        </small>
      </p>
      <TappableLabel
        isTappable
        ariaLabel={`${goodsLabel(order.goods_list, order.goods_count)}，${status}`}
        className="flex shrink-0 items-center gap-4"
      >
        {picture && <img src={picture} alt="" className="size-20" />}
        <b
          className={
            statusInfoOf(order)?.isOver && order_status !== orderStatus.posted ? 'font-normal text-slate' : 'font-semibold'
          }
        >
          {status}
        </b>
      </TappableLabel>
    </header>
  )
}

const OneGoods = ({ order }: { order: OrderListItem }) => {
  const [line] = order.goods_list
  return (
    <GoodsRow goods={line ? goodsOf(line) : {}} onClick={null} className="px-15 pt-10 pb-12 [--photo:96px]">
      <span className="-mt-4 mb-auto text-12 text-slate">x{line?.buy_count || ''}</span>
      <CardFacts order={order} />
    </GoodsRow>
  )
}

const ManyGoods = ({ order }: { order: OrderListItem }) => (
  <div className="grid gap-8 px-15 pt-10 pb-12">
    <GoodsPhotoStrip goods={order.goods_list.map(goodsOf)} count={order.goods_count} size={96} />
    <CardFacts order={order} />
  </div>
)

const LatestUpdate = ({ order: { order_status, bottom_tips_desc, express_info } }: { order: OrderListItem }) => (
  <div className="grid gap-8 px-15 pb-12 text-13 leading-19 empty:hidden">
    {bottom_tips_desc && <p className="font-medium text-amber">{bottom_tips_desc}</p>}
    {isInTransit({ order_status }) && express_info?.info && (
      <p className="flex gap-8">
        <Truck size={16} strokeWidth={1.75} className="mt-1 shrink-0" aria-hidden />
        <span className="min-w-0">
          {express_info.info}
          {express_info.time && <small className="block text-12 text-slate">{express_info.time}</small>}
        </span>
      </p>
    )}
  </div>
)

const Footer = ({ order, buttons }: { order: OrderListItem; buttons: OrderButton[] }) => {
  const press = async ({ action }: OrderButton) => {
    const isDone = await orderActions[action](order, 'orderList')
    if (isDone && action === 'pay') void openOrderDetailPage({ order_sn: order.order_sn, isJustPaid: true })
  }
  return (
    <footer className="flex flex-wrap items-center justify-between gap-8 px-15 pb-12 empty:hidden">
      <TimeToPay order={order} />
      {buttons.length > 0 && (
        <div className="ml-auto flex flex-wrap justify-end gap-8">
          {buttons.map((button) => (
            <Button key={button.action} variant={lookOf(button)} size="small" onClick={() => press(button)}>
              {button.action === 'priority' && <OwnLevelBadge />}
              {button.text}
            </Button>
          ))}
        </div>
      )}
    </footer>
  )
}

const lookOf = ({ action, weight }: OrderButton) => (action === 'pay' ? 'primary' : weight ? 'next' : 'secondary')

/** Keeps its space while loading, so that the buttons don't move. */
const OwnLevelBadge = observer(function OwnLevelBadge() {
  const { value: quota, isLoading } = priorityQuota
  if (!quota && !isLoading) return null
  return (
    <span className={`contents ${quota ? '' : '*:invisible'}`}>
      <VipBadge level={quota ? quota.user_vip_level : 1} />
    </span>
  )
})

const TimeToPay = ({ order: { order_status, deadline, show_countdown } }: { order: OrderListItem }) =>
  order_status === orderStatus.unpaid &&
  show_countdown &&
  deadline > 0 && (
    <p className="text-12 text-slate leading-16">
      支付倒计时
      <DeadlineText end={deadline} prefix="剩余 " className="block text-13 text-amber" />
    </p>
  )
