import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { userBindMobile } from '~/api/account/session'
import { beginPayment } from '~backend/endpoints/payment/pay'
import type { Market } from '~backend/market'
import { payerPay } from '~backend/otherApps/payer'
import { startMockBackEnd } from '~backend/testing'
import { PaymentCheck } from './PaymentCheck'

let market: Market
let call: Parameters<typeof beginPayment>[0]
const onEnd = vi.fn()

beforeEach(async () => {
  vi.useFakeTimers()
  market = startMockBackEnd()
  await userBindMobile({ mobile: '13800001110', captcha: '8888' })
  call = { market, user: market.signIn('13800001110').shopper }
  onEnd.mockClear()
})
afterEach(() => void vi.useRealTimers())

const order = { order_sn: 'A1', pay_type: 'order' }

test('the check ends once the order is paid, even after a lost response', async () => {
  const { out_trade_id } = beginPayment(call, '1', { title: '订单', amount: 1, onPaid() {}, order_sn: 'A1' })
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop', times: 1 }]
  new PaymentCheck(order, onEnd)
  await vi.advanceTimersByTimeAsync(1500)
  expect(onEnd).not.toHaveBeenCalled()
  await payerPay({ out_trade_id })
  await vi.advanceTimersByTimeAsync(10_000)
  expect(onEnd.mock.calls).toEqual([[true]])
})

test('the check counts down to 0, and gives up a second later', async () => {
  const check = new PaymentCheck(order, onEnd)
  const seconds = [check.secondsLeft]
  for (let second = 1; second <= 5; second++) {
    await vi.advanceTimersByTimeAsync(1000)
    seconds.push(check.secondsLeft)
  }
  expect(seconds).toEqual([5, 4, 3, 2, 1, 0])
  expect(onEnd).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1000)
  expect(onEnd.mock.calls).toEqual([[false]])
})
