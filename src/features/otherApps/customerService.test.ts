import { expect, test, vi } from 'vitest'
import { personalCenter } from '~/stores/user/personalCenter'
import { feedback } from '~/ui/feedback/feedback'
import { takeToast } from '~/ui/feedback/testing'
import { service } from '~backend/otherApps/service'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { askService } from './customerService'

/** Opens the chat. Resolves with what customer service is told about the user, by key. */
async function sentUserInfo() {
  const setUserInfo = vi.spyOn(service, 'setUserInfo')
  vi.spyOn(service, 'openServiceWindow').mockResolvedValue()
  expect(await askService('商品详情')).toBe(true)
  await vi.waitFor(() => expect(setUserInfo).toHaveBeenCalledOnce())
  const entries: { key: string; value: unknown }[] = JSON.parse(setUserInfo.mock.calls[0]?.[0].data ?? '[]')
  return Object.fromEntries(entries.map(({ key, value }) => [key, value]))
}

test('if the customer service chat never opens, a message appears and loading ends', async () => {
  await import('~/device/plugins')
  vi.useFakeTimers()
  vi.spyOn(service, 'registerApp').mockReturnValueOnce(new Promise(() => {}))
  const opened = askService('商品详情')
  await vi.advanceTimersByTimeAsync(10_000)
  vi.useRealTimers()
  expect([await opened, takeToast(), feedback.loadings]).toEqual([false, '客服初始化失败，请稍后重试', []])
})

test("customer service is told the user's name and level, even before 我的 was opened", async () => {
  startMockBackEnd()
  await signInAs('13800001111')
  expect(personalCenter.value).toBeUndefined()
  expect(await sentUserInfo()).toMatchObject({
    real_name: expect.stringMatching(/./),
    vip_level: expect.any(Number),
    vip_value: expect.any(Number),
    page: '商品详情',
  })
})
