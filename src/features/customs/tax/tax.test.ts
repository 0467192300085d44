import { beforeEach, expect, test, vi } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { orderGetDetailV2, orderGetListV1 } from '~/api/orders/operations'
import type { OrderListCode } from '~/api/orders/tabs'
import { expressGetOrderInfoByOrderSn } from '~/api/shipping/choice'
import { filingStatus } from '~/api/shipping/codes'
import { expressExpressCheck, payPayExpress } from '~/api/shipping/freight'
import * as codes from '~/api/shipping/goodsQrCode'
import { expressGetParcelTaxFeeJp } from '~/api/shipping/tariffs'
import { expressApplyTaxCertificate } from '~/api/shipping/tax'
import { takeToast } from '~/ui/feedback/testing'
import { parseAmount } from '~/ui/text/price/amounts'
import { goods } from '~backend/catalogue/goods'
import { minute } from '~backend/catalogue/time'
import type { Market, Shopper } from '~backend/market'
import { payerPay } from '~backend/otherApps/payer'
import { ordersOf } from '~backend/people/orders'
import { loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { CustomsPaper } from './certificate/CustomsPaper'
import { percentBehindUser, TaxReport } from './report/TaxReport'

let market: Market

beforeEach(async () => {
  market = startMockBackEnd()
  await signInAs('13800001111')
})

async function ordersOn(order_status: OrderListCode) {
  const { list } = await orderGetListV1({ order_status, page: 1 })
  return Promise.all(list.map(({ order_sn }) => orderGetDetailV2({ order_sn })))
}

/** The number of an order's items and their duty together, as shown on the page about duties. */
async function shownDuty(order_sn: string, express_type: string) {
  const tariffs = await expressGetParcelTaxFeeJp({ order_sns: [order_sn], express_type })
  const duties = tariffs.map(({ child_goods_list }) =>
    parseAmount(child_goods_list[0]?.charge_details.at(-1)?.text?.value.slice(0, -2)),
  )
  return { goods: duties.length, duty: duties.reduce((sum, duty) => sum + duty, 0) }
}

async function lineFor(order_sn: string, express_type: string, packing = '') {
  const reinforce = packing ? { [express_type]: packing } : undefined
  const { express_list } = await expressGetOrderInfoByOrderSn({ order_sn, use_insure: false, use_climbing: false, reinforce })
  return express_list.flatMap((line) => [line, ...line.children]).find(({ type }) => type === express_type)
}

test.each(['NBHTT_CC', 'NBHTT_BC', 'NBBOOK_CC'])('with %s, all duties add up to that on the bill', async (express_type) => {
  const [order] = (await ordersOn('30')).filter((one) => one.can_choose_express && one.order_goods_list.length > 1)
  const { order_sn = '', order_goods_list = [] } = order ?? {}
  const line = await lineFor(order_sn, express_type)
  expect(await shownDuty(order_sn, express_type)).toEqual({
    goods: order_goods_list.length,
    duty: Number(line?.parcel_tax_fee_jp),
  })
})

const plus = 'NBHTT_BC'

/** Returns the number of an order that can travel by a method that taxes the freight. */
async function orderForPlus() {
  await signInAs('13800001112')
  const { order_sn = '' } =
    (await ordersOn('30')).find((one) => one.can_choose_express && one.order_goods_list.length === 1) ?? {}
  const order = ordersOf(market.shoppers.get('13800001112') as Shopper).findOrRefuse(order_sn)
  order.grams = 900
  const figure = goods.find(({ isNew, kind }) => isNew && kind.department.nameZh === '手办模型')
  for (const item of order.items) Object.assign(item, { goods: figure, filings: { [plus]: filingStatus.passed } })
  return order_sn
}

test('if freight is taxed, a heavier box adds the same duty on both pages', async () => {
  const order_sn = await orderForPlus()
  const dutyWith = async (packing: string) => Number((await lineFor(order_sn, plus, packing))?.parcel_tax_fee_jp)
  const light = await dutyWith('1')
  const heavy = await dutyWith('3')
  expect(heavy).toBeGreaterThan(light)
  expect((await shownDuty(order_sn, plus)).duty).toBe(heavy)
})

test('if freight is taxed, the declared total of a parcel includes it', async () => {
  const order_sn = await orderForPlus()
  const params = { order_sn, type: plus, use_insure: false, use_climbing: false, pay_id: '1', use_balance_deduct: false }
  await expressExpressCheck({ ...params, isDeclared: true }, { force_request: 1 })
  const { out_trade_id = '' } = (await payPayExpress(params)) ?? {}
  await payerPay({ out_trade_id })
  market.ahead += 8 * minute
  const { list = [] } = (await orderGetDetailV2({ order_sn })).sunshine_customs?.customs_info ?? {}
  const total = list.find(({ title }) => title === '申报总价')?.text?.value
  const [tariff] = await expressGetParcelTaxFeeJp({ order_sns: [order_sn], express_type: plus })
  expect(total).toBeTruthy()
  expect(total).toBe(tariff?.child_goods_list[0]?.charge_details[0]?.text?.value)
})

test('a year that fails to load leaves the last one; late responses change nothing', async () => {
  const report = new TaxReport()
  await waitUntil(() => Boolean(report.value))
  const all = report.value?.statistics
  expect(all).toMatchObject({ total_declare_count: expect.any(Number), max_items: { min_usage_days: '5天' } })
  expect((all?.total_pay_tax_jp ?? 0) + (all?.decr_parcel_tax_fee_jp ?? 0)).toBe(
    parseAmount(all?.xlq_stat_info?.total_declare_tax_jp.slice(0, -2)),
  )

  market.faults = [{ path: '/Express/getExpressStatInfo', kind: 'refuse', times: 1, message: '请稍后再试' }]
  await report.choose('2024')
  expect([report.year, report.value?.year, takeToast()]).toEqual(['all', 'all', '请稍后再试'])
  await Promise.all([report.choose('2024'), report.choose('2023')])
  expect(report.value).toMatchObject({ year: '2023', statistics: { total_declare_count: 0 } })

  // After the user has left the report, no message appears.
  market.faults = [{ path: '/Express/getExpressStatInfo', kind: 'refuse' }]
  takeToast()
  const request = report.choose('2024')
  report.dispose()
  await request
  expect(takeToast()).toBeUndefined()
})

test.each([
  [30, 100, 70],
  [1, 3, 66],
  [7, 100, 93],
  [0, 0, 100],
  [101, 100, 0],
])('a user with rank %i of %i is ahead of %s percent', (user_rank, total_user_cnt, share) => {
  expect(percentBehindUser({ user_rank, total_user_cnt })).toBe(share)
})

test('a tax certificate costs points only once, even if the first response is lost', async () => {
  const received = await ordersOn('60')
  const order = received.find((one) => one.can_apply_tax_certificate && !one.tax_certificate_info)
  const order_sn = order?.order_sn ?? ''
  const points = async () => (await userGetPersonalInfo({})).score_info.score
  const pointsBefore = await points()
  loseResponseOf('/Express/applyTaxCertificate')
  await expressApplyTaxCertificate({ order_sn })
  expect(await points()).toBe(pointsBefore - 100)
  expect((await orderGetDetailV2({ order_sn })).tax_certificate_info).toMatchObject({ certificate: [] })
  market.ahead += 3 * minute
  expect((await orderGetDetailV2({ order_sn })).tax_certificate_info?.certificate).toHaveLength(1)
})

test('a QR code is recognised as a picture by its bytes, despite its type', async () => {
  const [order] = await ordersOn('60')
  vi.spyOn(codes, 'expressGetGoodsQrCode').mockResolvedValueOnce(
    new Blob([Uint8Array.of(0x89, 0x50, 0x4e, 0x47, 1, 2, 3, 4)], { type: 'text/html' }),
  )
  const paper = new CustomsPaper(order?.order_sn ?? '')
  await waitUntil(() => Boolean(paper.code))
  expect(paper.code).toMatch('data:image/png;base64,')
})

test('the certificate of a parcel that has passed customs has a code for each item', async () => {
  const [order] = (await ordersOn('60')).filter((one) => one.order_goods_list.length > 1)
  const paper = new CustomsPaper(order?.order_sn ?? '')
  await waitUntil(() => Boolean(paper.code))
  const first = paper.code
  market.faults = [{ path: '/Express/getGoodsQrCode', kind: 'drop', times: 1 }]
  paper.show(1)
  paper.show(0)
  expect(paper.code).toBe(first)
  paper.show(1)
  await waitUntil(() => Boolean(paper.code))
  expect(paper.code).not.toBe(first)

  const [onWay] = await ordersOn('30')
  const early = new CustomsPaper(onWay?.order_sn ?? '')
  await waitUntil(() => Boolean(early.report.failure))
  expect(early.report.failure).toBe('包裹还没有完成清关')
})
