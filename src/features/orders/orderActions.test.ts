import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '~/api/client/events'
import type { OrderListItem } from '~/api/orders/listItem'
import { orderGetDetailV2, orderGetListV1, orderUseCreditSecondForAutoPurchase } from '~/api/orders/operations'
import { orderStatus } from '~/api/orders/status'
import type { OrderListCode } from '~/api/orders/tabs'
import { userVipApplyPriorityPurchase } from '~/api/rewards/membership'
import { askService } from '~/features/otherApps/customerService'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import type { Market } from '~backend/market'
import { loseResponseOf, signInAs, startMockBackEnd } from '~backend/testing'
import { buttonsOf } from './buttons'
import { showPriorityPurchaseDialog } from './openers'
import { orderActions } from './orderActions'

vi.mock(import('./openers'))
vi.mock(import('~/features/otherApps/customerService'))
vi.mock(import('~/features/services/openers'))
vi.mock(import('~/ui/feedback/confirm'))

let market: Market
beforeEach(async () => {
  vi.clearAllMocks()
  market = startMockBackEnd()
  await signInAs('13800001111')
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
})

async function listed(order_status: OrderListCode) {
  const pages = await Promise.all([1, 2, 3, 4, 5].map((page) => orderGetListV1({ order_status, page })))
  return pages.flatMap(({ list }) => list)
}

async function paidOrder() {
  const order = (await listed('10')).find(({ can_priority_purchase }) => can_priority_purchase)
  if (!order) throw new Error('no order waits to be bought')
  return order
}

const statusOf = async ({ order_sn }: OrderListItem) => (await orderGetDetailV2({ order_sn })).order_status

test.each([
  ['待支付', '好友帮付 取消订单 去支付', '好友帮付 取消订单 去支付'],
  ['已支付', '申请退款 追加增值服务 VIP优先代购', 'VIP优先代购 信用秒切券 申请退款'],
  ['待确认', '申请退款 查看待确认内容', '申请退款 查看待确认内容'],
  ['已代购', '追加增值服务', ''],
  ['已入库', '合单发货 追加增值服务 选择邮寄方式', '增值服务 合单发货 选择邮寄方式'],
  ['已入库', '撤销合单 追加增值服务 选择邮寄方式', '增值服务 撤销合单 选择邮寄方式'],
  ['已入库', '支付国际运费', '支付国际运费'],
  ['拆单中', '', ''],
  ['打包中', '撤销合单', '撤销合单'],
  ['等待报关', '更新收货地址', '更新收货地址'],
  ['海关查验', '查看物流 提交查验信息', '查看物流 提交查验信息'],
  ['已送达', '查看物流 确认收货', '查看物流 确认收货'],
  ['待晒单', '站外晒单 站内晒单', '查看物流 站外晒单 站内晒单'],
  ['已完成', '删除订单', '查看物流 删除订单'],
  ['已拒绝', '删除订单', '删除订单'],
  ['已拆单', '', ''],
])('an order that is %s offers %j in the list, and %j on its page', async (status, inList, onPage) => {
  const offers = await Promise.all(
    (await listed('all'))
      .filter(({ status_desc }) => status_desc === status)
      .map(async (item) => [buttonsOf(item, 'list'), buttonsOf(await orderGetDetailV2(item), 'page')]),
  )
  const words = offers.map((places) => places.map((buttons) => buttons.map(({ text }) => text).join(' ')))
  expect(words).toContainEqual([inList, onPage])
})

test('an order that the warehouse is working on has no buttons on its page', async () => {
  const stored = (await listed('30')).find(({ can_combine_order }) => can_combine_order) as OrderListItem
  const order = await orderGetDetailV2(stored)
  expect(buttonsOf({ ...order, status: '2' }, 'page')).toEqual([])
  expect(buttonsOf({ ...order, status: '' }, 'page')).toEqual([])
  expect(buttonsOf({ ...stored, status: '' }, 'list')).toEqual(buttonsOf(stored, 'list'))
})

test('once its documents are in, a parcel under inspection can only be tracked', async () => {
  const held = (await listed('50')).find(({ need_customs_info }) => need_customs_info) as OrderListItem
  for (const order of [held, await orderGetDetailV2(held)])
    expect(buttonsOf({ ...order, need_customs_info: false }, 'page').map(({ action }) => action)).toEqual(['track'])
})

test("a refund waits for the user's consent, then publishes an order event", async () => {
  const order = await paidOrder()
  const changedOrders = appEvents.trackChanges('order')
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  expect(await orderActions.refund(order)).toBe(false)
  expect([await statusOf(order), changedOrders()]).toEqual([orderStatus.paid, undefined])
  expect(await orderActions.refund(order)).toBe(true)
  expect([await statusOf(order), changedOrders(), takeToast()]).toEqual([orderStatus.refunded, [order.order_sn], '退款成功'])
})

test('a refund counts as done even if its response was lost', async () => {
  const order = await paidOrder()
  loseResponseOf('/Order/userRefundOrder')
  expect([await orderActions.refund(order), takeToast()]).toEqual([true, '退款成功'])
  expect(await statusOf(order)).toBe(orderStatus.refunded)
})

test.each([
  ['a 秒切券', '/Order/useCreditSecondForAutoPurchase', orderUseCreditSecondForAutoPurchase],
  ['a turn of priority purchase', '/UserVip/applyPriorityPurchase', userVipApplyPriorityPurchase],
])('%s is used only once if the response was lost', async (_, path, use) => {
  const order = await paidOrder()
  loseResponseOf(path)
  await use(order)
  await expect(use(order)).rejects.toThrow()
})

test('a refund that comes too late offers customer service and updates the order', async () => {
  const order = await paidOrder()
  await orderUseCreditSecondForAutoPurchase(order)
  const changedOrders = appEvents.trackChanges('order')
  expect(await orderActions.refund(order)).toBe(false)
  await vi.waitFor(() => expect(askService).toHaveBeenCalledOnce())
  expect(vi.mocked(showConfirmDialog).mock.lastCall?.[0].content).toBe('您申请退款的订单已被代购接单，请联系客服处理。')
  expect(changedOrders()).toEqual([order.order_sn])
})

test('an order can get priority purchase only once', async () => {
  const order = await paidOrder()
  vi.mocked(showPriorityPurchaseDialog).mockResolvedValue(true)
  expect(await orderActions.priority(order)).toBe(true)
  expect(takeToast()).toBe('申请成功')
  expect((await orderGetDetailV2(order)).can_priority_purchase).toBe(false)
})

test('priority purchase shows an error, not its dialog, if the quota fails to load', async () => {
  const order = await paidOrder()
  await signInAs('13800002222')
  market.faults = [{ path: '/UserVip/getUserPrivilege', kind: 'refuse', message: '系统繁忙' }]
  expect(await orderActions.priority(order)).toBe(false)
  expect([takeToast(), vi.mocked(showPriorityPurchaseDialog).mock.calls]).toEqual(['系统繁忙', []])
})
