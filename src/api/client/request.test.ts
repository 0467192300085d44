import { beforeEach, expect, test, vi } from 'vitest'
import { buildSettings } from '~/device/settings'
import { UserFacingError } from '~/device/UserFacingError'
import { startMockBackEnd } from '~backend/testing'
import { hostChoice } from './hosts'
import {
  ApiError,
  get,
  NoResponseError,
  noContent,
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

const reply = (body: string, status = 200) =>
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
  ['a page in place of a reply', '<!doctype html>', 200, ['网络请求失败：格式错误。', -1, '<!doctype html>']],
  ['an empty body', '', 200, ['网络请求失败：格式错误。', -1, '']],
  ['a list', '[1]', 200, ['网络请求失败：格式错误。', -1, [1]]],
  ['no code', '{"msg":"坏了"}', 200, ['坏了', -1, undefined]],
  ['a code as text', '{"code":"0","data":5}', 200, 'succeeded'],
  ['a refusal', '{"code":"12","msg":"不行","data":{"a":1}}', 200, ['不行', 12, { a: 1 }]],
  ['an unreadable code without a message', '{"code":"x"}', 200, ['网络请求失败', -1, undefined]],
  ['a refusal without words', '{"code":7}', 200, ['操作没有成功，请稍后再试', 7, undefined]],
  ['a code between success and failure', '{"code":0.5,"msg":"坏了"}', 200, ['坏了', -1, undefined]],
  ['a broken server', '{"code":0}', 502, ['网络请求失败[statusCode: 502]。', -1, undefined]],
])('%s', async (_, body, status, expected) => {
  reply(body, status)
  expect(await failure(sendApiRequest('/User/getConfig'))).toEqual(expected)
  expect(fetch).toHaveBeenCalledTimes(1)
})

test('an ended session signs the user out before the request fails', async () => {
  reply('{"code":401,"msg":"请登录"}')
  expect(await failure(sendApiRequest('/Cart/getList'))).toEqual(['请登录', 401, undefined])
  expect(ended).toHaveBeenCalledOnce()
})

test('what one user has begun is not gone on with for another, who has signed in meanwhile', async () => {
  let user = '1'
  requestSettings.user = () => user
  const sendWhile = async (next: string, method: 'GET' | 'POST') => {
    user = '1'
    reply('{"code":0}')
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
  ['a dead line', new TypeError('Failed to fetch'), NoResponseError, true],
  ['an answer that never comes', new DOMException('too slow', 'TimeoutError'), NoResponseError, true],
  ['a gateway without a server', new Response('', { status: 502 }), UnreachableError, true],
  ['the page of somebody else', new Response('<p>系统维护中'), UnreachableError, true],
  ['a refusal', new Response('{"code":5}'), ApiError, false],
  ['an unknown address', new Response('', { status: 404 }), UserFacingError, false],
])('%s tells whether the API is away', async (_, answer, kind, isAway) => {
  vi.stubGlobal('fetch', async () => {
    if (answer instanceof Response) return answer.clone()
    throw answer
  })
  const error = await sendApiRequest('/User/getConfig').catch((error) => error)
  expect(error.constructor).toBe(kind)
  expect(away).toHaveBeenCalledTimes(Number(isAway))
  await expect(sendApiRequest('/search', { hostPrefix: 'activity' })).rejects.toThrow(UserFacingError)
  expect(away).toHaveBeenCalledTimes(Number(isAway))
})

test('another host may answer with any code and any kind of body', async () => {
  const ask = get('/search', (data) => data, { baseUrl: () => 'https://ai.test' })
  reply('{"code":5,"data":"x"}')
  expect(await ask({})).toBe('x')
  reply('[1,2]')
  expect(await ask({})).toEqual([1, 2])
})

test('common parameters win over those of the request, and a form stays out of the address', async () => {
  reply('{"code":0}')
  await get('/a', noContent)({ user_id: 1, page: 2 })
  await sendApiRequest('/b', { method: 'POST', params: { user_id: 1, empty: null } })
  const [[asked], [posted, { body }]] = vi.mocked(fetch).mock.calls as unknown as [[string], [string, { body: FormData }]]
  expect(asked).toContain('user_id=7')
  expect(asked).toContain('page=2')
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
] as const)('with %o and the host %s a request goes to %s', async (choice, hostPrefix, expected) => {
  reply('{"code":0}')
  Object.assign(hostChoice, choice)
  await sendApiRequest('/a', { hostPrefix })
  expect(vi.mocked(fetch).mock.calls[0]?.[0]).toContain(`/host/${expected}`)
})
