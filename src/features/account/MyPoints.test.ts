import { beforeEach, expect, test } from 'vitest'
import { personalCenter } from '~/stores/user/personalCenter'
import { feedback, showToastMessage } from '~/ui/feedback/feedback'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { MyPoints } from './MyPoints'

let market: Market
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs('13800001111')
})

test('a failure to load the points shows a toast, unless an older number shows', async () => {
  market.faults = [{ path: '/User/getPersonalInfo', kind: 'refuse', message: '积分系统维护中' }]
  const points = new MyPoints()
  await waitUntil(() => feedback.toast?.text === '积分系统维护中')
  market.faults = []
  await personalCenter.refresh()
  market.faults = [{ path: '/User/getPersonalInfo', kind: 'refuse', message: '积分系统维护中' }]
  showToastMessage('签到成功')
  await points.refreshCount()
  expect(feedback.toast?.text).toBe('签到成功')
})
