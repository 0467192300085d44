import type { InviterInfo } from '../../../src/api/account/account.ts'
import { buyers } from '../../catalogue/posts/people.ts'
import { randomFrom } from '../../catalogue/random.ts'
import { type Market, memoized, type Shopper } from '../../market.ts'
import { portraitUrl } from '../../pictures/urls.ts'
import { isNewcomer } from '../standing.ts'

interface Profile {
  nickname: string
  /** The URL of the shopper's picture, or an empty text. */
  avatar: string
  inviter?: InviterInfo
}

const codeOf = (uid: number) => `CX${uid.toString(36).toUpperCase()}`

export const inviteCodeOf = ({ uid }: Shopper) => codeOf(uid)

const members = [
  ['山月与海', '1f98a-sky'],
  ['鲸鱼邮差', '1f433-mint'],
  ['松果收藏家', '1f43f-sand'],
  ['晴天企鹅', '1f427-sky'],
  ['豆沙考拉', '1f428-blush'],
] as const

export const profileOf = memoized((shopper: Shopper): Profile => {
  if (isNewcomer(shopper)) return { nickname: '', avatar: '' }
  const [friend] = buyers
  const [nickname, face] = randomFrom(shopper.phone).oneOf(members)
  return {
    nickname,
    avatar: portraitUrl(face),
    inviter: friend && { nickname: friend.nickname, display_name: '', invite_code: codeOf(friend.uid) },
  }
})

export function findInviter(market: Market, code: string): InviterInfo | undefined {
  if (code === 'CX8888') return { nickname: '澄岫小助手', display_name: '', invite_code: code }
  const shoppers = [...market.shoppers.values()].map((shopper) => ({ uid: shopper.uid, ...profileOf(shopper) }))
  const found = [...buyers, ...shoppers].find(({ uid }) => codeOf(uid) === code)
  return found && { nickname: found.nickname, display_name: `用户${found.uid}`, invite_code: code }
}
