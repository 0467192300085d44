import { autorun } from 'mobx'
import type { Socket } from 'socket.io-client'
import { beforeEach, expect, test, vi } from 'vitest'
import type { GoodsModel } from '~/api/goods'
import { collectCollect, collectGetListType1 } from '~/api/lists/collect'
import { aiSettings } from '~/api/road/sockets'
import { preferences } from '~/device/preferences'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { userStore } from '~/stores/user/user'
import { feedback } from '~/ui/feedback/feedback'
import { sampleNamed } from '~backend/catalogue/detail/samples/index'
import { type Goods, goods as onSale } from '~backend/catalogue/goods'
import { variantsOf } from '~backend/catalogue/making/variants'
import type { Fault, Market } from '~backend/market'
import { changeAnswersOf, signInAs, signInMember, useStandInBackEnd, when } from '~backend/testing'
import { feeGroupsForDisplay } from '../rules/fees'
import { specialInfoHtml } from '../sections/description/descriptionText'
import { GoodsDetailPageState } from './GoodsDetailPageState'
import { GoodsTimings } from './GoodsTimings'
import { enlargeAmazonImageUrl, GoodsPictures, imageCheckUrlKey } from './pictures/GoodsPictures'

let market: Market
beforeEach(() => {
  preferences.clear()
  market = useStandInBackEnd()
  remoteConfig.config = { login: { goods: 0 } } as typeof remoteConfig.config
})

async function pageOf({ pid }: Goods) {
  const page = new GoodsDetailPageState({ pid }, () => {})
  await page.loading.ready()
  return page
}

test('a picture that may not be shown goes, and is remembered', async () => {
  const goods = sampleNamed('部分图片不宜展示')
  const { pictures } = await pageOf(goods)
  await when(() => pictures.isChecked)
  expect([pictures.shown.length, pictures.enlarged.length]).toEqual([goods.pictures.length, goods.pictures.length])
  expect(pictures.shown.some((picture) => picture.includes('1f52a'))).toBe(false)
  market.faults = [{ host: 'socket', kind: 'drop' }]
  const again = await pageOf(goods)
  await when(() => again.pictures.isChecked)
  expect(again.pictures.shown.length).toBe(goods.pictures.length)
})

test('pictures are looked at although the quick answer did not ask for it', async () => {
  const { goods } = await pageOf(sampleNamed('部分图片不宜展示'))
  if (!goods) throw new Error('no goods')
  preferences.clear()
  const pictures = new GoodsPictures(() => goods, new GoodsTimings())
  pictures.show({ ...goods, risk_config: undefined })
  pictures.show(goods)
  await when(() => pictures.isChecked)
  expect(pictures.shown.length).toBe(goods.all_image_list.length - 1)
})

test.each([
  [{ s: 1, a: 0 }, false],
  [{ s: 0, a: 2 }, false],
  [{ s: 0, a: 3 }, true],
])('marked %j, the pictures of a goods may stay as they are: %s', (image_check, mayStay) => {
  const goods = { pid: '1', site_id: '3', risk_config: { image_check }, all_image_list: [] } as unknown as GoodsModel
  const pictures = new GoodsPictures(() => goods, new GoodsTimings())
  pictures.show(goods)
  expect(pictures.isChecked).toBe(mayStay)
  pictures.dispose()
})

test('the picture of the list stands under no other colour', async () => {
  const [first, second] = onSale.flatMap((item) => variantsOf(item)?.list.map(({ goods }) => goods) ?? [])
  const page = new GoodsDetailPageState({ pid: first?.pid ?? '', known: { pimg: 'list.jpg' } }, () => {})
  await page.loading.ready()
  const seen = [page.knownPicture]
  await page.loading.switchTo(second?.pid ?? '')
  expect([...seen, page.knownPicture]).toEqual(['list.jpg', undefined])
})

test('a place without an address is no picture, and the others keep their large ones', () => {
  const goods = { pid: '1', site_id: '3', all_image_list: ['', 'a.jpg', 'b.jpg'], big_image_list: ['', 'large a.jpg'] }
  const pictures = new GoodsPictures(() => goods as GoodsModel, new GoodsTimings())
  expect([pictures.shown, pictures.enlarged]).toEqual([
    ['a.jpg', 'b.jpg'],
    ['large a.jpg', 'b.jpg'],
  ])
})

test.each([
  ['https://a.example/x/1.jpg?w=2', '3', '/x/1.jpg?w=2'],
  ['https://b.example/I/71.SX300_.jpg', '2', '/I/71'],
  ['http://[', '3', ''],
])('%s is on site %s the picture %s', (address, siteId, key) => expect(imageCheckUrlKey(address, siteId)).toBe(key))

test('marks of a small size become those of the largest', () => {
  expect(['a._SX300_.jpg', 'a._SX342_SY445_.jpg', 'a._AC_UF100,80_.jpg', 'a.jpg'].map(enlargeAmazonImageUrl)).toEqual([
    'a._AC_UL1242_.jpg',
    'a._AC_UL1242_AC_UL1242_.jpg',
    'a._AC_UF1242,1242_.jpg',
    'a.jpg',
  ])
})

test('translated, the page reads Chinese; another colour begins untranslated', async () => {
  const goods = onSale.find((item) => item.siteId === '8' && variantsOf(item)) as Goods
  const page = await pageOf(goods)
  const { translation } = page
  translation.toggle()
  await when(() => Boolean(translation.ai?.isComplete && translation.description))
  expect(translation.ai?.detail).toContain('商品')
  expect([...(translation.spuInfo?.labels.values() ?? [])][0]).toBe('颜色')
  expect(feeGroupsForDisplay(page.goods as NonNullable<typeof page.goods>, translation.description).length).toBe(3)
  await page.loading.switchTo(variantsOf(goods)?.list.find((other) => other.goods.pid !== goods.pid)?.goods.pid ?? '')
  expect([translation.isShown, translation.ai]).toEqual([false, undefined])
})

test('other kinds of a sold-out goods are suggested once for each time that it is read', async () => {
  const page = await pageOf(sampleNamed('售罄，有其他规格'))
  const suggests = [page.suggestsVariants]
  page.forgetSuggestion()
  suggests.push(page.suggestsVariants)
  await page.loading.refresh()
  expect([...suggests, page.suggestsVariants]).toEqual([true, false, true])
})

test('what comes along with a goods is translated, too', async () => {
  const { goods, translation } = await pageOf(sampleNamed('多色图片与特典'))
  translation.toggle()
  await when(() => translation.description !== undefined)
  const texts = [goods?.ext_info?.others, translation.description].map((said) => specialInfoHtml(said))
  expect(texts).toEqual([expect.stringContaining('ポストカード'), expect.stringContaining('明信片')])
})

test('a translation tells no more of the fees than the page did', async () => {
  const { goods, translation } = await pageOf(sampleNamed('费用无明细，价值较高'))
  if (!goods) throw new Error('no goods')
  const before = feeGroupsForDisplay(goods)
  translation.toggle()
  await when(() => translation.description !== undefined)
  expect(feeGroupsForDisplay(goods, translation.description)).toEqual(before)
})

test.each([
  ['arrives', []],
  ['fails', [{ path: '/Translate/getGoodsDetailZh', kind: 'error' } as const]],
])('signing in changes the fees of a translated bill, also where a newer translation %s', async (_, faults) => {
  userStore.logOutLocally()
  const page = await pageOf(onSale.find(({ siteId }) => siteId === '8') as Goods)
  const { translation } = page
  const bill = () => page.goods && feeGroupsForDisplay(page.goods, translation.description)
  translation.toggle()
  await when(() => Boolean(translation.description))
  const { goods } = page
  const before = bill()
  market.faults = faults
  await signInMember(market)
  await when(() => page.goods !== goods)
  expect(bill()).not.toEqual(before)
  if (!faults.length) await when(() => Boolean(translation.description?.introduce_group.length))
  expect(bill()).toEqual(page.goods && feeGroupsForDisplay(page.goods))
})

test('only the first translation says that it failed, and not one that the page asks for again by itself', async () => {
  const page = await pageOf(onSale.find(({ siteId }) => siteId === '8') as Goods)
  const { translation } = page
  const refusal: Fault = { path: '/Translate/getGoodsDetailZh', kind: 'refuse', times: 1, message: '翻译繁忙' }
  market.faults = [refusal]
  translation.toggle()
  await when(() => feedback.toast?.text === '翻译繁忙')
  feedback.toast = undefined
  translation.toggle()
  translation.toggle()
  await when(() => Boolean(translation.description))
  market.faults = [{ ...refusal, times: 1 }]
  await page.loading.load()
  await when(() => !market.faults.length)
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(feedback.toast).toBeUndefined()
})

test('the translation goes off and on without being asked for again, also while it is on its way', async () => {
  const { translation } = await pageOf(onSale.find(({ siteId }) => siteId === '8') as Goods)
  const requests = vi.spyOn(globalThis, 'fetch')
  const connections = vi.spyOn(aiSettings, 'connect')
  for (let taps = 0; taps < 3; taps++) translation.toggle()
  await when(() => Boolean(translation.ai?.isComplete && translation.description))
  for (let taps = 0; taps < 2; taps++) translation.toggle()
  const asked = [requests, connections].map(({ mock }) =>
    mock.calls.filter(([address]) => /getGoodsDetailZh|\/ai$/.test(String(address))),
  )
  expect(asked.map(({ length }) => length)).toEqual([1, 1])
})

test('a translation stays until there is a newer one, whatever becomes of that', async () => {
  const { translation } = await pageOf(onSale.find(({ siteId }) => siteId === '8') as Goods)
  translation.toggle()
  await when(() => Boolean(translation.ai?.isComplete))
  const before = translation.ai
  market.faults = [{ path: '/ai/translate', kind: 'error', times: 1 }]
  translation.writeAnew()
  await when(() => !translation.isWriting)
  expect(translation.ai).toBe(before)
  translation.writeAnew()
  expect(translation.ai).toBe(before)
  await when(() => translation.ai !== before)
  expect(translation.ai?.isComplete).toBe(true)
})

test('a translation that came back without words is asked for again', async () => {
  const { translation } = await pageOf(onSale.find(({ siteId }) => siteId === '8') as Goods)
  const on = (name: string, hear: (piece: string) => void) => void (/detail|base_info/.test(name) && setTimeout(hear, 0, 'EOF'))
  vi.spyOn(aiSettings, 'connect').mockResolvedValueOnce({ on, emit() {}, close() {} } as unknown as Socket)
  translation.toggle()
  await when(() => Boolean(translation.ai?.isComplete))
  expect(translation.ai?.detail).toBe('')
  for (let taps = 0; taps < 2; taps++) translation.toggle()
  await when(() => Boolean(translation.ai?.isComplete))
  expect(translation.ai?.detail).toContain('商品')
})

test('options that a site tells late show, translated or not', async () => {
  const page = await pageOf(sampleNamed('规格稍后才到'))
  const shown = () => [...(page.translation.spuInfo?.labels.values() ?? [])][0]
  expect(shown()).toBe('颜色')
  page.translation.toggle()
  await when(() => Boolean(page.translation.description))
  expect(shown()).toBe('颜色')
})

test('what the reply leaves out comes by itself, and changes what belongs to it', async () => {
  const page = await pageOf(sampleNamed('另有更合适的商品，运费待查'))
  await vi.waitUntil(() => page.parts.seller && page.parts.shippingFee && page.goods?.async_fetch?.to_another?.action)
  expect(page.goods).toMatchObject({
    shop_in_jp: { in_jp: 1 },
    async_fetch: { authenticate_info: { enable: true } },
    shipping_fee_jp: page.parts.shippingFee?.shipping_fee_jp,
  })
  await vi.waitUntil(() => page.more.related?.length && page.more.recommended?.items.length)
})

test('other goods that failed to come are asked for again with this one, and else stay as they are', async () => {
  market.faults = ['/Goods/relation', '/api/i2i'].map((path) => ({ path, kind: 'error' }))
  const { more, loading } = await pageOf(onSale[0] as Goods)
  await when(() => Boolean(more.related && more.recommended?.failure))
  expect(more.related).toEqual([])
  market.faults = []
  await loading.refresh()
  await when(() => Boolean(more.related?.length && more.recommended?.items.length))
  const { related, recommended } = more
  const requests = vi.spyOn(globalThis, 'fetch')
  await loading.refresh()
  expect(requests.mock.calls.filter(([address]) => String(address).includes('/Goods/relation'))).toEqual([])
  expect([more.related, more.recommended]).toEqual([related, recommended])
})

test('a goods that another window has made a favourite becomes one here too', async () => {
  await signInAs('13800001110')
  const page = await pageOf(onSale[0] as Goods)
  await collectCollect({ type: 1, value: page.pid })
  await page.favourite.toggleGoods()
  expect(page.favourite.isGoodsKept).toBe(true)
  await page.favourite.toggleGoods()
  expect(await collectGetListType1({ page: 1 })).toEqual([])
})

test('what was said on a slow site follows the goods', async () => {
  const page = await pageOf(sampleNamed('另有更合适的商品，运费待查'))
  await when(() => page.parts.awaited.has('comments') && page.parts.awaited.has('questions'))
  expect([page.goods?.comment?.comment_third, page.goods?.ask_third]).toEqual([undefined, undefined])
  await when(() => page.parts.awaited.size === 0)
  expect(page.goods?.comment?.comment_third?.list.length).toBeGreaterThan(0)
  expect(page.goods?.ask_third?.can_send_ask).toBe(true)
})

test('questions are awaited from an incomplete first reply on, though it brings an empty list of them', async () => {
  changeAnswersOf('/Goods/detail', (goods, address) => {
    const fetch_one_more = address.includes('fetch_one_more=0') ? 1 : 0
    return { ...goods, others: { ...(goods.others as object), fetch_one_more }, ask_third: { list: [] } }
  })
  const page = new GoodsDetailPageState({ pid: sampleNamed('另有更合适的商品，运费待查').pid }, () => {})
  const seen = new Set<string>()
  const stop = autorun(() => {
    if (page.goods) seen.add(page.goods.ask_third ? 'told' : page.parts.awaits('questions') ? 'awaited' : 'none')
  })
  await when(() => page.goods?.ask_third !== undefined)
  stop()
  expect([...seen]).toEqual(['awaited', 'told'])
})
