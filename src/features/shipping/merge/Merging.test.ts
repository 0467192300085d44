import { beforeEach, expect, test, vi } from 'vitest'
import { userDelAddress, userGetAddress } from '~/api/account/address'
import { filingStatus } from '~/api/shipping/codes'
import { chooseAddress } from '~/features/address/chooseAddress'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import type { Market, Shopper } from '~backend/market'
import { addressesOf } from '~backend/people/account/addresses'
import { ordersOf } from '~backend/people/orders'
import { isUnclear } from '~backend/people/orders/customs/filing'
import type { Order } from '~backend/people/orders/order'
import { loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { LinePicker } from '../choice/LinePicker'
import { ShippingChoice } from '../choice/ShippingChoice'
import { openLogisticsSelectionPage } from '../openers'
import { Merging } from './Merging'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/address/chooseAddress'))
vi.mock(import('../openers'))

const phone = '13800001115'
let market: Market
const leave = vi.fn()
beforeEach(async () => {
  takeToast()
  leave.mockReset()
  vi.mocked(openLogisticsSelectionPage).mockReset()
  vi.mocked(showConfirmDialog).mockReset().mockResolvedValue(true)
  market = startMockBackEnd()
  await signInAs(phone)
})

const shopper = () => market.shoppers.get(phone) as Shopper
const orders = () => ordersOf(shopper())

/** Ticks two orders whose goods are filed for 翔澜通专线 only, and accepts the risk of fragile ones. `change` alters each first. */
async function ticked(change: (order: Order, index: number) => unknown = () => {}) {
  const merging = new Merging([], leave)
  await waitUntil(() => merging.pricing.isCurrent)
  const isClear = ({ order_sn }: { order_sn: string }) =>
    !orders()
      .findOrRefuse(order_sn)
      .items.some(({ goods }) => isUnclear(goods))
  const two = merging.pricing.value?.order_list.filter(isClear).slice(0, 2) ?? []
  for (const [index, { order_sn }] of two.entries()) {
    const order = orders().findOrRefuse(order_sn)
    for (const item of order.items)
      item.filings = { NBHTT_BC: filingStatus.none, NBHTT_CC: filingStatus.passed, TJHTT_CC: filingStatus.passed }
    change(order, index)
  }
  await Promise.all(two.map((order) => merging.tick(order, true)))
  merging.acceptRisk(true)
  return merging
}
function ours({ pricing }: Merging) {
  const line = pricing.value?.express_list.find(({ type }) => type === 'HTT_CC')
  if (!line) throw new Error('翔澜通专线 is missing')
  return line
}
const goingOn = () => vi.mocked(openLogisticsSelectionPage).mock.lastCall?.[0] ?? { order_sn: '' }
const questions = () => vi.mocked(showConfirmDialog).mock.calls.map(([{ title, content }]) => content ?? title)

test('merged orders keep the prices that were shown before the merge', async () => {
  const merging = await ticked()
  const prices = merging.pricing.value?.express_list.map(({ type, zh_shipping_fee_jp }) => [type, zh_shipping_fee_jp])
  await merging.chooseLine(ours(merging))
  await merging.submit()
  expect(leave).toHaveBeenCalledOnce()
  const { order_sn, merged } = goingOn()
  const choice = new ShippingChoice(order_sn, merged)
  await waitUntil(() => choice.pricing.isCurrent)
  expect(choice.info?.express_list.map(({ type, zh_shipping_fee_jp }) => [type, zh_shipping_fee_jp])).toEqual(prices)
  expect([choice.route?.type, choice.isPackedFirst]).toEqual(['NBHTT_CC', false])
  expect(new LinePicker(choice).lines.every(({ can_select }) => can_select)).toBe(true)
})

test('if the new address is deleted, merged orders return to their old one', async () => {
  const merging = await ticked()
  const addressBefore = merging.pricing.value?.address
  const address = addressesOf(shopper()).list.find(({ id }) => id !== addressBefore?.id)
  vi.mocked(chooseAddress).mockResolvedValueOnce(address)
  await merging.changeAddress()
  expect(merging.pricing.value?.address?.id).toBe(address?.id)
  await userDelAddress({ address_id: address?.id ?? '' })
  await merging.refresh()
  expect(merging.pricing.value?.address).toEqual(addressBefore)
})

test('choosing the same address again keeps the viewed shipping method', async () => {
  const merging = await ticked()
  const { express_list = [], address } = merging.pricing.value ?? {}
  const last = express_list.at(-1) ?? ours(merging)
  await merging.chooseLine(last)
  vi.mocked(chooseAddress).mockResolvedValueOnce(address)
  await merging.changeAddress()
  expect(merging.line?.type).toBe(last.type)
})

test('a merge whose response was lost still opens the next page', async () => {
  const merging = await ticked()
  loseResponseOf('/Order/combineOrder')
  await merging.submit()
  expect(leave).toHaveBeenCalledOnce()
  expect(orders().findOrRefuse(goingOn().order_sn).children).toHaveLength(2)
})

test.each([
  ['arrived', true],
  ['got lost', false],
])('a merge without a response is looked up, never sent again: it %s', async (_, arrives) => {
  const merging = await ticked()
  const two = [...merging.ticked]
  market.faults = [{ path: '/Order/combineOrder', kind: 'drop' }]
  await merging.submit()
  expect([merging.unconfirmed, merging.ticked, leave.mock.calls]).toEqual([two, two, []])
  market.faults = []
  if (arrives) orders().combine(two.map((sn) => orders().findOrRefuse(sn)))
  await merging.refresh()
  expect(leave.mock.calls).toEqual(arrives ? [[two]] : [])
  expect(two.map((sn) => Boolean(orders().findOrRefuse(sn).mergedInto))).toEqual([arrives, arrives])
})

test("merging says how many ticked orders can't be merged any more", async () => {
  const merging = await ticked()
  const third = merging.pricing.value?.order_list.find(({ order_sn }) => !merging.ticked.includes(order_sn))
  if (!third) throw new Error('there is no third order')
  await merging.tick(third, true)
  orders().hold(orders().findOrRefuse(third.order_sn), 'reweigh')
  await merging.refresh()
  await merging.submit()
  expect(questions()).toEqual(['所选订单中有1个已不能合单，将合并其余2个订单'])
})

const heavy = (order: Order) => {
  for (const item of order.items) item.grams = 16_000
}
const expensive = (order: Order) => {
  order.bill.goods = 12_000
}
const fragile = (order: Order) => {
  order.options.fragile = order.items.map(({ goods }) => goods.pid)
}
const newGoods = (order: Order) => {
  for (const item of order.items)
    item.filings = { NBHTT_BC: filingStatus.passed, NBHTT_CC: filingStatus.passed, TJHTT_CC: filingStatus.passed }
}
const elsewhere = (order: Order, index: number) => {
  if (index && order.address) order.address = { ...order.address, consignee: '陈小满' }
}

test.each<[what: string, change: (order: Order, index: number) => unknown, says: string]>([
  ["orders that are too heavy together aren't merged, and a dialog says why", heavy, '包裹重量上限为30KG'],
  [
    "orders that are too expensive together aren't merged, and a dialog says why",
    expensive,
    '个人寄自日本的包裹不可超过1000元人民币',
  ],
])('%s', async (_, change, says) => {
  const merging = await ticked()
  for (const [index, sn] of merging.ticked.entries()) change(orders().findOrRefuse(sn), index)
  await merging.submit()
  expect(questions()).toContainEqual(expect.stringContaining(says))
  expect([leave.mock.calls.length, merging.ticked.length]).toEqual([0, 2])
  await waitUntil(() => merging.pricing.isCurrent)
  expect(merging.issue).toEqual(['orders', expect.stringContaining('超过')])
})

test.each<[what: string, change: (order: Order, index: number) => unknown, says: string]>([
  ['merging asks first if it rules out 翔澜通专线PLUS', newGoods, '合单后将不能使用翔澜通专线PLUS'],
  ['merging asks first if the orders have different consignees', elsewhere, '收货地址不同，将统一寄到所选地址'],
])('%s', async (_, change, says) => {
  const merging = await ticked(change)
  vi.mocked(showConfirmDialog).mockImplementation(async ({ content }) => !String(content ?? '').includes(says))
  await merging.submit()
  expect(leave).not.toHaveBeenCalled()
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  await waitUntil(() => merging.pricing.isCurrent)
  await merging.submit()
  expect(leave).toHaveBeenCalledOnce()
})

test('merging orders without an address needs no question about different addresses', async () => {
  const merging = await ticked((order) => {
    order.address = undefined
  })
  const [address] = await userGetAddress({})
  vi.mocked(chooseAddress).mockResolvedValueOnce(address)
  await merging.changeAddress()
  await merging.submit()
  expect(questions()).toEqual(['请确认是否合单'])
  expect(orders().findOrRefuse(merging.ticked[0] ?? '').mergedInto?.address?.address).toBe(address?.address)
})

test('merging fragile goods requires accepting the risk first', async () => {
  const merging = await ticked(fragile)
  merging.acceptRisk(false)
  await merging.submit()
  expect([merging.issue?.[0], questions()]).toEqual(['risk', []])
  merging.acceptRisk(true)
  await merging.submit()
  expect(leave).toHaveBeenCalledOnce()
})

test("a tick that can't be priced is undone, and one order can't be merged", async () => {
  const merging = await ticked()
  const first = merging.pricing.value?.order_list.find(({ order_sn }) => order_sn === merging.ticked[0])
  if (!first) throw new Error('there are no orders')
  market.faults = [{ path: '/Order/getCanCombineOrderList', kind: 'drop' }]
  await merging.tick(first, false)
  expect(merging.ticked).toHaveLength(2)
  market.faults = []
  await merging.tick(first, false)
  expect([merging.ticked.length, merging.issue?.[1]]).toEqual([1, '请选择至少两个订单'])
})

test('goods filed at different ports can be filed again at one port', async () => {
  const merging = await ticked((order, index) => {
    for (const item of order.items) item.filings = { [index ? 'NBHTT_CC' : 'TJHTT_CC']: filingStatus.passed }
  })
  expect(ours(merging)).toMatchObject({ can_select: false, can_apply_filing: true, err_no: 'filing_waring' })
  await merging.chooseLine(ours(merging))
  await merging.refile()
  expect(questions()).toEqual([expect.stringContaining('商品备案口岸存在不同')])
  expect(merging.shownRoute).toMatchObject({ type: ours(merging).type, msg: '备案审核中', can_apply_filing: false })
  market.ahead += 150_000
  await merging.pricing.refresh()
  expect(ours(merging).children.some(({ can_select }) => can_select)).toBe(true)
})

test.each([
  ['a closed shipping method is shown as a whole, even with an open port', false, 'HTT_CC'],
  ['a port without a reason of its own uses that of its shipping method', true, 'NBHTT_CC'],
])('%s', async (_, can_select, expected) => {
  const merging = await ticked()
  const { value } = merging.pricing
  if (!value) throw new Error('there are no prices')
  const line = { ...ours(merging), can_select, err_no: 'filing_notfound' as const }
  merging.pricing.applyPrices({ ...value, express_list: [line] })
  await merging.chooseLine(line)
  expect(merging.shownRoute?.type).toBe(expected)
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  await merging.refile()
  expect(questions()).toEqual(['备案通常需要额外7个工作日，请确认是否继续申请？'])
})

test('reloading keeps the viewed shipping method, and new ticks return to the first', async () => {
  const merging = await ticked()
  const lines = () => merging.pricing.value?.express_list.map(({ type }) => type) ?? []
  const last = merging.pricing.value?.express_list.at(-1)
  if (!last) throw new Error('there are no lines')
  await merging.chooseLine(last)
  await merging.refresh()
  expect(merging.line?.type).toBe(last.type)
  await merging.tickAll(true)
  expect(merging.line?.type).toBe(lines()[0])
  const running = merging.tickAll(false)
  await merging.chooseLine(last)
  await running
  expect([merging.line?.type, lines()[0]]).toEqual([last.type, expect.not.stringMatching(last.type)])
})

test('merged orders go to the address that was chosen for them', async () => {
  const merging = await ticked()
  const [, office] = addressesOf(shopper()).list
  vi.mocked(chooseAddress).mockResolvedValue(office)
  await merging.changeAddress()
  await merging.submit()
  expect(orders().findOrRefuse(goingOn().order_sn).address?.address).toBe(office?.address)
})
