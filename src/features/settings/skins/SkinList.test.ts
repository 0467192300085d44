import { beforeEach, expect, test, vi } from 'vitest'
import { skinListFromJson } from '~/api/content/skins'
import { preferences } from '~/device/preferences'
import { skinStore } from '~/stores/appearance/skins'
import { feedback } from '~/ui/feedback/feedback'
import type { Market } from '~backend/market'
import { startMockBackEnd } from '~backend/testing'
import { SkinList } from './SkinList'

let market: Market
const onUsed = vi.fn()

beforeEach(() => {
  preferences.clear()
  market = startMockBackEnd()
  feedback.toast = undefined
})

test('a list that could not be read says so, and can be read again', async () => {
  const list = new SkinList(onUsed)
  market.faults = [{ path: '/Skin/getList', kind: 'refuse', times: 1 }]
  await list.refresh()
  expect([list.outcome, Boolean(feedback.toast)]).toEqual(['failed', true])
  await list.refresh()
  expect([list.outcome, skinStore.skins.length > 1]).toEqual(['loaded', true])
})

test('whoever has left the page reads nothing of a list that could not be read', async () => {
  const list = new SkinList(onUsed)
  market.faults = [{ path: '/Skin/getList', kind: 'refuse' }]
  const reading = list.refresh()
  list.dispose()
  await reading
  expect(feedback.toast).toBeUndefined()
})

test('a skin whose time is over stays off', async () => {
  const list = new SkinList(onUsed)
  const [old] = skinListFromJson([{ id: '1', status: 10, start_time: '2020-01-01 00:00:00', expire_time: '2020-02-01 00:00:00' }])
  if (old) await list.use(old)
  expect([feedback.toast?.text, onUsed.mock.calls.length]).toEqual(['已过期', 0])
})
