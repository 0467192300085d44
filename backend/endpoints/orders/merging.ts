import { fragileRisk, mergingReview } from '../../../src/api/orders/merging.ts'
import type * as api from '../../../src/api/orders/operations.ts'
import { type CombinableOrder, tradeFiling } from '../../../src/api/orders/order.ts'
import { filingStatus } from '../../../src/api/shipping/codes.ts'
import type { ShippingLine } from '../../../src/api/shipping/line.ts'
import { boxWeight, weightOfCargo } from '../../catalogue/freight/cargo.ts'
import { objectionToRoute } from '../../catalogue/freight/objections.ts'
import { sum } from '../../catalogue/lists.ts'
import { inYen, toYuan } from '../../catalogue/prices/money.ts'
import {
  confirmationNeeded,
  type Endpoints,
  type FieldsOf,
  type JsonOf,
  parseIds,
  parseList,
  type ResponseOf,
} from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { addressesOf } from '../../people/account/addresses.ts'
import { filingsOf, lowestStatus } from '../../people/orders/customs/filing.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { type Order, orderedAt, rootOrder } from '../../people/orders/order.ts'
import { cargoOfOrders } from '../../people/orders/shipping/cargo.ts'
import { declaringFee, findRoute, mergingFee, quoteFreight } from '../../people/orders/shipping/freight.ts'
import { canMerge, objectionToMerging } from '../../people/orders/together/joining.ts'
import { keepsBox } from '../../people/orders/warehouse/services.ts'
import { row } from '../shipping/helpers/charges.ts'
import { offersFor } from '../shipping/helpers/offers.ts'
import { freightTermsOf } from '../shipping/helpers/pricing.ts'
import { onOrder } from './orders.ts'
import { orderRecord } from './records/detail.ts'

function addressNamed(shopper: Shopper, id?: string) {
  if (!id) return undefined
  const others = ordersOf(shopper).all.flatMap(({ address }) => address ?? [])
  return [...addressesOf(shopper).list, ...others].find((address) => address.id === id)
}

const isFiledAsTrade = (order: Order) =>
  order.items.every((item) => lowestStatus(['NBHTT_BC'], filingsOf(item, order)) === filingStatus.passed)

function priceOfSeparateParcels(shopper: Shopper, orders: Order[], code: string) {
  const route = findRoute(code)
  const cargos = orders.map((order) => cargoOfOrders([order]))
  if (!route || cargos.some((cargo) => objectionToRoute(route, cargo))) return undefined
  const { debt = 0, ...standing } = freightTermsOf(shopper)
  return debt + sum(cargos.map((cargo) => quoteFreight(cargo, route, {}, standing).total))
}

/**
 * Adds to a shipping method's bill what the orders would cost apart. Together they can cost more, since the duty counts the whole
 * parcel.
 */
function withSeparatePrice(line: JsonOf<ShippingLine>, shopper: Shopper, orders: Order[]): JsonOf<ShippingLine> {
  const apart = line.can_select ? priceOfSeparateParcels(shopper, orders, line.type ?? '') : undefined
  if (apart === undefined) return line
  const isDearer = Number(line.zh_shipping_fee_jp) > apart
  const about = row(isDearer ? '分开寄更省，共需' : '如果分开寄，共需', apart, {
    text: { value: inYen(apart), style: { color: isDearer ? '#A05D00' : '#6E6E6E' } },
    dialog_title: '和分开寄比较',
    dialog_content: '合单后首重只付一次，但税金按整个包裹计算。分开寄时免税的商品，合在一起可能需要缴税。',
  })
  return { ...line, charge_details: [...(line.charge_details ?? []), about] }
}

/** Shipping methods have no price until an order is ticked. */
function linesFor(shopper: Shopper, orders: Order[], consignee?: string): ReturnType<typeof offersFor> {
  const lines = offersFor(shopper, orders, {}, consignee)
  if (orders.length > 1)
    return lines.map((line) =>
      line.children
        ? { ...line, children: line.children.map((port) => withSeparatePrice(port, shopper, orders)) }
        : withSeparatePrice(line, shopper, orders),
    )
  if (orders.length) return lines
  const free = { zh_shipping_fee_jp: '0', zh_shipping_fee: '0', charge_details: [], order_weight: '0' }
  return lines.map(
    (line): JsonOf<ShippingLine> => ({ ...line, ...free, children: line.children?.map((port) => ({ ...port, ...free })) }),
  )
}

export const merging: Endpoints = {
  '/Order/getCanCombineOrderList': (
    { order_sns, user_address_id }: FieldsOf<typeof api.orderGetCanCombineOrderList>,
    { user },
  ): ResponseOf<typeof api.orderGetCanCombineOrderList> => {
    const all = ordersOf(user)
    const named = parseList(order_sns)
    const offered = all.all.filter(canMerge).sort((a, b) => orderedAt(b) - orderedAt(a))
    const chosen = offered.filter(({ sn }) => named.includes(sn))
    const [first = offered[0]] = chosen
    const address = addressNamed(user, user_address_id) ?? first?.address
    const cargo = cargoOfOrders(chosen)
    const objection = objectionToMerging(chosen)
    const price = sum(chosen.map(({ bill }) => bill.total))
    return {
      order_list: offered.map(
        (order): JsonOf<CombinableOrder> => ({
          ...orderRecord(order, all),
          selected: chosen.includes(order),
          bc_filing_status: isFiledAsTrade(order) ? tradeFiling.possible : undefined,
        }),
      ),
      order_count: chosen.length,
      has_fragile: cargo.pieces.some(({ isFragile }) => isFragile) ? fragileRisk.toAccept : 0,
      pay_amount_jp: String(price),
      pay_amount_rmb: toYuan(price).toFixed(2),
      combine_service_fee_jp: String(cargo.isMerged ? mergingFee : 0),
      large_declare_fee_jp: declaringFee(cargo),
      goods_weight: String(weightOfCargo(cargo).onScale),
      package_weight: String(boxWeight(cargo)),
      address,
      review: { status: objection ? mergingReview.refused : mergingReview.passed, reason: objection?.message },
      express_list: linesFor(user, chosen, address?.consignee),
    }
  },

  /** Merges orders. Asks first if that changes an address or discards a seller's box. One yes is enough for both. */
  '/Order/combineOrder': (
    { order_sns, user_address_id, same_address }: FieldsOf<typeof api.combine> & { same_address?: string },
    { user },
  ): ResponseOf<typeof api.orderCombineOrder> | object => {
    const all = ordersOf(user)
    const chosen = parseIds(order_sns, '请选择要合单的订单').map((sn) => all.findOrRefuse(sn))
    const [first] = chosen
    const merged = first && rootOrder(first)
    const isDone =
      merged !== first && chosen.every((order) => rootOrder(order) === merged) && merged?.children.length === chosen.length
    if (merged && isDone) return { order_sn: merged.sn }
    const address = user_address_id
      ? (addressNamed(user, user_address_id) ?? addressesOf(user).findOrRefuse(user_address_id))
      : first?.address
    const differ = chosen.some(
      ({ address: own }) => own && (own.address !== address?.address || own.consignee !== address?.consignee),
    )
    const consequences = [
      differ && '收货地址不同，将统一寄到所选地址',
      chosen.some(({ items }) => items.some(keepsBox)) && '合单后将更换外箱，不再保留原箱，服务费在打包后退回',
    ].filter(Boolean)
    if (consequences.length && same_address !== '1') throw confirmationNeeded(consequences.join('；'), { same_address: 1 })
    return { order_sn: all.combine(chosen, address).sn }
  },
  '/Order/undoCombineOrder': onOrder((all, order) => all.undoCombine(order)),
}
