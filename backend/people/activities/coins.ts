import { sum } from '../../catalogue/lists.ts'
import { day } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { ordersOf } from '../orders/index.ts'
import type { Money } from '../orders/money.ts'
import type { Order } from '../orders/order.ts'
import { isNewcomer } from '../standing.ts'
import { invitationsOf } from './invitations.ts'
import { type Prize, prizesOf } from './prizes.ts'

export const coinsForOrder = 20
export const coinsForFriend = 30

/** Coins that came or went. */
interface CoinChange {
  id: string
  at: number
  amount: number
  /** What the shopper reads: "完成一笔订单". */
  reason: string
  /** The friend who brought them. */
  friend?: string
}

/** An auction is an order once it is won. */
const orderedAt = ({ bid, steps, paidAt }: Order) => (bid && !bid.isBuyNow ? steps.find(({ to }) => to === 'won')?.at : paidAt)

const worthOf = ({ paid, balance, points }: Money) => paid + balance + points
const isPaidBack = ({ due, returned }: Order) => worthOf(due) > 0 && worthOf(returned) === worthOf(due)

function changesByOrder(order: Order, since: number): CoinChange[] {
  const { sn, steps, madeBy } = order
  const at = orderedAt(order)
  // What was merged, bundled or split has counted before.
  if (!at || at < since || madeBy) return []
  const earned = { id: sn, at, amount: coinsForOrder, reason: '完成一笔订单' }
  if (!isPaidBack(order)) return [earned]
  return [earned, { id: `${sn}-back`, at: steps.at(-1)?.at ?? at, amount: -coinsForOrder, reason: '订单已退款' }]
}

const changeByPrize = ({ id, at, price, goods, raffle }: Prize): CoinChange => ({
  id: `prize-${id}`,
  at,
  amount: -price,
  reason: raffle ? `参加抽赏：${raffle}` : `兑换奖品：${goods.title}`,
})

/** The coins of a shopper, worked out from what they came from and what they went for. The latest change first. */
export function coinsOf(shopper: Shopper) {
  // Members have known the market since it opened.
  const since = shopper.joinedAt - (isNewcomer(shopper) ? 0 : 18 * day)
  const gift = isNewcomer(shopper) ? { amount: 50, reason: '新人礼' } : { amount: 400, reason: '开市礼' }
  const friends = invitationsOf(shopper).filter(({ to }) => to === 'coinMarket')
  const changes: CoinChange[] = [
    { id: 'gift', at: since, ...gift },
    ...ordersOf(shopper).all.flatMap((order) => changesByOrder(order, since)),
    ...friends.map(({ id, at, nickname }) => ({
      id: `friend-${id}`,
      at,
      amount: coinsForFriend,
      reason: '接受了您的邀请',
      friend: nickname,
    })),
    ...prizesOf(shopper).all.map(changeByPrize),
  ]
  return {
    changes: changes.sort((a, b) => b.at - a.at),
    /** Below 0 if an order was paid back whose coins are spent. */
    balance: sum(changes.map(({ amount }) => amount)),
  }
}
