import { chanceOf } from '../catalogue/chance.ts'
import { type Goods, goods } from '../catalogue/goods.ts'
import { day, minute, now } from '../catalogue/time.ts'
import { remembered, type Shopper } from '../market.ts'
import { isNewcomer } from './standing.ts'

/**
 * Where an order is: to be paid 0, paid 10, in the warehouse 30, on its way home 50, received 60, shown to others 61,
 * cancelled 70, refunded 80.
 */
export type OrderStatus = 0 | 10 | 30 | 50 | 60 | 61 | 70 | 80

export interface Order {
  sn: string
  status: OrderStatus
  goods: Goods
  count: number
  /** Of all pieces, in yen. */
  price: number
  orderedAt: number
}

/** The orders of somebody who has bought here for months: how they stand, and how many days ago each was made. */
const history: [OrderStatus, number][] = [
  [0, 0],
  [10, 1],
  [10, 2],
  [30, 6],
  [30, 9],
  [30, 13],
  [50, 21],
  [60, 33],
  [60, 40],
  [61, 52],
  [70, 55],
  [61, 71],
  [80, 76],
  [61, 94],
]

const affordable = goods.filter(({ auction, price, stock }) => !auction && stock > 0 && price >= 1500 && price <= 24_000)

/** What a shopper has ordered, the latest first. */
export const ordersOf = remembered((shopper: Shopper): Order[] => {
  if (isNewcomer(shopper)) return []
  const chance = chanceOf(`orders of ${shopper.phone}`)
  return history.map(([status, daysAgo]) => {
    const bought = chance.oneOf(affordable)
    const orderedAt = now() - daysAgo * day - chance.whole(9, 200) * minute
    return { sn: `CX${chance.digits(10)}`, status, goods: bought, count: 1, price: bought.price, orderedAt }
  })
})

export const ordersAt = (shopper: Shopper, ...statuses: OrderStatus[]) =>
  ordersOf(shopper).filter(({ status }) => statuses.includes(status))

/** What was paid, and stayed so. */
export const boughtOrders = (shopper: Shopper) => ordersAt(shopper, 10, 30, 50, 60, 61)
