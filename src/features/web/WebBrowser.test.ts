import { beforeEach, expect, test, vi } from 'vitest'
import { delay } from '~/device/clock'
import { buildSettings } from '~/device/settings'
import { appParts } from '~/navigation/appParts'
import { feedback } from '~/ui/feedback/feedback'
import { takeToast } from '~/ui/feedback/testing'
import { freePurchasesOf } from '~backend/people/freebuy'
import { signInAs, startMockBackEnd } from '~backend/testing'
import type { WebPageArgs } from './openers'
import { WebBrowser } from './WebBrowser'

vi.mock('~/features/freebuy/openers', () => ({ openFreePurchaseListPage: vi.fn() }))

const own = 'https://m.mall-web.test'
const shop = 'https://hoshikuzu.test'
const stranger = 'https://stranger.example'

const follow = vi.fn(async (link: string) => link.startsWith('vo:'))
const close = vi.fn()

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'debug').mockReturnValue()
  appParts.openLink = follow as typeof appParts.openLink
})

const browse = (args: WebPageArgs) => new WebBrowser(args, close)
let time = 0
/** Pages behind the gateway have no origin, so a key identifies them. */
function say(browser: WebBrowser, origin: string, data: object, { pause = 2000, isTapped = true } = {}) {
  time = Math.max(time, performance.now()) + pause
  browser.handleMessage({ origin, data, timeStamp: time } as MessageEvent, isTapped)
}

test.each<[who: string, page: WebPageArgs, origin: string, key: 'right' | 'wrong', isTrusted: boolean]>([
  ['the service may act for the user from behind the gateway', { url: `${own}/Help/index` }, 'null', 'right', true],
  ['the service may act for the user from its own host', { url: `${own}/Help/index` }, own, 'wrong', true],
  ['a page that has replaced the service may not act for the user', { url: `${own}/Help/index` }, 'null', 'wrong', false],
  ["another site in the service's frame may not act for the user", { url: `${own}/Help/index` }, stranger, 'wrong', false],
  [
    'the service may not act for the user over plain http',
    { url: `${own}/Help/index` },
    'http://m.mall-web.test',
    'wrong',
    false,
  ],
  [
    "a host whose name begins like the service's may not act for the user",
    { url: own },
    'https://m.mall-web.test.example',
    'wrong',
    false,
  ],
  ['a shop from the list may act for the user', { url: `${shop}/goods`, inApp: true }, shop, 'wrong', true],
  ['a shop that a mere link has opened may not act for the user', { url: `${shop}/goods` }, shop, 'wrong', false],
  ["another site in a shop's frame may not act for the user", { url: `${shop}/goods`, inApp: true }, stranger, 'wrong', false],
  ['a foreign site may not act for the user', { url: stranger }, stranger, 'wrong', false],
  ['a foreign site without an origin may not act for the user', { url: stranger }, 'null', 'wrong', false],
])('%s', (_, page, origin, key, isTrusted) => {
  const browser = browse(page)
  say(browser, origin, { link: 'vo://mall/copy?text=a', key: key === 'right' ? browser.current.key : 'guessed' })
  expect(follow).toHaveBeenCalledWith('vo://mall/copy?text=a', { fromOutside: !isTrusted })
})

test.each<[who: string, page: WebPageArgs, expected: string | null]>([
  ['a page of the service gets is_app=1 only within the app', { url: `${own}/Help/index` }, '1'],
  ['another site gets is_app=1 within the app, and its own value in a window', { url: `${stranger}/?is_app=0` }, '1'],
  ['the URL of a shop that hands items over stays as it is', { url: shop, inApp: true }, null],
])('%s', (_, page, expected) => {
  const { frameUrl, windowUrl } = browse(page).current
  const isApp = (url: string) => new URL(url, own).searchParams.get('is_app')
  expect([isApp(frameUrl), isApp(windowUrl)]).toEqual([expected, isApp(page.url)])
})

test('pages on the alternate domain load from their own host, not the gateway', () => {
  const domain = buildSettings.alternateDomain
  buildSettings.alternateDomain = 'example.org'
  const url = 'https://m.example.org/Help/index'
  const { frameUrl, windowUrl } = browse({ url }).current
  buildSettings.alternateDomain = domain
  expect([frameUrl, windowUrl]).toEqual([`${url}?is_app=1`, url])
})

test('web pages can only open web links and in-app links, or close the page', async () => {
  const browser = browse({ url: `${own}/Help/index` })
  for (const link of ['javascript:alert(1)', 'data:text/html,x', 'file:///etc/hosts', 'http://', 'vo://mall/goods_detail?pid=1'])
    say(browser, own, { link })
  await Promise.resolve()
  expect(browser.visits).toHaveLength(1)
  say(browser, own, { link: '/Help/price?a=1#b' })
  await vi.waitFor(() => expect(browser.current.url).toBe(`${own}/Help/price?a=1#b`))
  expect(browser.goBack()).toBe(true)
  expect(browser.goBack()).toBe(false)
  expect(browser.current.url).toBe(`${own}/Help/index`)
  say(browser, own, { link: 'vo://mall/close_web' })
  expect(close).toHaveBeenCalledOnce()
})

test('if a page sends many links at once, only the first opens', async () => {
  const browser = browse({ url: stranger })
  for (const index of [1, 2, 3]) say(browser, stranger, { link: `${stranger}/${index}` }, { pause: 10 })
  await delay()
  expect(browser.visits.map(({ url }) => url)).toEqual([stranger, `${stranger}/1`])
})

test("a foreign page can open links only after a tap, the service's pages always", () => {
  const [foreign, help] = [browse({ url: stranger }), browse({ url: `${own}/Help/index` })]
  say(foreign, stranger, { link: 'vo://mall/points_list' }, { isTapped: false })
  expect(follow).not.toHaveBeenCalled()
  say(help, own, { link: 'vo://mall/points_list' }, { isTapped: false })
  expect(follow).toHaveBeenCalledOnce()
})

test('a shop from the list can act for the user only after a tap', () => {
  const browser = browse({ url: shop, inApp: true })
  for (const isTapped of [false, true]) say(browser, shop, { link: 'vo://mall/click?method=buy' }, { isTapped })
  expect(follow.mock.calls).toEqual([false, true].map((isTapped) => ['vo://mall/click?method=buy', { fromOutside: !isTapped }]))
})

test('a frame that goes to another site loses its title and shows the host', () => {
  const browser = browse({ url: `${own}/Help/index` })
  const { current } = browser
  say(browser, own, { title: '帮助中心' })
  current.handleLoad()
  expect([current.title, current.isOwn]).toEqual(['帮助中心', true])
  current.handleLoad()
  expect(current.title).toBe('')
  say(browser, stranger, { title: '帮助中心' })
  expect([current.host, current.isOwn]).toEqual(['stranger.example', false])
})

test('a page that sends too many messages is removed until the user reloads it', () => {
  const browser = browse({ url: stranger })
  for (let turn = 0; turn < 99; turn++) say(browser, stranger, { title: `第${turn}次` }, { pause: 20 })
  expect(browser.current.hasFailed).toBe(false)
  for (let turn = 0; turn < 300; turn++) say(browser, stranger, { title: `第${turn}次` }, { pause: 0.1 })
  expect(browser.current.hasFailed).toBe(true)
  browser.reload()
  expect(browser.current.hasFailed).toBe(false)
})

test('a page that keeps loading others by itself is removed', () => {
  const { current } = browse({ url: stranger })
  for (let turn = 0; turn < 30; turn++) current.handleLoad({ isTapped: true })
  expect(current.hasFailed).toBe(false)
  for (let turn = 0; turn < 11; turn++) current.handleLoad()
  expect(current.hasFailed).toBe(true)
})

test('if pages add too many steps to the history, all are removed', () => {
  const browser = browse({ url: stranger })
  browser.go(shop)
  for (let tap = 0; tap < 10; tap++) browser.countSteps(3)
  expect(browser.visits.map(({ hasFailed }) => hasFailed)).toEqual([false, false])
  browser.countSteps(1)
  expect(browser.visits.map(({ hasFailed }) => hasFailed)).toEqual([true, true])
})

test('a frame shows a new host only after its page has sent a message', () => {
  const browser = browse({ url: stranger })
  const { current } = browser
  current.handleLoad()
  expect(current.shows).toBe('requestedHost')
  current.handleLoad({ isTapped: true })
  expect(current.shows).toBe('unknown')
  say(browser, shop, { title: '星屑堂' })
  expect([current.shows, current.host]).toEqual(['otherHost', 'hoshikuzu.test'])
  current.handleLoad()
  expect(current.shows).toBe('otherHost')
})

test("web pages can neither read the app's data nor replace the app", () => {
  expect(browse({ url: own }).current.sandbox).not.toContain('allow-same-origin')
  expect(browse({ url: 'http://localhost/?link=a' }).current.sandbox).not.toContain('allow-same-origin')
  expect(browse({ url: stranger }).current.sandbox).not.toContain('top-navigation')
})

test.each<[host: string, respond: () => Promise<{ status: number }>, hasFailed: boolean]>([
  ['an untitled page of the service shows if its host responds', async () => ({ status: 0 }), false],
  ['an untitled page of the service shows if its host has no such page', async () => ({ status: 404 }), false],
  ['an untitled page of the service fails if only a gateway responds', async () => ({ status: 502 }), true],
  [
    'an untitled page of the service fails if its host is unreachable',
    () => Promise.reject(new TypeError('Failed to fetch')),
    true,
  ],
])('%s', async (_, respond, hasFailed) => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', respond)
  const browser = browse({ url: `${own}/Help/index` })
  const { current } = browser
  current.handleLoad()
  await vi.advanceTimersByTimeAsync(500)
  expect([current.hasFailed, current.isOwn, current.title]).toEqual([hasFailed, true, ''])
  browser.resume()
  expect(browser.current).toBe(current)
  // After a tap on a link, the frame may show any page.
  current.handleLoad({ isTapped: true })
  expect(current.isOwn).toBe(false)
  vi.useRealTimers()
})

test('a page that loaded while covered is reloaded to get its title', () => {
  const browser = browse({ url: `${own}/Help/index` })
  const { current } = browser
  current.handleLoad({ isListening: false })
  browser.resume()
  expect(browser.current).not.toBe(current)
})

test('pages that browsers block in frames open in a window of their own', () => {
  const openWindow = vi.fn()
  vi.stubGlobal('simulatedApps', undefined)
  vi.stubGlobal('window', { open: openWindow })
  vi.stubGlobal('location', { protocol: 'https:', origin: 'https://app.example' })
  for (const url of [shop, 'http://old-shop.example/', 'https://jp.mercari.com/item/m1', `${own}/Help/index`]) browse({ url })
  expect(openWindow.mock.calls.map(([url]) => url)).toEqual(['http://old-shop.example/', 'https://jp.mercari.com/item/m1'])
})

const item = (link: unknown, amount: unknown = 1) => ({ link, pname: '明信片', amount, price: 300 })

test.each<[what: string, payload: unknown, arrived: number, words: string]>([
  ['a shop can submit several items at once', [item(`${shop}/1`), item(`${shop}/2`, '2')], 2, '成功提交2个商品'],
  [
    'invalid items of a shop count as failed',
    [item(`${shop}/1`), item('javascript:alert(1)'), item(`${shop}/3`, 0)],
    1,
    '成功提交1个商品，失败2个商品',
  ],
  ['if a shop submits only an invalid item, the reason is shown', [item(`${shop}/1`, 0)], 0, '数量须为1至99件'],
  ["a shop can't submit an empty list", [], 0, '没有可以提交的商品'],
  ["a shop can't submit something other than a list", 'x', 0, '没有可以提交的商品'],
  [
    'a shop can submit at most 50 items at once',
    Array.from({ length: 60 }, (_, id) => item(`${shop}/${id}`)),
    50,
    '成功提交50个商品，失败10个商品',
  ],
])('%s', async (_, payload, arrived, words) => {
  const market = startMockBackEnd()
  await signInAs('13800001110')
  const browser = browse({ url: shop, inApp: true })
  const handOver = (goods: unknown, isTapped: boolean) =>
    say(browser, shop, { handler: '_vo_freebuy', args: ['submit', JSON.stringify(goods)] }, { isTapped })
  handOver([item(`${shop}/untapped`)], false)
  for (let tap = 0; tap < 2; tap++) handOver(payload, true)
  await vi.waitFor(() => expect(takeToast()).toBe(words))
  expect(feedback.loadings).toEqual([])
  const [shopper] = market.shoppers.values()
  expect(shopper && freePurchasesOf(shopper).wishes.all).toHaveLength(arrived)
})
