import { servicesIn } from '~/api/checkout/serviceKinds'
import type { OrderGoods, OrderGoodsLine } from '~/api/orders/orderGoods'
import { goodsOf } from '~/api/orders/orderGoods'
import { showPaymentMethodSheet } from '~/features/payment/openers'
import { showServicesSheet } from '~/features/services/openers'

/** Returns whether the user has paid. */
export async function addServices(order_sn: string, line: OrderGoods | OrderGoodsLine) {
  const { order_goods_id } = line
  const services = await showServicesSheet({
    goods: { ...line.goods, ...goodsOf(line) },
    chosen: servicesIn(line),
    order: { order_sn, order_goods_id },
    scene: { paySource: line.pay_src },
  })
  return Boolean(services && (await showPaymentMethodSheet({ mode: 'services', order_sn, order_goods_id, services })))
}
