import type { ServiceProgress } from '../../../src/api/orders/order.ts'
import type { Sent } from '../../family.ts'
import type { Order } from './order.ts'

/** Whether the closed parcel is photographed, and who pays for it. */
export const photosAtDeparture = (_order: Order): 'paid' | 'free' | undefined => undefined

/** What the warehouse does for an order beside keeping it, each thing with how far it is. */
export const servicesOf = (_order: Order): Sent<ServiceProgress>[] => []
