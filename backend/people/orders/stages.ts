import { type OrderStatus, type OrderStep, orderStatus, orderStatusInfo, orderSteps } from '../../../src/api/orders/status.ts'
import { type bidStatus, type OrderListCode, orderListTabs } from '../../../src/api/orders/tabs.ts'
import { pointsFor } from '../../catalogue/activities/pointsFor.ts'
import { daysToBuy } from '../../catalogue/freight/journey.ts'
import { day } from '../../catalogue/time.ts'

export type StageMessage = [title: string, text: string]

/** `back` is empty if no money was returned. */
type RefundMessage = [title: string, text: (back: string) => string]

interface Stage {
  /** The status that the app shows at this stage. A bid has none until it wins. */
  status?: OrderStatus
  title: string
  /** The step that users see, if it isn't that of the status. */
  step?: OrderStep
  /** The status of a bid whose order is at this stage. None: won. */
  bid?: keyof typeof bidStatus
  /** The next stage, if it comes by itself: after `days` of the order's own time, or after so many milliseconds. */
  next?: { to: OrderStage; days: number } | { to: OrderStage; after: number }
  message?: StageMessage | RefundMessage
}

/** How long the warehouse stores goods, unless the shopper's level allows more. */
export const storageTime = 60 * day

export const whenForfeited = '商品超过免费存储期，已由仓库销毁，款项不予退还'

export type OrderStage =
  | 'unpaid'
  | 'bidding'
  | 'outbid'
  | 'lost'
  | 'withdrawn'
  | 'paid'
  | 'bought'
  | 'won'
  | 'stored'
  | 'packing'
  | 'packed'
  | 'shipped'
  | 'customs'
  | 'delivered'
  | 'received'
  | 'posted'
  | 'cancelled'
  | 'expired'
  | 'forfeited'
  | 'refunded'
  | 'rejected'
  | 'closed'

export const stages: Record<OrderStage, Stage> = {
  unpaid: { status: orderStatus.unpaid, title: '待支付', bid: 'running', next: { to: 'expired', after: day } },
  bidding: { title: '出价中', bid: 'running', message: ['已为您出价', '出价被超过或竞拍结束时会通知您。'] },
  outbid: { title: '出价被超过', bid: 'running', message: ['出价被超过', (back) => `${back}，竞拍结束前可以重新出价。`] },
  lost: { title: '未得标', bid: 'lost', message: ['竞拍已结束', '这次没有得标。款项在出价被超过时已经退回。'] },
  withdrawn: { title: '已取消出价', bid: 'calledOff', message: ['出价已取消', (back) => `${back}。`] },
  paid: {
    status: orderStatus.paid,
    title: '已支付',
    next: { to: 'bought', days: daysToBuy },
    message: ['付款成功', '我们正在向卖家下单。'],
  },
  bought: {
    status: orderStatus.bought,
    title: '已代购',
    next: { to: 'stored', days: 3 },
    message: ['已向卖家买下', '卖家发货后，商品会先到东京仓。'],
  },
  won: {
    status: orderStatus.bought,
    title: '已得标',
    next: { to: 'stored', days: 3 },
    message: ['恭喜得标', (back) => `${back && `成交价低于出价，${back}。`}卖家发货后，商品会先到东京仓。`],
  },
  stored: {
    status: orderStatus.stored,
    title: '已入库',
    next: { to: 'forfeited', after: storageTime },
    message: ['商品已入库', '可以选择邮寄方式了。'],
  },
  packing: {
    status: orderStatus.packing,
    title: '打包中',
    next: { to: 'packed', days: 1 },
    message: ['已收到发货申请', '仓库正在打包您的包裹。'],
  },
  packed: {
    status: orderStatus.packed,
    title: '待出库',
    next: { to: 'shipped', days: 1 },
    message: ['包裹已打包', '马上交给物流公司。'],
  },
  shipped: {
    status: orderStatus.shipped,
    title: '运输中',
    next: { to: 'customs', days: 2 },
    message: ['包裹已从日本寄出', '途中可以随时查看物流。'],
  },
  customs: {
    status: orderStatus.shipped,
    title: '清关中',
    step: orderSteps.customs,
    next: { to: 'delivered', days: 3 },
    message: ['包裹正在清关', '清关完成后交给国内快递派送。'],
  },
  delivered: {
    status: orderStatus.shipped,
    title: '已送达',
    step: orderSteps.home,
    next: { to: 'received', after: 7 * day },
    message: ['包裹已送达', '收到后请确认收货，7天后自动确认。没有收到？在“查看物流”里点“开箱照片”反馈。'],
  },
  received: {
    status: orderStatus.received,
    title: '待晒单',
    message: ['包裹已签收', `喜欢的话，晒单可得${pointsFor.post}积分。`],
  },
  posted: { status: orderStatus.posted, title: '已完成' },
  cancelled: { status: orderStatus.cancelled, title: '已取消', bid: 'calledOff' },
  expired: {
    status: orderStatus.expired,
    title: '已过期',
    bid: 'calledOff',
    message: ['订单已取消', (back) => `付款时限已过${back && `，${back}`}。`],
  },
  forfeited: {
    status: orderStatus.forfeited,
    title: '存储过期',
    message: ['商品存储过期', `${whenForfeited}。`],
  },
  refunded: { status: orderStatus.refunded, title: '已退款', bid: 'calledOff', message: ['订单已退款', (back) => `${back}。`] },
  rejected: {
    status: orderStatus.rejected,
    title: '已拒绝',
    message: ['卖家没有接受您的价格', (back) => `${back}。`],
  },
  closed: { status: orderStatus.closed, title: '已关闭' },
}

/** How far the goods of an order have come at a stage, or `undefined` for bids and for goods that never come. */
export function orderStepOf(stage: OrderStage) {
  const { status, step } = stages[stage]
  return status === undefined ? undefined : (step ?? orderStatusInfo[status].step)
}

const tabs: Record<OrderStatus, OrderListCode> = {
  [orderStatus.unpaid]: orderListTabs.pendingPay,
  [orderStatus.paid]: orderListTabs.paid,
  [orderStatus.bought]: orderListTabs.paid,
  [orderStatus.stored]: orderListTabs.inHouse,
  [orderStatus.packing]: orderListTabs.inHouse,
  [orderStatus.packed]: orderListTabs.inHouse,
  [orderStatus.shipped]: orderListTabs.pendingReceive,
  [orderStatus.received]: orderListTabs.pendingExhibition,
  [orderStatus.posted]: orderListTabs.finished,
  [orderStatus.cancelled]: orderListTabs.canceled,
  [orderStatus.expired]: orderListTabs.canceled,
  [orderStatus.forfeited]: orderListTabs.expired,
  [orderStatus.refunded]: orderListTabs.refunded,
  [orderStatus.rejected]: orderListTabs.refunded,
  [orderStatus.closed]: orderListTabs.all,
}

export const isOnTab = (status: OrderStatus, tab: OrderListCode) => tab === orderListTabs.all || tabs[status] === tab
