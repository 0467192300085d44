import { expect, test } from 'vitest'
import { insuranceCodes, noServices, serviceOptions } from '~/api/checkout/serviceKinds'
import { valueAddServiceGetConfigV1 } from '~/api/checkout/services'
import { orderConfirmLargeGoodsPurchase, orderGetDetailV2 } from '~/api/orders/operations'
import { payPayValueAddServicePic } from '~/api/payment/paymentSheet'
import { sampleNamed } from '../../catalogue/detail/samples/index.ts'
import { type Goods, goods } from '../../catalogue/goods.ts'
import { inMarket } from '../../catalogue/here.ts'
import { type Bought, billOf } from '../../catalogue/prices/bill.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { balanceOf } from '../balance.ts'
import { giveCoupon, usableCoupons } from '../rewards/coupons.ts'
import { billAnew } from './course.ts'
import { ordersOf } from './index.ts'
import type { Order } from './order.ts'
import { expectSoundMoney, market, saving, shopGoods, signIn } from './testing.ts'
import { servicesOf } from './warehouse/services.ts'

test('what the page of a first order lists adds up to what was paid', async () => {
  const shopper = await signIn('13800001110')
  const services = { ...noServices, pic_type: 1 }
  const made = inMarket(market, () => {
    const orders = ordersOf(shopper)
    return orders.place(orders.quote([{ goods: shopGoods, count: 1, services }]), { options: {}, request: 'a' })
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

test('services of a first order are told at what they cost then, and come back with all that was added to them', async () => {
  const shopper = await signIn('13800001110')
  const orders = ordersOf(shopper)
  const made = inMarket(market, () => {
    balanceOf(shopper).add(1200, '余额充值')
    const wanted = { goods: shopGoods, count: 1, services: { ...noServices, pic_type: 1 } }
    const placed = orders.place(orders.quote([wanted]), { options: {}, request: 'a' })
    orders.pay(placed)
    return placed
  })
  const { sn: order_sn, items } = made
  const goods_id = { order_goods_id: items[0]?.id ?? '' }
  const offer = await valueAddServiceGetConfigV1({ pid: shopGoods.pid, order_sn, ...goods_id, apply_bundle: false })
  expect(offer.pic_service_info?.service_list.slice(0, 2).map(({ price_jp }) => price_jp)).toEqual([180, 600])
  const vas_options = JSON.stringify(serviceOptions({ ...noServices, insurance_type: insuranceCodes.finest }))
  await payPayValueAddServicePic({ order_sn, ...goods_id, vas_options, use_balance_deduct: 1, pay_id: '1' })
  const namesOf = (order: Order) => servicesOf(order).map(({ service_name }) => service_name)
  expect(inMarket(market, () => namesOf(made))).toEqual(['出库返图', '稳途护PLUS 尊享'])
  inMarket(market, () => orders.refund(made))
  expect(inMarket(market, () => namesOf(made))).toEqual(['稳途护PLUS 尊享'])
  const { top_tips_desc } = await orderGetDetailV2({ order_sn })
  expect(top_tips_desc).toBe(`${inYen(made.bill.total)}已原路退回，1,200日元已退回余额`)
})

test('what is left of an order pays no freight for a seller who has nothing, and no coupon helps whose minimum it misses', async () => {
  const shopper = await signIn('13800001110')
  const sent = goods.filter(({ stock, auction, price, ...item }) => {
    const bought = { goods: { stock, auction, price, ...item }, count: 1, services: noServices }
    return stock > 0 && !auction && price > 500 && billOf([bought]).shipping > 0
  })
  const other = sent.find(({ seller }) => seller !== sent[0]?.seller) as Goods
  const [kept, gone] = [sent[0] as Goods, other].map((item) => ({ goods: item, count: 1, services: noServices })) as [
    Bought,
    Bought,
  ]
  inMarket(market, () => {
    const orders = ordersOf(shopper)
    giveCoupon(shopper, { ...saving, minimum: kept.goods.price + 1 })
    const made = orders.place(orders.quote([kept, gone], { usesCoupon: true }), { options: {}, request: 'a' })
    expect(made.bill.saved).toBe(saving.value)
    orders.pay(made)
    for (const item of made.items) item.isMissing = item.goods === gone.goods
    billAnew(made, shopper)
    expect(made.bill).toEqual(billOf([kept]))
    expectSoundMoney(shopper, made)
    expect(usableCoupons(shopper)).toHaveLength(1)
  })
})

test('large goods are bought without services: those that were paid for come back, and none are charged the next time', async () => {
  const shopper = await signIn('13800001110')
  const orders = ordersOf(shopper)
  const wanted = { goods: sampleNamed('大件商品'), count: 1, services: { ...noServices, pic_type: 2 } }
  const made = inMarket(market, () => orders.place(orders.quote([wanted]), { options: {}, request: 'a' }))
  inMarket(market, () => orders.pay(made))
  expect([made.hold?.kind, made.bill.services]).toEqual(['large', 540])
  await orderConfirmLargeGoodsPurchase({ order_sn: made.sn, can_purchase: 1 })
  expect([made.bill.services, made.returned.paid]).toEqual([0, 540])
  expectSoundMoney(shopper, made)
  expect(inMarket(market, () => orders.quote([wanted]).bill.services)).toBe(0)
})
