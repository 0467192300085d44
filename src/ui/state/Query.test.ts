import { expect, test } from 'vitest'
import { userGetAddress } from '~/api/account/address'
import { orderGetDetailV2, orderGetListV1 } from '~/api/orders/operations'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { Query } from './Query'

test('a refused reload keeps old data, except an order, which may be gone', async () => {
  const market = startMockBackEnd()
  await signInAs('13800001111')
  const { list } = await orderGetListV1({ order_status: 'all', page: 1 })
  const order = new Query(() => orderGetDetailV2({ order_sn: list[0]?.order_sn ?? '' }), 'order')
  const addresses = new Query(() => userGetAddress({}))
  await waitUntil(() => Boolean(order.value && addresses.value))
  market.faults = ['/Order/getDetailV2', '/User/getAddress'].map((path) => ({ path, kind: 'refuse', message: '查询失败' }))
  await Promise.all([order.refresh(), addresses.refresh()])
  expect([order.value, order.failure]).toEqual([undefined, '查询失败'])
  expect([addresses.value?.length, addresses.failure, addresses.request.isStale]).toEqual([expect.any(Number), '', true])
})
