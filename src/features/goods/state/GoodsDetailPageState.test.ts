import { autorun } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import type { GoodsModel } from '~/api/goods'
import { collectCollect, collectGetListType1 } from '~/api/lists/collect'
import { siteIds } from '~/api/sellers/siteIds'
import { preferences } from '~/device/preferences'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { imageRisk } from '~/stores/search/imageRisk'
import { feedback } from '~/ui/feedback/feedback'
import { takeToast } from '~/ui/feedback/testing'
import { sampleNamed } from '~backend/catalogue/detail/samples/index'
import { showsKnife } from '~backend/catalogue/generators/photos'
import { variantsOf } from '~backend/catalogue/generators/variants'
import { type Goods, goods as onSale } from '~backend/catalogue/goods'
import type { Market } from '~backend/market'
import { changeResponsesOf, signInAs, signInMember, startMockBackEnd, waitUntil } from '~backend/testing'
import { pageOf } from '../testing'
import { GoodsDetailPageState } from './GoodsDetailPageState'
import { GoodsTimings } from './GoodsTimings'
import { enlargeAmazonImageUrl, GoodsPictures, imageCheckUrlKey } from './pictures/GoodsPictures'

let market: Market
beforeEach(() => {
  preferences.clear()
  market = startMockBackEnd()
  remoteConfig.config = { login: { goods: 0 } } as typeof remoteConfig.config
})

test('a risky picture disappears, and stays away even if the next check fails', async () => {
  const goods = sampleNamed('部分图片不宜展示')
  const { pictures } = await pageOf(goods)
  await waitUntil(() => pictures.isChecked)
  expect([pictures.urls.length, pictures.enlarged.length]).toEqual([goods.pictures.length, goods.pictures.length])
  expect(pictures.urls.some((picture) => picture.includes('1f52a'))).toBe(false)
  market.faults = [{ host: 'socket', kind: 'drop' }]
  const again = await pageOf(goods)
  await waitUntil(() => again.pictures.isChecked)
  expect(again.pictures.urls.length).toBe(goods.pictures.length)
})

test('a knife is hidden in lists and on its page, even after a failed check', async () => {
  const knife = onSale.find(({ siteId, pictures }) => siteId === siteIds.mercari && showsKnife(pictures[0])) as Goods
  const seen = async () => {
    const { pictures } = await pageOf(knife)
    await waitUntil(() => pictures.isChecked)
    return [...pictures.urls, pictures.cover]
  }
  expect(await seen()).toEqual([undefined])
  expect(imageRisk.isRisky({ pid: knife.pid })).toBe(true)
  preferences.clear()
  market.faults = [{ host: 'socket', kind: 'drop' }]
  expect(await seen()).toEqual([undefined])
})

test('pictures are checked even if only the second response asks for it', async () => {
  const { goods } = await pageOf(sampleNamed('部分图片不宜展示'))
  if (!goods) throw new Error('no goods')
  preferences.clear()
  const pictures = new GoodsPictures(() => goods, new GoodsTimings())
  pictures.applyGoods({ ...goods, risk_config: undefined })
  pictures.applyGoods(goods)
  await waitUntil(() => pictures.isChecked)
  expect(pictures.urls.length).toBe(goods.all_image_list.length - 1)
})

test.each([
  [{ s: 1, a: 0 }, false],
  [{ s: 0, a: 2 }, false],
  [{ s: 0, a: 3 }, true],
])('pictures with the mark %j are shown without a check: %s', (image_check, mayStay) => {
  const goods = { pid: '1', site_id: '3', risk_config: { image_check }, all_image_list: [] } as unknown as GoodsModel
  const pictures = new GoodsPictures(() => goods, new GoodsTimings())
  pictures.applyGoods(goods)
  expect(pictures.isChecked).toBe(mayStay)
  pictures.dispose()
})

test("the picture from the list isn't shown for another variant", async () => {
  const [first, second] = onSale.flatMap((item) => variantsOf(item)?.list.map(({ goods }) => goods) ?? [])
  const page = new GoodsDetailPageState({ pid: first?.pid ?? '', preview: { pimg: 'list.jpg' } }, () => {})
  await page.loading.waitForGoods()
  const seen = [page.previewPicture]
  await page.loading.switchTo(second?.pid ?? '')
  expect([...seen, page.previewPicture]).toEqual(['list.jpg', undefined])
})

test('a picture without a URL is left out, and others keep their large versions', () => {
  const goods = { pid: '1', site_id: '3', all_image_list: ['', 'a.jpg', 'b.jpg'], big_image_list: ['', 'large a.jpg'] }
  const pictures = new GoodsPictures(() => goods as GoodsModel, new GoodsTimings())
  expect([pictures.urls, pictures.enlarged]).toEqual([
    ['a.jpg', 'b.jpg'],
    ['large a.jpg', 'b.jpg'],
  ])
})

test.each([
  ['https://a.example/x/1.jpg?w=2', '3', '/x/1.jpg?w=2'],
  ['https://b.example/I/71.SX300_.jpg', '2', '/I/71'],
  ['http://[', '3', ''],
])('the picture %s on site %s has the key "%s"', (url, siteId, key) => expect(imageCheckUrlKey(url, siteId)).toBe(key))

test('the URL of an Amazon picture of any size becomes that of the largest', () => {
  expect(['a._SX300_.jpg', 'a._SX342_SY445_.jpg', 'a._AC_UF100,80_.jpg', 'a.jpg'].map(enlargeAmazonImageUrl)).toEqual([
    'a._AC_UL1242_.jpg',
    'a._AC_UL1242_AC_UL1242_.jpg',
    'a._AC_UF1242,1242_.jpg',
    'a.jpg',
  ])
})

test('other variants of a sold-out item are suggested once after each reload', async () => {
  const page = await pageOf(sampleNamed('售罄，有其他规格'))
  const suggests = [page.suggestsVariants]
  page.forgetSuggestion()
  suggests.push(page.suggestsVariants)
  await page.loading.refresh()
  expect([...suggests, page.suggestsVariants]).toEqual([true, false, true])
})

test.each([
  ['an item that is held for the user', true, ['unknown', 'held']],
  ['another sold-out item', false, ['unknown', 'sold out']],
])('%s never shows another state, even during a reload', async (_, isHeld, states) => {
  const orders = await signInMember(market)
  const pid = orders.all.find(({ stage }) => stage === 'unpaid')?.items[0]?.goods.pid ?? ''
  changeResponsesOf('/Goods/detail', (goods) => ({ ...goods, stock: 0 }))
  const page = new GoodsDetailPageState({ pid: isHeld ? pid : (onSale.find((goods) => goods.pid !== pid)?.pid ?? '') }, () => {})
  const seen: string[] = []
  const stop = autorun(() => {
    if (page.goods) seen.push(page.isSoldOut ? 'sold out' : page.parts.mayBeHeld ? 'unknown' : 'held')
  })
  const isDone = () => !page.loading.isLoading && !page.parts.loadingParts.has('unpaidOrder')
  await waitUntil(isDone)
  await page.loading.refresh()
  await waitUntil(isDone)
  stop()
  expect(seen.filter((state, index) => state !== seen[index - 1])).toEqual(states)
})

test('parts that the first response lacks load by themselves and update the item', async () => {
  const page = await pageOf(sampleNamed('另有更合适的商品，运费待查'))
  await vi.waitUntil(() => page.parts.seller && page.parts.shippingFee && page.goods?.async_fetch?.to_another?.action)
  expect(page.goods).toMatchObject({
    shop_in_jp: { in_jp: 1 },
    async_fetch: { authenticate_info: { enable: true } },
    shipping_fee_jp: page.parts.shippingFee?.shipping_fee_jp,
  })
  await vi.waitUntil(() => page.moreGoods.related?.length && page.moreGoods.recommended?.items.length)
})

test('an incomplete item is requested again until it is complete', async () => {
  const completeness = [false, false, true]
  changeResponsesOf('/Goods/detail', (goods) => ({
    ...goods,
    others: { ...(goods.others as object), fetch_one_more: !completeness.shift() },
  }))
  const { loading } = await pageOf(onSale[0] as Goods)
  await vi.waitUntil(() => !completeness.length)
  expect(loading.hasGivenUp).toBe(false)
})

test('reloading an item also reloads related items, but only if they had failed', async () => {
  market.faults = ['/Goods/relation', '/api/i2i'].map((path) => ({ path, kind: 'error' }))
  const { moreGoods, loading } = await pageOf(onSale[0] as Goods)
  await waitUntil(() => Boolean(moreGoods.related && moreGoods.recommended?.failure))
  expect(moreGoods.related).toEqual([])
  market.faults = []
  await loading.refresh()
  await waitUntil(() => Boolean(moreGoods.related?.length && moreGoods.recommended?.items.length))
  const { related, recommended } = moreGoods
  const requests = vi.spyOn(globalThis, 'fetch')
  await loading.refresh()
  expect(requests.mock.calls.filter(([url]) => String(url).includes('/Goods/relation'))).toEqual([])
  expect([moreGoods.related, moreGoods.recommended]).toEqual([related, recommended])
})

test('an item that another window has made a favourite becomes one here, too', async () => {
  await signInAs('13800001110')
  const page = await pageOf(onSale[0] as Goods)
  await collectCollect({ type: 1, value: page.pid })
  await page.favourite.toggleGoods()
  expect(page.favourite.isGoodsFavourite).toBe(true)
  await page.favourite.toggleGoods()
  expect(await collectGetListType1({ page: 1 })).toEqual([])
})

test('each tap on the heart counts on a slow connection, and a refusal undoes it', async () => {
  await signInAs('13800001110')
  const { favourite } = await pageOf(onSale[0] as Goods)
  market.faults = [{ path: '/Collect/collect', kind: 'slow', milliseconds: 100, times: 1 }]
  const first = favourite.toggleGoods()
  await waitUntil(() => favourite.isGoodsFavourite === true)
  expect(feedback.loading).toBeUndefined()
  await Promise.all([first, favourite.toggleGoods()])
  expect([favourite.isGoodsFavourite, await collectGetListType1({ page: 1 })]).toEqual([false, []])

  market.faults = [{ path: '/Collect/collect', kind: 'refuse', message: '收藏已满' }]
  await favourite.toggleGoods()
  expect([favourite.isGoodsFavourite, takeToast()]).toEqual([false, '收藏已满'])
})

test('reviews and questions from a slow site appear after the item', async () => {
  market.faults = ['/Post/getThirdCommentList', '/Post/getThirdGoodsAskList'].map((path) => ({
    path,
    kind: 'slow',
    milliseconds: 50,
  }))
  const page = await pageOf(sampleNamed('另有更合适的商品，运费待查'))
  await waitUntil(() => page.parts.loadingParts.has('comments') && page.parts.loadingParts.has('questions'))
  expect([page.goods?.comment?.comment_third, page.goods?.ask_third]).toEqual([undefined, undefined])
  await waitUntil(() => page.parts.loadingParts.size === 0)
  expect(page.goods?.comment?.comment_third?.list.length).toBeGreaterThan(0)
  expect(page.goods?.ask_third?.can_send_ask).toBe(true)
})

test('questions show as loading from the first response on, though its list is empty', async () => {
  changeResponsesOf('/Goods/detail', (goods, url) => {
    const fetch_one_more = url.includes('fetch_one_more=0') ? 1 : 0
    return { ...goods, others: { ...(goods.others as object), fetch_one_more }, ask_third: { list: [] } }
  })
  const page = new GoodsDetailPageState({ pid: sampleNamed('另有更合适的商品，运费待查').pid }, () => {})
  const seen = new Set<string>()
  const stop = autorun(() => {
    if (page.goods) seen.add(page.goods.ask_third ? 'told' : page.parts.isAwaiting('questions') ? 'awaited' : 'none')
  })
  await waitUntil(() => page.goods?.ask_third !== undefined)
  stop()
  expect([...seen]).toEqual(['awaited', 'told'])
})
