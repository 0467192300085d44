import { beforeEach, expect, test, vi } from 'vitest'
import { userGetAddress } from '~/api/account/address'
import type { OrderListItem } from '~/api/orders/listItem'
import * as api from '~/api/orders/operations'
import type { OrderListCode } from '~/api/orders/tabs'
import * as membership from '~/api/rewards/membership'
import { delay } from '~/device/clock'
import { preferences } from '~/device/preferences'
import { chooseAddress } from '~/features/address/chooseAddress'
import { openTaxCertificationPage, showTaxEstimateTip } from '~/features/customs/openers'
import { openMergeOrderPage } from '~/features/shipping/openers'
import { Layer, layers } from '~/navigation/layers'
import { openActionLink } from '~/navigation/links'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { openOrderListPage, showPriorityPurchaseDialog } from '../openers'
import { OrderDetail } from './OrderDetail'

vi.mock(import('../openers'))
vi.mock(import('~/features/address/chooseAddress'))
vi.mock(import('~/features/customs/openers'))
vi.mock(import('~/features/shipping/openers'))
vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/navigation/links'), { spy: true })
// Pictures can only be loaded in a browser.
const loadPictures = vi.hoisted(() => vi.fn())
vi.mock(import('~/ui/picture/loadPictures'), () => ({ loadPictures }))
const popup = vi.hoisted(() => Object.assign(vi.fn(), { load: async () => {} }))
vi.mock(import('~/navigation/opener'), async (load) => ({ ...(await load()), popup: () => popup }))

let market: Market
beforeEach(async () => {
  preferences.clear()
  for (const layer of [...layers.stack]) layers.remove(layer)
  vi.clearAllMocks()
  market = startMockBackEnd()
  await signInAs('13800001111')
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  vi.mocked(openActionLink).mockResolvedValue(true)
})

async function find(order_status: OrderListCode, isSuch: (order: OrderListItem) => unknown = () => true) {
  const { list } = await api.orderGetListV1({ order_status, page: 1 })
  const order = list.find(isSuch)
  if (!order) throw new Error('no such order')
  return order
}

async function opened({ order_sn }: OrderListItem, preview?: OrderListItem, payExpressFee = false) {
  const layer = new Layer('page', vi.fn())
  layers.push(layer)
  layer.markOpen()
  const detail = new OrderDetail({ order_sn, preview, payExpressFee }, layer)
  await waitUntil(() => detail.query.value !== undefined || detail.query.failure !== '')
  return { detail, layer }
}

test("an order's page shows the list's data until the order itself loads", async () => {
  const order = await find('10')
  market.faults = [{ path: '/Order/getDetailV2', kind: 'refuse', message: '系统繁忙' }]
  const { detail } = await opened(order, order)
  expect(detail.order).toMatchObject({ order_sn: order.order_sn, order_goods_list: [{ pname: order.goods_list[0]?.pname }] })
  expect(detail.query.failure).toBe('系统繁忙')
  market.faults = []
  await detail.query.refresh()
  expect(detail.order?.order_change.length).toBeGreaterThan(0)
})

test('deleting an order closes its page and shows 删除成功', async () => {
  const order = await find('90')
  const { detail, layer } = await opened(order)
  await detail.press('remove')
  expect([layer.phase, takeToast()]).toEqual(['leaving', '删除成功'])
})

test('a button that is tapped twice sends its request once', async () => {
  const order = await find('10', ({ can_priority_purchase }) => can_priority_purchase)
  const { detail } = await opened(order)
  vi.mocked(showPriorityPurchaseDialog).mockResolvedValue(true)
  const applying = vi.spyOn(membership, 'userVipApplyPriorityPurchase')
  await Promise.all([detail.press('priority'), detail.press('priority')])
  expect(applying).toHaveBeenCalledOnce()
})

test('an order deleted elsewhere disappears from its page after a reload', async () => {
  const order = await find('90')
  const { detail } = await opened(order, order)
  await api.orderDelOrder(order)
  await detail.query.refresh()
  expect(detail.order).toBeNull()
})

test('undoing a merge returns to the order list, or opens one', async () => {
  for (const isFromList of [true, false]) {
    const order = await find('30', ({ can_undo_combine }) => can_undo_combine)
    const { detail, layer } = await opened(order, isFromList ? order : undefined)
    await detail.press('undoMerge')
    expect(layer.phase).toBe('leaving')
    expect(vi.mocked(openOrderListPage).mock.calls).toEqual(isFromList ? [] : [[{ tab: 'inHouse' }]])
  }
})

test('merging an order closes its page, unless only other orders were merged', async () => {
  const order = await find('30', ({ can_combine_order }) => can_combine_order)
  const { detail, layer } = await opened(order)
  vi.mocked(openMergeOrderPage).mockResolvedValueOnce(['CX1', 'CX2'])
  await detail.press('merge')
  expect(layer.phase).toBe('open')
  vi.mocked(openMergeOrderPage).mockResolvedValueOnce([order.order_sn, 'CX2'])
  await detail.press('merge')
  expect(layer.phase).toBe('leaving')
})

test('opening an order again closes its older page', async () => {
  const order = await find('10')
  const [first, second] = [await opened(order), await opened(order)]
  expect([first.layer.phase, second.layer.phase]).toEqual(['leaving', 'open'])
  first.layer.runCleanUps()
  const third = await opened(order)
  expect([second.layer.phase, third.layer.phase]).toEqual(['leaving', 'open'])
})

test("an order's pop-up waits for its picture, shows once, and opens its link", async () => {
  const order = await find('60', ({ can_comment }) => can_comment)
  popup.mockResolvedValueOnce(true)
  loadPictures.mockRejectedValueOnce(new Error('no picture'))
  await opened(order)
  await vi.waitFor(() => expect(loadPictures).toHaveBeenCalledOnce())
  await delay(100)
  expect(popup).not.toHaveBeenCalled()
  await opened(order)
  await vi.waitFor(() => expect(openActionLink).toHaveBeenCalledOnce())
  expect(vi.mocked(openActionLink).mock.lastCall?.[0]).toBe(`vo://mall/share/write?order_sn=${order.order_sn}`)
  await opened(order)
  await delay(500)
  expect(popup).toHaveBeenCalledOnce()
})

test('a change on an open order page brings its pop-up, but only once', async () => {
  const { detail } = await opened(await find('50', ({ need_customs_info }) => !need_customs_info))
  await delay(500)
  expect(popup).not.toHaveBeenCalled()
  await detail.press('receive')
  for (const _ of ['once', 'again']) await detail.query.refresh()
  await vi.waitFor(() => expect(popup).toHaveBeenCalledOnce())
  await delay(500)
  expect(popup).toHaveBeenCalledOnce()
})

test('each state of an order may open a game, once', async () => {
  const games = vi.spyOn(api, 'spinsCheck').mockResolvedValue({ action: 'vo://mall/activity?path=monopoly' })
  const { detail } = await opened(await find('50', ({ need_customs_info }) => !need_customs_info))
  await vi.waitFor(() => expect(openActionLink).toHaveBeenCalledTimes(1))
  await detail.query.refresh()
  await detail.press('receive')
  await detail.query.refresh()
  await vi.waitFor(() => expect(openActionLink).toHaveBeenCalledTimes(2))
  expect(games).toHaveBeenCalledTimes(2)
})

test("an order's game still opens after the page about its duty", async () => {
  vi.spyOn(api, 'spinsCheck').mockResolvedValue({ action: 'vo://mall/activity?path=monopoly' })
  vi.mocked(showTaxEstimateTip).mockResolvedValueOnce(true)
  const applying = await find('50')
  // Right after the payment, the response may not contain the parcel yet.
  const order = { ...(await api.orderGetDetailV2(applying)), parcel_info: undefined }
  vi.spyOn(api, 'orderGetDetailV2').mockResolvedValueOnce(order)
  await opened(applying, undefined, true)
  await vi.waitFor(() => expect(openActionLink).toHaveBeenCalledOnce())
  expect(openTaxCertificationPage).toHaveBeenCalledOnce()
})

test("a changed address shows at once in a toast and the order, even if that can't be reloaded", async () => {
  const { detail } = await opened(await find('10'))
  const other = (await userGetAddress({})).find(({ id }) => id !== detail.order?.address?.id)
  vi.mocked(chooseAddress).mockResolvedValueOnce(other)
  market.faults = ['/Order/getDetailV2', '/Order/getByOrderSn'].map((path) => ({ path, kind: 'error' }))
  await detail.changeAddress()
  expect(detail.order?.address).toMatchObject({ id: other?.id, city: other?.city_name, address: other?.address })
  expect(takeToast()).toMatch(new RegExp(`^将寄往.+，${other?.consignee}收$`))
})
