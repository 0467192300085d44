import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { CoinMarket } from './CoinMarket'

beforeEach(() => void startMockBackEnd())
afterEach(() => void vi.useRealTimers())

const titles = ({ raffles }: CoinMarket) => raffles.list.items.map(({ title }) => title.slice(0, 4))
const settled = ({ raffles }: CoinMarket) => waitUntil(() => raffles.list.hasLoaded && !raffles.list.isLoading)

test('the coin market knows when the next raffle begins or ends', async () => {
  const market = new CoinMarket()
  await settled(market)
  expect(titles(market)).toEqual(['昭和玩具', '京都器物', '手办福袋'])
  vi.useFakeTimers({ toFake: ['Date'], now: (market.changesAt ?? 0) * 1000 + 1000 })
  await market.catchUp()
  expect(titles(market)).toEqual(['京都器物', '文具盲盒', '手办福袋'])
})

test('switching tabs in 柚子市场 ignores late responses, and ended raffles load by page', async () => {
  const market = new CoinMarket()
  market.showStage('preview')
  market.showStage('ended')
  await settled(market)
  expect(titles(market)).toHaveLength(5)
  await market.raffles.list.loadMore()
  expect([market.raffles.list.hasMore, new Set(titles(market)).size]).toEqual([false, 7])
  market.showStage('preview')
  await settled(market)
  expect(titles(market)).toEqual(['文具盲盒', '新春大赏'])
})
