import { day } from '../../catalogue/time.ts'

/** The status of an order, as the app knows it. */
export type OrderStatus = 0 | 10 | 11 | 20 | 30 | 40 | 50 | 60 | 61 | 70 | 71 | 80 | 90 | 91 | 92

/** One stage on the road of an order or a parcel. */
export interface Stage<Name> {
  /** Nothing for a bid, which becomes an order once it wins. */
  status?: OrderStatus
  /** What the shopper reads. */
  title: string
  /** What follows by itself: after so many days at the thing's own pace, or after that time on the clock. */
  next?: { to: Name; days: number } | { to: Name; after: number }
  /** What the shopper is told when it begins. */
  news?: [title: string, text: string]
}

/** How long an order waits for its payment. */
export const paymentTime = day

export type OrderStage =
  | 'unpaid'
  | 'bidding'
  | 'outbid'
  | 'won'
  | 'lost'
  | 'withdrawn'
  | 'paid'
  | 'bought'
  | 'stored'
  | 'travelling'
  | 'received'
  | 'shown'
  | 'cancelled'
  | 'expired'
  | 'forfeited'
  | 'refunded'
  | 'rejected'

/** While an order travels, its parcel knows more. */
export const orderStages: Record<OrderStage, Stage<OrderStage>> = {
  unpaid: { status: 0, title: '待支付', next: { to: 'expired', after: paymentTime } },
  bidding: { title: '出价中', news: ['已为您出价', '出价被超过或竞拍结束时会通知您。'] },
  outbid: { title: '出价被超过', news: ['出价被超过', '款项已退回，竞拍结束前可以重新出价。'] },
  won: { status: 11, title: '已得标', next: { to: 'stored', days: 3 }, news: ['恭喜得标', '卖家发货后，商品会先到东京仓。'] },
  lost: { title: '未得标', news: ['竞拍已结束', '这次没有得标，款项已经退回。'] },
  withdrawn: { title: '已取消出价', news: ['出价已取消', '款项已原路退回。'] },
  paid: { status: 10, title: '已支付', next: { to: 'bought', days: 1 }, news: ['付款成功', '我们正在向卖家下单。'] },
  bought: {
    status: 11,
    title: '已代购',
    next: { to: 'stored', days: 3 },
    news: ['已向卖家买下', '卖家发货后，商品会先到东京仓。'],
  },
  stored: {
    status: 20,
    title: '已入库',
    next: { to: 'forfeited', after: 60 * day },
    news: ['商品已到达东京仓', '验货完成，可以申请寄出了。'],
  },
  travelling: { status: 50, title: '待收货' },
  received: { status: 60, title: '待晒单' },
  shown: { status: 61, title: '已完成' },
  cancelled: { status: 70, title: '已取消' },
  expired: { status: 71, title: '已过期', news: ['订单已取消', '超过24小时没有付款。'] },
  forfeited: { status: 80, title: '存储过期', news: ['商品存储过期', '存放超过60天的商品已按规定处理。'] },
  rejected: { status: 91, title: '已拒绝', news: ['卖家没有接受您的价格', '款项已全额退还。'] },
  refunded: { status: 90, title: '已退款', news: ['退款已原路退回', '款项已全额退还。'] },
}

export type ParcelStage = 'packing' | 'packed' | 'sent' | 'customs' | 'delivered' | 'received'

export const parcelStages: Record<ParcelStage, Stage<ParcelStage>> = {
  packing: { status: 30, title: '打包中', next: { to: 'packed', days: 1 }, news: ['已收到发货申请', '仓库正在打包您的包裹。'] },
  packed: { status: 40, title: '待出库', next: { to: 'sent', days: 1 }, news: ['包裹已打包', '马上交给物流公司。'] },
  sent: { status: 50, title: '运输中', next: { to: 'customs', days: 2 }, news: ['包裹已从日本寄出', '途中可以随时查看物流。'] },
  customs: {
    status: 50,
    title: '清关中',
    next: { to: 'delivered', days: 3 },
    news: ['包裹正在清关', '清关完成后交给国内快递派送。'],
  },
  delivered: {
    status: 50,
    title: '已送达',
    next: { to: 'received', after: 7 * day },
    news: ['包裹已送达', '收到后请确认收货，7天后自动确认。'],
  },
  received: { status: 60, title: '已签收', news: ['包裹已签收', '喜欢的话，晒单可得50积分。'] },
}
