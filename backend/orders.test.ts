import { beforeEach, expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { orderGetValueAddServiceList } from '~/api/aftersales/services'
import { splitSavePackage } from '~/api/aftersales/split'
import { noServices, serviceOptions } from '~/api/checkout/serviceKinds'
import { ApiError } from '~/api/client/request'
import type { OrderListItem } from '~/api/orders/listItem'
import * as api from '~/api/orders/operations'
import { orderStatus } from '~/api/orders/status'
import type { OrderListCode } from '~/api/orders/tabs'
import { payPayValueAddServicePic, unifiedPayPay, valueAddServiceOrderCheck } from '~/api/payment/paymentSheet'
import { minute } from './catalogue/time.ts'
import type { Shopper } from './market.ts'
import { balanceOf } from './people/balance.ts'
import { signInAs, startMockBackEnd } from './testing.ts'

const phone = '13800001111'
let market: ReturnType<typeof startMockBackEnd>
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs(phone)
})

async function allOrders(order_status: OrderListCode = 'all', params = {}) {
  const pages: OrderListItem[] = []
  for (let page = 1; ; page++) {
    const { list } = await api.orderGetListV1({ order_status, page, ...params })
    pages.push(...list)
    if (list.length < api.ordersOnPage) return pages
  }
}

const codeOf = (request: Promise<unknown>) =>
  request.then(
    () => 0,
    (error) => (error instanceof ApiError ? error.code : error),
  )

type Offer = [isOffered: (order: OrderListItem) => unknown, act: (order: { order_sn: string }) => Promise<unknown>]
const { unpaid, shipped, received, posted, cancelled, expired, forfeited, refunded, rejected } = orderStatus
const isOver = ({ order_status }: OrderListItem) =>
  [posted, cancelled, expired, forfeited, refunded, rejected].some((status) => status === order_status)

const offers: Record<string, Offer> = {
  cancel: [({ order_status }) => order_status === unpaid, api.orderCancelOrder],
  refund: [({ user_can_refund }) => user_can_refund, api.orderUserRefundOrder],
  receive: [
    ({ order_status, need_customs_info }) => order_status === received || (order_status === shipped && !need_customs_info),
    api.orderConfirmReceive,
  ],
  undoMerge: [({ can_undo_combine }) => can_undo_combine, api.orderUndoCombineOrder],
  remove: [isOver, api.orderDelOrder],
}

test.each(Object.entries(offers))('orders accept %s, even twice, only if they offer it', async (_, [isOffered, act]) => {
  const shopper = market.shoppers.get(phone)
  const ordersBefore = await allOrders()
  const offered = ordersBefore.filter(isOffered)
  expect(offered.length).toBeGreaterThan(0)
  for (const order of ordersBefore.filter((one) => !isOffered(one) && !isOver(one)))
    expect(await codeOf(act(order))).toBeGreaterThan(4000)
  for (const order of offered) expect([await codeOf(act(order)), await codeOf(act(order))]).toEqual([0, 0])
  expect(shopper && balanceOf(shopper).total).toBeGreaterThanOrEqual(0)
  for (const order of await allOrders()) await api.orderGetDetailV2(order)
})

test('order tabs match their counts, and a search finds orders by number or item', async () => {
  const { order_stat } = await userGetPersonalInfo({})
  for (const [tab, count] of Object.entries(order_stat)) expect(await allOrders(tab as OrderListCode)).toHaveLength(Number(count))
  const merged = (await allOrders('30')).find(({ can_undo_combine }) => can_undo_combine)
  const { child_order_list } = await api.orderGetDetailV2({ order_sn: merged?.order_sn ?? '' })
  for (const { order_sn, order_goods_list } of child_order_list)
    for (const keywords of [order_sn, order_goods_list[0]?.pname])
      expect(await allOrders('all', { keywords })).toContainEqual(merged)
  const [latest] = await allOrders()
  const [oldest] = await allOrders('all', { sort_by: 'created_asc' })
  expect(latest && oldest && latest.created_at > oldest.created_at).toBe(true)
})

test("merging lists one order instead of several, and its parts can't be refunded", async () => {
  const orders = (await allOrders('30')).filter(({ can_combine_order }) => can_combine_order).slice(0, 2)
  const order_sns = orders.map(({ order_sn }) => order_sn)
  const order_sn = await api.orderCombineOrder({ order_sns, user_address_id: '' })
  expect(await api.orderCombineOrder({ order_sns, user_address_id: '' })).toBe(order_sn)
  const [child] = orders as [OrderListItem]
  expect(await codeOf(api.orderUserRefundOrder(child))).toBe(4121)
  expect(await api.orderGetDetailV2(child)).toMatchObject({ status: '9', top_tips_desc: expect.stringContaining(order_sn) })
  const listed = (await allOrders('30')).map((order) => order.order_sn)
  expect(listed).toContain(order_sn)
  expect(listed).not.toContain(child.order_sn)
})

test('a large item is bought only after its buyer has confirmed it', async () => {
  const [large] = (await allOrders('10')).filter(({ large_confirm_purchase }) => large_confirm_purchase)
  const order = { order_sn: large?.order_sn ?? '' }
  expect(await codeOf(api.orderConfirmLargeGoodsPurchase({ ...order, can_purchase: 1 }))).toBe(0)
  expect((await api.orderGetDetailV2(order)).order_status).toBe(orderStatus.bought)
  market.ahead += 5 * minute
  expect((await api.orderGetDetailV2(order)).order_status).toBe(orderStatus.stored)
})

const yen = (text: unknown) => Number(`${text}`.replaceAll(/[^\d-]/g, ''))

async function sums({ order_sn }: { order_sn: string }): Promise<[listed: number, total: number][]> {
  const order = await api.orderGetDetailV2({ order_sn })
  const charges = [
    order.pre_tax_price_jp,
    order.service_fee_jp,
    order.jp_shipping_fee_jp,
    order.trafficker_fee_jp,
    order.goods_ask_jp,
    order.authenticate_jp,
    ...order.value_add_service_list.map(({ service_fee }) => service_fee),
  ]
  const listed = charges.reduce((sum: number, amount) => sum + yen(amount), -yen(order.coupon_service_fee_jp))
  return [[listed, yen(order.order_price_jp)], ...(await Promise.all(order.child_order_list.map(sums))).flat()]
}

test("a paid service can't be changed, and another one costs its full price", async () => {
  const order = (await allOrders()).find(
    ({ goods_list: [line], order_status, can_undo_combine }) =>
      order_status === orderStatus.stored && line?.pic_type && !line.packaging_type && !can_undo_combine,
  )
  const [line] = order?.goods_list ?? []
  const params = { order_sn: order?.order_sn ?? '', order_goods_id: line?.order_goods_id ?? '', use_balance_deduct: false }
  const wish = (services: object) => serviceOptions({ ...noServices, ...services })
  const { pay_amount_jp } = await valueAddServiceOrderCheck({ ...params, vas_options: wish({ packaging_type: 10 }) })
  expect(pay_amount_jp).toBe('300')
  await expect(valueAddServiceOrderCheck({ ...params, vas_options: wish({ pic_type: 2 }) })).rejects.toThrow('已经支付')
})

test("merged orders can't keep their boxes, and undoing the merge duplicates no service", async () => {
  const merged = (await allOrders()).find(
    ({ can_undo_combine, order_status }) => can_undo_combine && order_status === orderStatus.stored,
  )
  const [line] = merged?.goods_list ?? []
  const vas_options = serviceOptions({ ...noServices, packaging_type: 12 })
  const params = { order_sn: merged?.order_sn ?? '', order_goods_id: line?.order_goods_id ?? '', vas_options }
  await expect(valueAddServiceOrderCheck({ ...params, use_balance_deduct: false })).rejects.toThrow('不能保留原箱')

  // The shopper buys a service for the merged order. When the merge is undone, the service goes to one of the orders.
  balanceOf(market.shoppers.get(phone) as Shopper).add(20_000, '余额充值')
  const stronger = { ...params, vas_options: serviceOptions({ ...noServices, packaging_type: 10 }) }
  await payPayValueAddServicePic({ ...stronger, use_balance_deduct: 1, pay_id: '1' })
  const { child_order_list } = await api.orderGetDetailV2(params)
  await api.orderUndoCombineOrder(params)
  const lists = await Promise.all(child_order_list.map(({ order_sn }) => orderGetValueAddServiceList({ order_sn })))
  expect(lists.flat().filter(({ service_name }) => service_name === '外部加固')).toHaveLength(1)
})

test('the charges of an order add up to its total, even after a split', async () => {
  const orders = await allOrders()
  for (const order of orders) for (const [listed, total] of await sums(order)) expect(listed, order.order_sn).toBe(total)

  balanceOf(market.shoppers.get(phone) as Shopper).add(20_000, '余额充值')
  const photographed = orders.find(
    ({ goods_list, order_status }) => order_status === orderStatus.stored && goods_list.length > 1 && goods_list[0]?.pic_type,
  )
  const { order_sn = '', goods_list: [line] = [] } = photographed ?? {}
  const [[, sumBefore] = []] = await sums({ order_sn })
  const vas_options = serviceOptions({ ...noServices, pic_type: 1, packaging_type: 11 })
  await payPayValueAddServicePic({
    order_sn,
    order_goods_id: line?.order_goods_id ?? '',
    vas_options,
    use_balance_deduct: 1,
    pay_id: '1',
  })
  expect(await sums({ order_sn })).toEqual([[sumBefore, sumBefore]])
  expect(await orderGetValueAddServiceList({ order_sn })).toHaveLength(2)

  await splitSavePackage({ order_sn, average_count: 2 })
  await unifiedPayPay({ scene: 'split_order', params: { order_sn, use_balance_deduct: true } })
  market.ahead += 3 * minute
  const [whole, ...parts] = await sums({ order_sn })
  expect(parts).toHaveLength(2)
  for (const [listed, total] of parts) expect(listed).toBe(total)
  expect(parts.reduce((sum, [, total]) => sum + total, 0)).toBe(whole?.[1])
})
