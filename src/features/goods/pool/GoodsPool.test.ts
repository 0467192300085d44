import { beforeEach, expect, test, vi } from 'vitest'
import { openWeChatMiniProgramWithUser } from '~/features/otherApps/weChat'
import { parseAmount } from '~/ui/text/price/amounts'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { GoodsPool } from './GoodsPool'

vi.mock(import('~/features/otherApps/weChat'))
beforeEach(() => void startMockBackEnd())

test('a collection can be searched and sorted, and is shared with its id', async () => {
  const pool = new GoodsPool({ source_id: 'a&b', page_id: '7' })
  const settled = () => waitUntil(() => pool.goods.hasLoaded && !pool.goods.isLoading)
  await settled()
  await pool.goods.loadMore()
  expect(pool.goods.items).toHaveLength(20)
  pool.sortBy('price_asc')
  pool.search('钱包')
  await settled()
  const prices = pool.goods.items.map(({ price_jp }) => parseAmount(price_jp))
  expect(prices.length).toBeGreaterThan(1)
  expect(prices).toEqual(prices.toSorted((a, b) => a - b))
  expect(pool.goods.items.every(({ pname }) => pname.includes('钱包'))).toBe(true)
  await pool.share()
  const [url = ''] = vi.mocked(openWeChatMiniProgramWithUser).mock.lastCall ?? []
  expect(new URLSearchParams(url.split('?')[1]).get('source_id')).toBe('a&b')
})
