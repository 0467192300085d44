import { expect, test, vi } from 'vitest'
import { NoResponseError } from '~/api/client/request'
import { sendStatRecord } from '~/stores/statistics'
import { installErrorHooks } from './errorHooks'

vi.mock(import('~/stores/statistics'))

test('unhandled errors are reported, except for code that could not be loaded', () => {
  const page = new EventTarget()
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page))
  installErrorHooks()
  const url = 'https://mall.test/assets/OrderListPage.js'
  const lost = [
    `Failed to fetch dynamically imported module: ${url}`,
    `error loading dynamically imported module: ${url}`,
    'Importing a module script failed.',
  ].map((message) => new TypeError(message))
  for (const reason of [...lost, new NoResponseError()])
    page.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason }))
  const report = { ns: 'exception', mt: 'Error: 网络请求失败', ext: expect.stringContaining('errorHooks.test') }
  expect(vi.mocked(sendStatRecord).mock.calls).toEqual([[report]])
})
