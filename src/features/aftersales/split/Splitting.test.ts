import { beforeEach, expect, test, vi } from 'vitest'
import { packageKinds, splitGetDetail } from '~/api/aftersales/split'
import { uploadUploadImage } from '~/api/content/upload'
import { takeToast } from '~/ui/feedback/testing'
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

function choose() {
  const [line] = next().detail.remaining_goods
  if (!line) throw new Error('nothing is left')
  next().setCount(line, 1)
  next().ticks.tick([line], true)
}

test('chosen goods are bound as a package, which clears the choice', async () => {
  await splitting.bind(next())
  expect(takeToast()).toBe('请选择绑定为新包裹的商品')
  choose()
  await splitting.bind(next())
  expect([takeToast(), left(), next().goods]).toEqual(['绑定成功', [1, 1], []])
})

test.each(['refuse', 'drop'] as const)('a failed request (%s) keeps the goods chosen for a package', async (kind) => {
  choose()
  const chosen = next().goods
  market.faults = [{ path: '/Split/savePackage', kind, times: 1 }]
  await splitting.bind(next())
  expect(next().goods).toEqual(chosen)
  expect(chosen).toEqual([{ order_goods_id: order.items[0]?.id, count: 1 }])
})

test('after a lost response, the page shows the new package', async () => {
  choose()
  loseResponseOf('/Split/savePackage')
  await splitting.bind(next())
  expect([left(), next().goods]).toEqual([[1, 1], []])
})

test('the page closes once the split is paid', async () => {
  vi.mocked(openPackagesPage).mockResolvedValueOnce(undefined)
  await splitting.openPackages()
  expect(leave).not.toHaveBeenCalled()
  vi.mocked(openPackagesPage).mockResolvedValueOnce(true)
  await splitting.openPackages()
  expect(leave).toHaveBeenCalledOnce()
})

test('a part whose response was lost can be saved again with changes', async () => {
  const picture = await uploadUploadImage(new File(['marked'], 'marked.png', { type: 'image/png' }))
  const goods = { order_sn: order.sn, order_goods_id: order.items[1]?.id ?? '' }
  loseResponseOf('/Split/savePackage')
  await savePart(goods, { price: 300, description: '茶杯', pictures: [picture] })
  await savePart(goods, { price: 400, description: '茶壶', pictures: [picture] })
  const [part, rest] = (await splitGetDetail(goods)).bound_packages
  expect([part?.package_desc, part?.goods_amount_jp, rest?.package_kind]).toEqual(['茶壶', 400, packageKinds.rest])
})

test("after a lost response, a part without pictures isn't saved twice", async () => {
  const goods = { order_sn: order.sn, order_goods_id: order.items[1]?.id ?? '' }
  loseResponseOf('/Split/savePackage')
  await savePart(goods, { price: 300, description: '茶杯', pictures: [] })
  expect((await splitGetDetail(goods)).bound_packages).toHaveLength(2)
})
