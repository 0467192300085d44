import { expect, test, vi } from 'vitest'
import * as api from '~/api/goods/largeFreight'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { LargeGoodsFreight } from './LargeGoodsFreight'

test('the sides of a large item determine its volume weight, and so its freight', async () => {
  startMockBackEnd()
  const freight = new LargeGoodsFreight()
  freight.setMeasure('weight', '3 kg')
  await waitUntil(() => freight.price !== '0')
  const byWeight = Number(freight.price)
  for (const side of ['length', 'width', 'height'] as const) freight.setMeasure(side, '60')
  await waitUntil(() => freight.measures.volume !== '' && Number(freight.price) !== byWeight)
  expect(freight.measures).toMatchObject({ weight: '3', volume: '36.00' })
  expect(Number(freight.price)).toBeGreaterThan(byWeight)
  freight.setMeasure('weight', '')
  freight.setMeasure('volume', '')
  await waitUntil(() => freight.price === '0')
})

test('the volume weight still appears if the user types the real weight meanwhile', async () => {
  startMockBackEnd()
  const freight = new LargeGoodsFreight()
  let respond = (_: string) => {}
  const measure = vi.spyOn(api, 'orderEstimateLargeGoodsVolWeight')
  measure.mockReturnValueOnce(new Promise((resolve) => (respond = resolve)))
  for (const side of ['length', 'width', 'height'] as const) freight.setMeasure(side, '60')
  await vi.waitUntil(() => measure.mock.calls.length)
  freight.setMeasure('weight', '3')
  respond('36.00')
  await waitUntil(() => freight.measures.volume === '36.00')
})

test('a refused freight estimate shows its reason instead of the last price, until a retry', async () => {
  const market = startMockBackEnd()
  const freight = new LargeGoodsFreight()
  freight.setMeasure('weight', '3')
  await waitUntil(() => freight.price !== '0')
  const priceBefore = freight.price
  market.faults = [{ path: '/Order/estimateLargeGoodsShippingFee', kind: 'refuse', message: '系统繁忙', times: 1 }]
  freight.setMeasure('weight', '9')
  await waitUntil(() => freight.failure === '系统繁忙')
  freight.setMeasure('length', '60')
  await freight.retry()
  expect(freight.failure).toBe('')
  expect(Number(freight.price)).toBeGreaterThan(Number(priceBefore))
})

test("the freight is 0 when the back end can't estimate it", async () => {
  startMockBackEnd()
  const freight = new LargeGoodsFreight()
  freight.setMeasure('weight', '3')
  await waitUntil(() => freight.price !== '0')
  vi.spyOn(api, 'orderEstimateLargeGoodsShippingFee').mockResolvedValueOnce(undefined)
  freight.setMeasure('weight', '9')
  await waitUntil(() => freight.price === '0')
})
