import { beforeEach, expect, test, vi } from 'vitest'
import { auctionGetAuctionBidInfo } from '~/api/checkout/auctionBid'
import { creditSecondInfo } from '~/api/checkout/checkout'
import { noServices, serviceOptions } from '~/api/checkout/serviceKinds'
import { orderGetDetailV2 } from '~/api/orders/operations'
import type { OrderGoodsLine } from '~/api/orders/orderGoods'
import { siteIds } from '~/api/sellers/siteIds'
import { delay } from '~/device/clock'
import { preferences } from '~/device/preferences'
import { chooseOtherAddress } from '~/features/address/chooseAddress'
import { buttonsOf } from '~/features/orders/buttons'
import { ordersInSubmission } from '~/features/payment/pendingPayments'
import { showServicesSheet } from '~/features/services/openers'
import { signIn } from '~/features/signin/signIn'
import type { Layer } from '~/navigation/layers'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { isOnSale } from '~backend/catalogue/auctions'
import { runInMarket } from '~backend/catalogue/currentMarket'
import { sampleNamed } from '~backend/catalogue/detail/samples'
import { type Goods, goods } from '~backend/catalogue/goods'
import type { Market, Shopper } from '~backend/market'
import type { Outcome } from '~backend/otherApps/openers'
import { inPayer } from '~backend/otherApps/testing'
import { addressesOf } from '~backend/people/account/addresses'
import { identitiesOf } from '~backend/people/account/identities'
import { type CartEntry, cartOf } from '~backend/people/cart'
import { ordersOf } from '~backend/people/orders'
import { couponsOf } from '~backend/people/rewards/coupons'
import { changeResponsesOf, holdRequest, loseResponseOf, startMockBackEnd, waitUntil } from '~backend/testing'
import { Checkout } from './Checkout'
import type { Purchase } from './openers'
import { robotByDefault } from './options/CreditSecondSwitch'
import { Submission } from './Submission'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/services/openers'))
vi.mock(import('~/features/address/chooseAddress'))
const { opened, opens } = vi.hoisted(() => {
  const opened = vi.fn()
  return { opened, opens: (name: string) => (args?: object) => opened(name, args) }
})
vi.mock('~/features/orders/openers', () => ({
  openOrderDetailPage: opens('order'),
  openMyAuctionsPage: opens('auctions'),
  openOrderListPage: opens('orders'),
}))
vi.mock('~/features/payment/openers', () => ({ openFriendPayPage: opens('friend') }))
vi.mock('./openers', () => ({ openBidSubmittedPage: opens('bid') }))

let market: Market
let shopper: Shopper
const close = vi.fn()
let layer: Pick<Layer, 'phase' | 'close'>

beforeEach(async () => {
  preferences.clear()
  vi.clearAllMocks()
  layer = { phase: 'open', close }
  market = startMockBackEnd()
  inPayer('done')
  await signIn('13800001111', '8888')
  shopper = market.shoppers.get('13800001111') as Shopper
})

const orders = () => ordersOf(shopper).all
const toast = () => takeToast()

const cheap = goods.filter(({ auction, stock, price, siteId }) => !auction && stock > 9 && price < 20_000 && siteId === '4')
const pid = cheap[0]?.pid ?? ''
const buyNow: Purchase = { kind: 'buyNow', pid, buy_count: 1 }

async function ready(purchase: Purchase = buyNow) {
  const checkout = new Checkout({ purchase })
  await waitUntil(() => checkout.pricing.isCurrent)
  for (const index of [0, 1, 2, 3]) if (!checkout.notices.ticks[index]) checkout.notices.toggle(index)
  return { checkout, submission: new Submission(checkout, layer) }
}

test('two taps make and pay one order, for the sum of the preview', async () => {
  const countBefore = orders().length
  const { checkout, submission } = await ready()
  const sum = checkout.preview?.detail.pay_amount_jp
  await Promise.all([submission.submit(), submission.submit()])
  const [order] = orders()
  expect(orders().length).toBe(countBefore + 1)
  expect(order).toMatchObject({ stage: 'paid', due: { paid: Number(sum?.replace(',', '')) } })
  expect(close).toHaveBeenCalledOnce()
  expect(opened.mock.calls).toEqual([['order', { order_sn: order?.sn, isJustPaid: true }]])
})

test("the lasting choices of one user don't apply to the next user", async () => {
  const { checkout: first } = await ready()
  first.notices.setTickedByDefault(true)
  robotByDefault.set(true)
  togetherPurchase.set(true)
  const friendless = first.methods.find(({ selected, pay_type }) => !selected && pay_type !== 'friend')
  if (friendless) first.chooseMethod(friendless)
  const choicesOf = ({ notices, creditSecond, pricing }: Checkout) => [
    notices.areRead,
    creditSecond.form.use_auto_purchase ?? robotByDefault.value,
    pricing.options.purchase_together,
    pricing.options.pay_id,
  ]
  await signIn('13800002222', '8888')
  expect(choicesOf(new Checkout({ purchase: buyNow }))).toEqual([false, false, false, ''])
  await signIn('13800001111', '8888')
  expect(choicesOf(new Checkout({ purchase: buyNow }))).toEqual([true, true, true, friendless?.pay_id])
})

test('a common purchase given up for photos stays off, even without photos', async () => {
  togetherPurchase.set(true)
  const { checkout } = await ready()
  vi.mocked(showServicesSheet).mockImplementationOnce(async ({ onTogetherPurchaseLeft }) => void onTogetherPurchaseLeft?.())
  await checkout.chooseServices(checkout.preview?.goods_list[0] as OrderGoodsLine)
  await waitUntil(() => checkout.pricing.isCurrent)
  expect(checkout.pricing.options.purchase_together).toBe(false)
})

test('a late response shows no message after the user has left the checkout', async () => {
  const { checkout } = await ready()
  const take = () => checkout.pricing.choose({ use_coupon: true, user_coupon_id: 'gone' })
  await take()
  expect(showConfirmDialog).toHaveBeenCalledOnce()
  const answered = take()
  checkout.dispose()
  await answered
  expect(showConfirmDialog).toHaveBeenCalledOnce()
})

test('an order needs no choice for missing items if none is possible', async () => {
  const { checkout } = await ready()
  const { preview } = checkout
  const lines = preview?.goods_list.flatMap((line) => [line, line]).map((line) => ({ ...line, site_id: '3' })) ?? []
  const take = (...keys: string[]) =>
    preview &&
    checkout.pricing.applyPrices({
      ...preview,
      goods_list: lines,
      out_of_stock_handling_method: new Map(keys.map((key) => [key, `方式${key}`])),
    })
  take('1', '2')
  expect([checkout.outOfStock.key, checkout.issue]).toEqual(['2', undefined])
  take('1', '3')
  expect([checkout.outOfStock.key, checkout.issue]).toEqual([undefined, undefined])
  checkout.outOfStock.choose('1')
  expect(showConfirmDialog).not.toHaveBeenCalled()
  if (preview) checkout.pricing.applyPrices({ ...preview, detail: { ...preview.detail, together_show: true } })
  void checkout.pricing.choose({ purchase_together: true })
  checkout.outOfStock.choose('1')
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ content: '选择整单退款时不可使用集中代购服务' }))
})

test('before the robot buys, the user must confirm that their remark is deleted', async () => {
  couponsOf(shopper).splice(0)
  robotByDefault.set(true)
  const countBefore = orders().length
  const fromPerson = goods.find(({ siteId, stock, price }) => siteId === '3' && stock > 0 && price < 20_000)
  const { checkout, submission } = await ready({ kind: 'buyNow', pid: fromPerson?.pid ?? '', buy_count: 1 })
  checkout.remark.toggleTag('box')
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  await submission.submit()
  expect([orders().length, checkout.remark.isEmpty]).toEqual([countBefore, false])
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(true)
  await submission.submit()
  expect([orders().length, checkout.remark.isEmpty]).toEqual([countBefore + 1, true])
})

test('the user must confirm a sum that differs from the one on the screen', async () => {
  cartOf(shopper).add(cheap[0] as Goods, 1)
  const [row] = cartOf(shopper).entries
  const purchase: Purchase = { kind: 'cart', ids: [String(row?.id)] }
  const { submission } = await ready(purchase)
  // In another window, the user adds a piece to the cart, which changes the price.
  if (row) row.count += 1
  await ready(purchase)
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  await submission.submit()
  expect(vi.mocked(showConfirmDialog).mock.calls[0]?.[0].title).toBe('订单金额有变动')
  expect(orders()[0]?.stage).toBe('unpaid')
  expect(opened.mock.calls).toEqual([['order', { order_sn: orders()[0]?.sn, isJustPaid: false }]])
})

test.each<[name: string, change: object, stage: string]>([
  [
    'the user must confirm a sum in yuan that has changed with the exchange rate',
    { exchange_rate: '0.05', pay_amount_rmb: '1.00' },
    'unpaid',
  ],
  ["a new exchange rate that doesn't change the sum needs no question", { exchange_rate: '0.05' }, 'paid'],
])('%s', async (_, change, stage) => {
  const { submission } = await ready({ kind: 'cart', ids: [String(cartOf(shopper).entries[0]?.id)] })
  changeResponsesOf('/Pay/getPayTypeListByOrderSn', (data) => ({ ...data, ...change }))
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  await submission.submit()
  expect(vi.mocked(showConfirmDialog).mock.calls[0]?.[0].title).toBe(stage === 'unpaid' ? '订单金额有变动' : undefined)
  expect(orders()[0]?.stage).toBe(stage)
})

test('an order removes only its own rows from the cart', async () => {
  const [first, second] = cartOf(shopper).entries
  await (await ready({ kind: 'cart', ids: [String(first?.id)] })).submission.submit()
  expect(orders()[0]?.items.map((item) => item.goods.pid)).toEqual([first?.goods.pid])
  expect(cartOf(shopper).entries).not.toContain(first)
  expect(cartOf(shopper).entries).toContain(second)
})

test('only a large item from the cart has its freight confirmed after the payment', async () => {
  const large = sampleNamed('大件商品')
  cartOf(shopper).add(large, 1)
  const entry = cartOf(shopper).entries.find(({ goods }) => goods === large)
  const purchases: Purchase[] = [
    { kind: 'cart', ids: [String(entry?.id)] },
    { kind: 'buyNow', pid: large.pid, buy_count: 1 },
  ]
  for (const purchase of purchases) await (await ready(purchase)).submission.submit()
  const [atOnce, fromCart] = orders()
  expect([fromCart?.hold?.kind, atOnce?.stage, atOnce?.hold]).toEqual(['large', 'paid', undefined])
})

async function readyToBid() {
  const auction = runInMarket(market, () => goods.find((item) => item.auction && !item.auction.buyNowPrice && isOnSale(item)))
  const bid_price_jp = String((auction?.price ?? 0) + 5000)
  const bid = {
    pid: auction?.pid ?? '',
    bid_type: 1,
    bid_count: 1,
    bid_time_type: 1,
    jp_shipping_guard: 0,
    bid_price_jp,
  } as const
  const info = await auctionGetAuctionBidInfo(bid, '', false)
  return ready({ kind: 'auction', bid, info, apply_bundle: false })
}

test.each<[outcome: Outcome, next: string]>([
  ['done', 'bid'],
  ['cancelled', 'auctions'],
])('a bid whose payment ends as "%s" opens the page "%s"', async (outcome, next) => {
  inPayer(outcome)
  const { checkout, submission } = await readyToBid()
  expect(checkout.methods.map(({ pay_type }) => pay_type)).not.toContain('friend')
  const requests = vi.spyOn(globalThis, 'fetch')
  await submission.submit()
  const bid = requests.mock.calls.find(([url]) => String(url).includes('/auctionBid?'))?.[1]?.body as FormData
  expect(bid.get('user_coupon_id')).toBe('')
  expect(opened.mock.calls[0]?.[0]).toBe(next)
})

test("a bid whose payment was interrupted can be paid on its order's page", async () => {
  inPayer('cancelled')
  await (await readyToBid()).submission.submit()
  const order = await orderGetDetailV2({ order_sn: orders()[0]?.sn ?? '' })
  expect(buttonsOf(order, 'page').map(({ action }) => action)).toContain('pay')
})

const itemFields = ['address', 'vas_options', 'verify']

test.each<[name: string, begin: () => ReturnType<typeof ready>, sent: string[]]>([
  [
    'an order from the cart neither asks for an identity nor sends one',
    () => ready({ kind: 'cart', ids: [String(cartOf(shopper).entries[0]?.id)] }),
    [],
  ],
  ['an order of one item sends its address, services and identity', ready, itemFields],
  [
    'an order at a lower price sends its address, services and identity',
    () => ready({ kind: 'cheaper', pid, price_jp: String(cheap[0]?.price), apply_goods_ask: false }),
    itemFields,
  ],
  ['a bid sends its address, services and identity', readyToBid, itemFields],
])('%s', async (_, begin, sent) => {
  for (const path of ['/orderCheck', 'Preview']) changeResponsesOf(path, (preview) => ({ ...preview, need_verify: true }))
  const { checkout, submission } = await begin()
  expect(checkout.needsIdentity).toBe(sent.includes('verify'))
  Object.assign(checkout.buyer, { name: '李白', number: '110101199003077213' })
  await checkout.pricing.choose({ vas_options: serviceOptions(noServices) })
  const requests = vi.spyOn(globalThis, 'fetch')
  await submission.submit()
  const forms = requests.mock.calls.map(([, init]) => init?.body).filter((body) => body instanceof FormData)
  const order = forms.find((form) => form.has('user_note'))
  expect(itemFields.filter((name) => order?.has(name))).toEqual(sent)
})

test('a bid is priced again for another address', async () => {
  const { checkout } = await readyToBid()
  const other = addressesOf(shopper).list.find(({ id }) => id !== checkout.address?.id)
  vi.mocked(chooseOtherAddress).mockResolvedValueOnce(other)
  const requests = vi.spyOn(globalThis, 'fetch')
  await checkout.pickAddress()
  const preview = requests.mock.calls.find(([url]) => String(url).includes('/auctionPreview?'))?.[1]?.body as FormData
  expect(JSON.parse(String(preview.get('address'))).id).toBe(other?.id)
})

test.each<[name: string, isWanted: boolean, begin: () => Promise<{ checkout: Checkout }>]>([
  ['a bid keeps the robot chosen while it is unavailable', true, readyToBid],
  [
    'an application keeps the robot chosen while it is unavailable',
    true,
    async () => ({ checkout: new Checkout({ purchase: { kind: 'request', ids: [] } }) }),
  ],
  ['an order turns the robot off when it is unavailable', false, ready],
])('%s', async (_, isWanted, begin) => {
  robotByDefault.set(true)
  const { creditSecond } = (await begin()).checkout
  for (const can_auto_purchase of [false, true])
    creditSecond.applyOffer(creditSecondInfo({ show_entry: true, can_auto_purchase }))
  expect(creditSecond.form.use_auto_purchase).toBe(isWanted)
})

test("a new user gets the first order's offer even after a lost response", async () => {
  await signIn('13800001110', '8888')
  loseResponseOf('/User/getUserHasPayedOrder')
  const { checkout } = await ready()
  expect(checkout.inspection.currentOffer).toBeUndefined()
  await checkout.pricing.refresh()
  await waitUntil(() => Boolean(checkout.inspection.currentOffer))
})

test('one tap adds photos to a first order, and another tap removes only those', async () => {
  await signIn('13800001110', '8888')
  const newcomer = market.shoppers.get('13800001110') as Shopper
  const chosen = { ...noServices, authenticate_type: 1 }
  for (const item of cheap.slice(0, 2)) cartOf(newcomer).add(item, 1, { services: chosen })
  const { entries } = cartOf(newcomer)
  const photos = () => entries.map(({ services }) => [services.pic_type > 0, services.authenticate_type])
  const { checkout } = await ready({ kind: 'cart', ids: entries.map(({ id }) => String(id)) })
  await waitUntil(() => Boolean(checkout.inspection.currentOffer))
  const sum = checkout.preview?.detail.pay_amount_jp
  await checkout.inspection.add()
  expect([checkout.inspection.isAdded, photos()]).toEqual([
    true,
    [
      [true, 1],
      [true, 1],
    ],
  ])
  expect(checkout.preview?.detail.pay_amount_jp).not.toBe(sum)
  await checkout.inspection.undo()
  expect([checkout.inspection.isAdded, photos()]).toEqual([
    false,
    [
      [false, 1],
      [false, 1],
    ],
  ])
  expect(checkout.preview?.detail.pay_amount_jp).toBe(sum)
})

test('photos of a single item are offered only until the user adds them', async () => {
  await signIn('13800001110', '8888')
  changeResponsesOf('/getRecommendValueAddServiceByGoodsList', (offer) => ((offer.goods_list as []).length ? offer : []))
  const { checkout } = await ready()
  await waitUntil(() => Boolean(checkout.inspection.currentOffer))
  await checkout.inspection.add()
  expect(checkout.preview?.goods_list[0]?.pic_type).toBeGreaterThan(0)
  await waitUntil(() => !checkout.inspection.currentOffer)
})

test('an order that a friend pays asks the user for no payment', async () => {
  const { checkout, submission } = await ready()
  const friend = checkout.methods.find(({ pay_type }) => pay_type === 'friend')
  if (friend) checkout.chooseMethod(friend)
  await waitUntil(() => checkout.pricing.isCurrent)
  await submission.submit()
  expect(opened.mock.calls).toEqual([
    ['friend', { order: { order_sn: orders()[0]?.sn, id: orders()[0]?.id }, source: 'checkout' }],
  ])
  expect(orders()[0]?.stage).toBe('unpaid')
})

test('an order whose payment fails still closes the checkout and opens its page', async () => {
  inPayer('cancelled')
  const { submission } = await ready()
  await submission.submit()
  expect(orders()[0]?.stage).toBe('unpaid')
  expect(close).toHaveBeenCalledOnce()
  expect(opened.mock.calls[0]?.[0]).toBe('order')
})

test('an order is neither paid nor shown after another user has signed in', async () => {
  const { submission } = await ready()
  const submitted = submission.submit()
  layer.phase = 'leaving'
  await submitted
  expect(orders()[0]?.stage).toBe('unpaid')
  expect(opened).not.toHaveBeenCalled()
})

test("a new user's expensive order requires their name and identity card", async () => {
  await signIn('13800001110', '8888')
  const newcomer = market.shoppers.get('13800001110') as Shopper
  const { pid } = sampleNamed('新用户下单时填写身份证')
  const { checkout, submission } = await ready({ kind: 'buyNow', pid, buy_count: 1 })
  await submission.submit()
  expect([toast(), ordersOf(newcomer).all]).toEqual(['实名认证信息不能为空', []])
  Object.assign(checkout.buyer, { name: '李白', number: '110101199003077213' })
  await submission.submit()
  expect(ordersOf(newcomer).all).toHaveLength(1)
  expect(identitiesOf(newcomer).list).toMatchObject([{ idcard_name: '李白', idcard_num: '110101199003077213' }])
})

test("an order isn't sent until all notices are ticked", async () => {
  const countBefore = orders().length
  const { checkout, submission } = await ready()
  checkout.notices.toggle(2)
  await submission.submit()
  expect(toast()).toBe('请确认并勾选下单须知')
  expect(orders().length).toBe(countBefore)
})

test('a changed price is shown before the order is made, and all input stays', async () => {
  const countBefore = orders().length
  const { checkout, submission } = await ready()
  checkout.remark.setText('谢谢')
  const item = cheap[0]
  if (!item) throw new Error('no goods')
  const price = item.price + 500
  market.prices.set(item.pid, { price, until: Number.POSITIVE_INFINITY })
  await submission.submit()
  expect(toast()).toBe('价格有变动，请确认后再提交')
  expect(orders().length).toBe(countBefore)
  await waitUntil(() => checkout.pricing.isCurrent)
  expect([checkout.remark.text, checkout.notices.areRead]).toEqual(['谢谢', true])
  await submission.submit()
  expect(orders()[0]?.bill.goods).toBe(price)
})

test("a remark isn't sent if the preview then allows none", async () => {
  const unnoted = goods.find(({ siteId, stock, auction }) => siteId === siteIds.amazon && stock > 0 && !auction)
  const checkout = new Checkout({ purchase: { kind: 'buyNow', pid: unnoted?.pid ?? '', buy_count: 1 } })
  checkout.remark.setText('谢谢')
  checkout.remark.toggleTag('box')
  await waitUntil(() => checkout.pricing.isCurrent)
  const { user_note, user_note_tags } = checkout.form.order
  expect([checkout.preview?.note_config?.enable, user_note, user_note_tags]).toEqual([false, '', []])
})

test('an order is only possible once its address is loaded', async () => {
  market.faults = [{ path: '/User/getAddress', kind: 'drop', times: 1 }]
  const { pricing } = new Checkout({ purchase: buyNow })
  await waitUntil(() => Boolean(pricing.failure))
  market.faults = [{ path: '/User/getAddress', kind: 'slow', times: 1 }]
  const { checkout } = await ready()
  expect(checkout.form.order.user_address_id).not.toBe('')
})

test('an address that was deleted elsewhere is replaced, and the user learns of it', async () => {
  const { checkout, submission } = await ready()
  const { address } = checkout
  addressesOf(shopper).remove(address?.id)
  await submission.submit()
  expect(toast()).toBe('地址不存在，请刷新后重试')
  await waitUntil(() => checkout.pricing.isCurrent && checkout.address?.id !== address?.id)
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ content: expect.stringMatching(/^商品将寄往/) }))
  await submission.submit()
  expect(orders()[0]?.address?.id).toBe(checkout.address?.id)
})

test('after a sign-in in another window, the checkout shows no address of that user', async () => {
  const { checkout } = await ready()
  const { address } = checkout
  addressesOf(shopper).remove(address?.id)
  const refreshed = checkout.refreshAddress()
  userStore.storeUserId({ uid: '2' })
  await refreshed
  expect(checkout.address).toBe(address)
  expect(showConfirmDialog).not.toHaveBeenCalled()
})

test('an order from the cart is refused if another window has changed its sum', async () => {
  const countBefore = orders().length
  cartOf(shopper).add(cheap[0] as Goods, 1)
  const [entry] = cartOf(shopper).entries as [CartEntry]
  const { submission } = await ready({ kind: 'cart', ids: [String(entry.id)] })
  entry.count = 3
  await submission.submit()
  expect([toast(), orders().length]).toEqual(['价格有变动，请确认后再提交', countBefore])
})

test("an item that has sold out can't be ordered, and all input stays", async () => {
  const { checkout, submission } = await ready()
  checkout.remark.setText('谢谢')
  market.sold.set(pid, cheap[0]?.stock ?? 0)
  await submission.submit()
  await waitUntil(() => checkout.pricing.failure !== '')
  expect([checkout.pricing.failure, checkout.preview]).toEqual([expect.stringContaining('已售罄'), undefined])
  market.sold.clear()
  await checkout.pricing.refresh()
  expect([checkout.remark.text, checkout.issue]).toEqual(['谢谢', undefined])
})

test('an order whose coupon is gone can be made without it', async () => {
  const { checkout, submission } = await ready({
    kind: 'buyNow',
    pid: cheap.find(({ price }) => price > 9000)?.pid ?? '',
    buy_count: 1,
  })
  const [offered] = checkout.preview?.coupon_info?.available_coupon_list ?? []
  await checkout.pricing.choose({ user_coupon_id: offered?.id })
  const sum = checkout.preview?.detail.pay_amount_jp
  for (const one of couponsOf(shopper)) one.usedFor ??= 'another order'
  await submission.submit()
  expect(toast()).toBe('优惠券已使用或不能用于这笔订单')
  await waitUntil(() => checkout.pricing.isCurrent)
  expect(checkout.preview?.detail.pay_amount_jp).not.toBe(sum)
  await submission.submit()
  expect(orders()[0]).toMatchObject({ stage: 'paid', coupons: [] })
})

test("a late preview doesn't replace a newer one", async () => {
  const { checkout } = await ready()
  market.faults = [{ path: '/Order/buyNowPreview', kind: 'slow', milliseconds: 80, times: 1 }]
  const isOn = checkout.pricing.options.use_balance_deduct
  checkout.chooseBalance(!isOn)
  expect(checkout.pricing.isCurrent).toBe(false)
  checkout.chooseBalance(isOn)
  await waitUntil(() => checkout.pricing.isCurrent)
  await delay(120)
  expect(checkout.preview?.detail.user_balance_info?.use_balance_deduct).toBe(isOn)
})

test.each([true, false])('an order submitted while its price loads is made if the sum stays: %s', async (staysSame) => {
  const { checkout, submission } = await ready()
  const countBefore = orders().length
  market.faults = [{ path: '/Order/buyNowPreview', kind: 'slow', milliseconds: 80, times: 1 }]
  if (staysSame) void checkout.pricing.refresh()
  else checkout.chooseBalance(!checkout.pricing.options.use_balance_deduct)
  await submission.submit()
  expect([orders().length > countBefore, toast() !== '金额有变化，请确认后再继续']).toEqual([staysSame, staysSame])
})

test("a choice that can't be priced is undone", async () => {
  const { checkout } = await ready()
  const { pay_id } = checkout.pricing.options
  market.faults = [{ path: '/Order/buyNowPreview', kind: 'refuse', message: '系统繁忙', times: 1 }]
  const other = checkout.methods.find((method) => method.pay_id !== pay_id)
  if (other) checkout.chooseMethod(other)
  await waitUntil(() => checkout.pricing.isCurrent)
  expect(toast()).toBe('系统繁忙')
  expect(checkout.method?.pay_id).toBe(pay_id)
})

const loseRequest = () => market.faults.push({ path: '/Order/buyNow', kind: 'drop', times: 1 })
const loseResponse = () => loseResponseOf('/Order/buyNow?')

test.each<[outcome: string, zone: string, lose: () => unknown, orders: number]>([
  ['an order whose request was lost is made by the next tap, in Tokyo', 'Asia/Tokyo', loseRequest, 0],
  ['an order whose request was lost is made by the next tap, in New York', 'America/New_York', loseRequest, 0],
  ['an order whose response was lost is opened by the next tap, in Tokyo', 'Asia/Tokyo', loseResponse, 1],
  ['an order whose response was lost is opened by the next tap, in New York', 'America/New_York', loseResponse, 1],
])('%s', async (_, zone, lose, arrived) => {
  vi.stubEnv('TZ', zone)
  inPayer('cancelled')
  await (await ready()).submission.submit()
  for (const step of orders()[0]?.history ?? []) step.at -= 600_000
  inPayer('done')
  opened.mockClear()
  close.mockClear()
  const countBefore = orders().length
  const { checkout, submission } = await ready()
  checkout.remark.setText('请尽快')
  lose()
  await submission.submit()
  expect([close.mock.calls.length, orders().length - countBefore]).toEqual([0, arrived])
  await submission.submit()
  expect([orders().length - countBefore, orders()[0]?.stage]).toEqual([1, arrived ? 'unpaid' : 'paid'])
  expect(opened.mock.calls).toEqual([['order', expect.objectContaining({ order_sn: orders()[0]?.sn })]])
})

test('after a lost request, another tap orders the items, even if others are unpaid', async () => {
  // One order would take the coupon that the other one shows.
  couponsOf(shopper).splice(0)
  const { submission } = await ready()
  loseRequest()
  await submission.submit()
  inPayer('cancelled')
  await (await ready({ ...buyNow, pid: cheap[1]?.pid ?? '' })).submission.submit()
  inPayer('done')
  await submission.submit()
  expect(orders()[0]).toMatchObject({ stage: 'paid', items: [{ goods: { pid } }] })
})

test('an order whose request arrives late is made once, although the user has submitted it again and paid', async () => {
  // Without a coupon, the late order would have the same price, so the back end wouldn't refuse it.
  couponsOf(shopper).splice(0)
  const countBefore = orders().length
  const { submission } = await ready()
  const arrive = holdRequest('/Order/buyNow?')
  await submission.submit()
  await submission.submit()
  expect(await arrive()).toMatchObject({ code: 0, data: { order_sn: orders()[0]?.sn } })
  expect([orders().length - countBefore, orders()[0]?.stage]).toEqual([1, 'paid'])
})

test('after a lost response, the phone remembers the order until it is paid, even if the user buys something else', async () => {
  loseResponse()
  await (await ready()).submission.submit()
  await (await ready({ ...buyNow, pid: cheap[1]?.pid ?? '' })).submission.submit()
  expect(
    orders()
      .slice(0, 2)
      .map(({ stage }) => stage),
  ).toEqual(['paid', 'unpaid'])
  expect(ordersInSubmission.value).toEqual([pid])
})
