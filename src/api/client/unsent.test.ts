import { expect, test, vi } from 'vitest'
import { writeUserLog } from '~/device/userLog'
import { sampleGroups } from '~backend/catalogue/detail/samples'
import { signInMember, startMockBackEnd } from '~backend/testing'
import { goodsDetail } from '../goods'
import { orderGetDetailV2, orderGetListV1 } from '../orders/operations'
import { userBalanceGetUserBalanceInfo } from '../payment/balance'
import { jsonToInt, jsonToString, jsonToStringOrEmpty, listOf, orNone, record } from './read'
import { get } from './request'

vi.mock('~/device/userLog')

const goods = record({ pid: jsonToString, price: jsonToInt, note: jsonToStringOrEmpty, bid: orNone(record({ step: jsonToInt })) })
const page = record({ list: listOf(goods), seller: record({ name: jsonToString }) })
const seller = { name: '小鹿' }

test.each([
  ['a complete response logs nothing', { list: [{ pid: 'a', price: 0 }], seller }, undefined],
  [
    'a member that only one of several records lacks is not logged',
    { list: [{ pid: 'a', price: 900 }, { pid: 'b' }], seller },
    undefined,
  ],
  ['a member without a value is not logged', { list: [{ pid: 'a', price: null }], seller }, undefined],
  ['an empty response logs nothing', [], undefined],
  [
    'a member sent under another name is logged once',
    {
      list: [
        { pid: 'a', yen: 900 },
        { pid: 'b', yen: 700 },
      ],
      seller,
    },
    'price',
  ],
  [
    'a missing member of an optional record is logged once',
    { list: [{ pid: 'a', price: 900, bid: { min: 1 } }], seller },
    'step',
  ],
  ['a missing record is logged once', { list: [], shop: seller }, 'seller'],
])('%s', async (name, data, unsent) => {
  vi.mocked(writeUserLog).mockClear()
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data }))
  const ask = get(`/${name}`, page)
  for (const _ of [1, 2]) await ask({})
  expect(vi.mocked(writeUserLog).mock.calls).toEqual(unsent ? [[`/${name} never sent ${unsent}`]] : [])
})

test('the mock back end sends all expected members of balances, orders and items', async () => {
  vi.mocked(writeUserLog).mockClear()
  await signInMember(startMockBackEnd())
  await userBalanceGetUserBalanceInfo({})
  for (const page of [1, 2, 3])
    for (const { order_sn } of (await orderGetListV1({ order_status: 'all', page })).list) await orderGetDetailV2({ order_sn })
  for (const { goods } of Object.values(sampleGroups).flat())
    await goodsDetail({ pid: goods.pid, fetch_one_more: 1 }).catch(() => {})
  expect(writeUserLog).not.toHaveBeenCalled()
})
