import { sum } from '../../catalogue/lists.ts'
import { day } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { ordersOf } from '../orders/index.ts'
import { type Order, reachedAt } from '../orders/order.ts'
import { isNewcomer } from '../standing.ts'
import { invitationsOf } from './invitations.ts'
import { type Prize, prizesOf } from './prizes.ts'

export const coinsForOrder = 20
export const coinsForFriend = 30

interface CoinChange {
  id: string
  at: number
  amount: number
  /** The reason as the shopper reads it: "完成一笔订单". */
  reason: string
  friend?: string
}

const boughtAt = (order: Order) => reachedAt(order, 'bought') ?? reachedAt(order, 'won')

function changesByOrder(order: Order, since: number): CoinChange[] {
  const at = boughtAt(order)
  // An order made by merging, bundling or splitting earns no coins, since its original orders have. Orders paid together earn
  // coins once.
  const isPlaced = !order.madeBy && (order.paidTogether?.orders.find(boughtAt) ?? order) === order
  return at && at >= since && isPlaced ? [{ id: order.sn, at, amount: coinsForOrder, reason: '完成一笔订单' }] : []
}

const changeByPrize = ({ id, at, price, goods, raffle }: Prize): CoinChange => ({
  id: `prize-${id}`,
  at,
  amount: -price,
  reason: raffle ? `参加抽赏：${raffle}` : `兑换奖品：${goods.title}`,
})

/** A shopper's balance of coins and its changes, the latest first. Both are calculated from orders, friends and prizes. */
export function coinsOf(shopper: Shopper) {
  // Members have collected coins since the coin market opened.
  const since = shopper.joinedAt - (isNewcomer(shopper) ? 0 : 22 * day)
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
    balance: sum(changes.map(({ amount }) => amount)),
  }
}
