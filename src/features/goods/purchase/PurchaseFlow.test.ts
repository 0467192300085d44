import { runInAction } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { cartGetCartNum } from '~/api/checkout/cartNum'
import { noServices, serviceOptions } from '~/api/checkout/serviceKinds'
import type { GoodsModel } from '~/api/goods'
import { largeChoices } from '~/api/goods/codes'
import { goodsSpuInfo } from '~/api/goods/spu'
import { preferences } from '~/device/preferences'
import { openCheckoutPage } from '~/features/checkout/openers'
import { showServicesSheet } from '~/features/services/openers'
import { appParts } from '~/navigation/appParts'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { sampleNamed } from '~backend/catalogue/detail/samples'
import { variantsOf } from '~backend/catalogue/generators/variants'
import { type Goods, goods as onSale } from '~backend/catalogue/goods'
import { changeResponsesOf, signInAs, startMockBackEnd } from '~backend/testing'
import { openLargeGoodsFreightPage, showBargainSheet, showGoodsBuyPanel, showLargeGoodsDialog, startBidFlow } from '../openers'
import { pageOf } from '../testing'
import { BuyPanel } from './BuyPanel'
import { addItemToCart, bargain, bid, buy, buyNow } from './purchase'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/features/checkout/openers'))
vi.mock(import('~/features/services/openers'))
vi.mock(import('../openers'))
vi.mock('~/ui/text/html/HtmlContentView', () => ({ HtmlContentView: () => null }))

let market: ReturnType<typeof startMockBackEnd>
beforeEach(async () => {
  vi.resetAllMocks()
  preferences.clear()
  market = startMockBackEnd()
  remoteConfig.config = { login: { goods: 0 } } as typeof remoteConfig.config
  await signInAs('13800001110')
})

const single = onSale.find((item) => item.siteId === '3' && item.stock > 0 && !variantsOf(item)) as Goods
const coloured = onSale.find(
  (item) => item.siteId === '8' && (variantsOf(item)?.list.filter(({ goods }) => goods.stock > 3).length ?? 0) > 2,
) as Goods
const perhapsLarge = sampleNamed('可能是大件商品')

test('an item enters the cart only once, and only after services are chosen', async () => {
  const page = await pageOf(single)
  await addItemToCart(page)
  expect(await cartGetCartNum({})).toBe(0)
  vi.mocked(showServicesSheet).mockResolvedValue(noServices)
  await Promise.all([addItemToCart(page), addItemToCart(page)])
  expect([await cartGetCartNum({}), takeToast()]).toEqual([1, '成功加入购物袋'])
})

test('declining any warning ends the purchase', async () => {
  const page = await pageOf(sampleNamed('易混淆，卖家在海外，风险提示'))
  vi.mocked(showServicesSheet).mockResolvedValue(noServices)
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(false)
  await buyNow(page)
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(true).mockResolvedValueOnce(false)
  await buyNow(page)
  expect([vi.mocked(showConfirmDialog).mock.calls.length, vi.mocked(openCheckoutPage).mock.calls.length]).toEqual([3, 0])
  vi.mocked(showConfirmDialog).mockResolvedValue(true)
  await buyNow(page)
  expect(openCheckoutPage).toHaveBeenCalledOnce()
})

test.each([
  ["leaving the question about an item's size open opens no checkout", undefined, true, 0],
  ['declining the freight of a large item opens no checkout', largeChoices.large, undefined, 0],
  ['accepting the freight of a large item opens the checkout', largeChoices.large, true, 1],
  ['an item that the user calls small is bought without a word about its freight', largeChoices.usual, undefined, 1],
])('%s', async (_, answer, accepts, bought) => {
  const page = await pageOf(perhapsLarge)
  vi.mocked(showServicesSheet).mockResolvedValue({ ...noServices, pic_type: 1 })
  vi.mocked(showLargeGoodsDialog).mockResolvedValue(answer)
  vi.mocked(openLargeGoodsFreightPage).mockResolvedValue(accepts)
  await buyNow(page)
  expect(openCheckoutPage).toHaveBeenCalledTimes(bought)
  expect(vi.mocked(openLargeGoodsFreightPage).mock.calls.length).toBeLessThanOrEqual(1)
})

test('statistics count a purchase that ends at the freight of a large item', async () => {
  const page = await pageOf(sampleNamed('大件商品'))
  vi.mocked(showServicesSheet).mockResolvedValue(noServices)
  await buyNow(page)
  expect([market.statistics.filter(({ mt }) => mt === 'buy_now').length, vi.mocked(openCheckoutPage).mock.calls.length]).toEqual([
    1, 0,
  ])
})

test('the variant and services chosen in the panel are bought without another question', async () => {
  const page = await pageOf(coloured)
  vi.mocked(showGoodsBuyPanel).mockImplementation(async ({ goods, buysNow }) => {
    const panel = new BuyPanel(page, goods, buysNow)
    const other = variantsOf(coloured)?.list.find(({ goods }) => goods.pid !== coloured.pid && goods.stock > 3)
    for (const { key } of panel.groups) {
      const index = other?.[key === 'color' ? 'colour' : 'size'] ?? 0
      if (!panel.groups.find((group) => group.key === key)?.options[index]?.isChosen) await panel.choose(key, index)
    }
    expect(panel.goods.pid).toBe(other?.goods.pid)
    return { ...(panel.confirm() as NonNullable<ReturnType<typeof panel.confirm>>), services: { ...noServices, pic_type: 1 } }
  })
  await buyNow(page)
  expect(showServicesSheet).not.toHaveBeenCalled()
  const [args] = vi.mocked(openCheckoutPage).mock.calls[0] ?? []
  expect(args?.purchase).toMatchObject({ kind: 'buyNow', pid: page.pid, buy_count: 1 })
  expect(page.pid).not.toBe(coloured.pid)
})

test('a sold-out variant still opens the panel of variants and the bargain sheet', async () => {
  const page = await pageOf(sampleNamed('售罄，有其他规格'))
  await buy(page)
  await bargain(page)
  expect(showGoodsBuyPanel).toHaveBeenCalledOnce()
  expect(showBargainSheet).toHaveBeenCalledOnce()
})

test.each([
  ['the bargain sheet lets the user pay for an item that can be bought', single, true],
  ["the bargain sheet takes no payment for an item that can't be bought", sampleNamed('暂不支持购买'), false],
])('%s', async (_, goods, isBuyable) => {
  const page = await pageOf(goods)
  await bargain(page)
  expect(vi.mocked(showBargainSheet).mock.lastCall?.[0].isBuyable()).toBe(isBuyable)
})

test.each([
  ['an item without options can be bought', { labels: {}, goods_list: [] }],
  [
    'an item can be bought if one of its labels has no options',
    { labels: { size: '尺码', gift: '赠品' }, values: { size: ['S'] }, goods_list: [{ pid: coloured.pid, size: 0 }] },
  ],
])('%s', async (_, spu) => {
  const page = await pageOf(coloured)
  const goods = { ...page.goods, spu_info: goodsSpuInfo(spu) } as GoodsModel
  page.loading.updateResponse(coloured.pid, goods)
  expect(new BuyPanel(page, goods, true).confirm()?.goods.pid).toBe(coloured.pid)
})

test('a purchase waits for variants that the site sends late', async () => {
  changeResponsesOf('/Goods/detail', (goods) => ({
    ...goods,
    async_fetch: { ...(goods.async_fetch as object), spu: 1 },
    spu_info: null,
  }))
  const page = await pageOf(coloured)
  await addItemToCart(page)
  expect(showGoodsBuyPanel).toHaveBeenCalledOnce()
  expect(showServicesSheet).not.toHaveBeenCalled()
})

test('the panel confirms nothing while an option is missing', async () => {
  const page = await pageOf(coloured)
  const panel = new BuyPanel(page, page.goods as NonNullable<typeof page.goods>, false)
  expect(panel.canConfirm).toBe(true)
  const [{ key, options }] = panel.groups as [(typeof panel.groups)[number]]
  await panel.choose(
    key,
    options.findIndex(({ isChosen }) => isChosen),
  )
  expect([panel.canConfirm, panel.confirm(), takeToast()]).toEqual([false, undefined, '请完善所有选项'])
})

test('an option shows a colour only if the back end sends a valid one', async () => {
  const page = await pageOf(coloured)
  const [[key, names = []] = ['']] = page.goods?.spu_info?.values ?? []
  const colours = ['#7F102030', 'red?'].map((colour, index) => [names[index] ?? '', colour] as const)
  runInAction(() => (page.moreGoods.colours = { color_label: [key], color_vals: new Map(colours) }))
  const panel = new BuyPanel(page, page.goods as NonNullable<typeof page.goods>, false)
  expect(panel.groups[0]?.options.slice(0, 2).map(({ swatch }) => swatch)).toEqual(['#1020307F', undefined])
})

test('a translated panel stays translated when another variant is chosen', async () => {
  const page = await pageOf(coloured)
  page.translation.toggle()
  await vi.waitFor(() => expect(page.translation.description).toBeDefined())
  const panel = new BuyPanel(page, page.goods as NonNullable<typeof page.goods>, true)
  const titles = () => panel.groups.map(({ title }) => title)
  const inChinese = titles()
  const [{ key, options }] = panel.groups as [(typeof panel.groups)[number]]
  await panel.choose(
    key,
    options.findIndex(({ isAvailable, isChosen }) => isAvailable && !isChosen),
  )
  expect([titles(), page.translation.isShown]).toEqual([inChinese, false])
})

test('a second tap loads a variant that had failed to load', async () => {
  const page = await pageOf(coloured)
  const panel = new BuyPanel(page, page.goods as NonNullable<typeof page.goods>, true)
  const [{ key, options }] = panel.groups as [(typeof panel.groups)[number]]
  const other = options.findIndex(({ isChosen, isAvailable }) => isAvailable && !isChosen)
  market.faults = [{ path: '/Goods/detail', kind: 'error', times: 1 }]
  await panel.choose(key, other)
  expect([panel.canConfirm, panel.goods.pid]).toEqual([false, coloured.pid])
  await panel.choose(key, other)
  expect([panel.canConfirm, panel.groups[0]?.options[other]?.isChosen]).toEqual([true, true])
})

test.each([
  [2, '此商品最少加购3件'],
  [13, '没有更多库存啦~'],
])('a quantity of %s is refused: %s', async (count, words) => {
  const page = await pageOf(sampleNamed('需整组购买'))
  const panel = new BuyPanel(page, page.goods as NonNullable<typeof page.goods>, true)
  expect([panel.quantity, panel.changeQuantity(count), panel.quantity, takeToast()]).toEqual([3, false, 3, words])
})

test('an item that sold out during the checkout says so afterwards', async () => {
  const page = await pageOf(single)
  vi.mocked(showServicesSheet).mockResolvedValue(noServices)
  vi.mocked(openCheckoutPage).mockImplementation(async () => void market.sold.set(single.pid, single.stock))
  await buyNow(page)
  await vi.waitFor(() => expect(page.goods?.stock).toBe(0))
})

test('large items are bought without services, and the user is asked about their size only once', async () => {
  const page = await pageOf(perhapsLarge)
  vi.mocked(showServicesSheet).mockResolvedValue({ ...noServices, pic_type: 1 })
  vi.mocked(showLargeGoodsDialog).mockResolvedValue(largeChoices.large)
  vi.mocked(openLargeGoodsFreightPage).mockResolvedValue(true)
  for (const _ of ['at first', 'again']) await buyNow(page)
  await buyNow(await pageOf(perhapsLarge))
  expect(showLargeGoodsDialog).toHaveBeenCalledOnce()
  const bought = vi.mocked(openCheckoutPage).mock.calls.map(([{ purchase }]) => purchase)
  const withoutServices = expect.objectContaining({ vas_options: serviceOptions(noServices) })
  expect(bought).toEqual([withoutServices, withoutServices, withoutServices])
})

test('after declining the freight of a large item, the next attempt shows it again', async () => {
  vi.mocked(showServicesSheet).mockResolvedValue(noServices)
  vi.mocked(showLargeGoodsDialog).mockResolvedValue(largeChoices.large)
  for (const _ of ['at first', 'again']) await addItemToCart(await pageOf(perhapsLarge))
  expect([vi.mocked(openLargeGoodsFreightPage).mock.calls.length, await cartGetCartNum({})]).toEqual([2, 0])
})

test('the bargain sheet asks about the size of an item only once', async () => {
  vi.mocked(showServicesSheet).mockResolvedValue(noServices)
  vi.mocked(showLargeGoodsDialog).mockResolvedValue(largeChoices.usual)
  vi.mocked(showBargainSheet).mockImplementation(async ({ goods, askForServices }) => {
    for (const _ of ['at first', 'again']) expect(await askForServices({ goods })).toEqual(noServices)
  })
  await bargain(await pageOf(perhapsLarge))
  expect(showLargeGoodsDialog).toHaveBeenCalledOnce()
})

test("a member's first bid after signing in explains freight collect instead", async () => {
  userStore.logOutLocally()
  const page = await pageOf(sampleNamed('会员可直接购买'))
  const sheets = () => vi.mocked(startBidFlow).mock.calls.length
  const opened: number[] = []
  for (const signIn of [async () => {}, () => signInAs('13800001111'), async () => {}]) {
    appParts.signIn = async () => void (await signIn())
    await bid(page)
    opened.push(sheets())
  }
  expect(opened).toEqual([0, 0, 1])
})
