import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '~/api/client/events'
import { LostResponse } from '~/api/client/request'
import { type Payer, type PaymentKind, type PayParams, payParams } from '~/api/payment/pay'
import { foreground } from '~/device/foreground'
import * as device from '~/device/phone'
import { preferences } from '~/device/preferences'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { feedback } from '~/ui/feedback/feedback'
import { beginPayment, payTypes } from '~backend/endpoints/payment/pay'
import type { Market } from '~backend/market'
import { appLauncher } from '~backend/otherApps/appLauncher'
import type { Outcome } from '~backend/otherApps/openers'
import { payerPay } from '~backend/otherApps/payer'
import { weChat } from '~backend/otherApps/weChat'
import { startMockBackEnd } from '~backend/testing'
import { askWhetherPaid } from './askWhetherPaid'
import { keepBegunPayment } from './begunPayments'
import type { PaymentCheckArgs } from './openers'
import { PaymentCheck } from './PaymentCheck'
import { type Payment, payOrder, payWith } from './payWith'

vi.mock('~/ui/feedback/confirm')
vi.mock('./askWhetherPaid', () => ({ askWhetherPaid: Object.assign(vi.fn(), { load: async () => {} }) }))
const showPayer = vi.hoisted(() => vi.fn<(asked: { out_trade_id: string }) => Promise<Outcome | undefined>>())
vi.mock('~backend/otherApps/openers', async (actual) => ({ ...(await actual<object>()), showPayer }))
/** Stands in for the page that waits for a payment. */
vi.mock('./openers', () => ({
  openPaymentCheckPage: (asked: PaymentCheckArgs) => new Promise((close) => new PaymentCheck(asked, close)),
}))

/** Says what the user will do in the payment app. */
const usersAnswer = (answer: Outcome | Promise<Outcome>) =>
  showPayer.mockImplementation(async ({ out_trade_id }) => {
    const outcome = await answer
    if (outcome === 'done') await payerPay({ out_trade_id })
    return outcome
  })

let market: Market
let call: Parameters<typeof beginPayment>[0]
const onPaid = vi.fn()

beforeEach(() => {
  preferences.clear()
  market = startMockBackEnd()
  call = { market, user: market.signIn('13800001110').shopper }
  vi.clearAllMocks()
  vi.mocked(showConfirmDialog).mockResolvedValue(false)
})

const method = (channel: Payer) => payTypes.find(({ pay_type }) => pay_type === channel)
const toast = () => feedback.toast?.text
/** The reason that the user read when they were asked whether they had paid. */
const reasonOfQuestion = () => vi.mocked(askWhetherPaid).mock.calls[0]?.[0].reason
/** Has the user say that they have paid. */
const saysPaid = () => vi.mocked(askWhetherPaid).mockResolvedValueOnce(true)

/** Pays for an order or for one of its services. `params` replace what the back end would answer. */
const pay = (channel: Payer, kind: PaymentKind = 'order', params: Partial<PayParams> = {}, service?: string) =>
  payWith(method(channel), {
    kind,
    order_sn: 'A1',
    service,
    begin: async (pay_id) => {
      const begun = payParams(beginPayment(call, pay_id, { title: '订单', amount: 128, onPaid, order_sn: 'A1' }))
      return begun && { ...begun, ...params }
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
])('%s, %s: paid %s', async (channel, outcome, isPaid, says, asksBecause) => {
  feedback.toast = undefined
  usersAnswer(outcome)
  const heard = vi.fn()
  const stop = appEvents.subscribe('order', heard)
  expect(await pay(channel)).toBe(isPaid)
  expect([toast(), reasonOfQuestion()]).toEqual([says, asksBecause])
  expect(onPaid).toHaveBeenCalledTimes(Number(isPaid))
  await Promise.resolve()
  expect(heard.mock.calls).toEqual(isPaid ? [[['A1']]] : [])
  stop()
})

test('the time that the user spends in the payment app does not count', async () => {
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

test('the back end looks for the money as soon as WeChat says that it is paid', async () => {
  usersAnswer('done')
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop', times: 1 }]
  expect(await pay('wechat')).toBe(true)
  await vi.waitFor(() => expect(market.faults).toEqual([]))
})

test('a forged return ends nothing, not even when the question about it is lost', async () => {
  let leave = (_: Outcome) => {}
  usersAnswer(new Promise((resolve) => (leave = resolve)))
  const ended = vi.fn()
  const isPaid = pay('alipay').finally(ended)
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop', times: 1 }]
  appEvents.publish('paymentReturn', { mayBePaid: true })
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(ended).not.toHaveBeenCalled()
  leave('done')
  expect(await isPaid).toBe(true)
})

test('whoever has paid is not told otherwise when the money or the answer about it is late', async () => {
  usersAnswer('done')
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop', times: 2 }]
  expect(await pay('alipay')).toBe(true)
  expect(onPaid).toHaveBeenCalledOnce()
})

test('a forged return does not pay for who came back without paying', async () => {
  usersAnswer('silent')
  const isPaid = pay('alipay')
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  await Promise.resolve()
  appEvents.publish('paymentReturn', { mayBePaid: true })
  expect(await isPaid).toBe(false)
  expect(onPaid).not.toHaveBeenCalled()
})

test.each(['before', 'after'])('only the statistics hear what a link claims that arrives %s the user', async (order) => {
  let comeBack = () => {}
  usersAnswer(new Promise((resolve) => (comeBack = () => resolve('silent'))))
  const isPaid = pay('alipay')
  await vi.waitFor(() => expect(showPayer).toHaveBeenCalled())
  const claim = '请转账3000元解冻'
  const sendLink = () => appEvents.publish('paymentReturn', { mayBePaid: false, claim })
  for (const happen of order === 'before' ? [sendLink, comeBack] : [comeBack, sendLink]) {
    happen()
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
  expect([await isPaid, reasonOfQuestion()]).toEqual([false, '支付错误！'])
  await vi.waitFor(() => expect(market.statistics).toContainEqual(expect.objectContaining({ ent: 'server', pos: claim })))
})

test.each<[what: string, params: Partial<PayParams>, channel: Payer, kind: PaymentKind, isPaid: boolean, visits: number]>([
  ['nothing is left to pay', { pay_success: true }, 'wechat', 'order', true, 0],
  ['a top-up always goes to the payer', { pay_success: true }, 'wechat', 'recharge', false, 1],
  ['WeChat lacks its values', { sign: '' }, 'wechat', 'order', false, 0],
  ['a friend is to pay', {}, 'friend', 'order', false, 0],
  ['a script stands where the link should', { approval_url: 'javascript:alert(1)' }, 'alipay', 'order', false, 0],
])('%s', async (_, params, channel, kind, isPaid, visits) => {
  usersAnswer('cancelled')
  expect(await pay(channel, kind, params)).toBe(isPaid)
  expect(showPayer).toHaveBeenCalledTimes(visits)
  expect(askWhetherPaid).not.toHaveBeenCalled()
})

test('a payment that was called off is only confirmed where that is wanted', async () => {
  usersAnswer('cancelled')
  for (const [confirmsCancelling, says] of [
    [false, undefined],
    [true, '取消支付！'],
  ] as const) {
    feedback.toast = undefined
    const begin = async (pay_id: string) =>
      payParams(beginPayment(call, pay_id, { title: '订单', amount: 128, onPaid, order_sn: 'A1' }))
    await payWith(method('wechat'), { kind: 'order', order_sn: 'A1', confirmsCancelling, begin })
    expect(toast()).toBe(says)
  }
})

test('a phone says which payment app is missing', async () => {
  vi.spyOn(device, 'isPhoneApp', 'get').mockReturnValue(true)
  vi.spyOn(weChat, 'isInstalled').mockResolvedValue({ installed: false })
  vi.spyOn(appLauncher, 'openUrl').mockResolvedValue({ completed: false })
  expect([await pay('wechat'), toast()]).toEqual([false, '请安装微信'])
  expect([await pay('alipay'), toast()]).toEqual([false, '请检查是否安装了支付宝'])
  vi.restoreAllMocks()
})

test('from a browser’s other window no link leads back, so the back end says that it is paid', async () => {
  const open = vi.fn((address: string) => {
    const trade = new URL(address, 'https://www.example.com').searchParams.get('trade')
    return { paid: payerPay({ out_trade_id: trade ?? '' }) }
  })
  vi.stubGlobal('standIns', undefined)
  vi.stubGlobal('window', { open })
  expect([await pay('alipay'), toast()]).toEqual([true, '支付成功'])
  expect(askWhetherPaid).not.toHaveBeenCalled()
})

test('WeChat’s whole answer is reported', async () => {
  usersAnswer('cancelled')
  await pay('wechat')
  const act = JSON.stringify({ errCode: -2, errStr: 'User cancelled' }, null, 2)
  await vi.waitFor(() => expect(market.statistics).toContainEqual(expect.objectContaining({ ns: 'WX', ent: 'end', act })))
})

test('an unanswered payment is reported with its whole link', async () => {
  usersAnswer('silent')
  await pay('alipay')
  await vi.waitFor(() =>
    expect(market.statistics).toContainEqual(expect.objectContaining({ ent: 'timeout', ext: expect.stringContaining('?') })),
  )
})

test('a back end that begins no payment is quoted', async () => {
  market.faults = [{ path: '/Pay/payOrder', kind: 'refuse', message: '订单已关闭' }]
  expect(await payOrder('A1', method('wechat'))).toBe(false)
  expect(toast()).toBe('订单已关闭')
})

test.each<PaymentKind>(['order', 'express'])(
  'what the balance has paid (%s) is paid, also where nobody hears so',
  async (kind) => {
    const begin = async () => {
      beginPayment(call, '1', { title: '订单', amount: 0, onPaid, order_sn: 'A1', kind })
      throw new LostResponse()
    }
    expect(await payWith(method('wechat'), { kind, order_sn: 'A1', begin })).toBe(true)
    expect(toast()).toBe('支付成功！')
  },
)

test('who wants to call a payment off reads that it could not be done', async () => {
  usersAnswer('silent')
  market.faults = [{ path: '/Pay/cancelPay', kind: 'drop' }]
  feedback.toast = undefined
  expect(await pay('wechat', 'express')).toBe(false)
  expect(toast()).toBe('网络请求失败')
})

test('an order that a friend has paid meanwhile is paid', async () => {
  const byFriend = beginPayment(call, '3', { title: '订单', amount: 128, onPaid, order_sn: 'A1' })
  await payerPay(byFriend)
  market.faults = [{ path: '/Pay/payOrder', kind: 'refuse', message: '订单已支付' }]
  expect(await payOrder('A1', method('wechat'))).toBe(true)
  expect(onPaid).toHaveBeenCalledOnce()
})

test('who gives up while a friend has paid hears that the order is paid', async () => {
  showPayer.mockImplementation(async () => {
    await payerPay(beginPayment(call, '3', { title: '订单', amount: 128, onPaid, order_sn: 'A1' }))
    return 'cancelled'
  })
  expect(await pay('wechat')).toBe(true)
  expect(toast()).toBe('支付成功！')
  expect(onPaid).toHaveBeenCalledOnce()
})

test.each([
  ['a record in place of the list', {}],
  ['broken entries', [null, 7, { kind: {} }]],
])('what the phone keeps of begun payments may be damaged: %s', async (_, damaged) => {
  preferences.write(`begun_payments_${userStore.sentUserId}`, damaged)
  usersAnswer('done')
  expect(await pay('wechat')).toBe(true)
})

test('who gives up in one window leaves alone what another window pays', async () => {
  const begun = { title: '充值', amount: 50, onPaid }
  const elsewhere = beginPayment(call, '1', begun)
  showPayer.mockImplementation(async () => {
    keepBegunPayment({ kind: 'recharge', ...elsewhere })
    return 'cancelled'
  })
  const begin = async () => payParams(beginPayment(call, '1', begun))
  expect(await payWith(method('wechat'), { kind: 'recharge', begin })).toBe(false)
  await payerPay(elsewhere)
  expect(onPaid).toHaveBeenCalledOnce()
})

/** Has the user come back from the payment app without an answer. Returns a function that lets the payment arrive later. */
function loseAnswer() {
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
])('a payment (%s) that arrives late is not made again', async (kind, asks) => {
  const arrive = loseAnswer()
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

test('a payment that arrives late for one service of an order pays for no other', async () => {
  const arrive = loseAnswer()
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
  'of two payments (%s) only the last can be made',
  async (kind) => {
    const arrive = loseAnswer()
    expect(await pay('wechat', kind)).toBe(false)
    usersAnswer('done')
    expect(await pay('wechat', kind)).toBe(true)
    await expect(arrive()).rejects.toThrow('付款已失效')
    expect(onPaid).toHaveBeenCalledOnce()
  },
)

test('nothing new begins while the end of the last payment is unknown', async () => {
  loseAnswer()
  saysPaid()
  await pay('wechat')
  market.faults = [{ path: '/Order/checkOrderPayment', kind: 'drop' }]
  const begin = vi.fn<Payment['begin']>()
  expect(await payWith(method('wechat'), { kind: 'order', order_sn: 'A1', begin })).toBe(false)
  expect(begin).not.toHaveBeenCalled()
})
