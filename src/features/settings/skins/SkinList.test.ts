import { beforeEach, expect, test, vi } from 'vitest'
import { skinListFromJson } from '~/api/content/skins'
import { preferences } from '~/device/preferences'
import { skinStore } from '~/stores/appearance/skins'
import { takeToast } from '~/ui/feedback/testing'
import type { Market } from '~backend/market'
import { startMockBackEnd } from '~backend/testing'
import { SkinList } from './SkinList'

let market: Market
const onUsed = vi.fn()

beforeEach(() => {
  preferences.clear()
  market = startMockBackEnd()
  takeToast()
})

test('a failed skin list shows a message and can be reloaded', async () => {
  const list = new SkinList(onUsed)
  market.faults = [{ path: '/Skin/getList', kind: 'refuse', times: 1 }]
  await list.refresh()
  expect([list.outcome, Boolean(takeToast())]).toEqual(['failed', true])
  await list.refresh()
  expect([list.outcome, skinStore.skins.length > 1]).toEqual(['loaded', true])
})

test('a failure after the page has closed shows no message', async () => {
  const list = new SkinList(onUsed)
  market.faults = [{ path: '/Skin/getList', kind: 'refuse' }]
  const reading = list.refresh()
  list.dispose()
  await reading
  expect(takeToast()).toBeUndefined()
})

test("an expired skin can't be used", async () => {
  const list = new SkinList(onUsed)
  const [old] = skinListFromJson([{ id: '1', status: 10, start_time: '2020-01-01 00:00:00', expire_time: '2020-02-01 00:00:00' }])
  if (old) await list.applySkin(old)
  expect([takeToast(), onUsed.mock.calls.length]).toEqual(['已过期', 0])
})
