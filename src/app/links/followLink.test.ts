import { beforeEach, expect, test, vi } from 'vitest'
import type { ActionLink, FollowedLink, LinkOptions } from '~/navigation/links'
import { tabs } from '~/navigation/tabs'
import { applyRemoteConfig } from '~/stores/config/configFetch'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSite } from '~/stores/search/searchSite'
import { userStore } from '~/stores/user/user'
import { followLink } from './followLink'
import { routes } from './routes'

/** The arguments of all opened pages, sheets and dialogs, and the links with which a reload opens them again. */
const opened = vi.hoisted(() => [] as object[])
const links = vi.hoisted(() => [] as unknown[])
vi.mock('~/navigation/opener', () => {
  const opener = () => async (args?: object, link?: FollowedLink) => {
    opened.push(args ?? {})
    links.push(link?.text)
  }
  return { page: opener, risingPage: opener, fadingPage: opener, sheet: opener, sideSheet: opener, dialog: opener, popup: opener }
})

const config = (newerApp = 0) =>
  applyRemoteConfig({
    index_bottom: { site_list: [] },
    site_config: { jump: [{ site_id: '8', action: 'vo://mall/site?site_id=8&is_hide_options=1' }], detail: [] },
    show_site_list: [8],
    app_upgrade: { upgrade: newerApp },
  })

beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue()
  userStore.storeUserId({ uid: 7 })
  config()
  tabs.switchTo('site')
  opened.length = links.length = 0
})

test('every link in the code has a route', () => {
  const sources = import.meta.glob<string>(['/src/**/*.{ts,tsx}', '/backend/**/*.ts', '!**/*.{test,kit}.*'], {
    query: '?raw',
    import: 'default',
    eager: true,
  })
  const closesItsPage = '/close_web'
  const astray = Object.entries(sources).flatMap(([file, text]) =>
    [...text.matchAll(/vo:\/\/mall(\/[\w/-]+)/g)]
      .filter(([, path = '']) => path !== closesItsPage && !routes[path])
      .map(([link]) => `${file}: ${link}`),
  )
  expect(astray).toEqual([])
})

const paths = Object.entries(routes).filter(([path, { acts }]) => !acts && !['/main', '/cart'].includes(path))

test.each(paths)('%s opens one page, but only with all required values', async (path, { names, isForm }) => {
  const given = (name: string) => ({ url: 'https://mall.test/', filter: '{}', path: 'pomel-market' })[name] ?? '8'
  const query = new URLSearchParams(names.map((name) => name.replace('?', '')).map((name) => [name, given(name)]))
  const needed = names.find((name) => !name.endsWith('?'))
  if (needed) expect(await followLink(`vo://mall${path}`)).toBe(false)
  expect(opened).toEqual([])
  const link = `vo://mall${path}?${query}`
  expect(await followLink(link)).toBe(true)
  await vi.waitFor(() => expect(links).toEqual([isForm ? undefined : link]))
})

test.each<[link: string, given: object, options?: LinkOptions]>([
  ['goods_detail?pid=1&pay_src=7', { pid: '1', scene: { paySource: '7' } }, { scene: { kind: 'push' } }],
  ['goods_detail?pid=1', { scene: { kind: 'push' }, canSwitchGoods: true }, { scene: { kind: 'push' } }],
  ['goods_detail?pid=1', { canSwitchGoods: false }, { extra: { can_another: 0 } }],
  ['card?page_id=12&a=%E5%80%89+1', { page_id: '12', params: { page_id: '12', a: '倉 1' } }],
  ['http?url=https%3A%2F%2Fmall.test%2F%3Fa%3D1&color=red', { url: 'https://mall.test/?a=1' }],
  ['order_list?stat=61', { tab: 'finished' }],
  ['order_list', { tab: 'paid' }],
  ['freebuy/order?status=20&type=cart', { tab: 'pendingSubmit' }],
  ['freebuy/order?status=20', { tab: 'pendingPay' }],
  ['site?site_id=8&query=%7B%22show_bottom_recommended%22%3A%220%22%7D&page_id=3', { page_id: '3', showRecommended: false }],
  ['site?site_id=8', { site_id: '8', page_id: undefined }],
  ['search?keyword=a&filter=%7B%22brand%22%3A5%7D&search=0', { keyword: 'a', filter: { brand: 5 }, searchNow: false }],
  ['tariffs?order_sns=a,b', { query: { order_sns: ['a', 'b'] } }],
  ['tariffs?type=goods_id&pid=1&filing_mode=x', { query: { pid: '1', filing_mode: 1 } }],
  ['pay?scene=discard&params=%7B%22a%22%3A1%7D', { mode: 'payAction', scene: 'discard', params: { a: 1 } }],
  ['pay?scene=discard&params=%7B', { params: {} }],
  ['activity?name=abc', { path: '/pages/activity/abc/abc?user_id=7' }],
  ['custom?path=/pages/a&params=url%3Dhttps://b.test/?c', { path: '/pages/a?url=https%3A%2F%2Fb.test%2F%3Fc&user_id=7' }],
  ['live?live_id=a%26b', { path: '/pages/live/live?live_id=a%26b&user_id=7' }],
])('%s opens its page with %o', async (link, given, options) => {
  await followLink(`vo://mall/${link}`, options)
  await vi.waitFor(() => expect(opened).toEqual([expect.objectContaining(given)]))
})

test('a record of the back end opens the link under `action`', async () => {
  expect(await followLink({ action: 'vo://mall/coupon_list' })).toBe(true)
  expect(opened).toHaveLength(1)
})

test.each<[link: ActionLink, what: string]>([
  ['', 'nothing'],
  ['天気', 'a text'],
  [{ type: 'pop', body: {} }, 'another record'],
  [{ action: { page: 1 } }, 'a record without a link'],
  [null as unknown as string, 'null'],
  ['vo://shop/main', 'a foreign host'],
  ['https://mall/main', 'a foreign scheme'],
  ['vo://mall/Main', 'a path in capitals'],
  ['vo://mall/main/', 'a path with a slash too many'],
  ['vo://mall/constructor', 'a path that every object has'],
  ['vo://mall/nowhere', 'an unknown path'],
  ['vo://mall/tariffs?type=goods_id', 'an item without an id'],
  ['vo://mall/tariffs', 'taxes on nothing'],
  ['vo://mall/order/additional-fee', 'a fee for nothing'],
  ['vo://mall/http?url=javascript:alert(1)', 'a script'],
  ['vo://mall/http?url=%E5%80', 'half a letter'],
  ['vo://mall/search?filter=%5B1%5D', 'a filter of another kind'],
  ['vo://mall/search?filter=%7B', 'half a filter'],
])('%o (%s) opens nothing and breaks nothing', async (link) => {
  expect(await followLink(link)).toBe(false)
  expect(opened).toEqual([])
  expect(tabs.current).toBe('site')
})

test('a link of more than 10,000 letters is not read', async () => {
  expect(await followLink(`vo://mall/search?keyword=${'a'.repeat(10_000)}`)).toBe(false)
})

test('a link from outside opens pages, but does nothing else for the user', async () => {
  const options = { fromOutside: true }
  const deeds = ['pay?scene=discard', 'click?method=buy', 'copy?text=a', 'check_pay?order_sn=1&pay_type=wechat']
  for (const link of deeds) expect(await followLink(`vo://mall/${link}`, options)).toBe(false)
  expect(opened).toEqual([])
  for (const link of ['goods_detail?pid=1', 'activity?path=pomel-market'])
    expect(await followLink(`vo://mall/${link}`, options)).toBe(true)
})

test.each(['live?live_id=1', 'customer_service', 'jump_to_mp?path=a', 'activity?path=abc', 'custom?path=/pages/a'])(
  'the link %s asks first if it comes from outside',
  async (link) => {
    await followLink(`vo://mall/${link}`, { fromOutside: true })
    expect(opened).toEqual([expect.objectContaining({ title: '打开这个链接？' })])
  },
)

test('a link cannot make the app trust a web page', async () => {
  await followLink('vo://mall/http?url=https%3A%2F%2Fevil.test&inApp=1&is_new=1')
  expect(opened).toEqual([expect.not.objectContaining({ inApp: expect.anything() })])
})

test('later searches use the site of the last link, or all sites', async () => {
  await followLink('vo://mall/search_new?keywords=a')
  expect(searchSite.current).toBe('all')
  await followLink('vo://mall/site?site_id=8')
  expect(searchSite.current).toBe('8')
})

test('a link from outside does not change the site of later searches', async () => {
  await followLink('vo://mall/search?site_id=8')
  for (const path of ['search_new?keywords=a', 'site?site_id=2', 'search?site_id=2'])
    expect(await followLink(`vo://mall/${path}`, { fromOutside: true })).toBe(true)
  expect(searchSite.current).toBe('8')
  expect(opened).toContainEqual(expect.objectContaining({ keyword: 'a', scope: 'all' }))
})

test('a search uses an unknown site of its link only until the configuration arrives', async () => {
  const scopeOf = async () => {
    await followLink('vo://mall/search?site_id=5', { fromOutside: true })
    return opened.at(-1)
  }
  expect(await scopeOf()).toMatchObject({ scope: undefined })
  remoteConfig.config = undefined
  expect(await scopeOf()).toMatchObject({ scope: '5' })
})

test('a search for similar items leaves the site of later searches unchanged', async () => {
  await followLink('vo://mall/site?site_id=8')
  await followLink('vo://mall/search?site_id=all&keyword=b', { extra: { findSimilar: true } })
  expect(opened).toContainEqual(expect.objectContaining({ keyword: 'b', scope: 'all', findSimilar: true }))
  expect(searchSite.current).toBe('8')
})

test.each([
  { link: 'nowhere', newer: 1, shown: [{ content: '当前不是最新版本，不支持该功能，建议升级到最新版本' }], tab: 'site' },
  { link: 'cart?upgrade=2', newer: 1, shown: [{ isForced: true }], tab: 'site' },
  { link: 'cart?upgrade=1', newer: 1, shown: [{ isForced: true }], tab: 'cart' },
  { link: 'cart?upgrade=2', newer: 0, shown: [], tab: 'cart' },
  { link: 'cart?upgrade=2', newer: 1, shown: [{ isForced: false }], tab: 'site', fromOutside: true },
])('if a newer app exists ($newer), the link $link offers it and shows the tab $tab', async ({ newer, shown, tab, ...given }) => {
  config(newer)
  await followLink(`vo://mall/${given.link}`, given)
  await vi.waitFor(() => expect(opened).toEqual(shown.map((given) => expect.objectContaining(given))))
  expect(tabs.current).toBe(tab)
})
