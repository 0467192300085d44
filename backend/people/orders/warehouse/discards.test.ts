import { beforeEach, expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { orderGoodsGetDiscardOrderGoodsList, orderGoodsGetDiscardPrice } from '~/api/aftersales/discard'
import { insuranceCodes, noServices, photoCodes } from '~/api/checkout/serviceKinds'
import { orderGetDetailV2 } from '~/api/orders/operations'
import { runInMarket } from '../../../catalogue/currentMarket.ts'
import { type Goods, goods } from '../../../catalogue/goods.ts'
import { minute } from '../../../catalogue/time.ts'
import type { Market } from '../../../market.ts'
import { signInMember, startMockBackEnd } from '../../../testing.ts'
import { messagesOf } from '../../messages/index.ts'
import type { Orders } from '../Orders.ts'
import { isReadyToPack, type Order, type OrderItem } from '../order.ts'
import { expectSoundMoney } from '../testing.ts'
import { type Discard, discardFee } from './discards.ts'
import { paidServicesOf, payForService } from './services.ts'

let market: Market
let orders: Orders
beforeEach(async () => {
  market = startMockBackEnd()
  orders = await signInMember(market)
})

const loose = (fits: (order: Order) => boolean) => orders.all.find((order) => isReadyToPack(order) && fits(order)) as Order
const ofTwoKinds = () => loose(({ items, madeBy }) => items.length === 2 && !madeBy)

const whole = ({ id, count }: OrderItem, pieces = count) => ({
  type: 1,
  order_goods_id: id,
  description_list: [{ desc: '', count: pieces }],
})
const parts = ({ id }: OrderItem, desc = '外盒', count = 1) => ({
  type: 2,
  order_goods_id: id,
  need_filing: 1,
  description_list: [{ desc, count, mark_images: ['upload/a.png', 'https://elsewhere.test/a.png'] }],
})

const pay = ({ sn }: Order, discard_data: object[], need_photo = 0) =>
  runInMarket(market, () => payForService(discardFee(orders, { order_sn: sn, discard_data, need_photo }), orders.shopper))

async function pass(minutes: number) {
  market.ahead += minutes * minute
  await userGetPersonalInfo({})
}

test("discarded goods leave the parcel, but stay in the order's history", async () => {
  const order = ofTwoKinds()
  const [left, gone] = order.items as [OrderItem, OrderItem]
  const { grams } = order
  pay(order, [whole(gone)], 1)
  const params = { order_sn: order.sn }
  expect(await orderGetDetailV2(params)).toMatchObject({ status_desc: '弃件中', can_choose_express: false })
  await pass(2)
  const { order_goods_list, status_desc } = await orderGetDetailV2(params)
  expect(status_desc).toBe('已入库')
  expect(order_goods_list[1]).toMatchObject({
    buy_count: 1,
    discard_history: [{ status_desc: '已弃件', discard_count: 1 }],
    // The item's photos showed damage. After it was thrown away, the shopper isn't asked to confirm that.
    entry_check_status_list: [{ check_status: 1 }],
    value_add_service: undefined,
  })
  expect(order_goods_list[1]?.result_photos_per_order).toHaveLength(1)
  expect(order.grams).toBe(grams - gone.grams)
  const { order_list } = await orderGoodsGetDiscardOrderGoodsList(params)
  expect(order_list[0]?.order_goods_list.map(({ order_goods_id }) => order_goods_id)).toEqual([left.id])

  pay(order, [whole(left)])
  await pass(2)
  expect(await orderGetDetailV2(params)).toMatchObject({ status_desc: '已弃件', order_status: 92 })
})

/** Applies until an application ends like this, since the warehouse refuses one of eight. */
async function applyUntil(state: Discard['state'], order: Order, item: OrderItem) {
  for (let tries = 0; tries < 60 && item.discards?.at(-1)?.state !== state; tries++) {
    pay(order, [parts(item)])
    await pass(2)
  }
  expect(item.discards?.at(-1)?.state).toBe(state)
  return paidServicesOf(order).at(-1)
}

test('an item without its box is lighter, and is filed with customs again', async () => {
  const order = ofTwoKinds()
  const [item] = order.items as [OrderItem]
  const gramsBefore = item.grams
  await applyUntil('done', order, item)
  expect(item).toMatchObject({ grams: Math.round(gramsBefore * 0.9), filings: { NBHTT_CC: 1 } })
  const [line] = (await orderGetDetailV2({ order_sn: order.sn })).order_goods_list
  expect(line?.buy_count).toBe(1)
  expect(line?.discard_history.at(-1)).toMatchObject({ description_list: [{ desc: '外盒', mark_images: ['/upload/a.png'] }] })
  await pass(2)
  expect(item.filings).toMatchObject({ NBHTT_CC: 2 })

  // Discarding one box after another doesn't make an item much lighter.
  for (let times = 0; times < 9; times++) {
    pay(order, [parts(item)])
    await pass(2)
  }
  expect(item.grams).toBeGreaterThanOrEqual(Math.floor((gramsBefore * 8) / 9))
})

test('a refused discard changes nothing, and half of its fee is refunded', async () => {
  const order = ofTwoKinds()
  const [item] = order.items as [OrderItem]
  expect(await applyUntil('done', order, item)).toMatchObject({ due: { paid: 500 }, returned: { paid: 0 } })
  expect(await applyUntil('returned', order, item)).toMatchObject({ due: { paid: 500 }, returned: { paid: 250 } })
})

test("discarding an item refunds those of its services that aren't done yet", async () => {
  const dear = goods.find(({ price, stock, auction }) => price > 10_000 && price < 20_000 && stock && !auction) as Goods
  const services = { ...noServices, authenticate_type: 1, insurance_type: insuranceCodes.finest, pic_type: photoCodes.details }
  const order = runInMarket(market, () => {
    const made = orders.place(orders.quote([{ goods: dear, count: 1, services }]), { options: {} })
    orders.pay(made)
    return made
  })
  await pass(4.2)
  pay(order, [whole(order.items[0] as OrderItem)])
  await pass(9)
  expect([order.closeReason, order.returned.paid]).toEqual(['已弃件', 1800 + 1200])
  expectSoundMoney(orders.shopper)
  // The photos were free with the insurance, so the page has no price for them either. The experts have confirmed nothing.
  const { value_add_service_list, order_goods_list } = await orderGetDetailV2({ order_sn: order.sn })
  expect([value_add_service_list, order_goods_list[0]?.entry_check_status_list]).toEqual([[], []])
  expect(
    messagesOf(orders.shopper)
      .slice(0, 3)
      .map(({ title }) => title),
  ).not.toContain('鉴定完成')
})

test('discarding from a merged order costs a fee for each original order', async () => {
  const merged = loose(({ madeBy }) => madeBy === 'merging')
  const { order_list } = await orderGoodsGetDiscardOrderGoodsList({ order_sn: merged.sn })
  expect(order_list.map(({ order_sn }) => order_sn)).toEqual(merged.children.map(({ sn }) => sn))
  const [first, second] = merged.items as [OrderItem, OrderItem]
  const price = async (...discard_data: object[]) =>
    (await orderGoodsGetDiscardPrice({ order_sn: merged.sn, discard_data })).total_price_jp
  expect([await price(), await price(whole(first)), await price(whole(first), parts(second, '挂绳', 11))]).toEqual([
    '0',
    '500',
    '1300',
  ])
  pay(merged, [whole(first)])
  await pass(2)
  expect(merged.items.map(({ discarded }) => discarded)).toEqual([1, undefined])
  expect((await orderGoodsGetDiscardOrderGoodsList({ order_sn: merged.sn })).order_list).toHaveLength(1)
  // After the merge is undone, the order without discarded goods goes on by itself.
  runInMarket(market, () => orders.undoCombine(merged))
  expect(merged.children.map(({ closeReason }) => closeReason)).toEqual(['已弃件', undefined])
})

test.each<[what: string, code: number, asked: (item: OrderItem) => object[]]>([
  ['an empty application', 4511, () => []],
  ['a part without a name', 4511, (item) => [parts(item, ' ')]],
  ['zero pieces', 4511, (item) => [parts(item, '外盒', 0)]],
  ['more pieces than there are', 4512, (item) => [whole(item, 2)]],
  ['an item of another order', 4511, (item) => [{ ...whole(item), order_goods_id: '1' }]],
])('discarding is refused for %s', (_, code, asked) => {
  const order = ofTwoKinds()
  expect(() => pay(order, asked(order.items[0] as OrderItem))).toThrow(expect.objectContaining({ code }))
  expect(order.hold).toBeUndefined()
})
