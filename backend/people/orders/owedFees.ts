import type { Order } from './order.ts'

/** Something that turned out to cost more. It is paid with the next way home. In yen. */
export interface Owed {
  /** For the way through Japan. */
  shipping: number
  other: number
}

export const owedBy = (_order: Order): Owed => ({ shipping: 0, other: 0 })
