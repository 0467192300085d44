import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import {
  userBindInviter,
  userGetBaseInfo,
  userGetPersonalInfo,
  userGetUserWalletInfo,
  userSetDisable,
} from '~/api/account/account'
import { noServices } from '~/api/checkout/serviceKinds'
import { userBalanceApplyRefund, userBalanceRecharge } from '~/api/payment/balance'
import { signActivitySign } from '~/api/rewards/signActivity'
import { runInMarket } from './catalogue/currentMarket.ts'
import { type Goods, goods } from './catalogue/goods.ts'
import { dateText } from './catalogue/time.ts'
import type { Shopper } from './market.ts'
import { payerPay } from './otherApps/payer.ts'
import { balanceOf, reasons } from './people/balance.ts'
import { ordersOf } from './people/orders/index.ts'
import { signInAs, startMockBackEnd } from './testing.ts'

let market: ReturnType<typeof startMockBackEnd>
beforeEach(() => {
  market = startMockBackEnd()
})

test.each(['13800001111', '13912345678', '15000000123', '18616161616'])('the balance of %s was never negative', async (phone) => {
  await signInAs(phone)
  const { user_balance_amount } = await userGetUserWalletInfo({})
  const entries = [...balanceOf(market.shoppers.get(phone) as Shopper).entries].reverse()
  let left = 0
  for (const { amount } of entries) {
    left += amount
    expect(left).toBeGreaterThanOrEqual(0)
  }
  expect(entries.length).toBeGreaterThan(3)
  expect(user_balance_amount).toBe(left)
})

test("an invite code works once, and never the user's own", async () => {
  await signInAs('13800001110')
  const own = (await userGetBaseInfo({})).user.invite_code
  await expect(userBindInviter({ inviter_code: own })).rejects.toThrow('不能填写自己的邀请码')
  await expect(userBindInviter({ inviter_code: 'nobody' })).rejects.toThrow('邀请码不存在')
  expect((await userBindInviter({ inviter_code: 'cx8888' })).inviter?.invite_code).toBe('CX8888')
  await expect(userBindInviter({ inviter_code: 'CX8888' })).rejects.toThrow('无法再次绑定')
  const { user_info, score_info } = await userGetPersonalInfo({})
  expect(user_info.invite_info).toMatchObject({ invite_code: 'CX8888', can_bind_inviter: false })
  expect(score_info.score).toBe(100)
})

test('a user can check in once a day', async () => {
  await signInAs('13800001110')
  await signActivitySign({ activity_id: '' })
  await expect(signActivitySign({ activity_id: '' })).rejects.toThrow('今天已经签到过了')
})

test('days and months change at midnight in China, wherever the server is', () => {
  vi.stubEnv('TZ', 'America/New_York')
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2026, 0, 31, 20) })
  onTestFinished(() => void vi.useRealTimers())
  expect(dateText(Date.now())).toBe('2026-02-01')
})

test("an account closes only without open orders, and its number can't sign in again", async () => {
  await signInAs('13800001111')
  await expect(userSetDisable({})).rejects.toThrow('还有未完成的订单')
  expect((await userGetPersonalInfo({})).user_info.nickname).not.toBe('')

  await signInAs('13800001110')
  await userSetDisable({})
  await expect(userGetPersonalInfo({})).rejects.toMatchObject({ code: 401 })
  await expect(signInAs('13800001110')).rejects.toThrow('账号已注销')
})

test('an account closes only without balance, and its earlier payments then fail', async () => {
  await signInAs('13800001110')
  const shopper = market.shoppers.get('13800001110') as Shopper
  const order = runInMarket(market, () => {
    balanceOf(shopper).add(200, reasons.charge)
    const orders = ordersOf(shopper)
    const [item] = goods.filter(({ stock, auction }) => stock > 0 && !auction) as [Goods]
    const quote = orders.quote([{ goods: item, count: 1, services: noServices }], { usesBalance: true })
    return orders.place(quote, { options: {} })
  })
  await expect(userSetDisable({})).rejects.toThrow('未付款的订单占用了200日元余额')
  expect(order.stage).toBe('unpaid')
  runInMarket(market, () => ordersOf(shopper).cancel(order))
  await userBalanceApplyRefund({})
  const payment = await userBalanceRecharge({ charge_amount: 5000, pay_id: '1' })
  await userSetDisable({})
  await expect(payerPay({ out_trade_id: payment?.out_trade_id ?? '' })).rejects.toThrow('这笔付款已失效')
  expect(balanceOf(shopper).total).toBe(0)
})
