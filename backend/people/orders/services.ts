import type { ServiceProgress } from '../../../src/api/orders/order.ts'
import { now } from '../../catalogue/time.ts'
import type { Sent } from '../../family.ts'
import { remembered, type Shopper } from '../../market.ts'
import { giveBack, nothing, type Payable, reserve } from './money.ts'
import type { Order } from './order.ts'

/** Something that the warehouse did for an order, or will do, and that was paid apart from it. */
export interface PaidService extends Payable {
  title: string
  /** How the app knows the kind of service. */
  type: number
  /** Nobody gets it back any more. */
  isDone?: boolean
}

/** A service before it is paid: what it costs, and what its payment sets off. */
export interface Fee {
  order: Order
  title: string
  type: number
  yen: number
  begin: (service: PaidService) => void
}

/** The services that were paid for an order, the latest last. */
export const paidServicesOf = remembered((_: Order): PaidService[] => [])

/** Takes the money for a service, so many yen of it from the balance, and begins it. */
export function payForService({ order, title, type, yen, begin }: Fee, shopper: Shopper, balance = 0) {
  const services = paidServicesOf(order)
  const service: PaidService = {
    sn: `${order.sn}F${services.length + 1}`,
    title,
    type,
    coupons: [],
    due: { paid: yen - balance, balance, points: 0 },
    returned: nothing,
    paidAt: now(),
  }
  reserve(service, shopper)
  services.push(service)
  begin(service)
}

/** Whoever gets the goods paid back gets back, too, what was to be done with them. */
export function giveBackServices(order: Order, shopper: Shopper) {
  for (const service of paidServicesOf(order)) if (!service.isDone) giveBack(service, shopper)
}

/** Whether the closed parcel is photographed, and who pays for it. */
export const photosAtDeparture = (_order: Order): 'paid' | 'free' | undefined => undefined

/** What the warehouse does for an order beside keeping it, each thing with how far it is. */
export const servicesOf = (_order: Order): Sent<ServiceProgress>[] => []
