import { beforeEach, expect, test, vi } from 'vitest'
import { packageKinds, splitGetDetail } from '~/api/aftersales/split'
import { uploadUploadImage } from '~/api/content/upload'
import { feedback } from '~/ui/feedback/feedback'
import type { Market } from '~backend/market'
import { ordersOf } from '~backend/people/orders/index'
import { isReadyToPack, type Order } from '~backend/people/orders/order'
import { loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { openPackagesPage } from '../openers'
import { savePart } from './cut/savePart'
import { Splitting } from './Splitting'

vi.mock('../openers', () => ({ openPackagesPage: vi.fn() }))

const phone = '13800001111'
let market: Market
let order: Order
let splitting: Splitting
const leave = vi.fn()

/** Each test has an order with two pieces of one item, and one of another. */
beforeEach(async () => {
  leave.mockClear()
  market = startMockBackEnd()
  await signInAs(phone)
  const shopper = market.shoppers.get(phone)
  const found = shopper && ordersOf(shopper).all.find((one) => isReadyToPack(one) && one.items.length === 2 && !one.madeBy)
  const [first] = found?.items ?? []
  if (!found || !first) throw new Error('nothing to split')
  first.count = 2
  order = found
  splitting = new Splitting(order.sn, leave)
  await waitUntil(() => Boolean(splitting.next.value))
})

function next() {
  const { value } = splitting.next
  if (!value) throw new Error('nothing is shown')
  return value
}
const left = () => next().detail.remaining_goods.map(({ remaining_count }) => remaining_count)

/** Chooses one of the two pieces. */
function choose() {
  const [line] = next().detail.remaining_goods
  if (!line) throw new Error('nothing is left')
  next().take(line, 1)
  next().ticks.tick([line], true)
}

test('what is chosen is bound, and nothing is chosen after that', async () => {
  await splitting.bind(next())
  expect(feedback.toast?.text).toBe('请选择绑定为新包裹的商品')
  choose()
  await splitting.bind(next())
  expect([feedback.toast?.text, left(), next().goods]).toEqual(['绑定成功', [1, 1], []])
})

test.each(['refuse', 'drop'] as const)('whoever tries in vain (%s) finds what he has chosen', async (kind) => {
  choose()
  const chosen = next().goods
  market.faults = [{ path: '/Split/savePackage', kind, times: 1 }]
  await splitting.bind(next())
  expect(next().goods).toEqual(chosen)
  expect(chosen).toEqual([{ order_goods_id: order.items[0]?.id, count: 1 }])
})

test('after a lost answer the page shows what was bound', async () => {
  choose()
  loseResponseOf('/Split/savePackage')
  await splitting.bind(next())
  expect([left(), next().goods]).toEqual([[1, 1], []])
})

test('what is paid for can’t be changed any more, so the page closes', async () => {
  vi.mocked(openPackagesPage).mockResolvedValueOnce(undefined)
  await splitting.openPackages()
  expect(leave).not.toHaveBeenCalled()
  vi.mocked(openPackagesPage).mockResolvedValueOnce(true)
  await splitting.openPackages()
  expect(leave).toHaveBeenCalledOnce()
})

test('a part whose answer was lost is there, and in its last words once it is sent again', async () => {
  const picture = await uploadUploadImage(new File(['marked'], 'marked.png', { type: 'image/png' }))
  const goods = { order_sn: order.sn, order_goods_id: order.items[1]?.id ?? '' }
  loseResponseOf('/Split/savePackage')
  await savePart(goods, { price: 300, description: '茶杯', pictures: [picture] })
  await savePart(goods, { price: 400, description: '茶壶', pictures: [picture] })
  const [part, rest] = (await splitGetDetail(goods)).bound_packages
  expect([part?.package_desc, part?.goods_amount_jp, rest?.package_kind]).toEqual(['茶壶', 400, packageKinds.rest])
})

test('a part without pictures is not taken for lost, and so not cut off twice', async () => {
  const goods = { order_sn: order.sn, order_goods_id: order.items[1]?.id ?? '' }
  loseResponseOf('/Split/savePackage')
  await savePart(goods, { price: 300, description: '茶杯', pictures: [] })
  expect((await splitGetDetail(goods)).bound_packages).toHaveLength(2)
})
