import { expect, test, vi } from 'vitest'
import { NoResponseError } from '~/api/client/request'
import { sendStatRecord } from '~/stores/statistics'
import { installErrorHooks } from './errorHooks'

vi.mock('~/stores/statistics')

test('whatever nobody dealt with is reported, also what could have been said to the user', () => {
  const page = new EventTarget()
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page))
  installErrorHooks()
  page.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: new NoResponseError() }))
  const report = { ns: 'exception', mt: 'Error: 网络请求失败', ext: expect.stringContaining('errorHooks.test') }
  expect(sendStatRecord).toHaveBeenCalledWith(report)
})
