import { beforeEach, expect, test, vi } from 'vitest'
import { type BalanceInfo, userBalanceGetUserBalanceInfo, userBalanceGetUserBalanceLogs } from '~/api/payment/balance'
import { preferences } from '~/device/preferences'
import { askWhetherPaid } from '~/features/payment/askWhetherPaid'
import { signIn } from '~/features/signin/signIn'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { exchangeRate, toYuan } from '~backend/catalogue/prices/money'
import type { Fault, Market } from '~backend/market'
import type { Outcome } from '~backend/otherApps/openers'
import { inPayer } from '~backend/otherApps/testing'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { Recharge } from './Recharge'
import { yuanFor } from './yuanFor'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/payment/askWhetherPaid'), () => ({ askWhetherPaid: Object.assign(vi.fn(), { load: async () => {} }) }))

let market: Market
let summaryBefore: BalanceInfo['user_balance_info']

const summary = async () => (await userBalanceGetUserBalanceInfo({})).user_balance_info

beforeEach(async () => {
  preferences.clear()
  vi.restoreAllMocks()
  market = startMockBackEnd()
  await signInAs('13800001111')
  summaryBefore = await summary()
})

async function filledIn(amount = '2000') {
  const recharge = new Recharge()
  await waitUntil(() => Boolean(recharge.info.value))
  recharge.setAmount(amount)
  recharge.setAgreed(true)
  return recharge
}

/** `outcome` is what the payment app reports. */
const visitPayer = (isPaid: boolean, outcome: Outcome) =>
  inPayer(async (pay) => {
    if (isPaid) await pay()
    return outcome
  })

/** How often 2,000 yen were added to the balance. Also checks that its history matches. */
async function timesCharged() {
  const { total_amount, recharged_amount } = await summary()
  const log = await userBalanceGetUserBalanceLogs({ last_id: '' })
  expect(log.reduce((sum, { amount }) => sum + amount, 0)).toBe(total_amount)
  expect(total_amount - summaryBefore.total_amount).toBe(recharged_amount - summaryBefore.recharged_amount)
  return (total_amount - summaryBefore.total_amount) / 2000
}

test.each([
  ['', '充值金额需在100~300000日元范围内'],
  ['0', '充值金额需在100~300000日元范围内'],
  ['99', '充值金额需在100~300000日元范围内'],
  ['300001', '充值金额需在100~300000日元范围内'],
])('a top-up of "%s" yen is refused', async (amount, says) => {
  const visit = visitPayer(true, 'done')
  expect(await (await filledIn(amount)).pay()).toBe(false)
  expect(takeToast()).toBe(says)
  expect(visit).not.toHaveBeenCalled()
})

test('a top-up needs limits, a payment method and consent', async () => {
  const recharge = await filledIn()
  recharge.setAgreed(false)
  expect(await recharge.pay()).toBe(false)
  expect(takeToast()).toBe('请先阅读并同意服务协议')
  recharge.setAgreed(true)
  const info = recharge.info.value
  if (info) recharge.info.value = { ...info, pay_type_list: [] }
  expect(await recharge.pay()).toBe(false)
  expect(takeToast()).toBe('请选择支付方式')
  if (info) recharge.info.value = { ...info, recharge_info: { min_recharge_amount: 0, max_recharge_amount: 0 } }
  recharge.setAmount('0')
  expect(await recharge.pay()).toBe(false)
  expect(takeToast()).toBe('充值金额需在0~0日元范围内')
  expect(await timesCharged()).toBe(0)
})

test('a top-up with a warning only continues once the user accepts it', async () => {
  await signInAs('13800001110')
  summaryBefore = await summary()
  visitPayer(true, 'done')
  const recharge = await filledIn()
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  expect(await recharge.pay()).toBe(false)
  expect(await timesCharged()).toBe(0)
  expect(await recharge.pay()).toBe(true)
  expect(await timesCharged()).toBe(1)
})

test('two taps pay for one top-up', async () => {
  visitPayer(true, 'done')
  const recharge = await filledIn('２,０００.00日元')
  expect(await Promise.all([recharge.pay(), recharge.pay()])).toEqual([true, true])
  expect(takeToast()).toBe('支付成功！')
  expect(await timesCharged()).toBe(1)
})

test.each<[what: string, isPaid: boolean, outcome: Outcome, says: boolean, arrived: boolean]>([
  ['a cancelled payment adds nothing', false, 'cancelled', false, false],
  ['a payment without a report is found in the back end', true, 'silent', true, true],
  ['a payment without a report is found even if the user denies it', true, 'silent', false, true],
  ['a payment that was never made adds nothing, even if the user claims it', false, 'silent', true, false],
  ['a failed payment adds nothing', false, 'failed', false, false],
])('%s', async (_, isPaid, outcome, says, arrived) => {
  visitPayer(isPaid, outcome)
  vi.mocked(askWhetherPaid).mockResolvedValue(says)
  expect(await (await filledIn()).pay()).toBe(arrived)
  expect(await timesCharged()).toBe(Number(arrived))
  visitPayer(true, 'done')
  expect(await (await filledIn()).pay()).toBe(true)
  expect(await timesCharged()).toBe(Number(arrived) + 1)
})

test("a late payment isn't repeated on a new page", async () => {
  let arrive = async () => {}
  const visit = inPayer(async (pay) => {
    arrive = pay
    return 'silent'
  })
  vi.mocked(askWhetherPaid).mockResolvedValue(true)
  expect(await (await filledIn()).pay()).toBe(false)
  await arrive()
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  expect(await (await filledIn()).pay()).toBe(true)
  expect(vi.mocked(showConfirmDialog).mock.lastCall?.[0].title).toBe('上一笔付款已到账')
  expect(visit).toHaveBeenCalledOnce()
  expect(await timesCharged()).toBe(1)
})

test("an open payment of one user doesn't concern the next one", async () => {
  let arrive = async () => {}
  inPayer(async (pay) => {
    arrive = pay
    return 'silent'
  })
  vi.mocked(askWhetherPaid).mockResolvedValueOnce(true)
  await signIn('13800001111', '8888')
  expect(await (await filledIn()).pay()).toBe(false)
  await arrive()
  await signIn('13800001112', '8888')
  summaryBefore = await summary()
  visitPayer(true, 'done')
  vi.mocked(showConfirmDialog).mockClear()
  expect(await (await filledIn()).pay()).toBe(true)
  expect(showConfirmDialog).not.toHaveBeenCalled()
  expect(await timesCharged()).toBe(1)
})

test.each<Fault>([
  { path: '/Order/checkOrderPayment', kind: 'drop' },
  { path: '/Order/checkOrderPayment', kind: 'refuse' },
  { path: '/Pay/cancelPay', kind: 'drop' },
])('no new payment begins until the last one is cancelled ($path: $kind)', async (fault) => {
  let arriveLate = async () => {}
  inPayer(async (pay) => {
    arriveLate = pay
    return 'silent'
  })
  vi.mocked(askWhetherPaid).mockResolvedValue(true)
  const recharge = await filledIn()
  expect(await recharge.pay()).toBe(false)

  const visit = visitPayer(true, 'done')
  market.faults = [fault]
  expect(await recharge.pay()).toBe(false)
  expect(visit).toHaveBeenCalledOnce()

  market.faults = []
  expect(await recharge.pay()).toBe(true)
  await expect(arriveLate()).rejects.toThrow('付款已失效')
  expect(await timesCharged()).toBe(1)
})

test('the estimated price in yuan matches the payment app to the cent', () => {
  const amounts = Array.from({ length: 3000 }, (_, index) => 100 + index * 97)
  expect(amounts.filter((yen) => yuanFor(yen, exchangeRate) !== toYuan(yen).toFixed(2))).toEqual([])
  expect([yuanFor(1000, 0.0482), yuanFor(0, 0.0482)]).toEqual(['48.20', '0.00'])
})
