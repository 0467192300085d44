import { beforeEach, expect, test, vi } from 'vitest'
import { userBindMobile } from '~/api/account/session'
import { appEvents } from '~/api/client/events'
import { LostResponse } from '~/api/client/request'
import { type Payer, type PaymentKind, type PayParams, payParams } from '~/api/payment/pay'
import { delay } from '~/device/clock'
import { foreground } from '~/device/foreground'
import * as device from '~/device/phone'
import { preferences } from '~/device/preferences'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { beginPayment, payTypes } from '~backend/endpoints/payment/pay'
import type { Market } from '~backend/market'
import { appLauncher } from '~backend/otherApps/appLauncher'
import type { Outcome } from '~backend/otherApps/openers'
import { payerPay } from '~backend/otherApps/payer'
import { weChat } from '~backend/otherApps/weChat'
import { startMockBackEnd } from '~backend/testing'
import { askWhetherPaid } from './askWhetherPaid'
import type { PaymentCheckArgs } from './openers'
import { PaymentCheck } from './PaymentCheck'
import { type Payment, payOrder, payWith } from './payWith'
import { storePendingPayment } from './pendingPayments'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('./askWhetherPaid'), () => ({ askWhetherPaid: Object.assign(vi.fn(), { load: async () => {} }) }))
const showPayer = vi.hoisted(() => vi.fn<(payment: { out_trade_id: string }) => Promise<Outcome | undefined>>())
vi.mock('~backend/otherApps/openers', async (actual) => ({ ...(await actual<object>()), showPayer }))
vi.mock('./openers', () => ({
  openPaymentCheckPage: (args: PaymentCheckArgs) => new Promise((close) => new PaymentCheck(args, close)),
}))

const usersAnswer = (answer: Outcome | Promise<Outcome>) =>
  showPayer.mockImplementation(async ({ out_trade_id }) => {
    const outcome = await answer
    if (outcome === 'done') await payerPay({ out_trade_id })
    return outcome
  })

let market: Market
let call: Parameters<typeof beginPayment>[0]
const onPaid = vi.fn()

beforeEach(async () => {
  preferences.clear()
  market = startMockBackEnd()
  await userBindMobile({ mobile: '13800001110', captcha: '8888' })
  call = { market, user: market.signIn('13800001110').shopper }
  vi.clearAllMocks()
  vi.mocked(showConfirmDialog).mockResolvedValue(false)
})

const method = (channel: Payer) => payTypes.find(({ pay_type }) => pay_type === channel)
const toast = () => takeToast()
const reasonOfQuestion = () => vi.mocked(askWhetherPaid).mock.calls[0]?.[0].reason
const saysPaid = () => vi.mocked(askWhetherPaid).mockResolvedValueOnce(true)

/** `params` replace those from the back end. */
const pay = (channel: Payer, kind: PaymentKind = 'order', params: Partial<PayParams> = {}, service?: string) =>
  payWith(method(channel), {
    kind,
    order_sn: 'A1',
    service,
    begin: async (pay_id) => {
      const pendingPayment = payParams(beginPayment(call, pay_id, { title: '订单', amount: 128, onPaid, order_sn: 'A1' }))
      return pendingPayment && { ...pendingPayment, ...params }
    },
  })

test.each<[channel: Payer, outcome: Outcome, isPaid: boolean, says?: string, asksBecause?: string]>([
  ['wechat', 'done', true, '支付成功！'],
  ['wechat', 'cancelled', false],
  ['wechat', 'failed', false, undefined, '支付错误！'],
  ['wechat', 'silent', false, undefined, '支付超时异常！'],
  ['alipay', 'done', true, '支付成功'],
  ['alipay', 'cancelled', false],
  ['alipay', 'silent', false, undefined, '支付超时!'],
])('a payment by %s that ends as "%s" counts as paid: %s', async (channel, outcome, isPaid, says, asksBecause) => {
  takeToast()
  usersAnswer(outcome)
  const listener = vi.fn()
  const stop = appEvents.subscribe('order', listener)
  expect(await pay(channel)).toBe(isPaid)
  expect([toast(), reasonOfQuestion()]).toEqual([says, asksBecause])
  expect(onPaid).toHaveBeenCalledTimes(Number(isPaid))
  await Promise.resolve()
  expect(listener.mock.calls).toEqual(isPaid ? [[['A1']]] : [])
  stop()
})

test("time that the user spends in the payment app doesn't count for the timeout", async () => {
  vi.useFakeTimers()
  let leave = (_: Outcome) => {}
  usersAnswer(new Promise((resolve) => (leave = resolve)))
  const isPaid = pay('wechat')
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  expect(foreground.isActive).toBe(false)
  await vi.advanceTimersByTimeAsync(600_000)
  leave('done')
  expect(await isPaid).toBe(true)
  expect(foreground.isActive).toBe(true)
  vi.useRealTimers()
})

test('the back end checks a payment as soon as WeChat reports it', async () => {
  usersAnswer('done')
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop', times: 1 }]
  expect(await pay('wechat')).toBe(true)
  await vi.waitFor(() => expect(market.faults).toEqual([]))
})

test("a forged return link doesn't end a payment, even if its check is lost", async () => {
  let leave = (_: Outcome) => {}
  usersAnswer(new Promise((resolve) => (leave = resolve)))
  const ended = vi.fn()
  const isPaid = pay('alipay').finally(ended)
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop', times: 1 }]
  appEvents.publish('paymentReturn', { mayBePaid: true })
  await delay(50)
  expect(ended).not.toHaveBeenCalled()
  leave('done')
  expect(await isPaid).toBe(true)
})

test('a payment counts as paid even if two checks for it are lost', async () => {
  usersAnswer('done')
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop', times: 2 }]
  expect(await pay('alipay')).toBe(true)
  expect(onPaid).toHaveBeenCalledOnce()
})

test("a forged return link doesn't count as a payment", async () => {
  usersAnswer('silent')
  const isPaid = pay('alipay')
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  await Promise.resolve()
  appEvents.publish('paymentReturn', { mayBePaid: true })
  expect(await isPaid).toBe(false)
  expect(onPaid).not.toHaveBeenCalled()
})

test.each(['before', 'after'])('text in a return link that arrives %s the user only reaches the statistics', async (order) => {
  let comeBack = () => {}
  usersAnswer(new Promise((resolve) => (comeBack = () => resolve('silent'))))
  const isPaid = pay('alipay')
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  const claim = '请转账3000元解冻'
  const sendLink = () => appEvents.publish('paymentReturn', { mayBePaid: false, claim })
  for (const happen of order === 'before' ? [sendLink, comeBack] : [comeBack, sendLink]) {
    happen()
    await delay(50)
  }
  expect([await isPaid, reasonOfQuestion()]).toEqual([false, '支付错误！'])
  await vi.waitFor(() => expect(market.statistics).toContainEqual(expect.objectContaining({ ent: 'server', pos: claim })))
})

test.each<[what: string, params: Partial<PayParams>, channel: Payer, kind: PaymentKind, isPaid: boolean, visits: number]>([
  ['an order with nothing left to pay opens no payment app', { pay_success: true }, 'wechat', 'order', true, 0],
  ['a top-up always opens the payment app', { pay_success: true }, 'wechat', 'recharge', false, 1],
  ['a payment in WeChat fails if a parameter is missing', { sign: '' }, 'wechat', 'order', false, 0],
  ['a payment by a friend opens no payment app', {}, 'friend', 'order', false, 0],
  ["a script instead of a payment link isn't opened", { approval_url: 'javascript:alert(1)' }, 'alipay', 'order', false, 0],
])('%s', async (_, params, channel, kind, isPaid, visits) => {
  usersAnswer('cancelled')
  expect(await pay(channel, kind, params)).toBe(isPaid)
  expect(showPayer).toHaveBeenCalledTimes(visits)
  expect(askWhetherPaid).not.toHaveBeenCalled()
})

test('a cancelled payment shows a message only if the page wants one', async () => {
  usersAnswer('cancelled')
  for (const [confirmsCancelling, says] of [
    [false, undefined],
    [true, '取消支付！'],
  ] as const) {
    takeToast()
    const begin = async (pay_id: string) =>
      payParams(beginPayment(call, pay_id, { title: '订单', amount: 128, onPaid, order_sn: 'A1' }))
    await payWith(method('wechat'), { kind: 'order', order_sn: 'A1', confirmsCancelling, begin })
    expect(toast()).toBe(says)
  }
})

test('a phone without the payment app says which one is missing', async () => {
  vi.spyOn(device, 'isPhoneApp', 'get').mockReturnValue(true)
  vi.spyOn(weChat, 'isInstalled').mockResolvedValue({ installed: false })
  vi.spyOn(appLauncher, 'openUrl').mockResolvedValue({ completed: false })
  expect([await pay('wechat'), toast()]).toEqual([false, '请安装微信'])
  expect([await pay('alipay'), toast()]).toEqual([false, '请检查是否安装了支付宝'])
  vi.restoreAllMocks()
})

test('a payment in another browser window ends once the back end has received it', async () => {
  const open = vi.fn((url: string) => {
    const trade = new URL(url, 'https://www.example.com').searchParams.get('trade')
    return { paid: payerPay({ out_trade_id: trade ?? '' }) }
  })
  vi.stubGlobal('simulatedApps', undefined)
  vi.stubGlobal('window', { open })
  expect([await pay('alipay'), toast()]).toEqual([true, '支付成功'])
  expect(askWhetherPaid).not.toHaveBeenCalled()
})

test("the statistics receive WeChat's whole result", async () => {
  usersAnswer('cancelled')
  await pay('wechat')
  const act = JSON.stringify({ errCode: -2, errStr: 'User cancelled' }, null, 2)
  await vi.waitFor(() => expect(market.statistics).toContainEqual(expect.objectContaining({ ns: 'WX', ent: 'end', act })))
})

test('the statistics receive the whole link of a payment without a result', async () => {
  usersAnswer('silent')
  await pay('alipay')
  await vi.waitFor(() =>
    expect(market.statistics).toContainEqual(expect.objectContaining({ ent: 'timeout', ext: expect.stringContaining('?') })),
  )
})

test('a payment that the back end refuses shows the reason', async () => {
  market.faults = [{ path: '/Pay/payOrder', kind: 'refuse', message: '订单已关闭' }]
  expect(await payOrder('A1', method('wechat'))).toBe(false)
  expect(toast()).toBe('订单已关闭')
})

test.each<PaymentKind>(['order', 'express'])(
  'a payment of kind %s by the balance counts even after a lost response',
  async (kind) => {
    const begin = async () => {
      beginPayment(call, '1', { title: '订单', amount: 0, onPaid, order_sn: 'A1', kind })
      throw new LostResponse()
    }
    expect(await payWith(method('wechat'), { kind, order_sn: 'A1', begin })).toBe(true)
    expect(toast()).toBe('支付成功！')
  },
)

test("a payment that can't be cancelled says so", async () => {
  usersAnswer('silent')
  market.faults = [{ path: '/Pay/cancelPay', kind: 'drop' }]
  takeToast()
  expect(await pay('wechat', 'express')).toBe(false)
  expect(toast()).toBe('网络请求失败')
})

test('an order that a friend has paid meanwhile counts as paid', async () => {
  const byFriend = beginPayment(call, '3', { title: '订单', amount: 128, onPaid, order_sn: 'A1' })
  await payerPay(byFriend)
  market.faults = [{ path: '/Pay/payOrder', kind: 'refuse', message: '订单已支付' }]
  expect(await payOrder('A1', method('wechat'))).toBe(true)
  expect(onPaid).toHaveBeenCalledOnce()
})

test('cancelling a payment shows success if a friend has paid meanwhile', async () => {
  showPayer.mockImplementation(async () => {
    await payerPay(beginPayment(call, '3', { title: '订单', amount: 128, onPaid, order_sn: 'A1' }))
    return 'cancelled'
  })
  expect(await pay('wechat')).toBe(true)
  expect(toast()).toBe('支付成功！')
  expect(onPaid).toHaveBeenCalledOnce()
})

test.each([
  ['a record instead of the list', {}],
  ['broken entries', [null, 7, { kind: {} }]],
])("a payment works even if the phone's list of payments is damaged: %s", async (_, damaged) => {
  preferences.write(`begun_payments_${userStore.userIdOrZero}`, damaged)
  usersAnswer('done')
  expect(await pay('wechat')).toBe(true)
})

test('cancelling a payment in one window leaves that of another window valid', async () => {
  const pendingPayment = { title: '充值', amount: 50, onPaid }
  const elsewhere = beginPayment(call, '1', pendingPayment)
  showPayer.mockImplementation(async () => {
    storePendingPayment({ kind: 'recharge', ...elsewhere })
    return 'cancelled'
  })
  const begin = async () => payParams(beginPayment(call, '1', pendingPayment))
  expect(await payWith(method('wechat'), { kind: 'recharge', begin })).toBe(false)
  await payerPay(elsewhere)
  expect(onPaid).toHaveBeenCalledOnce()
})

/** Makes the user return from the payment app without a result. Returns a function that lets the payment arrive later. */
function loseResult() {
  let arrive = async () => {}
  showPayer.mockImplementationOnce(async ({ out_trade_id }) => {
    arrive = () => payerPay({ out_trade_id })
    return 'silent'
  })
  return () => arrive()
}

test('two taps pay once', async () => {
  usersAnswer('done')
  expect(await Promise.all([pay('wechat'), pay('wechat')])).toEqual([true, false])
  expect(onPaid).toHaveBeenCalledOnce()
})

test.each<[kind: PaymentKind, asks: boolean]>([
  ['order', false],
  ['express', false],
  ['value_add', true],
])("a payment of kind %s that arrives late isn't made again", async (kind, asks) => {
  const arrive = loseResult()
  saysPaid()
  expect(await pay('wechat', kind)).toBe(false)
  expect(showConfirmDialog).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ content: '还没有收到这笔付款\n到账后会自动更新', cancelText: null }),
  )
  await arrive()
  vi.mocked(showConfirmDialog).mockClear()
  expect(await pay('wechat', kind)).toBe(true)
  expect(showConfirmDialog).toHaveBeenCalledTimes(Number(asks))
  expect(showPayer).toHaveBeenCalledOnce()
  expect(onPaid).toHaveBeenCalledOnce()
})

test("a late payment for one service of an order doesn't count for another", async () => {
  const arrive = loseResult()
  saysPaid()
  await pay('wechat', 'value_add', {}, 'photos')
  await arrive()
  vi.mocked(showConfirmDialog).mockClear()
  usersAnswer('cancelled')
  expect(await pay('wechat', 'value_add', {}, 'discard')).toBe(false)
  expect(showConfirmDialog).not.toHaveBeenCalled()
  expect(showPayer).toHaveBeenCalledTimes(2)
})

test.each<PaymentKind>(['order', 'express', 'value_add', 'recharge'])(
  'a new payment of kind %s replaces the unfinished one',
  async (kind) => {
    const arrive = loseResult()
    expect(await pay('wechat', kind)).toBe(false)
    usersAnswer('done')
    expect(await pay('wechat', kind)).toBe(true)
    await expect(arrive()).rejects.toThrow('付款已失效')
    expect(onPaid).toHaveBeenCalledOnce()
  },
)

test('no payment begins while the end of the last one is unknown', async () => {
  loseResult()
  saysPaid()
  await pay('wechat')
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop' }]
  const begin = vi.fn<Payment['begin']>()
  expect(await payWith(method('wechat'), { kind: 'order', order_sn: 'A1', begin })).toBe(false)
  expect(begin).not.toHaveBeenCalled()
})
