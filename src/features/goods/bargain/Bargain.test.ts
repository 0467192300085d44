import { beforeEach, expect, test, vi } from 'vitest'
import { noServices } from '~/api/checkout/serviceKinds'
import { goodsDetail } from '~/api/goods'
import { openCheckoutPage, showGoodsAskFeeSheet } from '~/features/checkout/openers'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { type Goods, goods as onSale } from '~backend/catalogue/goods'
import { lowestOffer } from '~backend/people/offers'
import { changeResponsesOf, loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { Bargain } from './Bargain'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/checkout/openers'))

const several = onSale.filter(({ siteId, stock, price }) => siteId === '3' && stock > 0 && price > 3000)
const [first] = several as [Goods]

beforeEach(async () => {
  vi.resetAllMocks()
  startMockBackEnd()
  await signInAs('13800001111')
})

async function bargainFor({ pid }: Goods, services = vi.fn(async () => noServices)) {
  const goods = await goodsDetail({ pid }, { pay_src: '' })
  const bargain = new Bargain({ goods, askForServices: services, isBuyable: () => true })
  await waitUntil(() => bargain.terms.value !== undefined)
  return bargain
}

test('a user can bargain once for an item, and for five items a day', async () => {
  for (const goods of several.slice(0, 5)) {
    const bargain = await bargainFor(goods)
    bargain.setAmount(String(lowestOffer(goods)))
    await bargain.requestDiscount()
    expect([bargain.terms.value?.user_can_cheap, bargain.amount]).toEqual([false, String(lowestOffer(goods))])
  }
  const { terms } = await bargainFor(several[5] as Goods)
  expect(terms.value).toMatchObject({ user_can_cheap: false, remaining_cheaper_times: '0', reason: '今日还价次数已用完' })
})

test.each([
  ['', '请输入价格'],
  ['0', '请输入价格'],
  [String(lowestOffer(first) - 1), `最低还价${lowestOffer(first).toLocaleString('en')}日元`],
  [String(first.price), `还价须低于现价${first.price.toLocaleString('en')}日元`],
])('an offer of "%s" yen opens no checkout and says why', async (amount, reason) => {
  const bargain = await bargainFor(first)
  bargain.setAmount(amount)
  await bargain.buy()
  expect([takeToast(), vi.mocked(openCheckoutPage).mock.calls.length]).toEqual([reason, 0])
})

test('an offer that the back end refuses opens no checkout', async () => {
  const bargain = await bargainFor(first)
  changeResponsesOf('/Order/checkCheap', () => Object(false))
  bargain.setAmount(String(lowestOffer(first)))
  await bargain.buy()
  expect([takeToast(), vi.mocked(openCheckoutPage).mock.calls.length]).toEqual(['暂不能以该价格购买', 0])
})

test('a chosen discount opens the checkout once its services are settled', async () => {
  const settle = vi.fn(async () => noServices)
  const bargain = await bargainFor(first, settle)
  const rate = bargain.terms.value?.rate_list[1] as { title: string; price_jp: string }
  bargain.choose(rate)
  settle.mockResolvedValueOnce(undefined as never)
  await bargain.buy()
  expect(openCheckoutPage).not.toHaveBeenCalled()
  bargain.setSendsMessage(true)
  await bargain.buy()
  expect(vi.mocked(openCheckoutPage).mock.lastCall?.[0].purchase).toMatchObject({
    kind: 'cheaper',
    price_jp: rate.price_jp,
    apply_goods_ask: true,
  })
})

test('an offer with a message is sent only when the message is paid', async () => {
  const bargain = await bargainFor(first)
  bargain.setAmount(String(lowestOffer(first)))
  bargain.setSendsMessage(true)
  await bargain.requestDiscount()
  expect([bargain.terms.value?.user_can_cheap, vi.mocked(showConfirmDialog).mock.calls.length]).toEqual([true, 0])
  vi.mocked(showGoodsAskFeeSheet).mockImplementation(async ({ pay }) => pay().then(() => true))
  await bargain.requestDiscount()
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ title: '已申请还价并留言' }))
  expect(bargain.terms.value?.user_can_cheap).toBe(false)
})

test.each([false, true])('an offer whose response was lost shows as made (with a message: %s)', async (writes) => {
  vi.mocked(showGoodsAskFeeSheet).mockImplementation(async ({ pay }) => pay().then(() => true))
  const bargain = await bargainFor(first)
  bargain.setAmount(String(lowestOffer(first)))
  bargain.setSendsMessage(writes)
  loseResponseOf('/Order/cheaper')
  takeToast()
  await bargain.requestDiscount()
  expect([bargain.terms.value?.user_can_cheap, takeToast()]).toEqual([false, undefined])
})
