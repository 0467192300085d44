import type { ExpressInfo, ParcelInfo } from '../../../../src/api/orders/parcel.ts'
import { orderSteps } from '../../../../src/api/orders/status.ts'
import { goodsPriceOf } from '../../../catalogue/freight/cargo.ts'
import { courierOf, isBySea, isDeclared } from '../../../catalogue/freight/lines.ts'
import { exchangeRate, toYuan } from '../../../catalogue/prices/money.ts'
import { fullTimeText, timeText } from '../../../catalogue/time.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { holds, isStage } from '../../../people/orders/holds.ts'
import { needsDocuments, type Order, reachedAt, rootOrder, statusText } from '../../../people/orders/order.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'
import type { Charge } from '../../../people/orders/shipping/freight.ts'
import { orderStepOf, stages } from '../../../people/orders/stages.ts'
import { warehousePhotoUrl } from '../../../people/orders/warehouse/warehousePhotoUrl.ts'
import { photoUrl } from '../../../pictures/urls.ts'

export function parcelRecord(orderOrPart: Order): JsonOf<ParcelInfo> | undefined {
  const order = rootOrder(orderOrPart)
  const { parcel } = order
  if (!parcel) return undefined
  const { quote, due, outgoingGrams, weightRefund = 0, paidAt = 0, coupons } = parcel
  const { route, charges, isInsured, weight, materials, saved } = quote
  const courier = courierOf(route.line)
  const yen = (name: Charge['name']) => charges.find((charge) => charge.name === name)?.yen
  const text = (name: Charge['name']) => String(yen(name) ?? 0)
  const photos = charges.find(({ name }) => name === 'photos')
  return {
    parcel_sn: parcel.sn,
    express_type: route.code,
    pay_time: timeText(paidAt),
    exchange_rate: String(exchangeRate),
    goods_weight: String(weight.onScale),
    shipping_fee_jp: String(due.paid),
    pay_shipping_fee: toYuan(due.paid).toFixed(2),
    discount_shipping_fee_jp: text('line'),
    // Shipping methods without insurance send no insurance fee, others at least 0.
    insure_fee_jp: courier && (yen('insurance') ?? 0),
    insure_amount_jp: courier && (isInsured ? goodsPriceOf(cargoOfOrders([order])) : 0),
    reinforce_service_fee_jp: text('reinforcement'),
    buffer_material_service_fee_jp: yen('materials') ?? 0,
    ext_data: { buffer_material_selected: materials.map(({ name, count }) => ({ name, pricing: 'qty', qty: count })) },
    climbing_fee_jp: text('stairs'),
    large_declare_fee_jp: yen('declaring') ?? 0,
    parcel_tax_fee_jp: yen('duty') ?? 0,
    // Shipping methods that declare their parcels explain the duty, even if there was nothing to pay.
    show_tariff_detail: isDeclared(route.line),
    express_diff_price_jp: text('owedShipping'),
    additional_fee_jp: text('owedOther'),
    coupon_deduct_jp: coupons.length ? String(saved) : '0',
    score: String(due.points),
    score_deduct_jp: String(due.points),
    balance_deduct_jp: String(due.balance),
    outgoing_image_service: photos && { applied: true, is_gifted: !photos.yen, price_jp: String(photos.yen) },
    ...(outgoingGrams &&
      ({
        outgoing_weight: String(outgoingGrams),
        outgoing_img: warehousePhotoUrl(photos && order.items[0]?.goods, photos && '-carton'),
        weight_diff_refund_amount: toYuan(weightRefund).toFixed(2),
      } satisfies JsonOf<ParcelInfo>)),
  }
}

export const trackingNumber = (order: Order) => rootOrder(order).parcel?.sn.replace(/\D/g, '')

function transitText({ to, outcome }: Order['history'][number], order: Order) {
  if (to === 'inspection' && outcome) return holds.inspection.endMessage?.join('，')
  if (to === 'inspection') return needsDocuments(order) ? '海关等待您提交查验信息。' : '海关正在查验包裹，通过后继续清关。'
  if (!isStage(to) || (orderStepOf(to) ?? orderSteps.payment) < orderSteps.flight) return undefined
  return stages[to].message?.join('，')
}

/** The carrier's reports since the parcel left the warehouse, the latest first. */
export function routeRecord(orderOrPart: Order): JsonOf<ExpressInfo> | undefined {
  const order = rootOrder(orderOrPart)
  if (!order.parcel || !reachedAt(order, 'shipped')) return undefined
  const reports = order.history.flatMap((step) => {
    const info = transitText(step, order)
    return info ? [{ info, time: fullTimeText(step.at) }] : []
  })
  const { line } = order.parcel.quote.route
  return {
    express_list: reports.reverse(),
    icon: photoUrl(isBySea(line) ? '1f6a2' : '2708'),
    express_name: line.name,
    express_id: trackingNumber(order),
    status: reachedAt(order, 'received') ? '已签收' : statusText(order),
  }
}
