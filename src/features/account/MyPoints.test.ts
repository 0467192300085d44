import { beforeEach, expect, test, vi } from 'vitest'
import { personalCenter } from '~/stores/user/personalCenter'
import { showToastMessage } from '~/ui/feedback/feedback'
import { takeToast } from '~/ui/feedback/testing'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { MyPoints } from './MyPoints'

let market: Market
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs('13800001111')
})

test('a failure to load the points shows a toast, unless an older number shows', async () => {
  market.faults = [{ path: '/User/getPersonalInfo', kind: 'refuse', message: '积分系统维护中' }]
  const points = new MyPoints()
  await vi.waitFor(() => expect(takeToast()).toBe('积分系统维护中'))
  market.faults = []
  await personalCenter.refresh()
  market.faults = [{ path: '/User/getPersonalInfo', kind: 'refuse', message: '积分系统维护中' }]
  showToastMessage('签到成功')
  await points.refreshCount()
  expect(takeToast()).toBe('签到成功')
})
