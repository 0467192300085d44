import { beforeEach, expect, test, vi } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import type { DiscardableOrder } from '~/api/aftersales/discard'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { showPaymentMethodSheet } from '~/features/payment/openers'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { minute } from '~backend/catalogue/time'
import type { Market } from '~backend/market'
import { ordersOf } from '~backend/people/orders/index'
import { isReadyToPack } from '~backend/people/orders/order'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { DiscardForm } from './DiscardForm'
import { Discarding } from './Discarding'
import { type DiscardSheetArgs, showDiscardSheet } from './openers'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/payment/openers'))
vi.mock(import('./openers'))

const phone = '13800001111'
let market: Market
let order_sn: string
beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs(phone)
  await userGetPersonalInfo({})
  const [shopper] = market.shoppers.values()
  const order = shopper && ordersOf(shopper).all.find((one) => isReadyToPack(one) && one.items.length === 2 && !one.madeBy)
  order_sn = order?.sn ?? ''
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
})

async function opened(close = (_isPaid: boolean) => {}) {
  const discarding = new Discarding(order_sn, close)
  await waitUntil(() => Boolean(discarding.orders.value && discarding.price))
  const order = discarding.orders.value?.[0] as DiscardableOrder
  return { discarding, order, lines: order.order_goods_list as [OrderGoods, OrderGoods] }
}

const inSheet = (act: (form: DiscardForm) => void, confirms = true) =>
  vi.mocked(showDiscardSheet).mockImplementationOnce(async ({ form, line, order_sn }: DiscardSheetArgs) => {
    act(form)
    return confirms ? form.applicationFor({ order_sn, order_goods_id: line.order_goods_id, count: 1 }) : undefined
  })

const describeCable = (form: DiscardForm) => {
  form.choose('parts')
  form.parts[0]?.describe('充电线')
  form.parts[0]?.setCount('2')
}

test('a discard form survives closing, lost connections and refusals, until it is paid', async () => {
  const first = await opened()
  inSheet(describeCable)
  market.faults = [{ path: '/OrderGoods/getDiscardPrice', kind: 'drop', times: 1 }]
  await first.discarding.openForm(first.order, first.lines[0])
  expect([first.discarding.chosen.length, first.discarding.price, first.discarding.failure]).toEqual([
    1,
    undefined,
    expect.any(String),
  ])
  // The user chooses 整体弃件, folds it, and closes the sheet without confirming.
  inSheet((form) => {
    form.choose('whole')
    form.choose('whole')
  }, false)
  await first.discarding.openForm(first.order, first.lines[1])

  const close = vi.fn()
  const { discarding, order, lines } = await opened(close)
  expect(discarding.price).toEqual({ total_price_jp: '500', description: '充电线 x2' })
  let found: DiscardForm | undefined
  inSheet((form) => (found = form), false)
  await discarding.openForm(order, lines[1])
  expect([found?.kind, found?.unfolded, discarding.chosen.length]).toEqual(['whole', 'whole', 1])

  discarding.draft.askForPhoto(true)
  expect([discarding.photoFee, discarding.total]).toEqual([200, '700'])
  vi.mocked(showPaymentMethodSheet).mockResolvedValueOnce(undefined)
  await discarding.pay()
  expect([close.mock.calls.length, discarding.chosen.length]).toEqual([0, 1])
  vi.mocked(showPaymentMethodSheet).mockResolvedValueOnce({} as never)
  await discarding.pay()
  expect(close).toHaveBeenCalledWith(true)
  expect(vi.mocked(showPaymentMethodSheet).mock.lastCall?.[0]).toMatchObject({ params: { order_sn, need_photo: 1 } })
  expect((await opened()).discarding.chosen).toEqual([])
})

test('the discard price matches the latest choice, even after a late response', async () => {
  const { discarding, order, lines } = await opened()
  inSheet(describeCable)
  market.faults = [{ path: '/OrderGoods/getDiscardPrice', kind: 'slow', milliseconds: 50, times: 1 }]
  const late = discarding.openForm(order, lines[0])
  await waitUntil(() => discarding.chosen.length === 1)
  await discarding.remove(lines[0])
  await late
  expect(discarding.price).toEqual({ total_price_jp: '0', description: '' })
})

test('an item discarded in another window is no longer chosen', async () => {
  const { discarding, order, lines } = await opened()
  inSheet(describeCable)
  await discarding.openForm(order, lines[0])
  const [shopper] = market.shoppers.values()
  const item = shopper && ordersOf(shopper).findItemOrRefuse(lines[0].order_goods_id).item
  if (item) item.discarded = item.count
  await discarding.orders.refresh()
  expect([discarding.chosen, discarding.draft.applications.size]).toEqual([[], 1])
})

test('a discard paid in another window shows as submitted until it is done', async () => {
  const { discarding } = await opened()
  const [shopper] = market.shoppers.values()
  if (!shopper) throw new Error('there is no user')
  const orders = ordersOf(shopper)
  orders.hold(orders.findOrRefuse(order_sn), 'discard')
  await discarding.orders.refresh()
  expect(discarding.orders.value).toBe(null)
  market.ahead += 3 * minute
  await discarding.orders.refresh()
  expect(discarding.orders.value).toHaveLength(1)
  market.faults = [{ path: '/OrderGoods/getDiscardOrderGoodsList', kind: 'refuse' }]
  await discarding.orders.refresh()
  expect(discarding.orders).toMatchObject({ value: undefined, failure: expect.any(String) })
})

test.each<[desc: string, count: string, issue: string]>([
  [' ', '1', '请填写丢弃物品描述 2'],
  ['盒子', '', '请填写丢弃物品描述 2 的数量'],
  ['盒子', '-', '请填写丢弃物品描述 2 的数量'],
  ['盒子', '３', ''],
])('a discard form whose second entry is "%s", quantity "%s", shows the message "%s"', (desc, count, issue) => {
  const form = new DiscardForm()
  describeCable(form)
  form.add()
  form.parts[1]?.describe(desc)
  form.parts[1]?.setCount(count)
  expect(form.issues[0]?.[1] ?? '').toBe(issue)
})
