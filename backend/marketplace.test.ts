import { createServer, type RequestListener } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, onTestFinished, test, vi } from 'vitest'
import { signRequestParams } from '~/api/client/request'
import { ApiRequest } from './ApiRequest.ts'
import { runInMarket } from './catalogue/currentMarket.ts'
import { day } from './catalogue/time.ts'
import { marketOf, type Shopper } from './market.ts'
import { serve } from './marketplace.ts'
import { operations } from './respond.ts'

/** Returns a function that sends requests to a server of its own. */
async function startServer() {
  const listener: RequestListener = (req, res) => void serve(req, res, () => res.end())
  const server = createServer(listener).listen(0, '127.0.0.1')
  onTestFinished(() => void server.close())
  await vi.waitUntil(() => server.listening)
  const { port } = server.address() as AddressInfo
  return (path: string, request: RequestInit = {}) => {
    const headers = { ...request.headers, connection: 'close' }
    return fetch(`http://127.0.0.1:${port}${path}`, { redirect: 'manual', ...request, headers })
  }
}

async function send(path: string, request?: RequestInit) {
  const response = await (await startServer())(path, request)
  return [response.status, await response.text()]
}

const post = (body: string, type: string, query: Record<string, string> = {}) =>
  send(`/host/mapi.mall.test/Upload/upload?${new URLSearchParams(query)}`, {
    method: 'POST',
    body,
    headers: { 'content-type': type },
  })

const tooLong = 'x'.repeat(6 * 1024 * 1024 + 1)

test.each([
  ['malformed JSON is refused', '{', 'application/json', 400],
  ['a malformed form is refused', 'x', 'multipart/form-data; boundary=y', 400],
  ['a body of more than 6 MB is refused', tooLong, 'application/json', 413],
])('%s by an HTTP status alone', async (_, body, type, status) => {
  expect(await post(body, type, signRequestParams({}))).toEqual([status, ''])
})

test('the body of an unsigned request is not read', async () => {
  expect(await post(tooLong, 'application/json')).toEqual([200, expect.stringContaining('签名错误')])
})

test.each([
  ['8', 303],
  ['eight', 400],
  ['-8', 400],
  ['1e99', 400],
])('the clock of a market moves only by a possible number of minutes: %s', async (minutes, status) => {
  expect(await send(`/_market?minutes=${minutes}`)).toEqual([status, ''])
})

test('a market is forgotten once its browser has not used it for a day', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const find = (browser: string) => marketOf(`market=${browser}`).market
  const [first, second] = [find('first'), find('second')]
  vi.advanceTimersByTime(0.6 * day)
  expect(find('first')).toBe(first)
  vi.advanceTimersByTime(0.6 * day)
  expect(find('first')).toBe(first)
  expect(find('second')).not.toBe(second)
})

test('a market is forgotten after 5000 newer ones', () => {
  const find = (browser: string) => marketOf(`market=${browser}`).market
  const first = find('first')
  for (let made = 1; made < 5000; made++) find(`newer ${made}`)
  expect(find('first')).toBe(first)
  for (let made = 0; made < 5000; made++) find(`newer ${made}`)
  expect(find('first')).not.toBe(first)
})

test('beyond 200 MB of texts, the market with the most is forgotten, but never by its own request', () => {
  const find = (browser: string) => marketOf(`market=${browser}`).market
  const small = find('small')
  const large = find('large')
  large.sentLength = 201 * 1024 * 1024
  expect(find('large')).toBe(large)
  expect(find('small')).toBe(small)
  expect(find('large')).not.toBe(large)
})

test('after uploads of 60 photos of 4.9 MB, all users still have their orders and profile pictures', async () => {
  const request = await startServer()
  async function enter(phone: string, cookies = '') {
    const body = JSON.stringify({ signIn: phone })
    const headers = { cookie: cookies, 'content-type': 'application/json' }
    const response = await request('/_market', { method: 'POST', body, headers })
    const cookie = response.headers
      .getSetCookie()
      .map((text) => text.split(';')[0])
      .join('; ')
    const ask = async (path: string, params: Record<string, string> = {}, file?: Blob) => {
      const body = new FormData()
      if (file) body.append('file', file, 'photo.png')
      const url = `/host/mapi.mall.test${path}?${new URLSearchParams(signRequestParams(params))}`
      return (await (await request(url, { method: 'POST', body, headers: { cookie } })).json()).data
    }
    const { key } = await ask('/Upload/upload', {}, new Blob(['portrait'], { type: 'image/png' }))
    await ask('/User/updateInfoByUid', { avatar: key })
    const state = async () => {
      const { user_info, order_stat } = await ask('/User/getPersonalInfo')
      return [order_stat, await (await request(user_info.avatar, { headers: { cookie } })).text()]
    }
    return { ask, cookie, state, before: await state() }
  }
  const first = await enter('13800001111')
  const sameBrowser = await enter('13800001112', first.cookie)
  const otherBrowser = await enter('13800001113')
  const photo = new Blob([new Uint8Array(4.9 * 1024 * 1024)], { type: 'image/png' })
  for (let sent = 0; sent < 60; sent++) expect(await first.ask('/Upload/upload', {}, photo)).toHaveProperty('key')
  for (const { state, before } of [first, sameBrowser, otherBrowser]) {
    expect(before[1]).toBe('portrait')
    expect(await state()).toEqual(before)
  }
})

test('a form can send 20 photos of 4.9 MB, however many others have sent before', async () => {
  const photo = new File([new Uint8Array(4.9 * 1024 * 1024)], 'photo.png', { type: 'image/png' })
  for (const browser of ['first', 'second', 'third']) {
    const { market } = marketOf(`market=${browser}`)
    const { session } = market.signIn('13800001110')
    const call = new ApiRequest(market, session, new Map([['file', photo]]), undefined, '')
    for (let sent = 0; sent < 20; sent++) await operations['/Upload/upload']?.({}, call)
    expect(market.uploads.size).toBe(20)
  }
})

test('after a change to the mock, members are still signed in and have their past orders', async () => {
  const { browser, market } = marketOf()
  const { session } = market.signIn('13800001111')
  const count = ({ ordersOf }: typeof import('./people/orders/index.ts')) => {
    const { market } = marketOf(`market=${browser}; session=${session}`)
    const member = market.sessions.get(session) as Shopper
    return runInMarket(market, () => ordersOf(member).all.length)
  }
  const countBefore = count(await import('./people/orders/index.ts'))
  const changed = './people/orders/index.ts?changed'
  for (const save of [1, 2]) expect(count(await import(`${changed}${save}`))).toBe(countBefore)
})
