import { serviceTypes } from '../../../../src/api/orders/orderGoods.ts'
import { Refusal } from '../../../endpoint.ts'
import { correctedWeight } from '../course.ts'
import { refundPayment, refundText } from '../money.ts'
import type { Orders } from '../Orders.ts'
import { isMerged, type Order } from '../order.ts'
import { type Fee, type PaidService, paidServicesOf } from './services.ts'

const weighingsOf = (order: Order) => paidServicesOf(order).filter(({ type }) => type === serviceTypes.weighing)

export function reweighFee(orders: Orders, { order_sn }: { order_sn?: string }): Fee {
  const order = orders.findUnpackedOrRefuse(order_sn)
  if (isMerged(order)) throw new Refusal(4404, '合单订单会重新称重')
  if (weighingsOf(order).length) throw new Refusal(4406, '已重新称重')
  const begin = (service: PaidService) => orders.hold(order, 'reweigh', undefined, () => weigh(orders, order, service))
  return { order, title: '重新称重', type: serviceTypes.weighing, yen: 200, begin }
}

function weigh({ shopper }: Orders, order: Order, service: PaidService) {
  const weighed = { before: order.grams, after: correctedWeight(order) }
  order.grams = weighed.after
  service.weighed = weighed
  service.isDone = true
  if (weighed.after !== weighed.before) refundPayment(service, shopper)
  return { title: '重新称重完成', text: weighingText(weighed, service), link: `/reweigh_detail?value_add_sn=${service.sn}` }
}

export const weighingText = ({ before, after }: NonNullable<PaidService['weighed']>, { returned }: PaidService) =>
  after === before ? '重量与入库记录一致。' : `比入库记录轻${before - after}g，订单重量已更正，服务费${refundText(returned)}。`

/** `sn` is the number of the service or of the order. */
export function findWeighingOrRefuse(orders: Orders, sn?: string) {
  const service = orders.all
    .flatMap((order) => weighingsOf(order).filter((service) => service.sn === sn || order.sn === sn))
    .find(({ weighed }) => weighed)
  if (!service?.weighed) throw new Refusal(4001, '没有找到称重结果')
  return { weighed: service.weighed, service }
}
