import type { Order } from '../orders/order.ts'

/** By which line an order came home, and how many days that took. */
export function journeyOf({ parcel, steps, pace }: Order) {
  const sentAt = parcel?.steps.find(({ stage }) => stage === 'sent')?.at
  const receivedAt = steps.find(({ stage }) => stage === 'received')?.at
  const days = sentAt && receivedAt ? Math.round((receivedAt - sentAt) / pace) : 1
  return { expressType: '翔澜通专线', shippingDays: Math.max(1, days) }
}
