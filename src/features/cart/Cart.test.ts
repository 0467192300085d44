import { reaction } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { type CartGoods, cartAttachValueAddService, cartList, type PayAmountDetail } from '~/api/checkout/cart'
import { noServices } from '~/api/checkout/serviceKinds'
import { siteIds } from '~/api/sellers/siteIds'
import { preferences } from '~/device/preferences'
import { openCheckoutPage } from '~/features/checkout/openers'
import { signIn } from '~/features/signin/signIn'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { feesOf } from '~/ui/layout/facts/feesOf'
import { quantityStepOf } from '~backend/catalogue/amounts'
import { sampleNamed } from '~backend/catalogue/detail/samples/index'
import { type Goods, goods as onSale, onSaleBy } from '~backend/catalogue/goods'
import { canShareOrder } from '~backend/catalogue/prices/bill'
import type { Market, Shopper } from '~backend/market'
import { cartOf } from '~backend/people/cart'
import { startMockBackEnd } from '~backend/testing'
import { Cart } from './Cart'
import { checkOutCart } from './checkOutCart'
import { FilteredCart } from './FilteredCart'
import { confirmManyKinds, confirmSplitParcels } from './openers'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock('~/features/checkout/openers', () => ({ openCheckoutPage: vi.fn() }))
vi.mock('./openers', () => ({ confirmManyKinds: vi.fn(), confirmSplitParcels: vi.fn() }))

let market: Market
let cart: Cart

const isPlain = ({ auction, stock, presaleTime }: Goods) => !auction && stock > 3 && !presaleTime
const cheap = onSale.filter((item) => isPlain(item) && item.price > 3000 && item.price < 9000)
const [first, second, third] = cheap as [Goods, Goods, Goods]

/** Puts these items into the cart, all unticked. */
async function filled(...goods: Goods[]) {
  const [shopper] = market.shoppers.values()
  const mockCart = cartOf(shopper as Shopper)
  for (const item of goods) mockCart.add(item, quantityStepOf(item))
  for (const entry of mockCart.entries) entry.isTicked = false
  await cart.load()
}
const entryOf = ({ pid }: Goods) => cart.goods.find(({ goods }) => goods.pid === pid) as CartGoods
const yen = (amount = '') => Number(amount.replaceAll(',', ''))
const sum = () => yen(cart.list?.detail?.pre_tax_price_jp)

beforeEach(async () => {
  preferences.clear()
  vi.resetAllMocks()
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  market = startMockBackEnd()
  await signIn('13800001110', '8888')
  cart = new Cart()
  takeToast()
})

test("live items are separate from the shop's other items, and show their time limit", async () => {
  const live = sampleNamed('直播商品')
  const other = onSale.find((item) => item !== live && item.seller === live.seller && item.stock && quantityStepOf(item) === 1)
  await filled(live, other as Goods)
  const shops = cart.list?.list.map(({ info, list }) => [info.site_id, Boolean(info.valid_time), list.length])
  expect(shops).toEqual([
    [live.siteId, false, 1],
    [siteIds.live, true, 1],
  ])
})

test('a tick shows at once, and the sum includes all ticked items', async () => {
  await filled(first, second)
  const ticking = cart.tick([entryOf(first)], true)
  expect(cart.isTicked(entryOf(first))).toBe(true)
  expect(cart.isSummedUp).toBe(false)
  await Promise.all([ticking, cart.tick([entryOf(second)], true)])
  expect(cart.isSummedUp).toBe(true)
  expect(sum()).toBe(first.price + second.price)
  const { pay_amount_jp, shipping_fee_jp, service_fee_jp, coupon_service_fee_jp } = cart.list?.detail ?? {}
  expect(yen(pay_amount_jp)).toBe(sum() + yen(shipping_fee_jp) + yen(service_fee_jp) - yen(coupon_service_fee_jp))
})

test('the rows of the fee breakdown add up to the sum', async () => {
  const byMail =
    onSale.find((item) => canShareOrder(item) && isPlain(item)) ?? onSale.find((item) => canShareOrder(item) && item.stock > 0)
  await filled(first, byMail as Goods)
  await cartAttachValueAddService(entryOf(first).id, { ...noServices, pic_type: 1 })
  await cart.tick(cart.goods, true)
  const detail = cart.list?.detail as PayAmountDetail
  const amounts = feesOf(detail).map((fee) => yen(String(fee.yen ?? 0)) * (fee.isSaved ? -1 : 1))
  expect(amounts.filter(Boolean).length).toBe(4)
  expect(amounts.reduce((all, amount) => all + amount, 0)).toBe(yen(detail.pay_amount_jp))
})

test('a box that is tapped quickly shows each tap, and keeps the last one', async () => {
  await filled(first)
  const seen: boolean[] = []
  const stop = reaction(
    () => cart.isTicked(entryOf(first)),
    (isTicked) => seen.push(isTicked),
  )
  await Promise.all([true, false, true].map((isTicked) => cart.tick([entryOf(first)], isTicked)))
  stop()
  expect(seen).toEqual([true, false, true])
  expect(sum()).toBe(first.price)
})

test('ticks made during a request are sent together in the next one', async () => {
  await filled(first, second, third)
  const requests = vi.spyOn(globalThis, 'fetch')
  await Promise.all(cart.goods.map((goods) => cart.tick([goods], true)))
  expect(requests.mock.calls.filter(([url]) => String(url).includes('/Cart/batchOperation')).length).toBeLessThan(3)
  expect(sum()).toBe(first.price + second.price + third.price)
})

test('a late response to an earlier request changes nothing in the cart', async () => {
  await filled(first, second)
  market.faults = [{ path: '/Cart/getList', kind: 'slow', milliseconds: 60, times: 1 }]
  const late = cart.load()
  await cart.tick([entryOf(second)], true)
  await late
  expect(cart.isTicked(entryOf(second))).toBe(true)
  expect(sum()).toBe(second.price)
})

test('after quick taps on a quantity, only the final number is sent', async () => {
  await filled(first)
  await cart.tick(cart.goods, true)
  for (const count of [2, 1, 2, 3]) cart.setCount(entryOf(first), count)
  expect(cart.countOf(entryOf(first))).toBe(3)
  await cart.catchUp()
  expect(entryOf(first).buy_count).toBe(3)
  expect(sum()).toBe(first.price * 3)
})

test('one step up adds three pieces of an item that is sold in threes', async () => {
  const goods = sampleNamed('需整组购买')
  await filled(goods)
  const { buy_count } = entryOf(goods)
  cart.setCount(entryOf(goods), buy_count + 3)
  await cart.catchUp()
  expect([entryOf(goods).buy_count, takeToast()]).toEqual([buy_count + 3, undefined])
})

test.each([
  ['a quantity changed offline returns to the old one before anything is ordered', 2, { kind: 'drop' as const }, '网络请求失败'],
  ['a quantity above the limit returns to the old one before anything is ordered', 999, undefined, '最多可购买'],
])('%s', async (_, count, fault, reason) => {
  await filled(first)
  await cart.tick(cart.goods, true)
  market.faults = fault ? [{ path: '/Cart/modifyBuyCountById', ...fault }] : []
  cart.setCount(entryOf(first), count)
  await checkOutCart(new FilteredCart(cart))
  expect(cart.countOf(entryOf(first))).toBe(1)
  expect(takeToast()).toContain(reason)
  expect(openCheckoutPage).not.toHaveBeenCalled()
})

test('an item can be deleted while its new quantity is being saved', async () => {
  await filled(first, second)
  cart.setCount(entryOf(first), 2)
  await cart.remove([entryOf(first).id])
  expect(cart.goods).toEqual([entryOf(second)])
  expect([cart.isSummedUp, takeToast()]).toEqual([true, undefined])
})

test("one user's last change doesn't affect the next user's cart", async () => {
  await filled(first)
  cart.setCount(entryOf(first), 3)
  await signIn('13800002220', '8888')
  const next = cartOf([...market.shoppers.values()].at(-1) as Shopper)
  next.add(first, 1)
  await cart.catchUp()
  expect(next.entries.map(({ count }) => count)).toEqual([1])
})

test('a tick that the back end refuses disappears, while others stay', async () => {
  await filled(first, second)
  market.faults = [{ path: '/Cart/batchOperation', kind: 'refuse', times: 1 }]
  await Promise.all([cart.tick([entryOf(first)], true), cart.tick([entryOf(second)], true)])
  expect([first, second].map(entryOf).map(cart.isTicked)).toEqual([false, true])
  expect(sum()).toBe(second.price)
})

test.each<[string, () => Promise<unknown>, string | undefined]>([
  ['a cart that fails to reload after a tick says so', () => cart.tick([entryOf(first)], true), '稍后'],
  ['a cart that fails to reload after a deletion says so', () => cart.remove([entryOf(first).id]), '稍后'],
  ['a cart that fails to reload without a change says nothing', () => cart.load(), undefined],
])('%s', async (_, act, toast) => {
  await filled(first, second)
  market.faults = [{ path: '/Cart/getList', kind: 'refuse', message: '稍后' }]
  await act()
  expect([takeToast(), cart.isSummedUp]).toEqual([toast, !toast])
  market.faults = []
  await cart.load()
  expect(cart.isSummedUp).toBe(true)
})

test("an item that has sold out meanwhile can't be ordered", async () => {
  await filled(first, second)
  await cart.tick(cart.goods, true)
  market.sold.set(first.pid, first.stock)
  await cart.load()
  expect(cart.list?.invalid_list.map(({ goods, invalid_reason }) => [goods.pid, invalid_reason])).toEqual([
    [first.pid, '商品已售罄'],
  ])
  await checkOutCart(new FilteredCart(cart))
  const [args] = vi.mocked(openCheckoutPage).mock.lastCall ?? []
  expect(args?.purchase).toEqual({ kind: 'cart', ids: [entryOf(second).id] })
})

test('a search finds items by name or shop, and ticks only what it shows', async () => {
  await filled(first, second, third)
  const filteredCart = new FilteredCart(cart)
  filteredCart.search(` ${first.nameZh.slice(2, -2)} `)
  expect(filteredCart.goods).toEqual([entryOf(first)])
  await cart.tick(filteredCart.goods, true)
  filteredCart.search(second.seller.nameZh)
  expect(filteredCart.goods).toContain(entryOf(second))
  filteredCart.search('没有这种东西')
  expect(filteredCart.shops).toEqual([])
  filteredCart.search('')
  expect(filteredCart.ticked).toEqual([entryOf(first)])
})

test('settling an empty selection shows a message and opens no checkout', async () => {
  await filled(first)
  await checkOutCart(new FilteredCart(cart))
  expect(takeToast()).toBe('请选择要结算的商品')
  expect(openCheckoutPage).not.toHaveBeenCalled()
})

const ofOneShop = [...new Set(cheap.map(({ seller }) => seller))]
  .map((seller) => onSaleBy(seller.id).filter((item) => isPlain(item) && quantityStepOf(item) === 1))
  .find(({ length }) => length > 20) as Goods[]

test.each([
  [20, false],
  [21, true],
])('the user must confirm an order of %s kinds from one shop: %s', async (kinds, isAsked) => {
  await filled(...ofOneShop.slice(0, kinds))
  void cart.tick(cart.goods, true)
  vi.mocked(confirmSplitParcels).mockResolvedValue(true)
  await checkOutCart(new FilteredCart(cart))
  expect(vi.mocked(confirmManyKinds).mock.lastCall?.[0].kinds).toBe(isAsked ? kinds : undefined)
  expect(openCheckoutPage).toHaveBeenCalledTimes(isAsked ? 0 : 1)
})

test('items too expensive for one parcel open no checkout without a confirmation', async () => {
  const expensive = ofOneShop.toSorted((a, b) => b.price - a.price).slice(0, 9)
  await filled(...expensive)
  await cart.tick(cart.goods, true)
  await checkOutCart(new FilteredCart(cart))
  const [args] = vi.mocked(confirmSplitParcels).mock.lastCall ?? []
  expect(Number(args?.shops[0]?.shop_price_sum)).toBeGreaterThan(2000)
  expect(openCheckoutPage).not.toHaveBeenCalled()
})

test.each([
  [true, { isOn: false, pic_type: 1 }],
  [false, { isOn: true, pic_type: 0 }],
])('photos and a common purchase exclude each other (the user chooses photos: %s)', async (wantsPhotos, left) => {
  const shared = onSale.find((item) => canShareOrder(item) && item.stock > 0) as Goods
  await filled(shared)
  await cart.tick(cart.goods, true)
  await cartAttachValueAddService(entryOf(shared).id, { ...noServices, pic_type: 1 })
  await cart.load()
  togetherPurchase.set(true)
  vi.mocked(showConfirmDialog).mockResolvedValue(wantsPhotos)
  await checkOutCart(new FilteredCart(cart))
  expect(openCheckoutPage).not.toHaveBeenCalled()
  expect({ isOn: togetherPurchase.value, pic_type: entryOf(shared).pic_type }).toEqual(left)
  await checkOutCart(new FilteredCart(cart))
  expect(openCheckoutPage).toHaveBeenCalledOnce()
})

test('a search in the cart updates the first and last items of a shop', () => {
  const list = cartList({ list: [{ list: ['相机', '镜头', '胶卷', '相机包'].map((pname, id) => ({ id, pname })) }] })
  const filteredCart = new FilteredCart({ list } as Cart)
  const names = (goods: Set<CartGoods>) => Array.from(goods, ({ pname }) => pname)
  expect([names(filteredCart.notFirst), names(filteredCart.notLast)]).toEqual([
    ['镜头', '胶卷', '相机包'],
    ['相机', '镜头', '胶卷'],
  ])
  filteredCart.search('相机')
  expect([names(filteredCart.notFirst), names(filteredCart.notLast)]).toEqual([['相机包'], ['相机']])
})
