import { pointsFor } from '../../catalogue/activities/pointsFor.ts'
import { buyers } from '../../catalogue/posts/people.ts'
import { dateText, day, minute, now } from '../../catalogue/time.ts'
import { Refusal } from '../../endpoint.ts'
import { type Market, memoized, type Shopper } from '../../market.ts'
import { newId } from '../newId.ts'
import { pointsOf } from '../rewards/points.ts'
import { isNewcomer } from '../standing.ts'

const pages = {
  diceBoard: { path: '/pages/activity/monopoly/monopoly', points: 0 },
  coinMarket: { path: '/pages/index/index', points: pointsFor.friend },
}
type InvitedTo = keyof typeof pages

interface Invitation {
  id: string
  to: InvitedTo
  nickname: string
  at: number
}

export const friendsPerDay = 3

const invitation = (index: number, to: InvitedTo, at: number): Invitation => ({
  id: newId(),
  to,
  nickname: buyers[index % buyers.length]?.nickname ?? '',
  at,
})

/** The latest last. */
export const invitationsOf = memoized((shopper: Shopper) => {
  if (isNewcomer(shopper)) return []
  const toMarket = [17, 16, 16, 13, 11, 9, 8, 5, 3, 2].map((days, index) => invitation(index, 'coinMarket', now() - days * day))
  const lately = now() - 20 * minute
  const thisMorning = dateText(lately) === dateText(now()) ? lately : now()
  return [...toMarket, invitation(toMarket.length, 'diceBoard', thisMorning)]
})

export const friendsOfToday = (shopper: Shopper, to: InvitedTo) =>
  invitationsOf(shopper).filter((one) => one.to === to && dateText(one.at) === dateText(now()))

/** Has an invented friend accept the invitation with the link `target`. */
export function acceptInvitation(market: Market, target = '') {
  const [path, query] = target.split('?')
  const inviterId = new URLSearchParams(query).get('inviter_id')
  const inviter = [...market.shoppers.values()].find(({ uid }) => String(uid) === inviterId)
  const to = (Object.keys(pages) as InvitedTo[]).find((page) => pages[page].path === path)
  if (!inviter || !to) throw new Refusal(4001, '邀请已失效')
  if (friendsOfToday(inviter, to).length >= friendsPerDay) throw new Refusal(4852, '今天的邀请奖励已领完')
  const all = invitationsOf(inviter)
  const accepted = invitation(all.length, to, now())
  all.push(accepted)
  if (pages[to].points) pointsOf(inviter).add(pages[to].points, '邀请好友奖励')
  return accepted
}
