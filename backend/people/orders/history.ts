import { type Chance, chanceOf } from '../../catalogue/chance.ts'
import { goods } from '../../catalogue/goods.ts'
import { here, inMarket } from '../../catalogue/here.ts'
import { noServices } from '../../catalogue/services.ts'
import { at, day, minute, now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { addressesOf } from '../addresses.ts'
import { balanceOf, reasons } from '../balance.ts'
import type { Orders } from './Orders.ts'
import type { Order } from './order.ts'
import { quoteFor } from './quote.ts'

/** What became of an order: how many days after it was made. */
interface Past {
  daysAgo: number
  pieces?: number
  isPaid?: boolean
  refunded?: number
  sent?: number
  received?: number
  shown?: number
}

/** So far the orders of everybody who has bought here for months. The first is the latest. */
const past: Past[] = [
  { daysAgo: 0, isPaid: false },
  { daysAgo: 0.4 },
  { daysAgo: 1.8 },
  { daysAgo: 6.5 },
  { daysAgo: 9, pieces: 2 },
  { daysAgo: 13 },
  { daysAgo: 21, sent: 15 },
  { daysAgo: 33, sent: 6, received: 18 },
  { daysAgo: 40, sent: 9, received: 22 },
  { daysAgo: 52, sent: 7, received: 19, shown: 21 },
  { daysAgo: 55, isPaid: false },
  { daysAgo: 71, sent: 10, received: 22, shown: 25 },
  { daysAgo: 76, refunded: 0.3 },
  { daysAgo: 94, sent: 8, received: 20, shown: 24 },
]

const affordable = goods.filter(({ auction, price, stock }) => !auction && stock > 0 && price >= 1500 && price <= 24_000)

function choose(chance: Chance, pieces: number) {
  const first = chance.oneOf(affordable)
  const beside = affordable.filter(({ seller, pid }) => seller === first.seller && pid !== first.pid)
  return [first, ...beside.slice(0, pieces - 1)].map((item) => ({ goods: item, count: 1, services: noServices }))
}

/** Has a member order, pay, send home and show, all at its time, by the same rules that hold for new orders. */
export function liveThroughPast(orders: Orders, shopper: Shopper) {
  const chance = chanceOf(`orders of ${shopper.phone}`)
  const balance = balanceOf(shopper)
  const moments: { at: number; act: () => void }[] = []
  for (const { daysAgo, pieces = 1, isPaid = true, refunded, sent, received, shown } of past) {
    const bought = choose(chance, pieces)
    const orderedAt = now() - daysAgo * day - chance.whole(9, 200) * minute
    let order: Order
    const act = (days: number | undefined, what: () => void) => {
      if (days !== undefined) moments.push({ at: orderedAt + days * day, act: what })
    }
    const usesBalance = chance.percent(40)
    act(-4 * (minute / day), () => {
      if (usesBalance && balance.total < 3000) balance.add(10_000, reasons.charge)
    })
    act(0, () => {
      order = orders.place(quoteFor(shopper, bought, { usesBalance }), {
        address: addressesOf(shopper).list[0],
        wishes: {},
        request: '',
      })
    })
    act(isPaid ? minute / day : undefined, () => orders.pay(order))
    act(refunded, () => orders.refund(order))
    act(sent, () => orders.send([order], { freight: chance.whole(12, 60) * 100, points: daysAgo === 21 ? 180 : 0 }))
    act(received, () => orders.receive(order))
    act(shown, () => orders.show(order))
  }
  // What was sold in those days has long been replaced.
  inMarket({ ...here(), sold: new Map() }, () => {
    orders.pace = day
    for (const moment of moments.sort((a, b) => a.at - b.at))
      at(moment.at, () => {
        orders.catchUp()
        moment.act()
      })
  })
  orders.catchUp()
  orders.pace = minute
}
