import { beforeEach, expect, test, vi } from 'vitest'
import { balanceInfo, rechargeInfo, userBalanceGetUserBalanceInfo } from '~/api/payment/balance'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { runInMarket } from '~backend/catalogue/currentMarket'
import type { Market } from '~backend/market'
import { balanceOf as purse, reasons } from '~backend/people/balance'
import { loseResponseOf, signInAs, signInMember, startMockBackEnd, waitUntil } from '~backend/testing'
import { Balance } from './Balance'

vi.mock(import('~/ui/feedback/confirm'))

let market: Market
beforeEach(() => {
  market = startMockBackEnd()
})

async function balanceOf(mobile: string) {
  await signInAs(mobile)
  const balance = new Balance()
  await waitUntil(() => Boolean(balance.info.value) && balance.log.hasLoaded)
  return balance
}

test('a refund pays back the whole refundable balance, and the totals stay consistent', async () => {
  const balance = await balanceOf('13800001111')
  const summary = () => {
    const info = balance.info.value?.user_balance_info
    if (!info) throw new Error('nothing is known of the balance')
    expect(info.recharged_amount).toBe(info.total_amount + info.used_amount + info.refunded_amount)
    return info
  }
  const { total_amount } = summary()
  expect(total_amount).toBeGreaterThan(0)

  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  await balance.refund()
  expect(summary().total_amount).toBe(total_amount)

  vi.mocked(showConfirmDialog).mockClear().mockResolvedValueOnce(true)
  await Promise.all([balance.refund(), balance.refund()])
  expect(showConfirmDialog).toHaveBeenCalledOnce()
  expect(summary()).toMatchObject({ total_amount: 0, refunded_amount: total_amount })
  expect(balance.log.items[0]).toMatchObject({ amount: -total_amount, src_desc: '余额退款' })
})

test('a refund asks again if the balance was spent in another window meanwhile', async () => {
  const { shopper } = await signInMember(market)
  const balance = new Balance()
  const refundable = async () => Number((await userBalanceGetUserBalanceInfo({})).can_refund_info.can_refund_amount)
  const balanceBefore = await refundable()
  const spend = async () => {
    runInMarket(market, () => purse(shopper).add(-100, reasons.order.paid))
    return true
  }
  const question = vi.mocked(showConfirmDialog).mockClear().mockImplementationOnce(spend).mockResolvedValueOnce(false)
  await balance.refund()
  expect(question).toHaveBeenCalledTimes(2)
  expect(await refundable()).toBe(balanceBefore - 100)
})

test('a refund whose response was lost is reported only if it was made', async () => {
  const balance = await balanceOf('13800001111')
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  market.faults = [{ path: '/UserBalance/applyRefund', kind: 'drop', times: 1 }]
  await balance.refund()
  expect(takeToast()).toBe('网络请求失败')
  loseResponseOf('/UserBalance/applyRefund')
  await balance.refund()
  expect(takeToast()).toBe('退款申请已提交')
})

test("the balance's list continues after its last entry", async () => {
  const { shopper } = await signInMember(market)
  const { entries } = runInMarket(market, () => purse(shopper))
  runInMarket(market, () => {
    for (let count = 0; count < 50; count++) purse(shopper).add(1, reasons.charge)
  })
  const { log } = new Balance()
  await waitUntil(() => log.hasLoaded)
  while (log.hasMore) await log.loadMore()
  expect(log.items.map(({ id }) => id)).toEqual(entries.map(({ id }) => id))
})

test('without a refundable balance, a message shows instead of the question', async () => {
  const balance = await balanceOf('13800001110')
  expect([balance.log.items, balance.log.hasMore]).toEqual([[], false])
  vi.mocked(showConfirmDialog).mockClear()
  await balance.refund()
  expect(takeToast()).toBe('可退款金额为0')
  expect(showConfirmDialog).not.toHaveBeenCalled()
})

test('a missing balance counts as 0 yen, and missing limits allow no top-up', () => {
  expect(balanceInfo({ user_balance_info: [], tips: '规则' })).toMatchObject({
    user_balance_info: { total_amount: 0 },
    tips: '规则',
  })
  expect(rechargeInfo({ exchange_rate: 0.05 }).recharge_info).toEqual({ min_recharge_amount: 0, max_recharge_amount: 0 })
  expect(() => balanceInfo({ user_balance_info: 'error' })).toThrow()
})
