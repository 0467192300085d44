import { day, minute } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { type Order, type OrderStatus, ordersOf } from '../orders.ts'
import type { Message } from './message.ts'

interface Step {
  /** After the order was made. */
  after: number
  title: string
  text: string
}

const bought: Step = { after: 12 * minute, title: '付款成功', text: '我们正在向卖家下单。' }
const stored: Step = { after: 5 * day, title: '商品已到达东京仓', text: '验货完成，可以申请寄出了。' }
const sent: Step = { after: 12 * day, title: '包裹已从日本寄出', text: '预计7～12天送达，途中可以随时查看物流。' }
const received: Step = { after: 22 * day, title: '包裹已签收', text: '喜欢的话，晒单可得50积分。' }

/** What an order has been through when it is there. */
const roads: Record<OrderStatus, Step[]> = {
  0: [{ after: 0, title: '订单待付款', text: '商品会为您保留24小时。' }],
  10: [bought],
  30: [bought, stored],
  50: [bought, stored, sent],
  60: [bought, stored, sent, received],
  61: [bought, stored, sent, received],
  70: [{ after: day, title: '订单已取消', text: '超过24小时没有付款。' }],
  80: [bought, { after: 2 * day, title: '退款已原路退回', text: '卖家告知商品已售出，款项全额退还。' }],
}

const newsOf = ({ sn, status, goods, orderedAt }: Order) =>
  roads[status].map(
    ({ after, title, text }): Message => ({
      kind: 2,
      title,
      img: goods.pictures[0],
      content: `${text}<br>${goods.nameZh}`,
      action: `vo://mall/order_detail?order_sn=${sn}`,
      at: orderedAt + after,
    }),
  )

/** What became of each order, step by step. */
export const orderNews = (shopper: Shopper) => ordersOf(shopper).flatMap(newsOf)
