import type { Order as OrderRecord } from '../../../src/api/orders/order.ts'
import type { Sent } from '../../family.ts'
import type { Order } from './order.ts'

/** How far a declared parcel is with the customs. */
export const customsOf = (_order: Order): Sent<OrderRecord['sunshine_customs']> => undefined

/** The paper about a paid duty, and whether it can be had. */
export const certificateOf = (
  _order: Order,
): Sent<Pick<OrderRecord, 'can_apply_tax_certificate' | 'tax_certificate_info'>> => ({})
