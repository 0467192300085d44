import { largeStatus, type Order, payModels } from '~/api/orders/order'
import type { ParcelInfo } from '~/api/orders/parcel'
import { orderStatus, orderSteps } from '~/api/orders/status'
import { findKnownLine } from '~/api/shipping/knownLines'
import { openTariffEstimatePage } from '~/features/customs/openers'
import { isNonZeroNumber } from '~/ui/text/format'
import { groupDigits, yenText, yuanText } from '~/ui/text/price/amounts'
import { fullTime } from '~/ui/text/time/dates'
import { explainWeight } from '../explainWeight'
import { openSupplementaryFeePage } from '../openers'
import { charge, deduction, FigureWithPhotos, type OrderFact, OrderFacts, type PossibleFact } from '../parts/OrderFacts'
import { hasChildren, hasReached, isShipped } from '../statusInfo'

export const ShippingFacts = ({ order }: { order: Order }) =>
  order.order_pay_model === payModels.apart &&
  hasReached(order, orderSteps.warehouse) && <OrderFacts title="国际物流" facts={factsOf(order)} />

function factsOf(order: Order): PossibleFact[] {
  const { order_status, express_no, package_weight, safety_buckle, parcel_info: parcel } = order
  const isChosen = order_status !== orderStatus.stored
  const refund = isShipped(order) && parcel?.weight_diff_refund_amount
  const freight = parcel?.discount_shipping_fee_jp
  const materials = parcel && materialsText(parcel)
  return [
    isChosen && { label: '国际物流方式', value: order.shipping_way },
    express_no && { label: '物流单号', value: express_no, copyText: express_no },
    ...weights(order),
    refund && isNonZeroNumber(refund) && { label: '重量差异退款金额', value: yuanText(refund), isGood: true },
    isNonZeroNumber(package_weight) && { label: '包材重量', value: `${groupDigits(package_weight)}g` },
    isChosen && { label: '运费', value: freight && freight !== '0' ? yenText(freight) : '' },
    charge('机场调拨费', parcel?.allocated_price_jp),
    charge('大额出口申报费用', parcel?.large_declare_fee_jp),
    hasChildren(order) && charge('合单服务费', order.combine_service_fee_jp),
    charge('运费补差', parcel?.express_diff_price_jp),
    parcel && additionalFee(parcel),
    isChosen && isNonZeroNumber(parcel?.score) && deduction('积分抵扣', parcel?.score_deduct_jp),
    isChosen && deduction('优惠券抵扣', parcel?.coupon_deduct_jp),
    isChosen && deduction('余额抵扣', parcel?.balance_deduct_jp),
    parcel && duty(order, parcel),
    isChosen && charge('审核服务费', parcel?.superior_tax_fee_jp),
    isChosen &&
      parcel?.shipping_fee_jp && { label: '支付金额', value: <b className="font-semibold">{yenText(parcel.shipping_fee_jp)}</b> },
    parcel?.pay_time && { label: '支付时间', value: fullTime(parcel.pay_time) },
    parcel?.exchange_rate && { label: '结算汇率', value: parcel.exchange_rate },
    parcel && insurance(parcel),
    charge('加固服务费', parcel?.reinforce_service_fee_jp),
    charge('自选材料费用', parcel?.buffer_material_service_fee_jp),
    materials && { label: '自选材料', value: materials },
    charge('上楼费用', parcel?.climbing_fee_jp),
    Boolean(parcel?.insure_fee_jp) && charge('保额声明价值', parcel?.insure_amount_jp),
    charge('弃件服务费', parcel?.discard_service_fee_jp),
    charge('燃油耗材附加费', parcel?.fuel_surcharge_fee_jp),
    safety_buckle && { label: '安全扣编码', value: safety_buckle },
  ]
}

function weights(order: Order): PossibleFact[] {
  const { show_vol_weight, large_status, parcel_info: parcel, isPrePackageCompleted } = order
  if (show_vol_weight || large_status === largeStatus.accepted)
    return [
      { label: '实际重量', value: `${order.weight}kg` },
      { label: '体积重量', value: `${order.vol_weight}kg` },
      { label: '包裹体积', value: `${order.volume}m³` },
    ]
  const photos = parcel?.outgoing_image_service
  const hasLeft = isShipped(order)
  const weight = parcel?.goods_weight || order.goods_weight
  return [
    isNonZeroNumber(weight) && {
      label: '订单重量',
      value: `${groupDigits(weight)}g`,
      help: () => explainWeight(isPrePackageCompleted),
    },
    hasLeft && {
      label: '出库称重',
      value: (
        <FigureWithPhotos images={parcel?.outgoing_img ? [parcel.outgoing_img] : []} word="查看返图">
          {parcel?.outgoing_weight && `${groupDigits(parcel.outgoing_weight)}g`}
        </FigureWithPhotos>
      ),
    },
    hasLeft && (photos?.applied || photos?.is_gifted) && { label: '出库返图', value: yenText(photos.price_jp) },
  ]
}

function additionalFee({ additional_fee_jp, parcel_sn }: ParcelInfo) {
  const fact = charge('其他补缴费用', additional_fee_jp)
  return fact && { ...fact, help: () => openSupplementaryFeePage({ parcel_sn }) }
}

function duty({ order_sn, order_status }: Order, parcel: ParcelInfo): OrderFact | false {
  const { parcel_tax_fee_jp: yen, show_tariff_detail, express_type, is_superior_tax } = parcel
  if (!(show_tariff_detail || (order_status !== orderStatus.stored && yen))) return false
  const query = { order_sns: [order_sn], express_type: express_type || undefined }
  return {
    label: '关税',
    value: yen === undefined ? '' : yenText(yen),
    help: () => openTariffEstimatePage({ query, is_superior_tax, scene: { kind: 'orderDetail' } }),
  }
}

function insurance({ insure_fee_jp, express_type }: ParcelInfo): OrderFact | false {
  if (insure_fee_jp) return charge(`${findKnownLine(express_type)?.courier ?? '顺丰'}保价费用`, insure_fee_jp)
  return insure_fee_jp === 0 && express_type.toUpperCase() !== 'JP_EMS' && { label: '顺丰保价费用', value: '未保价' }
}

const materialsText = ({ ext_data }: ParcelInfo) =>
  ext_data?.buffer_material_selected.map(({ name, pricing, qty }) => (pricing === 'qty' ? `${name}x${qty}` : name)).join(',')
