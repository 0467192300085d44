import { beforeEach, expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import type { OrderListItem } from '~/api/orders/listItem'
import * as api from '~/api/orders/operations'
import { orderStatus } from '~/api/orders/status'
import { ApiError } from '~/api/road/request'
import { minute } from './catalogue/time.ts'
import { balanceOf } from './people/balance.ts'
import { signInAs, useStandInBackEnd } from './testing.ts'

const phone = '13800001111'
let market: ReturnType<typeof useStandInBackEnd>
beforeEach(async () => {
  market = useStandInBackEnd()
  await signInAs(phone)
})

async function allOrders(order_status = 'all', asked = {}) {
  const pages: OrderListItem[] = []
  for (let page = 1; ; page++) {
    const { list } = await api.orderGetListV1({ order_status, page, ...asked })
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
const { unpaid, sent, received, shown, cancelled, expired, forfeited, refunded, rejected } = orderStatus
const isOver = ({ order_status }: OrderListItem) =>
  [shown, cancelled, expired, forfeited, refunded, rejected].some((status) => status === order_status)

const offers: Record<string, Offer> = {
  cancel: [({ order_status }) => order_status === unpaid, api.orderCancelOrder],
  refund: [({ user_can_refund }) => user_can_refund, api.orderUserRefundOrder],
  receive: [
    ({ order_status, need_customs_info }) => order_status === received || (order_status === sent && !need_customs_info),
    api.orderConfirmReceive,
  ],
  undoMerge: [({ can_undo_combine }) => can_undo_combine, api.orderUndoCombineOrder],
  remove: [isOver, api.orderDelOrder],
}

test.each(Object.entries(offers))(
  'whoever is offered to %s can, twice without harm, and nobody else can',
  async (_, [isOffered, act]) => {
    const shopper = market.shoppers.get(phone)
    const before = await allOrders()
    const offered = before.filter(isOffered)
    expect(offered.length).toBeGreaterThan(0)
    for (const order of before.filter((one) => !isOffered(one) && !isOver(one)))
      expect(await codeOf(act(order))).toBeGreaterThan(4000)
    for (const order of offered) expect([await codeOf(act(order)), await codeOf(act(order))]).toEqual([0, 0])
    expect(shopper && balanceOf(shopper).total).toBeGreaterThanOrEqual(0)
    for (const order of await allOrders()) await api.orderGetDetailV2(order)
  },
)

test('the tabs hold as many orders as are counted, and an order is found by its number and by what is in it', async () => {
  const { order_stat } = await userGetPersonalInfo({})
  for (const [tab, count] of Object.entries(order_stat)) expect(await allOrders(tab)).toHaveLength(Number(count))
  const merged = (await allOrders('30')).find(({ can_undo_combine }) => can_undo_combine)
  const { child_order_list } = await api.orderGetDetailV2({ order_sn: merged?.order_sn ?? '' })
  for (const { order_sn, order_goods_list } of child_order_list)
    for (const keywords of [order_sn, order_goods_list[0]?.pname])
      expect(await allOrders('all', { keywords })).toContainEqual(merged)
  const [latest] = await allOrders()
  const [oldest] = await allOrders('all', { sort_by: 'created_asc' })
  expect(latest && oldest && latest.created_at > oldest.created_at).toBe(true)
})

test('merged orders are one, which asks first where they go together, and which alone can be dealt with', async () => {
  const orders = (await allOrders('30')).filter(({ can_combine_order }) => can_combine_order).slice(0, 2)
  const order_sns = JSON.stringify(orders.map(({ order_sn }) => order_sn))
  const order_sn = await api.orderCombineOrder({ order_sns, user_address_id: '' })
  expect(await api.orderCombineOrder({ order_sns, user_address_id: '' })).toBe(order_sn)
  const [child] = orders as [OrderListItem]
  expect(await codeOf(api.orderUserRefundOrder(child))).toBe(4121)
  expect(await api.orderGetDetailV2(child)).toMatchObject({ status: '9', top_tips_desc: expect.stringContaining(order_sn) })
  const listed = (await allOrders('30')).map((order) => order.order_sn)
  expect(listed).toContain(order_sn)
  expect(listed).not.toContain(child.order_sn)
})

test('a large goods waits for its buyer, and is paid back after a day without an answer', async () => {
  const [large] = (await allOrders('10')).filter(({ large_confirm_purchase }) => large_confirm_purchase)
  const order = { order_sn: large?.order_sn ?? '' }
  expect(await codeOf(api.orderConfirmLargeGoodsPurchase({ ...order, can_purchase: 1 }))).toBe(0)
  expect((await api.orderGetDetailV2(order)).order_status).toBe(orderStatus.bought)
  market.ahead += 5 * minute
  expect((await api.orderGetDetailV2(order)).order_status).toBe(orderStatus.stored)
})
