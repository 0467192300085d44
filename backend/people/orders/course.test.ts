import { expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { shippingAddress, userSaveAddress } from '~/api/account/address'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { insuranceCodes, noServices, serviceOptions } from '~/api/checkout/serviceKinds'
import { valueAddServiceGetConfigV1 } from '~/api/checkout/services'
import { goodsGetGoodsCheaperInfo } from '~/api/goods/cheaper'
import { orderConfirmLargeGoodsPurchase, orderGetDetailV2, orderGetListV1 } from '~/api/orders/operations'
import { payPayValueAddServicePic } from '~/api/payment/paymentSheet'
import { runInMarket } from '../../catalogue/currentMarket.ts'
import { sampleNamed } from '../../catalogue/detail/samples/index.ts'
import { type Goods, goods } from '../../catalogue/goods.ts'
import { billOf, messagePrice, type PurchaseItem } from '../../catalogue/prices/bill.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { day, minute } from '../../catalogue/time.ts'
import { balanceOf } from '../balance.ts'
import { lowestOffer, offersOf } from '../offers.ts'
import { giveCoupon, usableCoupons } from '../rewards/coupons.ts'
import { isTooLow, updateBill } from './course.ts'
import { ordersOf } from './index.ts'
import { type Order, type OrderItem, rootOrder } from './order.ts'
import { expectSoundMoney, market, passTime, saving, shopGoods, signIn } from './testing.ts'
import { canMerge } from './together/joining.ts'
import { complain } from './warehouse/complaints.ts'
import { acceptAsShown, confirmPhotos, hasOpenComplaint } from './warehouse/examination.ts'
import { servicesOf } from './warehouse/services.ts'

test("the amounts on a first order's page add up to its price", async () => {
  const shopper = await signIn('13800001110')
  const services = { ...noServices, pic_type: 1 }
  const made = runInMarket(market, () => {
    const orders = ordersOf(shopper)
    return orders.place(orders.quote([{ goods: shopGoods, count: 1, services }]), { options: {} })
  })
  const {
    value_add_service_list: [photos],
    ...order
  } = await orderGetDetailV2({ order_sn: made.sn })
  const yen = [
    order.pre_tax_price_jp,
    order.service_fee_jp,
    order.jp_shipping_fee_jp,
    order.trafficker_fee_jp,
    photos?.service_fee,
  ]
  expect(yen.reduce((sum, text) => sum + Number.parseInt(text ?? '', 10), 0)).toBe(Number(order.order_price_jp))
})

test("a first order's services show their reduced prices, and are refunded with the order", async () => {
  const shopper = await signIn('13800001110')
  const orders = ordersOf(shopper)
  const made = runInMarket(market, () => {
    balanceOf(shopper).add(1200, '余额充值')
    const item = { goods: shopGoods, count: 1, services: { ...noServices, pic_type: 1 } }
    const placed = orders.place(orders.quote([item]), { options: {} })
    orders.pay(placed)
    return placed
  })
  const { sn: order_sn, items } = made
  const goods_id = { order_goods_id: items[0]?.id ?? '' }
  const offer = await valueAddServiceGetConfigV1({ pid: shopGoods.pid, order_sn, ...goods_id, apply_bundle: false })
  expect(offer.pic_service_info?.service_list.slice(0, 2).map(({ price_jp }) => price_jp)).toEqual([180, 600])
  const vas_options = serviceOptions({ ...noServices, insurance_type: insuranceCodes.finest })
  await payPayValueAddServicePic({ order_sn, ...goods_id, vas_options, use_balance_deduct: 1, pay_id: '1' })
  const namesOf = (order: Order) => servicesOf(order).map(({ service_name }) => service_name)
  expect(runInMarket(market, () => namesOf(made))).toEqual(['出库返图', '稳途护PLUS 尊享'])
  runInMarket(market, () => orders.refund(made))
  expect(runInMarket(market, () => namesOf(made))).toEqual(['稳途护PLUS 尊享'])
  const { top_tips_desc } = await orderGetDetailV2({ order_sn })
  expect(top_tips_desc).toBe(`${inYen(made.bill.total)}已原路退回（3个工作日内到账），1,200日元已退回余额`)
})

test("a partly refunded order drops the sold-out seller's shipping, and keeps its coupon even below the minimum", async () => {
  const shopper = await signIn('13800001110')
  const sent = goods.filter(({ stock, auction, price, ...item }) => {
    const bought = { goods: { stock, auction, price, ...item }, count: 1, services: noServices }
    return stock > 0 && !auction && price > 500 && billOf([bought]).shipping > 0
  })
  const other = sent.find(({ seller }) => seller !== sent[0]?.seller) as Goods
  const [kept, gone] = [sent[0] as Goods, other].map((item) => ({ goods: item, count: 1, services: noServices })) as [
    PurchaseItem,
    PurchaseItem,
  ]
  runInMarket(market, () => {
    const orders = ordersOf(shopper)
    giveCoupon(shopper, { ...saving, minimum: kept.goods.price + 1 })
    const made = orders.place(orders.quote([kept, gone], { usesCoupon: true }), { options: {} })
    expect(made.bill.saved).toBe(saving.value)
    orders.pay(made)
    for (const item of made.items) item.isMissing = item.goods === gone.goods
    updateBill(made, shopper)
    expect(made.bill).toEqual(billOf([kept], { coupon: saving }))
    expectSoundMoney(shopper)
    expect(usableCoupons(shopper)).toHaveLength(0)
  })
})

test('a large item is bought without services, and those already paid are refunded', async () => {
  const shopper = await signIn('13800001110')
  const orders = ordersOf(shopper)
  const item = { goods: sampleNamed('大件商品'), count: 1, services: { ...noServices, pic_type: 2 } }
  const made = runInMarket(market, () => orders.place(orders.quote([item]), { options: {} }))
  runInMarket(market, () => orders.pay(made))
  expect([made.hold?.kind, made.bill.services]).toEqual(['large', 540])
  await orderConfirmLargeGoodsPurchase({ order_sn: made.sn, can_purchase: 1 })
  expect([made.bill.services, made.returned.paid]).toEqual([0, 540])
  expectSoundMoney(shopper)
  expect(runInMarket(market, () => orders.quote([item]).bill.services)).toBe(0)
})

test('an order for a large item is refunded with a reason after a day without confirmation', async () => {
  const shopper = await signIn('13800001110')
  const item = { goods: sampleNamed('大件商品'), count: 1, services: noServices }
  const made = runInMarket(market, () => {
    const orders = ordersOf(shopper)
    const placed = orders.place(orders.quote([item]), { options: {} })
    orders.pay(placed)
    return placed
  })
  await passTime(day)
  expect(made.returned).toEqual(made.due)
  const [message] = await messageGetMessageListByUidAndType({ type: 2, count: 20 })
  expect(message?.content).toContain('24小时内没有确认')
})

test('a refund leaves out the price of a message to the seller', async () => {
  const shopper = await signIn('13800001110')
  const orders = ordersOf(shopper)
  const made = runInMarket(market, () => {
    const item = { goods: shopGoods, count: 1, services: noServices, price: shopGoods.price - 10, hasMessage: true }
    const placed = orders.place(orders.quote([item]), { options: {} })
    orders.pay(placed)
    return placed
  })
  const { list } = await orderGetListV1({ order_status: '10', page: 1 })
  expect(list[0]?.goods_ask_jp).toBe(messagePrice)
  runInMarket(market, () => orders.refund(made))
  expect(made.returned.paid).toBe(made.bill.total - messagePrice)
  const [message] = await messageGetMessageListByUidAndType({ type: 2, count: 20 })
  expect(message?.content).toContain('留言服务费不退')
})

test('an order gets the first address saved, and its payment makes the user a member', async () => {
  const shopper = await signIn('13800001110')
  const made = runInMarket(market, () => {
    const orders = ordersOf(shopper)
    return orders.place(orders.quote([{ goods: shopGoods, count: 1, services: noServices }]), { options: {} })
  })
  const levelNow = async () => (await userGetPersonalInfo({})).user_vip_info.level
  expect([await levelNow(), (await orderGetDetailV2({ order_sn: made.sn })).address]).toEqual([0, undefined])
  runInMarket(market, () => ordersOf(shopper).pay(made))
  const place = { province: 310000, city: 310100, district: 310106 }
  const home = { consignee: '李白', mobile: '13912345678', address: '映月路1号', is_default: 0, ...place }
  await userSaveAddress(shippingAddress(home))
  const { address } = await orderGetDetailV2({ order_sn: made.sn })
  expect([address?.consignee, address?.address, await levelNow()]).toEqual(['李白', '映月路1号', 1])
})

test('a response to a complaint names its item, even after the order was merged', async () => {
  const shopper = await signIn('13800001111')
  const orders = ordersOf(shopper)
  const mergeable = orders.all.filter((order) => canMerge(order) && !order.items.some(({ complaint }) => complaint))
  const [first, second] = mergeable as [Order, Order]
  const [item] = second.items as [OrderItem]
  runInMarket(market, () => {
    complain(orders, item.id, { comment: '少了一件', images: [], photoIds: [] })
    orders.combine([first, second])
  })
  await passTime(3 * minute)
  const reply = (await messageGetMessageListByUidAndType({ type: 2, count: 20 })).find(({ title }) => title.includes('异常反馈'))
  expect(reply?.content).toContain(item.goods.nameZh)
  const merged = rootOrder(second)
  expect(hasOpenComplaint(merged)).toBe(true)
  // Shipping an order confirms all of its photos, but leaves the complaint open.
  runInMarket(market, () => confirmPhotos(merged.items))
  expect(hasOpenComplaint(merged)).toBe(true)
  runInMarket(market, () => acceptAsShown(item))
  expect(hasOpenComplaint(merged)).toBe(false)
})

test('a seller lowers the first price once, and rejects offers below the lowered one', async () => {
  const first = shopGoods.price
  const validation = await signIn('13800001110')
  runInMarket(market, () => offersOf(validation).make(shopGoods, Math.ceil(first * 0.86), false))
  await passTime(2 * minute)
  const price = runInMarket(market, () => shopGoods.price)
  expect(price).toBe(Math.ceil(first * 0.86))
  expect(await goodsGetGoodsCheaperInfo({ pid: shopGoods.pid })).toMatchObject({
    user_can_cheap: false,
    reason: expect.stringContaining('已经降价'),
  })

  const orders = ordersOf(await signIn('13800002220'))
  const made = runInMarket(market, () => {
    const offered = { goods: shopGoods, count: 1, services: noServices, price: Math.ceil(price * 0.86) }
    const order = orders.place(orders.quote([offered]), { options: {} })
    orders.pay(order)
    return order
  })
  await passTime(minute)
  expect([made.stage, made.returned]).toEqual(['rejected', made.due])
})

test('a message makes more sellers accept the lowest offer, but not all of them', () => {
  const share = (hasMessage: boolean) => {
    const offers = goods.map((item) => ({ goods: item, count: 1, services: noServices, price: lowestOffer(item), hasMessage }))
    return offers.filter((offer) => !isTooLow(offer)).length / offers.length
  }
  const [alone, written] = [share(false), share(true)]
  expect(alone).toBeGreaterThan(0.2)
  expect(written).toBeGreaterThan(alone + 0.2)
  expect(written).toBeLessThan(1)
})
