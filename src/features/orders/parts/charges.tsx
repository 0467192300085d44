import type { Order } from '~/api/orders/order'
import { yenText } from '~/ui/text/price/amounts'
import { freightDifference } from '../fees/freightDifference'
import { charge, type PossibleFact } from './OrderFacts'

/** With `showsFreeShipping`, the freight within Japan shows even if it was free. */
export const chargesBesidePrice = (order: Order, { showsFreeShipping = false } = {}): PossibleFact[] => [
  charge('消费税', order.total_tax_fee_jp),
  charge('手续费', order.service_fee_jp),
  showsFreeShipping
    ? { label: '日本国内运费', value: yenText(order.jp_shipping_fee_jp) }
    : charge('日本国内运费', order.jp_shipping_fee_jp),
  charge('骏河屋通贩手续费', order.trafficker_fee_jp),
  charge('代留言服务费', order.goods_ask_jp),
  ...order.value_add_service_list.map(({ service_name, service_fee }) => ({ label: service_name, value: service_fee })),
  charge('安心鉴定', order.authenticate_jp),
  freightDifference(order),
]
