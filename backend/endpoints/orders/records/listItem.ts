import type { OrderListItem } from '../../../../src/api/orders/listItem.ts'
import { messagesPrice } from '../../../catalogue/prices/bill.ts'
import { inYen, yenDigits } from '../../../catalogue/prices/money.ts'
import { timeText } from '../../../catalogue/time.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { goodsLine } from '../../../people/orders/goodsLine.ts'
import type { Orders } from '../../../people/orders/Orders.ts'
import {
  canAddServices,
  countOf,
  holdCodeOf,
  type Order,
  type OrderItem,
  orderedAt,
  reachedAt,
  statusOf,
  statusText,
} from '../../../people/orders/order.ts'
import { chargeYen } from '../../../people/orders/shipping/freight.ts'
import { shopOf, tipFor, typeOf } from './detail.ts'
import { flagsOf } from './flags.ts'
import { routeRecord } from './parcel.ts'

export const changedAt = ({ history }: Order) => history.at(-1)?.at ?? 0

/** Puts goods of which nothing is left at the end, since the app's list orders services for the first item. */
const putMissingLast = (items: OrderItem[]) => [...items].sort((a, b) => Number(!countOf(a)) - Number(!countOf(b)))

export function listItem(order: Order, orders: Orders): JsonOf<OrderListItem> {
  const { parcel, items } = order
  const first = items.find(countOf)
  const sentAt = reachedAt(order, 'shipped')
  const [last] = routeRecord(order)?.express_list ?? []
  return {
    id: order.id,
    order_sn: order.sn,
    order_status: statusOf(order),
    status_desc: statusText(order),
    order_type: typeOf(order),
    status: holdCodeOf(order),
    created_at: timeText(orderedAt(order)),
    site_id: shopOf(order).site_id,
    goods_list: putMissingLast(items).map((item) =>
      goodsLine(item, { id: item.id, order_goods_id: item.id, pay_src: order.options.source }),
    ),
    goods_count: items.length,
    pay_amount_jp: yenDigits(order.bill.total),
    net_shipping_fee_jp: parcel && inYen(chargeYen(parcel.quote, 'line')),
    goods_ask_jp: messagesPrice(items),
    ...flagsOf(order, orders),
    enable_buy_value_add_pic: Boolean(canAddServices(order) && first && !first.isLarge && !first.services.pic_type),
    bottom_tips_desc: tipFor(order, orders),
    btn_map: order.packed && order.stage === 'stored' ? { choose_express_btn_text: '支付国际运费' } : undefined,
    goods_weight: order.grams ? String(order.grams) : '',
    shipping_time: sentAt ? timeText(sentAt) : undefined,
    outgoing_weight: sentAt ? String(parcel?.outgoingGrams ?? '') : undefined,
    express_info: last && { id: order.id, time: last.time, info: last.info },
  }
}
