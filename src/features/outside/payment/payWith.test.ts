import { beforeEach, expect, test, vi } from 'vitest'
import { type PayParams, payParams } from '~/api/pay'
import { payerPay } from '~/api/payer'
import { foreground } from '~/device/foreground'
import { appEvents } from '~/stores/events'
import { beginPayment } from '~backend/families/pay'
import type { Market } from '~backend/market'
import { useStandInBackEnd } from '~backend/testing'
import { type OtherApp, type Outcome, otherApps } from '../otherApps'
import { type Payment, payOrderWithChannel, payWith } from './payWith'

const showPayer = vi.hoisted(() => vi.fn<(asked: { out_trade_id: string }) => Promise<Outcome | undefined>>())
vi.mock('../openers', () => ({ showPayer }))

/** What the user does in the payment app. */
const usersAnswer = (answer: Outcome | Promise<Outcome>) =>
  showPayer.mockImplementation(async ({ out_trade_id }) => {
    const outcome = await answer
    if (outcome === 'done') await payerPay({ out_trade_id })
    return outcome
  })

let market: Market
const onPaid = vi.fn()

beforeEach(() => {
  market = useStandInBackEnd()
  otherApps.arrange({})
  vi.clearAllMocks()
})

const channels = { wechat: '1', alipay: '2' }

const begin = (channel: keyof typeof channels, amount = 128) =>
  payParams(beginPayment(market, channels[channel], { title: '余额充值', amount, onPaid, order_sn: 'A1' }))

const pay = (channel: keyof typeof channels, payment: Partial<Payment> = {}, params = begin(channel)) =>
  payWith(Promise.resolve(params), { kind: 'order', order_sn: 'A1', channel, ...payment })

test.each<[channel: keyof typeof channels, outcome: Outcome, kind: string, message: string]>([
  ['wechat', 'done', 'succeed', '支付成功！'],
  ['wechat', 'cancelled', 'cancelled', '取消支付！'],
  ['wechat', 'failed', 'sdkError', '支付错误！'],
  ['wechat', 'silent', 'sdkError', '支付超时异常！'],
  ['alipay', 'done', 'succeed', '支付成功'],
  ['alipay', 'cancelled', 'sdkError', '支付错误！'],
  ['alipay', 'failed', 'sdkError', '支付错误！'],
  ['alipay', 'silent', 'sdkError', '支付超时!'],
])('%s, %s: %s', async (channel, outcome, kind, message) => {
  usersAnswer(outcome)
  const heard = vi.fn()
  const stop = appEvents.subscribe('order', heard)
  expect(await pay(channel)).toMatchObject({ kind, message, params: { pay_success: false } })
  expect(onPaid).toHaveBeenCalledTimes(outcome === 'done' ? 1 : 0)
  await Promise.resolve()
  expect(heard.mock.calls).toEqual(outcome === 'done' ? [['A1']] : [])
  stop()
})

test('the time that the user spends in the payment app does not count', async () => {
  vi.useFakeTimers()
  let leave = (_: Outcome) => {}
  usersAnswer(new Promise((resolve) => (leave = resolve)))
  const result = pay('wechat')
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  expect(foreground.isActive).toBe(false)
  await vi.advanceTimersByTimeAsync(600_000)
  leave('done')
  expect(await result).toMatchObject({ kind: 'succeed' })
  expect(foreground.isActive).toBe(true)
  vi.useRealTimers()
})

test('a forged return says nothing, and the real one still counts', async () => {
  let leave = (_: Outcome) => {}
  usersAnswer(new Promise((resolve) => (leave = resolve)))
  const ended = vi.fn()
  const result = pay('alipay').finally(ended)
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  appEvents.publish('paymentReturn')
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(ended).not.toHaveBeenCalled()
  leave('done')
  expect(await result).toMatchObject({ kind: 'succeed' })
})

test('a forged return does not pay for who came back without paying', async () => {
  usersAnswer('silent')
  const result = pay('alipay')
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  await Promise.resolve()
  appEvents.publish('paymentReturn')
  expect(await result).toMatchObject({ kind: 'sdkError' })
  expect(onPaid).not.toHaveBeenCalled()
})

test.each<[what: string, params: Partial<PayParams>, payment: Partial<Payment>, result: object]>([
  ['nothing left to pay', { pay_success: true }, {}, { kind: 'succeed' }],
  ['a top-up always goes to the payer', { pay_success: true }, { kind: 'recharge' }, { kind: 'cancelled' }],
  ['WeChat lacks its values', { sign: '' }, {}, { kind: 'sdkError', message: '支付错误！' }],
  ['a friend is to pay', {}, { channel: 'friend' }, { kind: 'sdkError', message: '未支持的支付方式' }],
  ['no way to pay is named', {}, { channel: undefined }, { kind: 'cancelled' }],
  ['a script for a link', { approval_url: 'javascript:alert(1)' }, { channel: 'alipay' }, { message: '支付链接格式错误' }],
])('%s', async (_, params, payment, result) => {
  usersAnswer('cancelled')
  expect(await pay('wechat', payment, { ...(begin('wechat') as PayParams), ...params })).toMatchObject(result)
})

test.each<[app: OtherApp & keyof typeof channels, kind: string, message: string]>([
  ['wechat', 'cancelled', '请安装微信'],
  ['alipay', 'sdkError', '请检查是否安装了支付宝'],
])('says when %s is missing', async (app, kind, message) => {
  otherApps.arrange({ missing: [app] })
  expect(await pay(app)).toMatchObject({ kind, message })
  expect(showPayer).not.toHaveBeenCalled()
})

test('a back end that begins no payment is quoted', async () => {
  market.faults = [{ path: '/Pay/payOrder', kind: 'refuse', message: '订单已关闭' }]
  expect(await payOrderWithChannel({ order_sn: 'A1', pay_id: '1' })).toEqual({ kind: 'serverError', message: '订单已关闭' })
  expect(await payWith(Promise.resolve(undefined), { kind: 'order' })).toMatchObject({ kind: 'sdkError' })
})

test('who begins to pay an order anew cannot pay it twice', async () => {
  const beginTrade = () => ({ out_trade_id: begin('wechat')?.out_trade_id ?? '' })
  const lost = beginTrade()
  await payerPay(beginTrade())
  await expect(payerPay(lost)).rejects.toThrow('订单已关闭')
  expect(onPaid).toHaveBeenCalledOnce()
})

test('the outcome can be decided beforehand', async () => {
  otherApps.arrange({ outcome: 'done' })
  expect(await pay('wechat')).toMatchObject({ kind: 'succeed' })
  expect(showPayer).not.toHaveBeenCalled()
  expect(onPaid).toHaveBeenCalledOnce()
})
