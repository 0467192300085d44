import { expect, test, vi } from 'vitest'
import { couponGetBundleOrderList, couponPack } from '~/api/rewards/couponPacks'
import { waitUntil } from '~backend/testing'
import { boughtPacks } from './couponPacks'

vi.mock(import('~/api/rewards/couponPacks'), async (load) => ({ ...(await load()), couponGetBundleOrderList: vi.fn() }))

const pageOf = (page: number, length: number) =>
  Array.from({ length }, (_, index) => couponPack({ order_sn: `QB${page}${index}` }))

test.each([
  ['all coupon packs load if the back end counts the pages', [10, 3], { total_page: 2, total_count: 0 }, 13],
  ['all coupon packs load if the back end only counts the packs', [10, 10, 5], { total_page: 0, total_count: 25 }, 25],
  ['all coupon packs load even if pages are short', [5, 5, 2], { total_page: 0, total_count: 12 }, 12],
  ['loading coupon packs ends even if there are fewer than announced', [10, 0], { total_page: 0, total_count: 25 }, 10],
])('%s', async (_, lengths, totals, all) => {
  vi.mocked(couponGetBundleOrderList).mockImplementation(async (page) => ({
    ...totals,
    list: pageOf(page, lengths[page - 1] ?? Number.NaN),
  }))
  const packs = boughtPacks()
  while (packs.hasMore) {
    await waitUntil(() => !packs.isLoading)
    await packs.loadMore()
  }
  expect(packs.items).toHaveLength(all)
})
