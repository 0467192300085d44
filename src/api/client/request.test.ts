import { beforeEach, expect, test, vi } from 'vitest'
import { delay } from '~/device/clock'
import { buildSettings } from '~/device/settings'
import { UserFacingError } from '~/device/UserFacingError'
import { startMockBackEnd } from '~backend/testing'
import { hostChoice } from './hosts'
import {
  ApiError,
  get,
  NoResponseError,
  noContent,
  requestAhead,
  requestSettings,
  sendApiRequest,
  signRequestParams,
  UnreachableError,
} from './request'

const ended = vi.fn()
const away = vi.fn()

beforeEach(() => {
  vi.clearAllMocks()
  Object.assign(requestSettings, {
    sessionEnder: () => ended,
    onAway: away,
    commonParams: () => ({ user_id: 7, abt: null }),
    user: () => '',
  })
  Object.assign(hostChoice, { override: '', realm: 'online', useHttps: true })
})

const respond = (body: string, status = 200) =>
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => new Response(body, { status })),
  )
const failure = (work: Promise<unknown>) =>
  work.then(
    () => 'succeeded',
    ({ message, code, data }) => [message, code, data],
  )

test('the back end accepts a signed request and refuses a forged one', async () => {
  startMockBackEnd()
  await expect(sendApiRequest('/User/getConfig', { params: { note: '"a"-b=' } })).resolves.toMatchObject({ code: 0 })
  const key = buildSettings.signingKey
  buildSettings.signingKey = 'guessed'
  await expect(sendApiRequest('/User/getConfig')).rejects.toMatchObject({ message: '签名错误' })
  buildSettings.signingKey = key
})

test('empty values are signed as empty texts, entries without a name are left out', () => {
  const signed = signRequestParams({ b: 1, a: null, '': 'x' })
  expect(signed).toEqual({ a: '', b: '1', sign: expect.stringMatching(/^[0-9a-f]{32}$/) })
})

test.each([
  ['a web page as a response fails as unreadable', '<!doctype html>', 200, ['网络请求失败：格式错误。', -1, '<!doctype html>']],
  ['an empty response fails as unreadable', '', 200, ['网络请求失败：格式错误。', -1, '']],
  ['a list as a response fails as unreadable', '[1]', 200, ['网络请求失败：格式错误。', -1, [1]]],
  ['a response without a code fails with its message', '{"msg":"坏了"}', 200, ['坏了', -1, undefined]],
  ['code 0 sent as a text is a success', '{"code":"0","data":5}', 200, 'succeeded'],
  ['a refusal fails with its message, code and data', '{"code":"12","msg":"不行","data":{"a":1}}', 200, ['不行', 12, { a: 1 }]],
  ['an unreadable code without a message fails as a network error', '{"code":"x"}', 200, ['网络请求失败', -1, undefined]],
  ['a refusal without a message says that the operation failed', '{"code":7}', 200, ['操作没有成功，请稍后再试', 7, undefined]],
  ['a fraction as a code fails with the message', '{"code":0.5,"msg":"坏了"}', 200, ['坏了', -1, undefined]],
  ['status 502 fails with the status', '{"code":0}', 502, ['网络请求失败[statusCode: 502]。', -1, undefined]],
])('%s', async (_, body, status, expected) => {
  respond(body, status)
  expect(await failure(sendApiRequest('/User/getConfig'))).toEqual(expected)
  expect(fetch).toHaveBeenCalledTimes(1)
})

test('code 401 ends the session and fails the request', async () => {
  respond('{"code":401,"msg":"请登录"}')
  expect(await failure(sendApiRequest('/Cart/getList'))).toEqual(['请登录', 401, undefined])
  expect(ended).toHaveBeenCalledOnce()
})

test('a POST fails if another user signs in before its response', async () => {
  let user = '1'
  requestSettings.user = () => user
  const sendWhile = async (next: string, method: 'GET' | 'POST') => {
    user = '1'
    respond('{"code":0}')
    const sent = failure(sendApiRequest('/Upload/upload', { method }))
    user = next
    return sent
  }
  expect(await sendWhile('2', 'POST')).toEqual(['账号已切换，刚才的操作可能没有完成', 401, undefined])
  expect([await sendWhile('2', 'GET'), await sendWhile('1', 'POST'), await sendWhile('', 'POST')]).toEqual(
    Array(3).fill('succeeded'),
  )
  expect(ended).not.toHaveBeenCalled()
})

test.each([
  ['a lost connection reports that the API is away', new TypeError('Failed to fetch'), NoResponseError, true],
  ['a timeout reports that the API is away', new DOMException('too slow', 'TimeoutError'), NoResponseError, true],
  ['a gateway without a server reports that the API is away', new Response('', { status: 502 }), UnreachableError, true],
  ['a web page as a response reports that the API is away', new Response('<p>系统维护中'), UnreachableError, true],
  ['a refusal does not report that the API is away', new Response('{"code":5}'), ApiError, false],
  ['status 404 does not report that the API is away', new Response('', { status: 404 }), UserFacingError, false],
])('%s', async (_, response, kind, isAway) => {
  vi.stubGlobal('fetch', async () => {
    if (response instanceof Response) return response.clone()
    throw response
  })
  const error = await sendApiRequest('/User/getConfig').catch((error) => error)
  expect(error.constructor).toBe(kind)
  expect(away).toHaveBeenCalledTimes(Number(isAway))
  await expect(sendApiRequest('/search', { hostPrefix: 'activity' })).rejects.toThrow(UserFacingError)
  expect(away).toHaveBeenCalledTimes(Number(isAway))
})

test('another host may respond with any code and any kind of body', async () => {
  const ask = get('/search', (data) => data, { baseUrl: () => 'https://ai.test' })
  respond('{"code":5,"data":"x"}')
  expect(await ask({})).toBe('x')
  respond('[1,2]')
  expect(await ask({})).toEqual([1, 2])
})

test('common parameters override those of a GET, and form fields stay out of URLs', async () => {
  respond('{"code":0}')
  await get('/a', noContent)({ user_id: 1, page: 2 })
  await sendApiRequest('/b', { method: 'POST', params: { user_id: 1, empty: null } })
  const [[url], [posted, { body }]] = vi.mocked(fetch).mock.calls as unknown as [[string], [string, { body: FormData }]]
  expect(url).toContain('user_id=7')
  expect(url).toContain('page=2')
  expect(posted).not.toContain('empty')
  expect([...body]).toEqual([
    ['user_id', '1'],
    ['empty', ''],
  ])
})

const selected = (): string => 'chosen.test'

test.each([
  [{}, undefined, 'mapi.'],
  [{ realm: 'qa3' }, undefined, 'mapi-qa3.'],
  [{ selected }, undefined, 'chosen.test/'],
  [{ selected }, 'activity', 'activity.'],
  [{ selected, override: 'mine.test' }, 'activity', 'mine.test/'],
] as const)('with the settings %o and the host %s, a request goes to %s', async (choice, hostPrefix, expected) => {
  respond('{"code":0}')
  Object.assign(hostChoice, choice)
  await sendApiRequest('/a', { hostPrefix })
  expect(vi.mocked(fetch).mock.calls[0]?.[0]).toContain(`/host/${expected}`)
})

test('a response that was requested ahead serves the same request once, and no other user or item', async () => {
  const send = vi.fn(async (_url: string) => new Response('{"code":0,"data":{}}'))
  vi.stubGlobal('fetch', send)
  const openItem = (pid: string) => get('/Goods/detail', noContent)({ pid })
  requestAhead('/Goods/detail', { pid: '1' })
  await openItem('2')
  expect(send).toHaveBeenCalledTimes(2)
  await openItem('1')
  expect(send).toHaveBeenCalledTimes(2)
  await openItem('1')
  expect(send).toHaveBeenCalledTimes(3)
  requestAhead('/Goods/detail', { pid: '3' })
  requestSettings.user = () => 'another'
  await openItem('3')
  expect(send).toHaveBeenCalledTimes(5)
})

test('a request that failed ahead is sent again by its operation', async () => {
  vi.stubGlobal('fetch', vi.fn().mockRejectedValue(new TypeError('offline')))
  requestAhead('/Goods/detail', { pid: '4' })
  await delay(20)
  respond('{"code":0,"data":{}}')
  expect(await get('/Goods/detail', (data) => data)({ pid: '4' })).toEqual({})
})
