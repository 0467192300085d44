import { beforeEach, expect, test } from 'vitest'
import { userBindInviter } from '../../../src/api/account/account.ts'
import { pointsFor } from '../../catalogue/activities/pointsFor.ts'
import { runInMarket } from '../../catalogue/currentMarket.ts'
import { day } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { signInAs, startMockBackEnd } from '../../testing.ts'
import { inviteCodeOf } from '../account/profile.ts'
import { pointsOf } from '../rewards/points.ts'
import { acceptInvitation, invitationsOf } from './invitations.ts'

let market: ReturnType<typeof startMockBackEnd>
beforeEach(() => {
  market = startMockBackEnd()
})

const accept = (target: string) => runInMarket(market, () => acceptInvitation(market, target))

const dice = '/pages/activity/monopoly/monopoly?ch=share_monopoly&inviter_id='
const coins = '/pages/index/index?inviter_id='

test('each page counts three invited friends a day, and only the coin market brings points', async () => {
  await signInAs('13800001110')
  const shopper = market.shoppers.get('13800001110') as Shopper
  for (const target of [dice, coins]) {
    for (let friend = 0; friend < 3; friend++) accept(target + shopper.uid)
    expect(() => accept(target + shopper.uid)).toThrow('今天的邀请奖励已领完')
  }
  expect(new Set(invitationsOf(shopper).map(({ nickname }) => nickname)).size).toBe(6)
  expect(pointsOf(shopper).total).toBe(3 * pointsFor.friend)
  market.ahead = day
  accept(dice + shopper.uid)
  expect(invitationsOf(shopper)).toHaveLength(7)
})

test('an invitation without a known shopper or page is refused', async () => {
  await signInAs('13800001110')
  const uid = market.shoppers.get('13800001110')?.uid
  for (const target of [dice, `${dice}7`, `/pages/goods/index?inviter_id=${uid}`])
    expect(() => accept(target)).toThrow('邀请已失效')
})

test("a friend who enters a shopper's invite code brings the shopper points once", async () => {
  await signInAs('13800001110')
  const shopper = market.shoppers.get('13800001110') as Shopper
  await signInAs('13800001120')
  const bind = () => userBindInviter({ inviter_code: inviteCodeOf(shopper).toLowerCase() })
  await bind()
  await expect(bind()).rejects.toThrow('您已绑定邀请码')
  expect(pointsOf(shopper).total).toBe(pointsFor.friend)
})
