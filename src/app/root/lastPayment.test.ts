import { beforeEach, expect, test, vi } from 'vitest'
import { delay } from '~/device/clock'
import { openBalancePage } from '~/features/balance/openers'
import { beginSubmission, isPaying, markUserLeft, markUserReturned, ordersInSubmission } from '~/features/payment/pendingPayments'
import { Layer, layers } from '~/navigation/layers'
import { connection } from '~/stores/config/connection'
import { takeToast } from '~/ui/feedback/testing'
import { beginPayment } from '~backend/endpoints/payment/pay'
import type { Market } from '~backend/market'
import { payerPay } from '~backend/otherApps/payer'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { showLastPayment } from './lastPayment'

const openOrderDetailPage = vi.hoisted(() => vi.fn(async () => {}))
vi.mock('~/features/orders/openers', () => ({ openOrderDetailPage }))
vi.mock(import('~/features/balance/openers'))

const order_sn = 'A1'
let out_trade_id: string
let market: Market

const pause = () => delay(20)

beforeEach(async () => {
  vi.clearAllMocks()
  takeToast()
  market = startMockBackEnd()
  await signInAs('13800001110')
  const [user] = market.shoppers.values()
  if (!user) throw new Error('no user is signed in')
  out_trade_id = beginPayment({ market, user }, '1', { title: '订单', amount: 128, onPaid() {}, order_sn }).out_trade_id
  markUserLeft({ kind: 'order', order_sn, out_trade_id })
})

test.each([
  [true, '支付成功！'],
  [false, '还没有收到这笔付款'],
])('after a restart during a payment, its result shows once (paid: %s)', async (isPaid, says) => {
  if (isPaid) await payerPay({ out_trade_id })
  showLastPayment()
  await vi.waitFor(() => expect(openOrderDetailPage.mock.calls).toEqual([[{ order_sn }]]))
  expect(takeToast()).toBe(says)
  takeToast()
  showLastPayment()
  await pause()
  expect(takeToast()).toBeUndefined()
})

test('after a restart during a top-up, the balance opens', async () => {
  markUserLeft({ kind: 'recharge', out_trade_id })
  showLastPayment()
  await vi.waitFor(() => expect(openBalancePage).toHaveBeenCalledOnce())
  expect(openOrderDetailPage).not.toHaveBeenCalled()
})

test.each([
  ['after an offline start, the result of a payment shows once online', undefined, '还没有收到这笔付款'],
  ['a user who pays again is not told of the earlier payment', markUserLeft, undefined],
])('%s', async (_, payAgain, says) => {
  const isAsked = () => vi.waitFor(() => expect(market.faults).toEqual([]))
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop', times: 1 }]
  showLastPayment()
  await isAsked()
  await pause()
  expect(takeToast()).toBeUndefined()
  payAgain?.({ kind: 'order', order_sn, out_trade_id: 'T2' })
  connection.markUnanswered()
  connection.markReachable()
  await pause()
  expect(takeToast()).toBe(says)
})

test.each([
  ['a payment that is still running is not reported as an earlier one', true],
  ['the result of an earlier payment is reported after the current one', false],
])('%s', async (_, isOwn) => {
  isPaying.set(isOwn)
  showLastPayment()
  isPaying.set(true)
  await pause()
  expect(takeToast()).toBeUndefined()
  if (isOwn) markUserReturned({ kind: 'order', order_sn })
  isPaying.set(false)
  await pause()
  expect(takeToast()).toBe(isOwn ? undefined : '还没有收到这笔付款')
})

test('the result of a payment does not lead the user away from another page', async () => {
  for (let depth = 0; depth < 2; depth++) layers.push(new Layer('page', () => {}))
  showLastPayment()
  await vi.waitFor(() => expect(takeToast()).toBe('还没有收到这笔付款'))
  expect(openOrderDetailPage).not.toHaveBeenCalled()
})

test('a payment whose result the user has seen is not checked again', async () => {
  markUserReturned({ kind: 'order', order_sn })
  const faults = [{ path: '/Order/checkOrderPayment', kind: 'drop' as const, times: 1 }]
  market.faults = faults
  showLastPayment()
  await pause()
  expect(market.faults).toEqual(faults)
})

test('an order that the user submits soon after the start is not taken for an interrupted one', async () => {
  markUserReturned({ kind: 'order', order_sn })
  beginSubmission('m1')
  showLastPayment()
  await pause()
  expect(ordersInSubmission.value).toEqual(['m1'])
})
