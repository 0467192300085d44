import { beforeEach, expect, test, vi } from 'vitest'
import { splitClearPackages, splitSavePackage } from '~/api/aftersales/split'
import { noServices } from '~/api/checkout/serviceKinds'
import { appEvents } from '~/api/client/events'
import type { PaymentDue } from '~/api/payment/paymentSheet'
import { preferences } from '~/device/preferences'
import { signIn } from '~/features/signin/signIn'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import type { Market, Shopper } from '~backend/market'
import { inPayer } from '~backend/otherApps/testing'
import { balanceOf } from '~backend/people/balance'
import { ordersOf } from '~backend/people/orders'
import { isReadyToPack } from '~backend/people/orders/order'
import { loseResponseOf, startMockBackEnd, waitUntil } from '~backend/testing'
import type { PaymentSheetRequest } from '../openers'
import { PaymentSheet } from './PaymentSheet'

vi.mock(import('~/ui/feedback/confirm'))

let market: Market
let shopper: Shopper
const close = vi.fn()

beforeEach(async () => {
  preferences.clear()
  vi.clearAllMocks()
  market = startMockBackEnd()
  inPayer('done')
  await signIn('13800001111', '8888')
  shopper = market.shoppers.get('13800001111') as Shopper
})

async function opened(request: PaymentSheetRequest) {
  const sheet = new PaymentSheet(request, close)
  await waitUntil(() => Boolean(sheet.due))
  return sheet
}

function inWarehouse() {
  const order = ordersOf(shopper).all.find((one) => isReadyToPack(one) && !one.madeBy)
  if (!order) throw new Error('nothing in the warehouse')
  return order
}

/** A request to pay for photos of an item in the warehouse. */
function photos() {
  const order = inWarehouse()
  const [item] = order.items
  if (!item) throw new Error('nothing was ordered')
  item.services = noServices
  const request = {
    mode: 'services',
    order_sn: order.sn,
    order_goods_id: item.id,
    services: { ...noServices, pic_type: 1 },
  } as const
  return { item, request }
}

test('the payment sheet of an order only returns the chosen method', async () => {
  const order = ordersOf(shopper).all.find(({ stage }) => stage === 'unpaid')
  const sheet = await opened({ mode: 'normalOrder', order_sn: order?.sn ?? '' })
  await sheet.submit()
  expect(close.mock.calls).toEqual([[expect.objectContaining({ pay_type: 'wechat' })]])
  expect(order?.stage).toBe('unpaid')
})

test('services are added once they are paid, and the balance pays its part', async () => {
  const { item, request } = photos()
  // Only expensive items that can be verified get an authentication.
  item.goods = { ...item.goods, price: 12_000, product: { ...item.goods.product, facts: new Set(['verifiable']) } }
  const services = { ...noServices, pic_type: 1, packaging_type: 10, authenticate_type: 1 }
  const balanceBefore = balanceOf(shopper).total
  const sheet = await opened({ ...request, services })
  const [full] = [sheet.due?.pay_amount_jp]
  await sheet.chooseBalance(!sheet.usesBalance)
  expect(sheet.due?.pay_amount_jp).not.toBe(full)
  await sheet.submit()
  expect(item.services).toEqual(services)
  expect(close).toHaveBeenCalledOnce()
  expect(balanceOf(shopper).total).toBe(balanceBefore - 200 - 300 - 1800)
})

const onUseBalance = vi.fn()
const weighing = () => opened({ mode: 'reweigh', order_sn: inWarehouse().sn, usesBalance: true, onUseBalance })

test('a parcel is weighed again once paid, and its page learns of the balance', async () => {
  const sheet = await weighing()
  await sheet.chooseBalance(false)
  expect(onUseBalance).toHaveBeenCalledExactlyOnceWith(false)
  await sheet.submit()
  expect(close.mock.calls).toEqual([[expect.objectContaining({ pay_type: 'wechat' })]])
})

test("the sheet for weighing starts with its page's price, and confirms the payment", async () => {
  const { due } = await weighing()
  market.faults = [{ path: '/ValueAddService/reweighServicePreview', kind: 'refuse' }]
  const sheet = new PaymentSheet({ mode: 'reweigh', order_sn: inWarehouse().sn, due, usesBalance: true, onUseBalance }, close)
  expect([sheet.due, sheet.method?.pay_type, sheet.isLoading]).toEqual([due, 'wechat', false])
  market.faults = []
  await sheet.submit()
  expect(close).toHaveBeenCalledOnce()
  expect(takeToast()).toBe('支付成功')
})

test("a weighing paid by the balance isn't paid again after a lost response", async () => {
  const balanceBefore = balanceOf(shopper).total
  const sheet = await weighing()
  loseResponseOf('/payValueAddService?')
  await sheet.submit()
  // The sheet closes without a method, since the page behind it shows that the order is being weighed.
  expect(close.mock.calls).toEqual([[]])
  expect(balanceOf(shopper).total).toBe(balanceBefore - 200)
})

test("services paid in another window can't be paid again", async () => {
  const { request } = photos()
  const sheet = await opened(request)
  await (await opened(request)).submit()
  close.mockClear()
  await sheet.load()
  expect(sheet).toMatchObject({ due: undefined, failure: '所选服务已经支付' })
})

test('the balance pays only the sum on the sheet, despite changes on another phone', async () => {
  const order = inWarehouse()
  const [first] = order.items
  if (first) first.count = 3
  const deal = (average_count: number) => splitSavePackage({ order_sn: order.sn, average_count })
  await deal(2)
  const sheet = await opened({ mode: 'payAction', scene: 'split_order', params: { order_sn: order.sn } })
  await sheet.chooseBalance(true)
  const { service_list } = sheet.due as PaymentDue
  await splitClearPackages({ order_sn: order.sn })
  await deal(3)
  const balanceBefore = balanceOf(shopper).total
  await sheet.submit()
  expect([balanceOf(shopper).total, close.mock.calls.length]).toEqual([balanceBefore, 0])
  expect(sheet.due?.service_list).not.toEqual(service_list)
  await sheet.submit()
  expect(close).toHaveBeenCalledExactlyOnceWith(sheet.method)
  expect(balanceOf(shopper).total).toBeLessThan(balanceBefore)
})

test('the page behind reloads an order that another phone has paid', async () => {
  const { request } = photos()
  const sheet = await opened(request)
  await (await opened(request)).submit()
  const events = appEvents.trackChanges('order')
  await sheet.load()
  expect(events()).toBeUndefined()
  sheet.dispose()
  expect(events()).toEqual([request.order_sn])
})

test('nothing can be paid while new amounts are loading', async () => {
  const sheet = await opened(photos().request)
  const change = sheet.chooseBalance(true)
  await sheet.submit()
  expect(close).not.toHaveBeenCalled()
  await change
})

test('if new amounts fail to load offline, the old ones stay with their balance', async () => {
  const sheet = await weighing()
  const { due } = sheet
  market.faults = [{ path: '/ValueAddService/reweighServicePreview', kind: 'drop' }]
  await sheet.chooseBalance(false)
  expect([sheet.due, sheet.usesBalance]).toEqual([due, true])
  expect(onUseBalance).toHaveBeenLastCalledWith(true)
  expect(close).not.toHaveBeenCalled()
})

test.each(['refuse', 'drop'] as const)('services whose price fails to load (%s) can be tried again', async (kind) => {
  market.faults = [{ path: '/ValueAddService/orderCheck', kind }]
  const sheet = new PaymentSheet(photos().request, close)
  await waitUntil(() => sheet.failure !== '')
  market.faults = []
  await sheet.load()
  expect([sheet.failure, sheet.due?.service_list.length]).toEqual(['', 1])
  expect(close).not.toHaveBeenCalled()
})

test('if the back end refuses to use the balance, the old amounts stay', async () => {
  const sheet = await opened(photos().request)
  const { due, usesBalance } = sheet
  market.faults = [{ path: '/ValueAddService/orderCheck', kind: 'refuse' }]
  await sheet.chooseBalance(!usesBalance)
  expect([sheet.due, sheet.usesBalance, sheet.failure]).toEqual([due, usesBalance, ''])
  expect(close).not.toHaveBeenCalled()
})

function discarding() {
  const order = inWarehouse()
  const application = { type: 1, order_goods_id: order.items[0]?.id, description_list: [{ desc: '', count: 1 }] }
  const params = { order_sn: order.sn, discard_data: [application], need_photo: 0 }
  return opened({ mode: 'payAction', scene: 'discard', params })
}

test('a payment that failed offline can be tried again on the same sheet', async () => {
  const sheet = await discarding()
  market.faults = [{ kind: 'drop' }]
  await sheet.submit()
  expect(close).not.toHaveBeenCalled()
  market.faults = []
  await sheet.submit()
  expect(close).toHaveBeenCalledExactlyOnceWith(sheet.method)
})

test("an unclear payment for discarding isn't settled by photos of the same order", async () => {
  await (await opened(photos().request)).submit()
  close.mockClear()
  const sheet = await discarding()
  market.faults = [{ path: '/UnifiedPay/pay', kind: 'drop' }]
  await sheet.submit()
  market.faults = []
  for (const _ of ['second', 'third']) await sheet.submit()
  expect(vi.mocked(showConfirmDialog).mock.calls).toEqual(
    Array(2).fill([expect.objectContaining({ title: '上一笔付款可能已到账' })]),
  )
  expect(close).not.toHaveBeenCalled()
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(true)
  await sheet.submit()
  expect(close).toHaveBeenCalledExactlyOnceWith(sheet.method)
})

test('amounts that fail to load show no message after the sheet has closed', async () => {
  const sheet = await opened(photos().request)
  market.faults = [{ kind: 'refuse' }]
  takeToast()
  const request = sheet.chooseBalance(!sheet.usesBalance)
  sheet.dispose()
  await request
  expect(takeToast()).toBeUndefined()
})

test('a payment sheet without anything to pay closes, and says why', async () => {
  new PaymentSheet({ mode: 'payAction', scene: 'unknown', params: {} }, close)
  await vi.waitFor(() => expect(close).toHaveBeenCalledWith())
  expect(takeToast()).toBe('暂不支持该服务')
})
