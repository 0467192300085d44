import { expect, test } from 'vitest'
import { goods as onSale } from '~backend/catalogue/goods'
import { startMockBackEnd, waitUntil } from '~backend/testing'
import { SimilarFreight } from './SimilarFreight'

test('the estimate loads its item first, and can be repeated after a failure', async () => {
  const market = startMockBackEnd()
  market.faults = [{ path: '/Goods/detail', kind: 'refuse', times: 1 }]
  const { pid = '' } = onSale[0] ?? {}
  const freight = new SimilarFreight({ pid })
  await waitUntil(() => freight.quick.failure !== '')
  expect(freight.quick.value).toBeUndefined()
  void freight.quick.refresh()
  await waitUntil(() => Boolean(freight.quick.value))
  expect(freight.goods?.pid).toBe(pid)
})
