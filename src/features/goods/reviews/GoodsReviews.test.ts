import { beforeEach, expect, test, vi } from 'vitest'
import { fames } from '~/api/goods/codes'
import { postGetCommentList } from '~/api/posts/posts'
import { sellerInfo } from '~/api/sellers/sellerInfo'
import { sellerFigures } from '~/ui/seller/sellerFacts'
import { goods as onSale } from '~backend/catalogue/goods'
import { sellerRecord } from '~backend/catalogue/records'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import type { GoodsReviewArgs } from '../openers'
import { GoodsReviews } from './GoodsReviews'

beforeEach(() => startMockBackEnd())

/** An item on this site, of the seller with the fewest reviews. */
const goodsAt = (siteId: string) =>
  onSale.filter((goods) => goods.siteId === siteId).sort((a, b) => a.seller.goodRatings - b.seller.goodRatings)[0]
const pidAt = (siteId: string) => goodsAt(siteId)?.pid ?? ''

async function opened(opening: Omit<GoodsReviewArgs, 'pid'>) {
  const reviews = new GoodsReviews({ pid: pidAt(opening.site_id ?? ''), ...opening })
  const tab = reviews[reviews.source]
  await waitUntil(() => tab?.lists.list.hasLoaded === true)
  return { reviews, tab }
}

test.each([
  ['3', fames.bad, fames.bad],
  ['9', undefined, fames.good],
  // On ZOZOTOWN (8), the value 1 means reviews with pictures.
  ['8', fames.good, '0'],
])('on site %s, reviews opened with filter %s begin with filter %s', async (site_id, filter, expected) => {
  const { reviews } = await opened({ site_id, source: 'outer', filter })
  expect(reviews.outer?.lists.value).toBe(expected)
})

test.each(['3', '9', '13', '14', '8'])(
  'on site %s, each figure of a seller counts the reviews that it opens',
  async (site_id) => {
    const { seller } = goodsAt(site_id) ?? {}
    const posts = (await postGetCommentList({ pid: pidAt(site_id), page: 1, type: '0' })).total
    const figures = sellerFigures(sellerInfo(seller && sellerRecord(seller)), site_id, posts)
    for (const { value, reviews } of figures) {
      if (!reviews || String(value).endsWith('%')) continue
      const { tab } = await opened({ site_id, ...reviews })
      const list = tab?.lists.list
      while (list?.hasMore) await list.loadMore()
      expect(list?.items.length).toBe(Number(value))
    }
  },
)

test('reviews load to their end, and each filter counts its own', async () => {
  const { tab } = await opened({ site_id: '3', source: 'outer' })
  const first = tab?.lists.list
  while (first?.hasMore) await first.loadMore()
  expect(tab?.options[0]?.label).toBe(`全部 ${first?.items.length}`)
  tab?.choose('1')
  await waitUntil(() => tab?.lists.list.hasLoaded === true)
  expect(tab?.lists.list.items.length).toBeLessThanOrEqual(first?.items.length ?? 0)
  expect(tab?.options[1]?.label).toMatch(/^好 \d+$/)
  tab?.choose('1')
  expect(tab?.lists.list.isLoading).toBe(false)
})

test('returning to a source of reviews shows its list without a reload', async () => {
  const { reviews } = await opened({ site_id: '3', source: 'outer' })
  const left = reviews.outer?.lists.list
  reviews.chooseSource('inner')
  await waitUntil(() => reviews.inner?.lists.list.hasLoaded === true)
  reviews.chooseSource('outer')
  expect(reviews.outer?.lists.list).toBe(left)
  expect(left?.isLoading).toBe(false)
})

test('reviews that failed to load are requested again when the user returns to them', async () => {
  const backEnd = fetch
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no line')))
  const reviews = new GoodsReviews({ pid: pidAt('3'), site_id: '3', source: 'outer' })
  await waitUntil(() => Boolean(reviews.outer?.lists.list.failure))
  reviews.chooseSource('inner')
  vi.stubGlobal('fetch', backEnd)
  reviews.chooseSource('outer')
  await waitUntil(() => Boolean(reviews.outer?.lists.list.items.length))
})
