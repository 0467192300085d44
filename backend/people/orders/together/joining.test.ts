import { expect, test } from 'vitest'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { noServices } from '~/api/checkout/serviceKinds'
import { orderGetCanCombineOrderList } from '~/api/orders/operations'
import { filingStatus } from '../../../../src/api/shipping/codes.ts'
import { auctionRound, isAuction } from '../../../catalogue/auctions.ts'
import { runInMarket } from '../../../catalogue/currentMarket.ts'
import { sampleNamed } from '../../../catalogue/detail/samples/index.ts'
import { initialFilings } from '../../../catalogue/freight/filing.ts'
import { objectionToRoute, type ShippingRoute } from '../../../catalogue/freight/objections.ts'
import { dutyOn } from '../../../catalogue/freight/tax.ts'
import { type Goods, goods } from '../../../catalogue/goods.ts'
import { sum } from '../../../catalogue/lists.ts'
import { domesticShipping, paysShippingLater } from '../../../catalogue/prices/fees.ts'
import { inYen } from '../../../catalogue/prices/money.ts'
import { day, minute } from '../../../catalogue/time.ts'
import type { Auction } from '../../lists/choosePastGoods.ts'
import { ordersOf } from '../index.ts'
import type { Orders } from '../Orders.ts'
import type { Order } from '../order.ts'
import { cargoOfOrders, purchaseCost } from '../shipping/cargo.ts'
import { findRoute } from '../shipping/freight.ts'
import { owedYen } from '../shipping/owedFees.ts'
import { expectSoundMoney, market, passTime, signIn } from '../testing.ts'
import { photosAtDeparture } from '../warehouse/services.ts'
import { findBundle } from './bundles.ts'

const newcomer = '13800001110'
const cheap = goods
  .filter(({ stock, auction, price, presaleTime }) => stock > 2 && !auction && !presaleTime && price < 5000)
  .filter((item) => initialFilings(item).NBHTT_CC !== filingStatus.passed)

async function store(bought: Goods[], options: (index: number) => Order['options'] = () => ({})) {
  const shopper = await signIn(newcomer)
  const orders = ordersOf(shopper)
  const made = runInMarket(market, () =>
    bought.map((item, index) => {
      const quote = orders.quote([{ goods: item, count: 2, services: noServices }])
      const order = orders.place(quote, { options: options(index) })
      orders.pay(order)
      return order
    }),
  )
  await passTime(5 * minute)
  return { shopper, orders, made: made as [Order, Order] }
}

test('merging an order never shortens the storage of its goods', async () => {
  const { orders, made } = await store([cheap[0] as Goods])
  const [old] = made
  await passTime(58 * day)
  const [young] = (await store([cheap[1] as Goods])).made
  const merged = runInMarket(market, () => orders.combine([old, young]))
  await passTime(50 * day)
  expect(merged.stage).toBe('stored')
  runInMarket(market, () => orders.undoCombine(merged))
  await passTime(6 * day)
  expect([old.stage, young.stage]).toEqual(['stored', 'stored'])
  await passTime(2 * day)
  expect([old.stage, young.stage]).toEqual(['forfeited', 'stored'])
})

test("repeated merging doesn't extend the storage, and the warnings continue", async () => {
  const { orders, made } = await store([cheap[0] as Goods, cheap[1] as Goods])
  const warnings = async () =>
    (await messageGetMessageListByUidAndType({ type: 2, count: 20 })).flatMap(
      ({ content }) => content.match(/免费存储([^，]+)/)?.[1] ?? [],
    )
  await passTime(56 * day)
  expect(await warnings()).toEqual(['还有7天', '还有7天'])
  for (let times = 0; times < 3; times++) {
    const merged = runInMarket(market, () => orders.combine(made))
    await passTime(0.8 * day)
    runInMarket(market, () => orders.undoCombine(merged))
  }
  expect(await warnings()).toHaveLength(2)
  await passTime(day)
  expect((await warnings()).slice(0, 2)).toEqual(['只剩1天', '只剩1天'])
  await passTime(day)
  expect(made.map(({ stage }) => stage)).toEqual(['forfeited', 'forfeited'])
})

test('items of a merged order keep their own filing and fragile marks', async () => {
  const { orders, made } = await store([cheap[0] as Goods, cheap[1] as Goods], (index) =>
    index ? { isFiled: true, fragile: [cheap[1]?.pid ?? ''] } : {},
  )
  const apart = cargoOfOrders(made).pieces
  const merged = runInMarket(market, () => orders.combine(made))
  expect(merged.options.isFiled).toBe(true)
  expect(cargoOfOrders([merged]).pieces).toEqual(apart)
  expect(apart[1]).toMatchObject({ isFragile: true, filing: { NBHTT_CC: filingStatus.passed } })
})

test("discarded pieces don't count towards a parcel's price, and photo requests survive a merge", async () => {
  const { orders, made } = await store([cheap[0] as Goods, cheap[1] as Goods])
  const [first, second] = made
  const costBefore = purchaseCost(first)
  Object.assign(first.items[0] as object, { discarded: 1 })
  expect(purchaseCost(first)).toBe(Math.round(costBefore / 2))
  runInMarket(market, () => {
    const merged = orders.combine([first, second])
    merged.wantsPhoto = true
    orders.undoCombine(merged)
  })
  expect([first, second].map((order) => photosAtDeparture([order]))).toEqual(['paid', undefined])
})

const win = (items: Auction[], orders: Orders) =>
  runInMarket(market, () =>
    items.map((item) => {
      const bid = { goods: item, price: item.auction.finalPrice * 3, isBuyNow: false, endsAt: auctionRound(item).endsAt }
      const quote = orders.quote([{ goods: item, count: 1, services: noServices, price: bid.price }], {}, bid)
      const order = orders.place(quote, { bid, options: {} })
      orders.pay(order)
      orders.moveTowards(order, 'won')
      return order
    }),
  )

test('bundled items pay only the highest shipping fee, and the others are refunded', async () => {
  const shopper = await signIn(newcomer)
  const orders = ordersOf(shopper)
  const sent = goods.filter(isAuction).filter((item) => domesticShipping(item) && !paysShippingLater(item))
  const besides = (item: Goods) =>
    sent.find((one) => one.seller === item.seller && domesticShipping(one) !== domesticShipping(item))
  const one = sent.find(besides) as (typeof sent)[number]
  const pair = [one, besides(one) as typeof one]
  const won = win(pair, orders)
  const [least, most] = won.map(({ bill }) => bill.shipping).sort((a, b) => a - b) as [number, number]
  const bundle = runInMarket(market, () => orders.bundle(won))
  expect(bundle.bill.shipping).toBe(most)
  expectSoundMoney(shopper)
  const [message] = await messageGetMessageListByUidAndType({ type: 2, count: 20 })
  expect(message?.content).toContain(`${inYen(least)}已原路退回`)
  await passTime(5 * minute)
  expect([bundle.stage, owedYen(bundle)]).toEqual(['stored', 0])
  const weights = won.map(({ grams }) => grams)
  expect([Math.min(...weights) > 0, sum(weights)]).toEqual([true, bundle.grams])
  const dear = { ...cargoOfOrders([bundle]), spent: 100_000 }
  expect(objectionToRoute(findRoute('NBHTT_CC') as ShippingRoute, dear)?.text).toBe('包裹商品总价超过1000元人民币，请选择EMS')
})

test("won items whose shipping is only known on arrival can't be bundled", async () => {
  const orders = ordersOf(await signIn(newcomer))
  const open = sampleNamed('竞拍，多种日本物流') as Auction
  const beside = goods.filter(isAuction).find((item) => item !== open && item.seller === open.seller && item.stock) as Auction
  const won = win([open, beside], orders)
  expect(runInMarket(market, () => won.map((order) => findBundle(order, orders).length))).toEqual([1, 1])
})

test('merging shows the price of separate parcels for each shipping method, marked if lower', async () => {
  const dutyFor = (item: Goods, count: number) => dutyOn([{ goods: item, price: item.price, count }], 'post', 0)
  // Few shipping methods accept food or cosmetics.
  const takenByAll = cheap.filter(({ kind }) => !['美妆个护', '茶点零食'].includes(kind.department.nameZh))
  const almostDutiable = takenByAll.filter((item) => item.price < 4500 && !dutyFor(item, 2) && dutyFor(item, 4))
  const { made } = await store(almostDutiable.slice(0, 2), () => ({ isFiled: true }))
  const waysFor = async (orders: Order[]) => {
    const { express_list } = await orderGetCanCombineOrderList({
      order_sns: orders.map(({ sn }) => sn),
      user_address_id: '',
    })
    return express_list.flatMap((line) => (line.children.length ? line.children : line)).filter(({ can_select }) => can_select)
  }
  const [together, ...alone] = [await waysFor(made), await waysFor(made.slice(0, 1)), await waysFor(made.slice(1))]
  const titles = together.map(({ type, zh_shipping_fee_jp, charge_details }) => {
    const apart = sum(alone.map((ways) => Number(ways.find((way) => way.type === type)?.zh_shipping_fee_jp)))
    const about = charge_details.at(-1)
    expect([about?.title, about?.text?.value]).toEqual([
      Number(zh_shipping_fee_jp) > apart ? '分开寄更省，共需' : '如果分开寄，共需',
      inYen(apart),
    ])
    return about?.title
  })
  expect(new Set(titles).size).toBe(2)
})
