import { beforeEach, expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import {
  orderGetValueAddServiceList,
  valueAddServiceApplyOutgoingImage,
  valueAddServiceGetOrderValueAddServiceList,
  valueAddServiceGetReweighStatus,
  valueAddServiceOutgoingImageServicePreview,
} from '~/api/aftersales/services'
import { noServices, packagingCodes } from '~/api/checkout/serviceKinds'
import { orderCombineOrder, orderGetDetailV2 } from '~/api/orders/operations'
import { runInMarket } from '../../../catalogue/currentMarket.ts'
import type { ShippingRoute } from '../../../catalogue/freight/objections.ts'
import { minute } from '../../../catalogue/time.ts'
import type { Market } from '../../../market.ts'
import { signInMember, startMockBackEnd } from '../../../testing.ts'
import { messagesOf } from '../../messages/index.ts'
import { correctedWeight } from '../course.ts'
import type { Orders } from '../Orders.ts'
import { type Order, rootOrder } from '../order.ts'
import { cargoOfOrders } from '../shipping/cargo.ts'
import { chargeYen, findRoute, quoteFreight } from '../shipping/freight.ts'
import { shippingChoicesOf } from '../shipping/shippingChoices.ts'
import { expectSoundMoney, shopGoods } from '../testing.ts'
import { canMerge } from '../together/joining.ts'
import { examineSoon } from './examination.ts'
import { reweighFee } from './reweighing.ts'
import { paidServicesOf, payForService } from './services.ts'

let market: Market
let orders: Orders
beforeEach(async () => {
  market = startMockBackEnd()
  orders = await signInMember(market)
})

async function pass(minutes: number) {
  market.ahead += minutes * minute
  await userGetPersonalInfo({})
}

const latestMessage = () => messagesOf(orders.shopper).at(0)

const reweigh = ({ sn }: Order) => runInMarket(market, () => payForService(reweighFee(orders, { order_sn: sn }), orders.shopper))

const isUnserved = (order: Order) => canMerge(order) && !paidServicesOf(order).length
const isRight = (order: Order) => correctedWeight(order) === order.grams

test.each<[result: string, isRight: boolean, back: string]>([
  ['costs its fee if the scale was right', true, '0.00'],
  ['is refunded if the scale was wrong', false, '9.64'],
])('weighing an order again %s', async (_, wasRight, back) => {
  // The warehouse weighs one order in four wrongly.
  const order = runInMarket(market, () => orders.all.find((one) => isUnserved(one) && isRight(one) === wasRight)) as Order
  const { grams: gramsBefore } = order
  reweigh(order)
  expect(() => reweigh(order)).toThrow(expect.objectContaining({ code: 4120 }))
  await pass(3)
  expect(order.grams < gramsBefore).toBe(!wasRight)
  const status = { original_weight: gramsBefore, new_weight: order.grams }
  expect(await valueAddServiceGetReweighStatus({ value_add_sn: order.sn })).toMatchObject(status)
  const [, value_add_sn = ''] =
    latestMessage()
      ?.action?.toString()
      .match(/reweigh_detail\?value_add_sn=(.+)/) ?? []
  expect(await valueAddServiceGetReweighStatus({ value_add_sn })).toMatchObject(status)
  expect((await orderGetValueAddServiceList({ order_sn: order.sn })).at(-1)).toMatchObject({
    service_name: '重新称重',
    pay_amount_rmb: '9.64',
    refund_amount_rmb: back,
  })
  expect(() => reweigh(order)).toThrow(expect.objectContaining({ code: 4406 }))
})

test('a merged parcel is photographed if one of its orders requested it', async () => {
  const [first, second] = runInMarket(market, () => orders.all.filter(canMerge)) as [Order, Order]
  const params = { order_sn: second.sn }
  expect(await valueAddServiceOutgoingImageServicePreview(params)).toMatchObject({ order_price_jp: '200' })
  expect(await valueAddServiceApplyOutgoingImage(params)).toContain('申请成功')
  expect(await valueAddServiceGetOrderValueAddServiceList(params)).toContainEqual(
    expect.objectContaining({ title: '出库返图', can_select: false, error_tips: '已申请出库返图' }),
  )
  await expect(valueAddServiceOutgoingImageServicePreview(params)).rejects.toThrow('已申请出库返图')
  const route = findRoute('JP_EMS') as NonNullable<ReturnType<typeof findRoute>>
  const merged = runInMarket(market, () => {
    const merged = orders.combine([first, second])
    orders.ship(merged, { quote: quoteFreight(cargoOfOrders([merged]), route, {}, { percent: 100 }) })
    return merged
  })
  await pass(4)
  expect(messagesOf(orders.shopper).map(({ title }) => title)).toContain('出库照片已上传')
  expect((await orderGetDetailV2({ order_sn: merged.sn })).parcel_info).toMatchObject({
    outgoing_image_service: { applied: true, price_jp: '200' },
  })
})

test("a parcel's page shows zero duty and the filling of its box", async () => {
  const route = findRoute('NBHTT_CC') as NonNullable<ReturnType<typeof findRoute>>
  const quoteOf = (order: Order) =>
    quoteFreight(cargoOfOrders([order]), route, { materials: { cushion: 2, foam: 1 } }, { percent: 100 })
  const order_sn = runInMarket(market, () => {
    const free = orders.all.find((order) => canMerge(order) && !chargeYen(quoteOf(order), 'duty')) as Order
    orders.ship(free, { quote: quoteOf(free) })
    return free.sn
  })
  expect((await orderGetDetailV2({ order_sn })).parcel_info).toMatchObject({
    parcel_tax_fee_jp: 0,
    buffer_material_service_fee_jp: 200,
    ext_data: {
      buffer_material_selected: [
        { name: '气泡柱', qty: 2 },
        { name: '珍珠棉', qty: 1 },
      ],
    },
  })
})

test('items with photos ordered one by one share a message, and experts authenticate each', async () => {
  const order = runInMarket(market, () => orders.all.find((one) => one.items.length === 2 && canMerge(one))) as Order
  const messageCount = messagesOf(orders.shopper).length
  for (const item of order.items) {
    // Sellers only mix up single pieces.
    item.count = 2
    item.photos = undefined
    item.services = { ...item.services, pic_type: 1, authenticate_type: 1 }
    runInMarket(market, () => examineSoon(order, orders))
  }
  const checks = async () =>
    (await orderGetDetailV2({ order_sn: order.sn })).order_goods_list.map(
      ({ entry_check_status_list }) => entry_check_status_list.at(-1)?.check_status_desc,
    )
  await pass(1)
  expect(await checks()).toEqual(['安心鉴定：鉴定中', '安心鉴定：鉴定中'])
  await pass(2)
  expect(await checks()).toEqual(['安心鉴定：已确认为正品', '安心鉴定：已确认为正品'])
  const messages = messagesOf(orders.shopper).slice(0, -messageCount)
  expect(messages.filter(({ title }) => title === '开箱照片已上传')).toHaveLength(1)
  expect(messages.filter(({ title }) => title === '鉴定完成')).toHaveLength(2)
})

test("a reinforcement paid with the goods is the parcel's default, and reduces the price of others", () => {
  const order = runInMarket(market, () => orders.all.find(isUnserved)) as Order
  for (const item of order.items) item.services = { ...item.services, packaging_type: packagingCodes.stronger }
  const price = (reinforcement: number[]) => {
    const quote = quoteFreight(cargoOfOrders([order]), findRoute('JP_EMS') as ShippingRoute, { reinforcement }, { percent: 100 })
    return chargeYen(quote, 'reinforcement')
  }
  const chosen = runInMarket(market, () => shippingChoicesOf(order).reinforcementFor('JP_EMS'))
  expect([chosen, price(chosen), price([3])]).toEqual([[2], 0, 180])
})

test('merging an order that keeps its box asks first, and refunds the box', async () => {
  const boxed = runInMarket(market, () => {
    const item = { goods: shopGoods, count: 1, services: { ...noServices, packaging_type: packagingCodes.keepsBox } }
    const made = orders.place(orders.quote([item]), { options: {}, address: orders.all[0]?.address })
    orders.pay(made)
    return made
  })
  await pass(5)
  const other = runInMarket(market, () => orders.all.find((one) => one !== boxed && canMerge(one))) as Order
  const combine = (agreed = {}) => orderCombineOrder({ order_sns: [boxed.sn, other.sn], user_address_id: '' }, agreed)
  await expect(combine()).rejects.toThrow('不再保留原箱')
  await combine({ same_address: 1 })
  const merged = rootOrder(boxed)
  runInMarket(market, () =>
    orders.ship(merged, {
      quote: quoteFreight(cargoOfOrders([merged]), findRoute('JP_EMS') as ShippingRoute, {}, { percent: 100 }),
    }),
  )
  await pass(1.5)
  expect([merged.stage, boxed.returned.paid]).toEqual(['packed', 200])
  expectSoundMoney(orders.shopper)
})
