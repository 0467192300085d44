import { beforeEach, expect, test, vi } from 'vitest'
import { appEvents } from '~/api/client/events'
import { orderGetDetailV2, orderGetListV1 } from '~/api/orders/operations'
import { filingModes } from '~/api/shipping/codes'
import { expressGetUserApplyFilingDetail } from '~/api/shipping/filing'
import { expressGetParcelTaxFeeJp } from '~/api/shipping/tariffs'
import { yenText } from '~/ui/text/price/amounts'
import { minute } from '~backend/catalogue/time'
import type { Market } from '~backend/market'
import { ordersOf } from '~backend/people/orders/index'
import { loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { explainGoods } from '../explainGoods'
import { showFilingAdviceSheet } from '../openers'
import { GoodsFiling } from './GoodsFiling'

vi.mock(import('../openers'))
vi.mock(import('~/ui/feedback/notice'))

let market: Market
const close = vi.fn()

beforeEach(async () => {
  vi.clearAllMocks()
  market = startMockBackEnd()
  await signInAs('13800001111')
})

async function refusedOrder() {
  for (let page = 1; page < 5; page++)
    for (const { order_sn } of (await orderGetListV1({ order_status: '30', page })).list) {
      const order = await orderGetDetailV2({ order_sn })
      if (order.order_goods_list[0]?.tags_v2.some(({ button }) => button.length)) return order
    }
  throw new Error('no filing was refused')
}

async function opened(order_sn: string) {
  const filing = new GoodsFiling({ order_sn, express_type: 'NBHTT_CC', filing_mode: filingModes.post }, close)
  await waitUntil(() => Boolean(filing.detail.value))
  return filing
}

test("items are filed once, under the user's name for them, and pass later", async () => {
  const { order_sn } = await refusedOrder()
  const filing = await opened(order_sn)
  const [goods] = filing.detail.value?.wait_goods_list ?? []
  if (!goods) throw new Error('nothing waits')
  // Customs have refused this item, so it isn't filed again before the user has named it.
  vi.mocked(showFilingAdviceSheet).mockResolvedValueOnce({ name: '陶瓷茶碗', model: '' })
  await filing.apply()
  expect([filing.nameOf(goods), close.mock.calls.length]).toEqual(['陶瓷茶碗', 0])

  market.faults = [{ path: '/Express/userApplyFilingInfo', kind: 'refuse', times: 1 }]
  await filing.apply()
  expect(close).not.toHaveBeenCalled()
  expect((await opened(order_sn)).nameOf(goods)).toBe('陶瓷茶碗')
  loseResponseOf('/Express/userApplyFilingInfo')
  await Promise.all([filing.apply(), filing.apply()])
  expect(close).toHaveBeenCalledExactlyOnceWith(true)

  // Filing again works even if the item was filed in another window meanwhile.
  await filing.apply()
  expect(close).toHaveBeenCalledTimes(2)

  market.ahead += 3 * minute
  expect((await opened(order_sn)).detail.value).toMatchObject({ wait_goods_list: [], passed_goods_list: [{ pid: goods.pid }] })
})

test('an item that customs have refused can be explained from its order', async () => {
  const { order_sn, order_goods_list } = await refusedOrder()
  const [line] = order_goods_list
  if (!line) throw new Error('nothing was ordered')
  const advice = { name: '毛绒玩具', model: 'A-1' }
  vi.mocked(showFilingAdviceSheet).mockResolvedValue(advice)
  market.faults = [{ path: '/Express/userEditFilingInfo', kind: 'error', times: 2 }]
  expect(await explainGoods(line, order_sn)).toBe(false)
  expect(await explainGoods(line, order_sn)).toBe(true)
  expect(showFilingAdviceSheet).toHaveBeenLastCalledWith({ pname: line.pname, advice, isRequired: true })
  const [after] = (await orderGetDetailV2({ order_sn })).order_goods_list
  expect(after?.tags_v2.some(({ button }) => button.length)).toBe(false)
})

test.each([
  { when: 'at once', isDead: false },
  { when: 'once the connection is back', isDead: true },
])('an application whose responses were both lost closes the page $when', async ({ isDead }) => {
  const { order_sn } = await refusedOrder()
  const filing = await opened(order_sn)
  const [goods] = filing.detail.value?.wait_goods_list ?? []
  if (!goods) throw new Error('nothing waits')
  vi.mocked(showFilingAdviceSheet).mockResolvedValueOnce({ name: '陶瓷茶碗', model: '' })
  await filing.advise(goods)

  loseResponseOf('/Express/userApplyFilingInfo', 2)
  if (isDead) market.faults = [{ path: '/Express/getUserApplyFilingDetail', kind: 'refuse', times: 1 }]
  await filing.apply()
  expect(close).toHaveBeenCalledTimes(isDead ? 0 : 1)
  await filing.detail.refresh()
  expect(close).toHaveBeenCalledExactlyOnceWith(true)
})

test('an item filed despite two lost responses is no longer shown as refused', async () => {
  const { order_sn, order_goods_list } = await refusedOrder()
  const [line] = order_goods_list
  if (!line) throw new Error('nothing was ordered')
  const events = appEvents.trackChanges('order')
  vi.mocked(showFilingAdviceSheet).mockResolvedValue({ name: '毛绒玩具', model: 'A-1' })
  loseResponseOf('/Express/userEditFilingInfo', 2)
  expect(await explainGoods(line, order_sn)).toBe(true)
  expect(events()).toEqual([order_sn])
})

test('an item refused only as trade can be explained until its parcel is shipped', async () => {
  const { order_goods_list } = await refusedOrder()
  const [line] = order_goods_list
  const [shopper] = market.shoppers.values()
  if (!line || !shopper) throw new Error('nothing was ordered')
  const orders = ordersOf(shopper)
  const { item, order } = orders.findItemOrRefuse(line.order_goods_id)
  const filings = { NBHTT_CC: 2, TJHTT_CC: 2 } as const
  item.filings = { ...filings, NBHTT_BC: -2 }
  const isAskedAbout = async () =>
    (await orderGetDetailV2({ order_sn: order.sn })).order_goods_list[0]?.tags_v2.some(({ button }) => button.length)

  const { stage } = order
  order.stage = 'shipped'
  expect(await isAskedAbout()).toBe(false)
  order.stage = stage
  expect(await isAskedAbout()).toBe(true)
  vi.mocked(showFilingAdviceSheet).mockResolvedValueOnce({ name: '毛绒玩具', model: '' })
  expect(await explainGoods(line, order.sn)).toBe(true)
  market.ahead += 3 * minute
  expect(await isAskedAbout()).toBe(false)
  expect(item.filings).toEqual({ ...filings, NBHTT_BC: 2 })
})

test.each(['HTT_CC', 'NBHTT_CC', 'NBHTT_BC'])(
  'with %s, the pages for filing and for payment show the same duty',
  async (express_type) => {
    const { order_sn } = await refusedOrder()
    const { wait_goods_list } = await expressGetUserApplyFilingDetail({ order_sn, express_type })
    const [tariffs] = await expressGetParcelTaxFeeJp({ order_sns: [order_sn], express_type })
    const { origin_text, text } = tariffs?.child_goods_list[0]?.charge_details.at(-1) ?? {}
    expect(yenText(wait_goods_list[0]?.filing_info?.parcel_tax_fee_jp ?? '')).toBe(origin_text?.value || text?.value)
  },
)
