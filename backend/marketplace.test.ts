import { createServer, type RequestListener } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, onTestFinished, test, vi } from 'vitest'
import { signRequestParams } from '~/api/client/request'
import { runInMarket } from './catalogue/currentMarket.ts'
import { day } from './catalogue/time.ts'
import { marketOf, type Shopper } from './market.ts'
import { serve } from './marketplace.ts'

async function send(path: string, request: RequestInit = {}) {
  const listener: RequestListener = (req, res) => void serve(req, res, () => res.end())
  const server = createServer(listener).listen(0, '127.0.0.1')
  onTestFinished(() => void server.close())
  await vi.waitUntil(() => server.listening)
  const { port } = server.address() as AddressInfo
  const headers = { ...request.headers, connection: 'close' }
  const response = await fetch(`http://127.0.0.1:${port}${path}`, { redirect: 'manual', ...request, headers })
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

test.each([
  ['5000 newer ones', 5000, 0],
  ['newer ones that have received 200 MB', 10, 20 * 1024 * 1024],
])('a market is forgotten after %s', (_, count, size) => {
  const find = (browser: string, sent = 0) => marketOf(`market=${browser}`, sent).market
  const first = find('first', 1)
  for (let made = 1; made < count; made++) find(`${size} ${made}`, size)
  expect(find('first')).toBe(first)
  for (let made = 0; made < count; made++) find(`${size} ${made}`, size)
  expect(find('first')).not.toBe(first)
})

test('after a change to the mock, members are still signed in and have their past orders', async () => {
  const { browser, market } = marketOf()
  const { session } = market.signIn('13800001111')
  const count = ({ ordersOf }: typeof import('./people/orders/index.ts')) => {
    const { market } = marketOf(`market=${browser}; session=${session}`)
    const member = market.sessions.get(session) as Shopper
    return runInMarket(market, () => ordersOf(member).all.length)
  }
  const before = count(await import('./people/orders/index.ts'))
  const changed = './people/orders/index.ts?changed'
  for (const save of [1, 2]) expect(count(await import(`${changed}${save}`))).toBe(before)
})
