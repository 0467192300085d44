import { beforeEach, expect, test, vi } from 'vitest'
import { creditSecondInfo } from '~/api/checkout/checkout'
import { noServices } from '~/api/checkout/serviceKinds'
import { applicationStatus } from '~/api/freebuy/codes'
import { freePurchaseBuyNow, freePurchaseGetOrderList } from '~/api/freebuy/freePurchase'
import { markFoundByPicture } from '~/features/search/foundByPicture'
import { showServicesSheet } from '~/features/services/openers'
import { signIn } from '~/features/signin/signIn'
import { takeToast } from '~/ui/feedback/testing'
import { findShopByUrl, type RequestShop, shopOffers } from '~backend/catalogue/freebuy/shopGoods'
import type { Market } from '~backend/market'
import { loseResponseOf, startMockBackEnd, waitUntil } from '~backend/testing'
import { Checkout } from './Checkout'
import { Submission } from './Submission'

vi.mock('~/features/services/openers', () => ({ showServicesSheet: vi.fn() }))

let market: Market
const close = vi.fn()
const offers = shopOffers(findShopByUrl('https://kojika-gama.test') as RequestShop)

beforeEach(async () => {
  vi.resetAllMocks()
  market = startMockBackEnd()
  await signIn('13800001111', '8888')
})

async function want(index: number, buy_count = 1) {
  const { link = '', name = '', price = 0 } = offers[index] ?? {}
  const described = { origin_purl: link, pname: name, spu_str: '', goods_price_jp: String(price), buy_count, pimg: '' }
  return (await freePurchaseBuyNow(described))?.id ?? ''
}

async function ready(...ids: string[]) {
  const checkout = new Checkout({ purchase: { kind: 'request', ids } })
  await waitUntil(() => checkout.pricing.isCurrent || checkout.pricing.failure !== '')
  for (const index of [0, 1, 2, 3]) if (!checkout.notices.ticks[index]) checkout.notices.toggle(index)
  return { checkout, submission: new Submission(checkout, { phase: 'open', close }) }
}

const inReview = () => freePurchaseGetOrderList({ status: applicationStatus.inReview, page: 1, count: 10 })
const toast = () => takeToast()

test('two taps send wishes for review once, and close the checkout', async () => {
  const countBefore = (await inReview()).length
  const { checkout, submission } = await ready(await want(0))
  const sum = checkout.preview?.detail.pay_amount_jp
  await Promise.all([submission.submit(), submission.submit()])
  expect(close.mock.calls).toEqual([[true]])
  const applications = await inReview()
  expect(applications.length - countBefore).toBe(1)
  expect(applications[0]?.order_price_jp).toBe(sum)
})

test.each<[what: string, lose: () => unknown]>([
  [
    'a lost application is made by the next tap',
    () => market.faults.push({ path: '/FreePurchase/submitReview', kind: 'drop', times: 1 }),
  ],
  ['an application whose response was lost is made only once', () => loseResponseOf('/FreePurchase/submitReview')],
])('%s', async (_, lose) => {
  const countBefore = (await inReview()).length
  const { submission } = await ready(await want(0))
  lose()
  await submission.submit()
  expect(close).not.toHaveBeenCalled()
  await submission.submit()
  expect([close.mock.calls, (await inReview()).length - countBefore]).toEqual([[[true]], 1])
})

test('an application needs a choice for missing items, which can be undone', async () => {
  const { checkout, submission } = await ready(await want(0), await want(1, 2))
  const { outOfStock } = checkout
  expect(checkout.preview?.detail.goods_count).toBe(3)
  await submission.submit()
  expect([toast(), outOfStock.key]).toEqual(['请选择同店铺商品缺货处理方式', undefined])
  outOfStock.choose('1')
  expect(checkout.issue).toBeUndefined()
  outOfStock.choose('1')
  expect(outOfStock.key).toBeUndefined()
  outOfStock.choose('2')
  await submission.submit()
  expect(close).toHaveBeenCalledWith(true)
})

test('an application offers the robot without a coupon, and a full refund', async () => {
  const { checkout } = await ready(await want(0))
  const { preview, creditSecond, outOfStock } = checkout
  const [line] = preview?.goods_list ?? []
  if (!preview || !line) throw new Error('no goods')
  const ofMercari = { ...line, site_id: '3' }
  checkout.pricing.applyPrices({
    ...preview,
    goods_list: [ofMercari, ofMercari],
    credit_second_info: creditSecondInfo({ show_entry: true, can_use: true, can_auto_purchase: true }),
  })
  expect([creditSecond.isShown, creditSecond.name, creditSecond.form]).toEqual([
    true,
    '自动代购',
    { use_auto_purchase: false, use_credit_second: undefined },
  ])
  outOfStock.choose('1')
  expect(outOfStock.key).toBe('1')
})

test('an application can be sent without an address', async () => {
  await signIn('13800001110', '8888')
  const { submission } = await ready(await want(0))
  await submission.submit()
  expect(close.mock.calls).toEqual([[true]])
})

test('services are saved with the wish, and an impossible one is refused', async () => {
  const { checkout } = await ready(await want(0))
  const sumBefore = checkout.preview?.detail.pay_amount_jp
  const [line] = checkout.preview?.goods_list ?? []
  if (!line) throw new Error('no goods')
  const saved: boolean[] = []
  vi.mocked(showServicesSheet).mockImplementation(async ({ save }) => {
    const chosen = { ...noServices, pic_type: 6 }
    saved.push((await save?.(chosen)) ?? false)
    const photos = { ...chosen, pic_type: 1 }
    saved.push((await save?.(photos)) ?? false)
    return photos
  })
  await checkout.chooseServices(line)
  expect(saved).toEqual([false, true])
  expect(checkout.preview?.goods_list[0]?.pic_type).toBe(1)
  expect(checkout.preview?.detail.pay_amount_jp).not.toBe(sumBefore)
})

test('an application that began with a search is counted as such, only once', async () => {
  markFoundByPicture()
  for (const index of [0, 1]) {
    const { submission } = await ready(await want(index))
    await submission.submit()
  }
  await vi.waitFor(() => expect(market.statistics.filter(({ ns }) => ns === 'anybuy').map(({ tai }) => tai)).toEqual(['2', '1']))
})
