import { hasAnyService } from '~/api/checkout/services'
import type { OrderGoods, OrderGoodsLine } from '~/api/orders/orderGoods'
import { showPaymentMethodSheet } from '~/features/payment/openers'
import { showServicesSheet } from '~/features/services/openers'
import { showToastMessage } from '~/ui/feedback/feedback'

/** Lets the user choose what else the warehouse does for a goods of an order, and pay for it. Answers whether it was paid. */
export async function addServices(order_sn: string, line: OrderGoods | OrderGoodsLine) {
  const { goods, order_goods_id, pid, site_id, pic_type, packaging_type, insurance_type, authenticate_type } = line
  const services = await showServicesSheet({
    goods: { ...goods, pid: goods?.pid || pid, site_id: goods?.site_id || site_id },
    chosen: { pic_type, packaging_type, insurance_type, authenticate_type },
    order: { order_sn, order_goods_id },
    save: async (chosen) => {
      if (!hasAnyService(chosen)) showToastMessage('请选择增值服务')
      return hasAnyService(chosen)
    },
  })
  return Boolean(services && (await showPaymentMethodSheet({ mode: 'services', order_sn, order_goods_id, services })))
}
