import {
  eachKind,
  insuranceCodes,
  packagingCodes,
  type ServiceKind,
  type ServiceValues,
  serviceKinds,
} from '../../../../src/api/checkout/serviceKinds.ts'
import { type ServiceProgress, serviceStatus } from '../../../../src/api/orders/order.ts'
import { serviceTypes } from '../../../../src/api/orders/orderGoods.ts'
import { sum } from '../../../catalogue/lists.ts'
import { servicePrices } from '../../../catalogue/prices/services.ts'
import { now } from '../../../catalogue/time.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { memoized, type Shopper } from '../../../market.ts'
import { nothing, type Payable, refundPayment, refundText, reserve, sumMoney } from '../money.ts'
import type { Orders } from '../Orders.ts'
import {
  asOrdered,
  countOf,
  isMerged,
  type Order,
  type OrderItem,
  ownOrder,
  reachedAt,
  rootOrder,
  statusInfoOf,
} from '../order.ts'
import { mergedInto, takeOffBill } from './takeOffBill.ts'

/** A warehouse service that was ordered after the goods. */
interface Service {
  title: string
  /** One of `serviceTypes`. */
  type: number
  /** The item that the service is for, if it isn't for the whole order. */
  item?: OrderItem
  kinds?: ServiceKind[]
}

export interface PaidService extends Service, Payable {
  /** A service that is done can't be refunded any more. */
  isDone?: boolean
  /** In grams. */
  weighed?: { before: number; after: number }
}

export type ServiceFields = Partial<Record<string, unknown>>

export interface Fee extends Service {
  order: Order
  yen: number
  begin: (service: PaidService) => void
}

/** The latest last. */
export const paidServicesOf = memoized((_: Order): PaidService[] => [])

export function payForService({ order, yen, begin, ...service }: Fee, user: Shopper, balance = 0) {
  const services = paidServicesOf(order)
  const sn = `${order.sn}F${services.length + 1}`
  const due = { paid: yen - balance, balance, points: 0 }
  const paid: PaidService = { ...service, paysFor: 'service', sn, due, returned: nothing, coupons: [], paidAt: now() }
  reserve(paid, user)
  services.push(paid)
  begin(paid)
}

export const refundServices = (order: Order, shopper: Shopper, item?: OrderItem) =>
  sumMoney(
    paidServicesOf(order)
      .filter((service) => !service.isDone && (!item || service.item === item))
      .map((service) => refundPayment(service, shopper)),
  )

/** The services of an item that an event makes impossible. Photos are taken before anything else happens. */
const lostWhen = {
  /** Large items are photographed for free, and get no other service. */
  large: serviceKinds,
  discarded: ['insurance_type', 'packaging_type', 'authenticate_type'],
  /** A merged parcel has no seller's box. */
  merged: ['packaging_type'],
  /** Experts can't judge the ordered item, since the seller has sent another one. */
  wrong: ['authenticate_type'],
} satisfies Record<string, readonly ServiceKind[]>

export const cancelServices = (items: OrderItem[], event: keyof typeof lostWhen, order: Order, orders: Orders) =>
  refundText(sumMoney(items.map((item) => cancelItemServices(item, lostWhen[event], ownOrder(item, order), orders))))

function cancelItemServices(item: OrderItem, lostKinds: readonly ServiceKind[], order: Order, orders: Orders) {
  const cancelledKinds = lostKinds.filter((kind) => !isUsed(kind, item))
  const addedServices = [order, ...mergedInto(order)].flatMap(paidServicesOf).filter((service) => service.item === item)
  const refund = sumMoney([
    refundOrderedServices(item, cancelledKinds, order, orders),
    ...addedServices.map((service) => refundAddedService(service, item, cancelledKinds, orders)),
  ])
  item.services = withoutServices(item.services, cancelledKinds)
  item.servicesOrdered &&= withoutServices(item.servicesOrdered, cancelledKinds)
  if (!item.services.authenticate_type) item.authenticAt = undefined
  return refund
}

/** Refunds the services that were paid with the goods. */
function refundOrderedServices(item: OrderItem, kinds: ServiceKind[], order: Order, orders: Orders) {
  const yen = Math.round(priceOfKinds(asOrdered(item).services, kinds) * (item.servicesShare ?? 1))
  return takeOffBill(order, Math.min(yen, order.bill.services), orders)
}

function refundAddedService(service: PaidService, item: OrderItem, cancelledKinds: ServiceKind[], { shopper }: Orders) {
  const kinds = cancelledKinds.filter((kind) => service.kinds?.includes(kind) ?? true)
  return refundPayment(service, shopper, priceOfKinds(item.services, kinds))
}

function priceOfKinds(services: ServiceValues, kinds: ServiceKind[]) {
  // All services are priced first, since one can make another one free.
  const prices = servicePrices(services).filter(({ service }) => kinds.includes(service.kind))
  return sum(prices.map(({ price }) => price))
}

const withoutServices = (services: ServiceValues, kinds: ServiceKind[]) =>
  eachKind((kind) => (kinds.includes(kind) ? 0 : services[kind]))

const isUsed = (kind: ServiceKind, item: OrderItem) =>
  (kind === 'authenticate_type' && isAuthenticated(item)) || (kind === 'insurance_type' && item.isPaidOut)

export const isAuthenticated = ({ authenticAt }: OrderItem) => authenticAt !== undefined && authenticAt <= now()

export function payForLostBoxes(order: Order, orders: Orders) {
  const back = cancelServices(isMerged(order) ? order.items.filter(keepsBox) : [], 'merged', order, orders)
  if (back) orders.sendMessage(order, { title: '保留原箱服务费已退回', text: `合单后更换了外箱，${back}。` })
}

export const keepsBox = (item: OrderItem) => countOf(item) > 0 && item.services.packaging_type === packagingCodes.keepsBox

/** Called when a merge is undone. */
export function returnServicesToParts(merged: Order) {
  const [first] = merged.children
  for (const service of paidServicesOf(merged).splice(0)) {
    const order = merged.children.find(({ items }) => items.some((item) => item === service.item)) ?? first
    if (order) paidServicesOf(order).push(service)
  }
  if (first) first.wantsPhoto ||= merged.wantsPhoto
}

const wantsPhoto = (order: Order): boolean => order.wantsPhoto || order.children.some(wantsPhoto)

export function photosAtDeparture(orders: Order[]): 'paid' | 'free' | undefined {
  const hasFinestCare = orders.some(({ items }) =>
    items.some(({ services, isMissing }) => !isMissing && services.insurance_type === insuranceCodes.finest),
  )
  if (hasFinestCare) return 'free'
  return orders.some(wantsPhoto) ? 'paid' : undefined
}

export function servicesOf(order: Order): JsonOf<ServiceProgress>[] {
  const hasLeft = reachedAt(order, 'shipped') !== undefined
  const photos: JsonOf<ServiceProgress> = {
    service_type: serviceTypes.photos,
    service_name: '出库返图',
    service_status_desc: hasLeft ? '已完成' : '出库时拍摄',
  }
  const isComing = statusInfoOf(order).step !== undefined
  return [
    ...(isComing && photosAtDeparture([order]) ? [photos] : []),
    ...paidServicesOf(order).map((service) => progressOf(service, order)),
  ]
}

function progressOf(service: PaidService, order: Order): JsonOf<ServiceProgress> {
  const { sn, type, title, isDone } = service
  const progress: JsonOf<ServiceProgress> = {
    service_type: type,
    service_name: title,
    service_status_desc: stateOf(service, order),
    value_add_sn: sn,
  }
  if (type === serviceTypes.splitting) return { ...progress, action: `vo://mall/split_order/task?order_sn=${order.sn}` }
  if (type !== serviceTypes.weighing) return progress
  return {
    ...progress,
    has_img_cnt: Number(Boolean(isDone)),
    total_img_cnt: 1,
    progress_desc: isDone ? '照片已上传' : '照片待拍摄',
    progress_status: isDone ? serviceStatus.done : serviceStatus.underWay,
    action: isDone ? `vo://mall/reweigh_detail?value_add_sn=${sn}` : undefined,
  }
}

function stateOf(service: PaidService, order: Order) {
  const { type, isDone, returned } = service
  if (returned.paid + returned.balance > 0) return '已退款'
  if (type !== serviceTypes.forGoods) return isDone ? '已完成' : '处理中'
  return isServed(service, order) ? '已完成' : '已添加'
}

const isServed = ({ item, kinds = [] }: PaidService, order: Order) =>
  kinds.every((kind) => {
    if (kind === 'pic_type') return Boolean(item?.photos)
    if (kind === 'authenticate_type') return Boolean(item && isAuthenticated(item))
    return reachedAt(rootOrder(order), 'packed') !== undefined
  })
