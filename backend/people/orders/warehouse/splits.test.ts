import { beforeEach, expect, test } from 'vitest'
import {
  packageKinds,
  type SplitDetail,
  splitClearPackages,
  splitGetDetail,
  splitRemovePackage,
  splitSavePackage,
  splitTypes,
} from '~/api/aftersales/split'
import { noServices } from '~/api/checkout/serviceKinds'
import { uploadUploadImage } from '~/api/content/upload'
import { runInMarket } from '../../../catalogue/currentMarket.ts'
import { goods } from '../../../catalogue/goods.ts'
import { minute } from '../../../catalogue/time.ts'
import type { Market, Shopper } from '../../../market.ts'
import { signInAs, startMockBackEnd } from '../../../testing.ts'
import { ordersOf } from '../index.ts'
import type { Orders } from '../Orders.ts'
import type { Order, OrderItem } from '../order.ts'
import { complain, replyToComplaint } from './complaints.ts'
import { payForService } from './services.ts'
import { splitFee } from './splits.ts'

let market: Market
let shopper: Shopper
let order: Order
let set: OrderItem
let single: OrderItem

/** Stores an order with three pieces of one item and one of another. */
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs('13800001110')
  shopper = market.shoppers.get('13800001110') as Shopper
  order = runInMarket(market, () => {
    const orders = ordersOf(shopper)
    const bought = goods.filter(({ stock, auction, price }) => !auction && stock > 2 && price > 1000).slice(0, 2)
    const quote = orders.quote(bought.map((one, index) => ({ goods: one, count: index ? 1 : 3, services: noServices })))
    const made = orders.place(quote, { options: {} })
    orders.pay(made)
    return made
  })
  market.ahead += 6 * minute
  await detail()
  ;[set, single] = order.items as [OrderItem, OrderItem]
})

const detail = () => splitGetDetail({ order_sn: order.sn })
const bind = (item: OrderItem, count: number) => bindAll([{ ...item, count }])
const bindAll = (items: OrderItem[]) =>
  splitSavePackage({
    order_sn: order.sn,
    package_kind: packageKinds.pieces,
    goods: items.map(({ id, count }) => ({ order_goods_id: id, count })),
  }) as Promise<SplitDetail>
const cut = (item: OrderItem, goods_amount_jp: number, mark_images: string[] = []) =>
  splitSavePackage({
    order_sn: order.sn,
    package_kind: packageKinds.part,
    from_order_goods_id: item.id,
    goods_amount_jp,
    package_desc: '茶杯',
    mark_images,
  }) as Promise<SplitDetail>
const deal = (average_count: number) => splitSavePackage({ order_sn: order.sn, average_count })
const pay = () => runInMarket(market, () => payForService(splitFee(ordersOf(shopper), { order_sn: order.sn }), shopper))

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
const kindsOf = ({ bound_packages }: SplitDetail) => bound_packages.map(({ package_kind }) => package_kind)

test('splitting an order divides all its pieces, prices and weights as planned', async () => {
  await bind(set, 1)
  await cut(set, 300)
  const { remaining_goods, fee_preview } = await cut(set, 400)
  expect(remaining_goods.map(({ remaining_count }) => remaining_count)).toEqual([1, 1])
  expect(fee_preview).toMatchObject({ package_count: 5, fee_jp: 3 * 300 + 2 * 500 })
  pay()
  expect(kindsOf(await detail())).toEqual([1, 2, 2, 3, 1])
  await expect(bind(set, 1)).rejects.toMatchObject({ code: 4120 })

  market.ahead += 3 * minute
  const { bound_packages } = await detail()
  expect(bound_packages.map(({ sub_order_sn }) => sub_order_sn)).toEqual([1, 2, 3, 4, 5].map((index) => `${order.sn}-${index}`))
  const prices = bound_packages.map(({ goods }) => goods.map(({ price_jp }) => price_jp))
  expect(prices).toEqual([[set.price], [], [], [set.price - 700], [set.price, single.price]])
  const parts = order.children
  expect(parts.map(({ items }) => items.map(({ count, price }) => [count, price]))).toEqual([
    [[1, set.price]],
    [[1, 300]],
    [[1, 400]],
    [[1, set.price - 700]],
    [
      [1, set.price],
      [1, single.price],
    ],
  ])
  expect(sum(parts.map(({ bill }) => bill.total))).toBe(order.bill.total)
  expect(parts.map(({ items }) => items[0]?.goods.nameZh === '茶杯')).toEqual([false, true, true, false, false])
  const weight = sum(parts.flatMap(({ items }) => items.map(({ grams }) => grams)))
  expect(Math.abs(weight - 3 * set.grams - single.grams)).toBeLessThan(3)
  const rest = parts.map(({ items }) => items[0]).find((item) => item?.price === set.price - 700)
  expect(rest?.grams).toBe(Math.round(set.grams * 0.89))
})

test('a repeated request cuts a part only once', async () => {
  const { key } = await uploadUploadImage(new File(['marked'], 'marked.png', { type: 'image/png' }))
  await cut(set, 300, [key])
  const { bound_packages } = await cut(set, 300, [key])
  expect(bound_packages.map(({ mark_images }) => mark_images)).toEqual([[`/${key}`], []])
  // The same picture may also show a part of another item.
  expect(kindsOf(await cut(single, 300, [key]))).toEqual([2, 3, 2, 3])
})

test('removing one part of a piece joins them all, and keeps other packages', async () => {
  await bind(single, 1)
  await cut(set, 300)
  const [, part] = (await cut(set, 400)).bound_packages
  const after = await splitRemovePackage({ order_sn: order.sn, package_id: part?.package_id ?? '' })
  expect(after && kindsOf(after)).toEqual([1])
  expect(after?.remaining_goods.map(({ remaining_count }) => remaining_count)).toEqual([3])
})

test('an even split deals the pieces out in turn, and only once', async () => {
  await deal(3)
  await deal(3)
  const { bound_packages, split_type } = await detail()
  expect(split_type).toBe(splitTypes.even)
  expect(bound_packages.map((one) => one.goods.map(({ count }) => count))).toEqual([[1, 1], [1], [1]])
  await splitClearPackages({ order_sn: order.sn })
  expect((await detail()).summary).toEqual({ remaining_total: 4, package_count: 0 })
})

const refusals: [name: string, code: number, act: () => unknown][] = [
  ['more pieces than are left', 4501, () => bind(set, 4)],
  ['less than one piece', 4501, () => bind(set, -1)],
  ['more packages than pieces', 4502, () => deal(5)],
  ['an even split of bound pieces', 4503, async () => bind(set, 1).then(() => deal(2))],
  ['a part worth the whole piece', 4504, () => cut(set, set.price)],
  ['a part worth nothing', 4504, () => cut(set, 0)],
  ['an order without packages', 4505, async () => pay()],
  ['a package with all pieces', 4505, () => bindAll([set, single])],
]
test.each(refusals)('a split plan refuses %s', async (_, code, act) => {
  await expect(Promise.resolve().then(act)).rejects.toMatchObject({ code })
})

test("a split plan is reset when the order's goods change", async () => {
  await bind(set, 1)
  set.discarded = 1
  expect((await detail()).summary).toEqual({ remaining_total: 3, package_count: 0 })
})

test('a complaint still gets its answers after its item was split off', async () => {
  const inOrders = (act: (orders: Orders) => void) => runInMarket(market, () => act(ordersOf(shopper)))
  inOrders((orders) => complain(orders, single.id, { comment: '有划痕', images: [], photoIds: [] }))
  await bind(single, 1)
  pay()
  market.ahead += minute
  inOrders((orders) => replyToComplaint(orders, single.id, '希望补寄'))
  market.ahead += 3 * minute
  await detail()
  const [item] = order.children[0]?.items ?? []
  expect(item?.complaint?.words.map(({ from }) => from)).toEqual(['user', 'system', 'user', 'admin', 'admin'])
})

test("an item with an open complaint can't be divided among packages", async () => {
  runInMarket(market, () => complain(ordersOf(shopper), set.id, { comment: '有划痕', images: [], photoIds: [] }))
  await bind(set, 1)
  expect(pay).toThrow('异常反馈还在处理')
  await splitClearPackages({ order_sn: order.sn })
  await bind(set, 3)
  expect(pay).not.toThrow()
})
