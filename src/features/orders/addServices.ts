import { serviceKinds, servicesIn } from '~/api/checkout/serviceKinds'
import type { OrderGoods, OrderGoodsLine } from '~/api/orders/orderGoods'
import { showPaymentMethodSheet } from '~/features/payment/openers'
import { showServicesSheet } from '~/features/services/openers'
import { showToastMessage } from '~/ui/feedback/feedback'
import { goodsOf } from './goodsOf'

/** Lets the user choose further services of the warehouse for a goods in an order, and pay for them. Answers whether he has paid. */
export async function addServices(order_sn: string, line: OrderGoods | OrderGoodsLine) {
  const { order_goods_id } = line
  const before = servicesIn(line)
  const services = await showServicesSheet({
    goods: { ...line.goods, ...goodsOf(line) },
    chosen: before,
    order: { order_sn, order_goods_id },
    scene: { paySource: line.pay_src },
    save: async (chosen) => {
      const hasMore = serviceKinds.some((kind) => chosen[kind] && chosen[kind] !== before[kind])
      if (!hasMore) showToastMessage('请选择增值服务')
      return hasMore
    },
  })
  return Boolean(services && (await showPaymentMethodSheet({ mode: 'services', order_sn, order_goods_id, services })))
}
