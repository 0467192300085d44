import { inspect } from 'node:util'
import { beforeEach, expect, test, vi } from 'vitest'
import { userGetAddress } from '~/api/account/address'
import { UserFacingError } from '~/device/UserFacingError'
import { Layer, layers } from '~/navigation/layers'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from './confirm'
import { feedback, showToastMessage, withLoading } from './feedback'
import { takeToast } from './testing'

beforeEach(() => {
  for (const layer of [...layers.stack]) layers.remove(layer)
})

test('a waiting confirm dialog never appears for another user', async () => {
  const root = new Layer('page', () => {})
  layers.push(root)
  userStore.currentUserId = '1'
  const answers = ['一', '二'].map((title) => showConfirmDialog({ title }))
  await vi.waitFor(() => expect(layers.stack).toHaveLength(2))
  userStore.currentUserId = '2'
  expect(await Promise.all(answers)).toEqual([false, false])
  expect(layers.depth).toBe(0)
})

test('the loading overlay always ends with the work, and a failure shows a toast', async () => {
  const works = [withLoading(async () => 5), withLoading(() => Promise.reject(new UserFacingError('坏了')))]
  expect(feedback.loadings).toHaveLength(2)
  expect(await Promise.all(works)).toEqual([5, undefined])
  expect(feedback.loadings).toHaveLength(0)
  expect(takeToast()).toBe('坏了')
  await withLoading(() => Promise.reject(new TypeError('x is undefined')))
  expect(takeToast()).toBe('出了点问题，请稍后再试')
  expect(showToastMessage('')).toBeUndefined()
})

test('the back button does nothing during work, except in a dialog that it opens', async () => {
  const work = withLoading(() => showConfirmDialog({ title: '继续？' }))
  expect([Boolean(feedback.loading), layers.mayLeave()]).toEqual([true, false])
  await vi.waitFor(() => expect(layers.top).toBeDefined())
  expect([feedback.loading, layers.mayLeave()]).toEqual([undefined, true])
  layers.top?.close(true)
  expect(feedback.loading).toBeDefined()
  expect(await work).toBe(true)
  expect(feedback.loading).toBeUndefined()
})

test('the console shows a failure without the response, which may name the user', async () => {
  const debug = vi.spyOn(console, 'debug')
  vi.stubGlobal('fetch', async () => new Response('{"data": [{"mobile": "13800001111"}'))
  await withLoading(() => userGetAddress({}))
  expect(takeToast()).toBe('网络请求失败')
  const output = inspect(debug.mock.calls, { depth: null })
  expect(output).toContain('格式错误')
  expect(output).not.toContain('13800001111')
})
