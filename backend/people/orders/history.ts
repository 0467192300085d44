import { auctionAt, isAuction } from '../../catalogue/auctions.ts'
import { type Chance, chanceOf } from '../../catalogue/chance.ts'
import { type Goods, goods } from '../../catalogue/goods.ts'
import { here, inMarket } from '../../catalogue/here.ts'
import { noServices } from '../../catalogue/prices/services.ts'
import { at, day, minute, now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { addressesOf } from '../account/addresses.ts'
import { balanceOf, reasons } from '../balance.ts'
import type { Bid } from './bids.ts'
import type { Orders } from './Orders.ts'
import type { Order } from './order.ts'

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
const pastOrders: Past[] = [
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

/** Private sellers have just one of each, so nobody has bought the same twice. */
function choose(chance: Chance, pieces: number, taken: Set<Goods>) {
  const first = chance.oneOf(affordable.filter((item) => !taken.has(item)))
  const beside = affordable.filter((item) => item.seller === first.seller && item !== first && !taken.has(item))
  const chosen = [first, ...beside.slice(0, pieces - 1)]
  for (const item of chosen) taken.add(item)
  return chosen.map((item) => ({ goods: item, count: 1, services: noServices }))
}

const auctions = goods.filter(isAuction).filter(({ stock }) => stock > 0)

interface PastBid {
  daysAgo: number
  /** How much was offered, in parts of what others pay in the end. */
  share: number
  isRunning?: boolean
  isWithdrawn?: boolean
}

const pastBids: PastBid[] = [
  { daysAgo: 0.03, share: 1.1, isRunning: true },
  { daysAgo: 0.5, share: 0.9, isRunning: true },
  { daysAgo: 1.9, share: 1.2 },
  { daysAgo: 4, share: 0.9 },
  { daysAgo: 8, share: 0.8 },
  { daysAgo: 17, share: 0.7 },
  { daysAgo: 23, share: 1.2, isWithdrawn: true },
]

/** A bid that was possible then, in an auction that still runs or has ended since. */
function chooseBid(chance: Chance, taken: Set<Goods>, moment: number, share: number, isRunning = false): Bid | undefined {
  const fitting = auctions.flatMap((item) => {
    if (taken.has(item)) return []
    const { endsAt, hasEnded, price: then } = auctionAt(item, moment)
    const price = Math.round((item.price * share) / 100) * 100
    const isOvertaken = auctionAt(item, Math.min(now(), endsAt - 1)).price > price
    const fits = isRunning === now() < endsAt && price > then && isOvertaken === share < 1 && item.price > 2000
    return fits && !hasEnded ? { goods: item, price, isBuyNow: false, endsAt } : []
  })
  return fitting.length ? chance.oneOf(fitting) : undefined
}

/** Something that a member did, and when. */
interface Deed {
  at: number
  act: () => void
}

interface Member {
  shopper: Shopper
  orders: Orders
  chance: Chance
  /** What the member has bought or bid for already. */
  taken: Set<Goods>
}

function deedsOfOrder({ shopper, orders, chance, taken }: Member, past: Past): Deed[] {
  const { daysAgo, pieces = 1, isPaid = true, refunded, sent, received, shown } = past
  const bought = choose(chance, pieces, taken)
  const orderedAt = now() - daysAgo * day - chance.whole(9, 200) * minute
  const balance = balanceOf(shopper)
  const usesBalance = chance.percent(40)
  let order: Order
  const after = (days: number | undefined, act: () => void): Deed[] =>
    days === undefined ? [] : [{ at: orderedAt + days * day, act }]
  return [
    ...after(-4 * (minute / day), () => {
      if (usesBalance && balance.total < 3000) balance.add(10_000, reasons.charge)
    }),
    ...after(0, () => {
      const address = addressesOf(shopper).list[0]
      order = orders.place(orders.quote(bought, { usesBalance }), { address, wishes: {}, request: '' })
    }),
    ...after(isPaid ? minute / day : undefined, () => orders.pay(order)),
    ...after(refunded, () => orders.refund(order)),
    ...after(sent, () => orders.send([order], { freight: chance.whole(12, 60) * 100, points: daysAgo === 21 ? 180 : 0 })),
    ...after(received, () => orders.receive(order)),
    ...after(shown, () => orders.show(order)),
  ]
}

function deedsOfBid({ shopper, orders, chance, taken }: Member, past: PastBid): Deed[] {
  const { daysAgo, share, isRunning, isWithdrawn } = past
  const at = now() - daysAgo * day
  const bid = chooseBid(chance, taken, at, share, isRunning)
  if (!bid) return []
  taken.add(bid.goods)
  const bought = [{ goods: bid.goods, count: 1, services: noServices, price: bid.price }]
  const act = () => {
    const order = orders.place(orders.quote(bought), { bid, address: addressesOf(shopper).list[0], wishes: {}, request: '' })
    orders.pay(order)
    if (isWithdrawn) orders.withdraw(order)
  }
  return [{ at, act }]
}

/** Has a member order, pay, send home and show, all at its time, by the same rules that hold for new orders. */
export function liveThroughPast(orders: Orders, shopper: Shopper) {
  const member = { shopper, orders, chance: chanceOf(`orders of ${shopper.phone}`), taken: new Set<Goods>() }
  const deeds = [
    ...pastOrders.flatMap((past) => deedsOfOrder(member, past)),
    ...pastBids.flatMap((past) => deedsOfBid(member, past)),
  ].sort((a, b) => a.at - b.at)
  // What was sold in those days has long been replaced.
  inMarket({ ...here(), sold: new Map() }, () => {
    orders.pace = day
    for (const deed of deeds)
      at(deed.at, () => {
        orders.catchUp()
        deed.act()
      })
  })
  orders.catchUp()
  orders.pace = minute
}
