import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { delay } from '~/device/clock'
import { Layer, layers } from '~/navigation/layers'
import { userStore } from '~/stores/user/user'
import { takeToast } from '~/ui/feedback/testing'
import type { Market } from '~backend/market'
import { startMockBackEnd } from '~backend/testing'
import { codeCountdown } from './codeCountdown'
import { PhoneLogin } from './PhoneLogin'

let market: Market
let layer: Layer
let close = vi.fn()

beforeEach(() => {
  market = startMockBackEnd()
  userStore.logOutLocally()
  for (const mobile of ['13800001111', '13800001110']) codeCountdown.stop(mobile)
  takeToast()
  // The sign-ins of earlier tests are still open and would close with this one, so each test has a `close` of its own.
  close = vi.fn()
})
afterEach(() => vi.useRealTimers())

function open({ mobile = '13800001111', captcha = '8888', hasAgreed = true, look = 'pop' as 'pop' | 'pageRed' } = {}) {
  layer = new Layer('dialog', close, () => null)
  const login = new PhoneLogin(look, layer)
  login.changeMobile(mobile)
  login.changeCaptcha(captcha)
  login.agree(hasAgreed)
  return login
}

const reported = () =>
  market.statistics.filter(({ ns }) => ns === 'login_v2' || ns === 'register').map(({ mt, pos }) => mt + (pos ?? ''))

test.each([
  ['no number', { mobile: '  ', captcha: '' }, '请输入手机号'],
  ['no code', { captcha: ' ' }, '请输入验证码'],
  ['a code with a gap', { captcha: '88 88' }, '请输入正确的验证码'],
  ['a wrong code', { captcha: 'Ab12' }, '验证码错误，体验时请输入8888'],
  ['no consent', { hasAgreed: false }, '请先阅读并同意用户协议和隐私政策'],
])('signing in with %s fails and keeps the input', async (_, typed, message) => {
  const login = open(typed)
  await login.submit()
  expect(takeToast()).toBe(message)
  expect([userStore.isLoggedIn, close.mock.calls.length]).toEqual([false, 0])
  expect(login).toMatchObject(typed)
  expect(layers.mayLeave()).toBe(true)
})

test.each([
  ['pop', 'show1 pop_login1', 'close1'],
  ['pageRed', 'show4 page_login4', 'goback4'],
] as const)('two taps in the sign-in "%s" sign in once, and send its statistics', async (look, start, leaving) => {
  const login = open({ look, mobile: ' 138 0000 1110 ', captcha: '８８８８' })
  await login.requestSmsCode()
  const submitting = Promise.all([login.submit(), login.submit()])
  expect(layers.mayLeave()).toBe(false)
  await submitting
  expect(close.mock.calls).toEqual([[{ uid: userStore.currentUserId, is_newbie: true }]])
  expect(login.secondsLeft).toBe(0)
  login.dispose()
  open({ look }).dispose()
  const pos = start.slice(-1)
  await vi.waitFor(() =>
    expect(reported().filter((mt) => !mt.startsWith('config'))).toEqual(
      `show ${start} submit${pos} success${pos} success show ${start} ${leaving} fail`.split(' '),
    ),
  )
})

test('a sign-in in another window closes this one', () => {
  open()
  userStore.storeUserId({ uid: '30000009' })
  expect(close).toHaveBeenCalledOnce()
})

test('the countdown for another code continues in a new sign-in, unless sending failed', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] })
  await open().requestSmsCode()
  vi.advanceTimersByTime(59_000)
  await open().requestSmsCode()
  expect([open().secondsLeft, takeToast()]).toEqual([1, undefined])
  vi.advanceTimersByTime(1000)
  market.faults = [{ path: '/User/sendCaptcha', kind: 'refuse', message: '短信发送失败' }]
  const login = open()
  const request = login.requestSmsCode()
  expect(login.secondsLeft).toBe(60)
  await request
  expect([login.secondsLeft, takeToast()]).toEqual([0, '短信发送失败'])
})

test('the countdown ignores changes of the clock, and belongs to one number', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] })
  await open().requestSmsCode()
  vi.setSystemTime(Date.now() - 3_600_000)
  expect([open().secondsLeft, open({ mobile: '13800001110' }).secondsLeft]).toEqual([60, 0])
})

test('a code requested too soon or used too late is refused', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] })
  const login = open()
  await login.requestSmsCode()
  codeCountdown.stop('13800001111')
  await login.requestSmsCode()
  expect(takeToast()).toBe('验证码发送太频繁，请稍后再试')
  vi.advanceTimersByTime(301_000)
  await login.submit()
  expect(takeToast()).toBe('验证码已过期，请重新获取')
})

test.each([
  ['8888', '88888888', '8888'],
  ['8888', '88881', '88881'],
  ['88', '8888', '8888'],
  ['1234', '12341243', '12341243'],
])('changing the code from %s to %s results in %s', (captchaBefore, text, captcha) => {
  const login = open({ captcha: captchaBefore })
  login.changeCaptcha(text)
  expect(login.captcha).toBe(captcha)
})

test("if the phone can't store the sign-in, only the first one warns", async () => {
  const { setItem } = localStorage
  localStorage.setItem = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  const depthBefore = layers.stack.length
  await open().submit()
  await vi.waitFor(() => expect(layers.stack).toHaveLength(depthBefore + 1))
  await open().submit()
  await delay(50)
  expect(layers.stack).toHaveLength(depthBefore + 1)
  localStorage.setItem = setItem
})
