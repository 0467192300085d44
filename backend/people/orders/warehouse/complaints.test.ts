import { expect, test } from 'vitest'
import { userSetDisable } from '~/api/account/account'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { complaintStatus, orderGoodsGetPicListByOrderGoodsIdV1 } from '~/api/aftersales/photos'
import { insuranceCodes, noServices, photoCodes, type ServiceValues } from '~/api/checkout/serviceKinds'
import { orderGetDetailV2 } from '~/api/orders/operations'
import { valueAddServiceOrderCheck } from '~/api/payment/paymentSheet'
import { yenForPoint } from '../../../catalogue/activities/pointsFor.ts'
import { runInMarket } from '../../../catalogue/currentMarket.ts'
import type { ShippingRoute } from '../../../catalogue/freight/objections.ts'
import { type Goods, goods } from '../../../catalogue/goods.ts'
import { billOf } from '../../../catalogue/prices/bill.ts'
import { day, minute } from '../../../catalogue/time.ts'
import type { Shopper } from '../../../market.ts'
import { pointsOf } from '../../rewards/points.ts'
import { ordersOf } from '../index.ts'
import { nothing } from '../money.ts'
import type { Order, OrderItem } from '../order.ts'
import { cargoOfOrders } from '../shipping/cargo.ts'
import { chargeYen, findRoute, quoteFreight } from '../shipping/freight.ts'
import { expectSoundMoney, market, passTime, signIn } from '../testing.ts'
import { divideBill } from '../together/joining.ts'
import { complain, replyToComplaint } from './complaints.ts'
import { discardFee } from './discards.ts'
import { reportWrongItem } from './examination.ts'

const plain = goods.filter(({ stock, auction, price, isNew }) => !auction && stock && isNew && price > 1000 && price < 5000)

async function buy(shopper: Shopper, goods: Goods[], services: Partial<ServiceValues>) {
  const order = runInMarket(market, () => {
    const orders = ordersOf(shopper)
    const bought = goods.map((one) => ({ goods: one, count: 1, services: { ...noServices, ...services } }))
    const made = orders.place(orders.quote(bought), { options: { whenMissing: 'buyRest' } })
    orders.pay(made)
    return made
  })
  await passTime(6 * minute)
  return order
}

async function firstPurchase(services: Partial<ServiceValues>, goods = plain.slice(0, 1)) {
  const shopper = await signIn('13800001110')
  const order = await buy(shopper, goods, services)
  return { shopper, orders: ordersOf(shopper), order, item: order.items[0] as OrderItem }
}

const cardOf = async ({ sn }: Order) => {
  const { top_tips_desc, order_goods_list } = await orderGetDetailV2({ order_sn: sn })
  return { tip: top_tips_desc, check: order_goods_list[0]?.entry_check_status_list[0] }
}
const messageTitles = async () => (await messageGetMessageListByUidAndType({ type: 2, count: 20 })).map(({ title }) => title)

test('photos reveal wrong items, except in first orders and closed boxes', async () => {
  const shopper = await signIn('13800001110')
  const sellers = [...new Set(plain.map(({ seller }) => seller))]
  const [some, others] = [0, 1].map((index) =>
    sellers.flatMap((seller) => plain.filter((one) => one.seller === seller).slice(index * 2, index * 2 + 2)),
  ) as [Goods[], Goods[]]
  const wrongIn = ({ items }: Order) => items.filter(({ photos }) => photos?.wrongItem)
  const first = await buy(shopper, some, { pic_type: photoCodes.opened })
  expect([first.items.filter(({ photos }) => photos).length > 20, wrongIn(first)]).toEqual([true, []])
  const closed = await buy(shopper, others, { pic_type: photoCodes.unopened })
  const { pic_list } = await orderGoodsGetPicListByOrderGoodsIdV1({ order_goods_id: closed.items[0]?.id ?? '', service_type: 0 })
  expect([wrongIn(closed), pic_list[0]?.pic_list[0]?.img]).toEqual([[], expect.stringContaining('carton')])
  const [item] = wrongIn(await buy(shopper, others, { pic_type: photoCodes.opened }))
  const record = await orderGoodsGetPicListByOrderGoodsIdV1({
    order_goods_id: item?.id ?? '',
    service_type: photoCodes.wrongGoods,
  })
  expect(record.pic_list[0]?.pic_list[0]?.img).toContain(item?.photos?.wrongItem?.product.thing)
  expect(record.process_logs[0]?.content).toContain(item?.photos?.wrongItem?.nameZh)
})

test('a complaint about a wrong item stops its deadline, and cover pays for it', async () => {
  const { shopper, orders, order, item } = await firstPurchase({ insurance_type: insuranceCodes.good })
  runInMarket(market, () => reportWrongItem(item, order, orders))
  expect(await messageTitles()).toContain('商品和订单不符')
  expect(await cardOf(order)).toMatchObject({ tip: '有商品错漏发，请先确认', check: { check_status: 2 } })
  const discard = { type: 1, order_goods_id: item.id, description_list: [{ desc: '', count: 1 }] }
  const throwAway = () => runInMarket(market, () => discardFee(orders, { order_sn: order.sn, discard_data: [discard] }).yen)
  expect(throwAway).toThrow('赔付后再弃件')
  await passTime(day)
  expect(await cardOf(order)).toMatchObject({ tip: '', check: { check_status_desc: '错漏发已超时，可继续反馈', end_time: 0 } })

  runInMarket(market, () => complain(orders, item.id, { comment: '不是我买的', images: [], photoIds: [] }))
  expect((await cardOf(order)).check).toMatchObject({ check_status_desc: '反馈处理中', end_time: 0 })
  await passTime(5 * minute)
  expect(item.complaint).toMatchObject({ isClosed: true })
  expect(throwAway()).toBe(500)
  expect(order.returned.paid).toBe(item.price)
  expectSoundMoney(shopper)

  // A paid-out item brings no message when its storage ends.
  await passTime(61 * day)
  expect(order.stage).toBe('forfeited')
  expect((await messageTitles())[0]).toBe('异常反馈有新回复')
})

test('a seller answers a complaint once, even after its order was split', async () => {
  const { orders, order, item } = await firstPurchase({ pic_type: photoCodes.opened }, plain.slice(0, 2))
  runInMarket(market, () => {
    reportWrongItem(item, order, orders)
    complain(orders, item.id, { comment: '不是我买的', images: [], photoIds: [] })
    replyToComplaint(orders, item.id, '请退款')
    const parts = order.items.map((one) => ({ items: [one], bill: order.bill }))
    orders.split(order, parts)
  })
  expect((await cardOf(order)).check).toMatchObject({ check_status: 1, end_time: 0 })
  // Messages from before the split lead to the goods in its part.
  expect(
    (await orderGoodsGetPicListByOrderGoodsIdV1({ order_goods_id: item.id, service_type: 0 })).abnormal_info?.op_status,
  ).toBe(complaintStatus.open)
  await passTime(day)
  const answers = item.complaint?.words.filter(({ from }) => from === 'admin') ?? []
  expect([answers.length, answers[1]?.text]).toEqual([2, expect.stringContaining('无法赔付')])
})

test('cover pays once for an item that was wrong and then broke in transit, which earns no points', async () => {
  const { shopper, orders, order, item } = await firstPurchase({ insurance_type: insuranceCodes.good }, plain.slice(0, 2))
  const said = { comment: '不是我买的', images: [], photoIds: [] }
  runInMarket(market, () => {
    reportWrongItem(item, order, orders)
    complain(orders, item.id, said)
  })
  await passTime(5 * minute)
  runInMarket(market, () => {
    orders.ship(order, { quote: quoteFreight(cargoOfOrders([order]), findRoute('JP_EMS') as never, {}, { percent: 100 }) })
  })
  await passTime(8 * minute)
  runInMarket(market, () => complain(orders, item.id, { ...said, comment: '碎了' }))
  await passTime(3 * minute)
  expect([item.complaint?.isClosed, order.returned.paid]).toEqual([true, item.price])
  runInMarket(market, () => orders.receive(order))
  const [points] = pointsOf(shopper).entries
  expect(points?.amount).toBe(Math.floor((order.items[1]?.price ?? 0) / yenForPoint))
})

test("a wrong item isn't authenticated, and the fee is refunded with a message", async () => {
  const { shopper, orders, order, item } = await firstPurchase({ pic_type: photoCodes.opened, authenticate_type: 1 })
  const paid = order.due.paid
  runInMarket(market, () => reportWrongItem(item, order, orders))
  expect(order.returned.paid).toBe(1620)
  const [mixedUp] = await messageGetMessageListByUidAndType({ type: 2, count: 20 })
  expect(mixedUp?.content).toContain('安心鉴定已取消，1,620日元已原路退回')
  await passTime(5 * minute)
  expect(await messageTitles()).not.toContain('鉴定完成')
  expect([(await cardOf(order)).check?.check_status_desc, paid]).toEqual([expect.stringContaining('错漏发'), order.due.paid])
  const vas_options = { authenticate_type: 1 }
  const again = valueAddServiceOrderCheck({ order_goods_id: item.id, vas_options, use_balance_deduct: false })
  await expect(again).rejects.toThrow('卖家寄错了这件商品，不能再选择安心鉴定')
  expectSoundMoney(shopper)
})

test("a wrong item isn't authenticated, even if it is found after its order was split", async () => {
  const { orders, order } = await firstPurchase({ authenticate_type: 1 }, plain.slice(0, 2))
  runInMarket(market, () => {
    const bills = divideBill(order.bill, [order.items.slice(0, 1), order.items.slice(1)])
    const parts = orders.split(
      order,
      bills.map((bill, index) => ({ items: order.items.slice(index, index + 1), bill })),
    )
    for (const part of parts) reportWrongItem(part.items[0] as OrderItem, part, orders)
  })
  await passTime(5 * minute)
  expect(await messageTitles()).not.toContain('鉴定完成')
})

test("parcel insurance pays an expensive item's whole price, and charges only what cover doesn't pay", async () => {
  const dear = goods.filter(({ stock, auction, price }) => !auction && stock && price > 150_000 && price < 400_000)
  const { orders, order, item } = await firstPurchase({ insurance_type: insuranceCodes.good }, dear.slice(0, 1))
  const quote = quoteFreight(
    cargoOfOrders([order]),
    findRoute('TJHTT_CC') as ShippingRoute,
    { isInsured: true },
    { percent: 100 },
  )
  expect(chargeYen(quote, 'insurance')).toBe(Math.ceil(((item.price - 100_000) * 0.03) / 10) * 10)
  runInMarket(market, () => orders.ship(order, { quote }))
  await passTime(8 * minute)
  runInMarket(market, () => complain(orders, item.id, { comment: '没有收到', images: [], photoIds: [] }))
  await passTime(3 * minute)
  expect(order.returned.paid).toBe(item.price)
})

test('the parts of a split item share the limit of its cover', async () => {
  const { orders, order, item } = await firstPurchase({ insurance_type: insuranceCodes.good })
  const parts = runInMarket(market, () => {
    const worth = { ...item, price: 70_000 }
    const bill = billOf([worth, worth])
    Object.assign(order, { bill, due: { ...nothing, paid: bill.total } })
    const parts = orders.split(
      order,
      divideBill(bill, [[worth], [worth]]).map((each) => ({ items: [worth], bill: each })),
    )
    const quote = (part: Order) => quoteFreight(cargoOfOrders([part]), findRoute('JP_EMS') as ShippingRoute, {}, { percent: 100 })
    for (const part of parts) orders.ship(part, { quote: quote(part) })
    return parts
  })
  await passTime(8 * minute)
  for (const { items } of parts)
    runInMarket(market, () => complain(orders, items[0]?.id, { comment: '没有收到', images: [], photoIds: [] }))
  await passTime(3 * minute)
  expect(order.returned.paid).toBe(100_000)
})

test("cover can't be bought for an item already known to be wrong", async () => {
  const { shopper, order, item } = await firstPurchase({ pic_type: photoCodes.opened })
  const buyCover = () =>
    valueAddServiceOrderCheck({
      order_goods_id: item.id,
      vas_options: { insurance_type: insuranceCodes.good },
      use_balance_deduct: false,
    })
  expect((await buyCover()).pay_amount_jp).toBe('500')
  runInMarket(market, () => reportWrongItem(item, order, ordersOf(shopper)))
  await expect(buyCover()).rejects.toThrow('卖家寄错了这件商品')
})

test.each<[name: string, services: Partial<ServiceValues>, isInsured: boolean, isPaid: boolean]>([
  ['a damaged item with cover is refunded', { insurance_type: insuranceCodes.good }, false, true],
  ['a damaged item in an insured parcel is refunded', {}, true, true],
  ['a damaged item without cover brings no refund', {}, false, false],
])('%s', async (_, services, isInsured, isPaid) => {
  const { shopper, orders, order, item } = await firstPurchase(services)
  const said = { comment: '少了皮套', images: [], photoIds: [] }
  runInMarket(market, () => {
    complain(orders, item.id, said)
    const quote = quoteFreight(cargoOfOrders([order]), findRoute('NBHTT_CC') as never, { isInsured }, { percent: 100 })
    orders.ship(order, { quote })
  })
  expect(() => runInMarket(market, () => complain(orders, item.id, { ...said, comment: '碎了' }))).toThrow('已反馈过')
  await passTime(8 * minute)
  expect(order.stage).toBe('delivered')
  const params = { order_goods_id: item.id, service_type: 0 }
  expect(await orderGoodsGetPicListByOrderGoodsIdV1(params)).toMatchObject({ has_feedback: false, feedback_enabled: true })
  runInMarket(market, () => {
    complain(orders, item.id, { ...said, comment: '碎了' })
    orders.receive(order)
  })
  await expect(userSetDisable({})).rejects.toThrow('还有异常反馈没有处理完')
  await passTime(3 * minute)
  const { process_logs, abnormal_info } = await orderGoodsGetPicListByOrderGoodsIdV1(params)
  expect(abnormal_info?.op_status).toBe(complaintStatus.handled)
  expect(process_logs.at(-2)?.content).toContain(isPaid ? '原路退回' : '无法赔付')
  expect(order.returned.paid).toBe(isPaid ? item.price : 0)
  expectSoundMoney(shopper)

  item.complaint = undefined
  await passTime(30 * day)
  expect((await orderGoodsGetPicListByOrderGoodsIdV1(params)).feedback_enabled).toBe(false)
  expect(() => runInMarket(market, () => complain(orders, item.id, said))).toThrow('超过30天')
})
