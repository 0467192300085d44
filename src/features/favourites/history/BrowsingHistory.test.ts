import { expect, test, vi } from 'vitest'
import { goodsDetail } from '~/api/goods'
import { footPrintGetList } from '~/api/lists/footPrint'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { BrowsingHistory } from './BrowsingHistory'

vi.mock(import('~/ui/feedback/confirm'))

async function opened() {
  const history = new BrowsingHistory()
  await waitUntil(() => history.list.hasLoaded)
  return history
}

test('the browsing history groups items by day across pages, and clearing empties it', async () => {
  const market = startMockBackEnd()
  await signInAs('13800001111')
  const history = await opened()
  while (history.list.hasMore) await history.list.loadMore()
  const { days } = history
  expect(new Set(days.map(({ day }) => day)).size).toBe(days.length)
  expect(days.flatMap(({ entries }) => entries)).toEqual(history.list.items)
  expect(days.every(({ day }) => /^\d{4}-[1-9]\d?-[1-9]\d?$/.test(day))).toBe(true)

  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  market.faults = [{ path: '/FootPrint/getList', kind: 'drop', times: 1 }]
  await history.clear()
  await waitUntil(() => history.list.failure !== '')
  expect(history.days).toEqual([])
  await goodsDetail({ pid: days[0]?.entries[0]?.goods?.pid ?? '' })
  await history.list.refresh()
  expect(history.days).toHaveLength(1)
})

test('the browsing history leaves out entries without a day or an item', async () => {
  startMockBackEnd()
  await signInAs('13800001111')
  const [goods] = (await footPrintGetList({ page: 1, count: 30 })).list
  const entry = (created_at: string, more = {}) => ({ ...goods, created_at, ...more })
  const list = [entry('2024-03-05 08:00:00'), entry(''), entry('昨天'), entry('2024-11-12 09:00:00', { goods: null })]
  vi.stubGlobal('fetch', async (url: string) => Response.json({ code: 0, data: { list: /page=1\b/.test(url) ? list : [] } }))
  expect((await opened()).days.map(({ day }) => day)).toEqual(['2024-3-5'])
})
