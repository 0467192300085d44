import * as api from '../../../src/api/shipping/choice.ts'
import type { ShippingLine } from '../../../src/api/shipping/line.ts'
import { goodsPriceOf } from '../../catalogue/freight/cargo.ts'
import { taxCategoryOf } from '../../catalogue/freight/tax.ts'
import { yenDigits } from '../../catalogue/prices/money.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import { type Endpoints, type FieldsOf, isYes, type JsonOf, parseObject, type ResponseOf } from '../../endpoint.ts'
import { addressOnOrder } from '../../people/account/addresses.ts'
import { declaredGoods } from '../../people/orders/customs/tax.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { countOf, type Order } from '../../people/orders/order.ts'
import { cargoOfOrders } from '../../people/orders/shipping/cargo.ts'
import { quoteFreight } from '../../people/orders/shipping/freight.ts'
import { packFirst } from '../../people/orders/shipping/parcels.ts'
import { shippingChoicesOf } from '../../people/orders/shipping/shippingChoices.ts'
import { arePhotosConfirmed } from '../../people/orders/warehouse/examination.ts'
import { shopOf } from '../orders/records/detail.ts'
import { weightRecord } from '../orders/records/weights.ts'
import { createDeparture, remindersFor } from './helpers/createDeparture.ts'
import { offersFor } from './helpers/offers.ts'
import { freightTermsOf } from './helpers/pricing.ts'

const methods = [
  { type: 'normal', title: '先付费后打包', description: '按预估重量支付，多付的运费会退回' },
  { type: api.prePackage, title: '先打包后付费', description: '按实际重量支付，通常晚2至3个工作日' },
]

function subOrdersOf(order: Order): JsonOf<api.SubOrder>[] {
  const itemsLeft = order.items.filter(countOf)
  if (!itemsLeft.length) return []
  return [
    {
      order_price_jp: yenDigits(order.bill.total),
      goods_count: itemsLeft.length,
      shop_name: shopOf(order).name,
      order_goods_list: itemsLeft.map(({ goods }) => goodsRecord(goods, { inChinese: true })),
    },
  ]
}

const declarationOf = (order: Order): JsonOf<api.DeclaredGoods> =>
  declaredGoods(order).map(({ goods, count, price }) => ({
    goods_name_en: taxCategoryOf(goods, price).nameEn,
    buy_count: count,
    price,
  }))

/**
 * The shipping methods for an order, each with the wanted reinforcement. If that is too much for a method, the earlier one stays,
 * so that the shopper can still choose the method.
 */
function linesPackedAs(reinforce: string | undefined, order: Order, offers: () => JsonOf<ShippingLine>[]) {
  const choices = shippingChoicesOf(order)
  const entries = Object.entries(order.packed ? {} : parseObject(reinforce))
  const oldTypes = new Map(entries.map(([code]) => [code, choices.reinforcementFor(code).join()]))
  for (const [code, types] of entries) choices.reinforce(code, String(types ?? ''))
  const lines = offers()
  for (const { type = '', can_select } of lines.flatMap((line) => line.children ?? [line]))
    if (!can_select) choices.reinforce(type, oldTypes.get(type))
  return lines
}

export const choice: Endpoints = {
  '/Express/getOrderInfoByOrderSn': (
    { order_sn, use_insure, use_climbing, reinforce }: FieldsOf<typeof api.expressGetOrderInfoByOrderSn>,
    { user },
  ): ResponseOf<typeof api.expressGetOrderInfoByOrderSn> => {
    const orders = ordersOf(user)
    const order = orders.findVisibleOrRefuse(order_sn)
    // The shopper can see the methods while the warehouse measures or packs the parcel. They say so.
    if (order.hold?.kind !== 'measure' && order.hold?.kind !== 'prepack') orders.findAvailableOrRefuse(order_sn)
    const { packed, address, children, hold } = order
    const options = { isInsured: packed?.isInsured ?? isYes(use_insure), isCarriedUp: isYes(use_climbing) }
    return {
      order_sn,
      order_goods_pic_confirm: arePhotosConfirmed(order),
      pay_amount_jp: goodsPriceOf(cargoOfOrders([order])),
      ...weightRecord(order),
      customer_service: true,
      order_address: address && addressOnOrder(address),
      sub_orders: children.flatMap(subOrdersOf),
      pre_package_service:
        packed || hold?.kind === 'prepack'
          ? {
              service_sn: packed ? `PK${order.id}` : '',
              status: packed ? api.packingStatus.packed : api.packingStatus.waiting,
              use_insure: packed?.isInsured ?? false,
            }
          : undefined,
      express_list: linesPackedAs(reinforce, order, () => offersFor(user, [order], options)),
    }
  },

  '/Express/getPackageMethod': (
    { order_sn }: FieldsOf<typeof api.expressGetPackageMethod>,
    { user },
  ): { package_list: ResponseOf<typeof api.expressGetPackageMethod> } => ({
    package_list: ordersOf(user).findVisibleOrRefuse(order_sn).packed ? [] : methods,
  }),

  '/Express/getOrderDeclareInfo': (
    { order_sn }: FieldsOf<typeof api.expressGetOrderDeclareInfo>,
    { user },
  ): ResponseOf<typeof api.expressGetOrderDeclareInfo> => {
    const order = ordersOf(user).findVisibleOrRefuse(order_sn)
    return { total_order_price_jp: goodsPriceOf(cargoOfOrders([order])), order_goods_list: declarationOf(order) }
  },
  '/Express/realTimeClassify': (
    { order_sn }: FieldsOf<typeof api.expressRealTimeClassify>,
    { user },
  ): ResponseOf<typeof api.expressRealTimeClassify> => declarationOf(ordersOf(user).findVisibleOrRefuse(order_sn)),

  '/Express/applyAirLargeVolumeMeasure': ({ order_sn }: FieldsOf<typeof api.expressApplyAirLargeVolumeMeasure>, { user }) => {
    const orders = ordersOf(user)
    const known = orders.findOrRefuse(order_sn)
    if (known.isMeasured || known.hold?.kind === 'measure') return
    const order = orders.findUnpackedOrRefuse(order_sn)
    orders.hold(order, 'measure', undefined, () => {
      order.isMeasured = true
    })
  },

  '/Express/getPrePackagePreShipmentReminderList': (
    fields: FieldsOf<typeof api.expressGetPrePackagePreShipmentReminderList>,
    call,
  ): { pre_shipment_reminder_list: ResponseOf<typeof api.expressGetPrePackagePreShipmentReminderList> } => {
    ordersOf(call.user).findUnpackedOrRefuse(fields.order_sn)
    return { pre_shipment_reminder_list: remindersFor(createDeparture({ ...fields, type: fields.express_type }, call)) }
  },

  '/Express/applyPrePackageService': (fields: FieldsOf<typeof api.expressApplyPrePackageService>, call) => {
    const { user } = call
    const orders = ordersOf(user)
    if (orders.findOrRefuse(fields.order_sn).hold?.kind === 'prepack') return
    orders.findUnpackedOrRefuse(fields.order_sn)
    const { order, cargo, route, options } = createDeparture({ ...fields, type: fields.express_type }, call)
    packFirst(orders, order, quoteFreight(cargo, route, options, freightTermsOf(user)))
  },
}
