import type * as api from '../../../src/api/aftersales/services.ts'
import { exchangeRate, toYuan } from '../../catalogue/prices/money.ts'
import { timeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, Refusal, type ResponseOf } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import type { Order } from '../../people/orders/order.ts'
import { photosFee } from '../../people/orders/shipping/freight.ts'
import { findWeighingOrRefuse, weighingText } from '../../people/orders/warehouse/reweighing.ts'
import { paidServicesOf, photosAtDeparture } from '../../people/orders/warehouse/services.ts'
import { photoUrl } from '../../pictures/urls.ts'
import { goodsLeftIn } from '../orders/records/goods.ts'
import { type PaymentRecord, paidFor, paymentOf } from '../orders/records/money.ts'

const offerRecord = (order: Order, service_tip: string, example: string): JsonOf<api.ServiceOffer> => ({
  order_goods_list: goodsLeftIn(order),
  order_info: { goods_weight: String(order.grams) },
  service_tip,
  example_pic: photoUrl(example),
})

export const reweighOffer = (order: Order) =>
  offerRecord(
    order,
    '仓库将重新称量商品并拍照。<b>重量与入库记录不符时，全额退还服务费</b>，并按新的重量计算国际运费。',
    'carton-bench-wide',
  )

const paymentRecord = ({ due, returned, yuan, at = 0 }: PaymentRecord): JsonOf<api.ServicePayment> => ({
  balance_deduct_jp: String(due.balance),
  pay_amount_rmb: yuan.paid.toFixed(2),
  pay_time: timeText(at),
  refund_amount_rmb: yuan.returned.toFixed(2),
  refund_deduct_jp: String(returned.balance),
})

const servicePayments = (order: Order): JsonOf<api.ServicePayment>[] =>
  paidServicesOf(order).map(
    (service): JsonOf<api.ServicePayment> => ({
      type: 'value_add',
      service_name: service.title,
      service_fee_jp: String(service.due.paid + service.due.balance),
      ...paymentRecord(paymentOf(service)),
    }),
  )

export const warehouseServices: Endpoints = {
  '/ValueAddService/outgoingImageServicePreview': (
    { order_sn }: FieldsOf<typeof api.valueAddServiceOutgoingImageServicePreview>,
    { user },
  ): ResponseOf<typeof api.valueAddServiceOutgoingImageServicePreview> => {
    const order = ordersOf(user).findUnpackedOrRefuse(order_sn)
    const photos = photosAtDeparture([order])
    if (photos === 'paid') throw new Refusal(4408, '已申请出库返图')
    const yen = photos === 'free' ? 0 : photosFee
    return {
      ...offerRecord(
        order,
        '打包完成、封箱之前，仓库为您拍摄<b>箱内摆放</b>。包裹寄出后，可在订单详情的国际物流中查看。',
        'carton-tokkuri-bench-wide',
      ),
      page_title: '出库返图',
      example_section_title: '出库返图示例',
      order_price_jp: String(yen),
      pay_amount_rmb: toYuan(yen).toFixed(2),
      exchange_rate: String(exchangeRate),
      pay_tip: yen ? '随国际运费一起支付' : '稳途护PLUS 尊享已赠送',
      apply_button_text: '申请出库返图',
    }
  },
  '/ValueAddService/applyOutgoingImage': ({ order_sn }: FieldsOf<typeof api.valueAddServiceApplyOutgoingImage>, { user }) => {
    const order = ordersOf(user).findUnpackedOrRefuse(order_sn)
    order.wantsPhoto = true
    return { message: photosAtDeparture([order]) === 'free' ? '申请成功，无需付费。' : '申请成功，费用将随国际运费一起支付。' }
  },
  '/ValueAddService/getReweighStatus': (
    { value_add_sn }: FieldsOf<typeof api.valueAddServiceGetReweighStatus>,
    { user },
  ): ResponseOf<typeof api.valueAddServiceGetReweighStatus> => {
    const { weighed, service } = findWeighingOrRefuse(ordersOf(user), value_add_sn)
    return {
      original_weight: weighed.before,
      new_weight: weighed.after,
      picture_url: photoUrl('carton-bench-wide'),
      weight_status_desc: weighingText(weighed, service),
    }
  },
  '/Order/getValueAddServiceList': (
    { order_sn }: FieldsOf<typeof api.orderGetValueAddServiceList>,
    { user },
  ): ResponseOf<typeof api.orderGetValueAddServiceList> => {
    const orders = ordersOf(user)
    const order = orders.findVisibleOrRefuse(order_sn)
    const paid = paidFor(order, orders)
    // The page has no row for what the balance paid, so this is the payment app's amount, like the yuan below it.
    const orderPayment: JsonOf<api.ServicePayment> = {
      type: 'order_pay',
      service_name: '订单支付',
      service_fee_jp: String(paid.due.paid),
    }
    // A merged order also lists the services that were paid with its children.
    const inside = order.madeBy ? order.children : []
    return [...(paid.at ? [{ ...orderPayment, ...paymentRecord(paid) }] : []), ...[order, ...inside].flatMap(servicePayments)]
  },
}
