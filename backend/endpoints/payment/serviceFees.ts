import { areConflicting, type ServiceValues } from '../../../src/api/checkout/serviceKinds.ts'
import { serviceTypes } from '../../../src/api/orders/orderGoods.ts'
import { orderSteps } from '../../../src/api/orders/status.ts'
import type { PayParams } from '../../../src/api/payment/pay.ts'
import type * as api from '../../../src/api/payment/paymentSheet.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { findEntry, sum } from '../../catalogue/lists.ts'
import { inYen, toYuan } from '../../catalogue/prices/money.ts'
import {
  chosenServices,
  closedBoxText,
  mergeServices,
  objectionToService,
  readServices,
  servicePrices,
} from '../../catalogue/prices/services.ts'
import {
  type Endpoints,
  type FieldsOf,
  isYes,
  type JsonOf,
  parseObject,
  Refusal,
  type ResponseOf,
  refuse,
} from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { balanceOf } from '../../people/balance.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { refuseExpired } from '../../people/orders/money.ts'
import type { Orders } from '../../people/orders/Orders.ts'
import { canAddServices, countOf, type Order, type OrderItem, serviceConditions } from '../../people/orders/order.ts'
import { orderStepOf } from '../../people/orders/stages.ts'
import { discardFee } from '../../people/orders/warehouse/discards.ts'
import { examineSoon } from '../../people/orders/warehouse/examination.ts'
import { reweighFee } from '../../people/orders/warehouse/reweighing.ts'
import { type Fee, payForService, type ServiceFields } from '../../people/orders/warehouse/services.ts'
import { splitFee } from '../../people/orders/warehouse/splits.ts'
import { reweighOffer } from '../aftersales/services.ts'
import { beginPayment, dueRecord, ownPayTypes } from './pay.ts'

/**
 * Calculates the price of a service. Runs again when the money has arrived, and then refuses a service that is no longer
 * possible.
 */
type FindFee = () => Fee

const payableByBalance = (shopper: Shopper, { yen }: Fee) => Math.min(yen, balanceOf(shopper).total)

function feeRecord(shopper: Shopper, fee: Fee, usesBalance: boolean): ResponseOf<typeof api.valueAddServiceOrderCheck> {
  const canDeduct = payableByBalance(shopper, fee)
  return {
    ...dueRecord(fee.yen - (usesBalance ? canDeduct : 0), ownPayTypes),
    user_balance_info: { total_amount: balanceOf(shopper).total, can_deduct_jp: canDeduct },
    service_list: [{ title: fee.title, price_jp: inYen(fee.yen) }],
  }
}

interface PayChoice {
  pay_id?: string
  usesBalance: boolean
}

/**
 * Begins the payment of a service. The balance pays its part only after the rest has arrived. If the shopper has spent it on
 * something else by then, the payment is void.
 */
function payFee(call: ApiRequest, { pay_id, usesBalance }: PayChoice, find: FindFee): JsonOf<PayParams> {
  const { user } = call
  const fee = find()
  const balance = usesBalance ? payableByBalance(user, fee) : 0
  const onPaid = () => {
    const due = find()
    if (due.yen !== fee.yen) refuseExpired()
    payForService(due, user, balance)
  }
  const due = { title: fee.title, amount: toYuan(fee.yen - balance), order_sn: fee.order.sn, kind: 'value_add' as const }
  return beginPayment(call, pay_id, { ...due, onPaid })
}

function assertCanServe(item: OrderItem, order: Order, orders: Orders) {
  if (!countOf(item)) throw new Refusal(4307, item.isMissing ? '商品已售罄，不能再办理' : '商品已丢弃，不能再办理')
  if (canAddServices(order)) return
  orders.idleOrRefuse(order)
  const isComing = orderStepOf(order.stage) === orderSteps.seller
  throw new Refusal(4307, isComing ? '商品入库后才能办理' : '包裹已打包，不能再办理')
}

/** Called once the services are paid. */
function changeServices(services: ServiceValues, item: OrderItem, order: Order, orders: Orders) {
  // The parts of a split item share a record, but a new cover is for one part alone.
  if (!item.services.insurance_type) item.covered = { yen: 0 }
  item.servicesOrdered ??= item.services
  item.services = services
  if (order.stage === 'stored') examineSoon(order, orders)
}

function servicesFee(orders: Orders, { order_goods_id, vas_options }: FieldsOf<typeof api.valueAddServiceOrderCheck>): Fee {
  const { item, order } = orders.findItemOrRefuse(order_goods_id)
  assertCanServe(item, order, orders)
  const allServices = mergeServices(item.services, readServices(parseObject(vas_options)))
  const prices = servicePrices(allServices).filter(({ service }) => !item.services[service.kind])
  if (!prices.length) throw new Refusal(1, chosenServices(allServices).length ? '所选服务已经支付' : '请选择增值服务')
  if (areConflicting(allServices)) throw new Refusal(4308, closedBoxText)
  const services = prices.map(({ service }) => service)
  for (const service of services) {
    const objection = objectionToService(service, item.goods, serviceConditions({ item, order }))
    if (objection) throw new Refusal(4308, objection)
  }
  return {
    order,
    title: services.map(({ title }) => title).join('、'),
    type: serviceTypes.forGoods,
    item,
    kinds: services.map(({ kind }) => kind),
    yen: sum(prices.map(({ price }) => price)),
    begin: () => changeServices(allServices, item, order, orders),
  }
}

const scenes: Record<string, (orders: Orders, params: ServiceFields) => Fee> = {
  discard: discardFee,
  split_order: splitFee,
}

function parseFeeRequest(shopper: Shopper, { scene, params }: FieldsOf<typeof api.unifiedPayPay>) {
  const feeOf = findEntry(scenes, scene) ?? refuse(1, '暂不支持该服务')
  const { use_balance_deduct, pay_id, ...feeFields } = parseObject(params)
  return { find: () => feeOf(ordersOf(shopper), feeFields), usesBalance: use_balance_deduct === true, pay_id: String(pay_id) }
}

export const serviceFees: Endpoints = {
  '/ValueAddService/orderCheck': (
    fields: FieldsOf<typeof api.valueAddServiceOrderCheck>,
    { user },
  ): ResponseOf<typeof api.valueAddServiceOrderCheck> =>
    feeRecord(user, servicesFee(ordersOf(user), fields), isYes(fields.use_balance_deduct)),
  '/Pay/payValueAddServicePic': (
    fields: FieldsOf<typeof api.payPayValueAddServicePic>,
    call,
  ): ResponseOf<typeof api.payPayValueAddServicePic> =>
    payFee(call, { pay_id: fields.pay_id, usesBalance: isYes(fields.use_balance_deduct) }, () =>
      servicesFee(ordersOf(call.user), fields),
    ),
  '/ValueAddService/reweighServicePreview': (fields: FieldsOf<typeof api.valueAddServiceReweighServicePreview>, { user }) => {
    const fee = reweighFee(ordersOf(user), { order_sn: fields.order_sn })
    const line = { title: fee.title, price_jp: inYen(fee.yen), field: 'service_type', service_type: fee.type }
    return { ...feeRecord(user, fee, isYes(fields.use_balance_deduct)), service_list: [line], ...reweighOffer(fee.order) }
  },
  '/ValueAddService/payValueAddService': (
    fields: FieldsOf<typeof api.valueAddServicePayValueAddService>,
    call,
  ): ResponseOf<typeof api.valueAddServicePayValueAddService> => {
    if (fields.service_type !== String(serviceTypes.weighing)) throw new Refusal(1, '请选择增值服务')
    return payFee(call, { pay_id: fields.pay_id, usesBalance: isYes(fields.use_balance_deduct) }, () =>
      reweighFee(ordersOf(call.user), { order_sn: fields.order_sn }),
    )
  },
  '/UnifiedPay/orderCheck': (
    fields: FieldsOf<typeof api.unifiedPayOrderCheck>,
    { user },
  ): ResponseOf<typeof api.unifiedPayOrderCheck> => {
    const { find, usesBalance } = parseFeeRequest(user, fields)
    return feeRecord(user, find(), usesBalance)
  },
  '/UnifiedPay/pay': (fields: FieldsOf<typeof api.unifiedPayPay>, call): JsonOf<PayParams> => {
    const { find, ...choice } = parseFeeRequest(call.user, fields)
    return payFee(call, choice, find)
  },
}
