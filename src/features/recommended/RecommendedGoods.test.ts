import { expect, test, vi } from 'vitest'
import { waitUntil } from '~backend/testing'
import { recommendationsOf } from './RecommendedGoods'

test('recommendations load until a page is empty, even without an `mtime`', async () => {
  const requestedTimes: (string | null)[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    requestedTimes.push(new URL(url, 'http://localhost').searchParams.get('mtime'))
    return Response.json({
      code: 0,
      data: { list: requestedTimes.length < 3 ? [{ pid: `goods ${requestedTimes.length}` }] : [] },
    })
  })
  const goods = recommendationsOf('2', { kind: 'homeRecommend' })
  await waitUntil(() => goods.hasLoaded)
  while (goods.hasMore) await goods.loadMore()
  expect(requestedTimes).toEqual([null, '0', '0'])
  expect(goods.items).toHaveLength(2)
})
