import type { Socket } from 'socket.io-client'
import { beforeEach, expect, test, vi } from 'vitest'
import { aiSettings } from '~/api/client/sockets'
import { delay } from '~/device/clock'
import { preferences } from '~/device/preferences'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { userStore } from '~/stores/user/user'
import { takeToast } from '~/ui/feedback/testing'
import { sampleNamed } from '~backend/catalogue/detail/samples/index'
import { variantsOf } from '~backend/catalogue/generators/variants'
import { type Goods, goods as onSale } from '~backend/catalogue/goods'
import type { Fault, Market } from '~backend/market'
import { signInMember, startMockBackEnd, waitUntil } from '~backend/testing'
import { feeGroupsForDisplay } from '../rules/fees'
import { specialInfoHtml } from '../sections/description/descriptionText'
import { pageOf } from '../testing'

let market: Market
beforeEach(() => {
  preferences.clear()
  market = startMockBackEnd()
  remoteConfig.config = { login: { goods: 0 } } as typeof remoteConfig.config
})

const clothes = onSale.find(({ siteId }) => siteId === '8') as Goods

test('the translated page is in Chinese, and another variant starts untranslated', async () => {
  const goods = onSale.find((item) => item.siteId === '8' && variantsOf(item)) as Goods
  const page = await pageOf(goods)
  const { translation } = page
  translation.toggle()
  await waitUntil(() => Boolean(translation.ai?.isComplete && translation.description))
  expect(translation.ai?.detail).toContain('商品')
  expect([...(translation.spuInfo?.labels.values() ?? [])][0]).toBe('颜色')
  expect(feeGroupsForDisplay(page.goods as NonNullable<typeof page.goods>, translation.description).length).toBe(3)
  await page.loading.switchTo(variantsOf(goods)?.list.find((other) => other.goods.pid !== goods.pid)?.goods.pid ?? '')
  expect([translation.isShown, translation.ai]).toEqual([false, undefined])
})

test('the special information of an item is translated, too', async () => {
  const { goods, translation } = await pageOf(sampleNamed('多色图片与特典'))
  translation.toggle()
  await waitUntil(() => translation.description !== undefined)
  const texts = [goods?.ext_info?.others, translation.description].map((info) => specialInfoHtml(info))
  expect(texts).toEqual([expect.stringContaining('ポストカード'), expect.stringContaining('明信片')])
})

test('a translated page lists the same fees as before', async () => {
  const { goods, translation } = await pageOf(sampleNamed('费用无明细，价值较高'))
  if (!goods) throw new Error('no goods')
  const billBefore = feeGroupsForDisplay(goods)
  translation.toggle()
  await waitUntil(() => translation.description !== undefined)
  expect(feeGroupsForDisplay(goods, translation.description)).toEqual(billBefore)
})

test.each([
  ['signing in updates translated fees', []],
  [
    'signing in updates translated fees even if the new translation fails',
    [{ path: '/Translate/getGoodsDetailZh', kind: 'error' } as const],
  ],
])('%s', async (_, faults) => {
  userStore.logOutLocally()
  const page = await pageOf(clothes)
  const { translation } = page
  const bill = () => page.goods && feeGroupsForDisplay(page.goods, translation.description)
  translation.toggle()
  await waitUntil(() => Boolean(translation.description))
  const { goods } = page
  const billBefore = bill()
  market.faults = faults
  await signInMember(market)
  await waitUntil(() => page.goods !== goods)
  expect(bill()).not.toEqual(billBefore)
  if (!faults.length) await waitUntil(() => Boolean(translation.description?.introduce_group.length))
  expect(bill()).toEqual(page.goods && feeGroupsForDisplay(page.goods))
})

test('a failed translation shows a message, unless the page requested it by itself', async () => {
  const page = await pageOf(clothes)
  const { translation } = page
  const refusal: Fault = { path: '/Translate/getGoodsDetailZh', kind: 'refuse', times: 1, message: '翻译繁忙' }
  market.faults = [refusal]
  translation.toggle()
  await vi.waitFor(() => expect(takeToast()).toBe('翻译繁忙'))
  takeToast()
  translation.toggle()
  translation.toggle()
  await waitUntil(() => Boolean(translation.description))
  market.faults = [{ ...refusal, times: 1 }]
  await page.loading.load()
  await waitUntil(() => !market.faults.length)
  await delay(50)
  expect(takeToast()).toBeUndefined()
})

test('a failed translation shows no message after the page has closed', async () => {
  const page = await pageOf(clothes)
  market.faults = [{ path: '/Translate/getGoodsDetailZh', kind: 'refuse', times: 1 }]
  takeToast()
  page.translation.toggle()
  page.dispose()
  await waitUntil(() => !market.faults.length)
  await delay(50)
  expect(takeToast()).toBeUndefined()
})

test('turning the translation off and on sends no further request', async () => {
  const { translation } = await pageOf(clothes)
  const requests = vi.spyOn(globalThis, 'fetch')
  const connections = vi.spyOn(aiSettings, 'connect')
  for (let taps = 0; taps < 3; taps++) translation.toggle()
  await waitUntil(() => Boolean(translation.ai?.isComplete && translation.description))
  for (let taps = 0; taps < 2; taps++) translation.toggle()
  const calls = [requests, connections].map(({ mock }) =>
    mock.calls.filter(([url]) => /getGoodsDetailZh|\/ai$/.test(String(url))),
  )
  expect(calls.map(({ length }) => length)).toEqual([1, 1])
})

test('a translation stays until a newer one is complete, even if that fails', async () => {
  const { translation } = await pageOf(clothes)
  translation.toggle()
  await waitUntil(() => Boolean(translation.ai?.isComplete))
  const aiBefore = translation.ai
  market.faults = [{ path: '/ai/translate', kind: 'error', times: 1 }]
  translation.translateAgain()
  await waitUntil(() => !translation.isTranslating)
  expect(translation.ai).toBe(aiBefore)
  translation.translateAgain()
  expect(translation.ai).toBe(aiBefore)
  await waitUntil(() => translation.ai !== aiBefore)
  expect(translation.ai?.isComplete).toBe(true)
})

test('an empty translation is requested again', async () => {
  const { translation } = await pageOf(clothes)
  const on = (name: string, listener: (piece: string) => void) =>
    void (/detail|base_info/.test(name) && setTimeout(listener, 0, 'EOF'))
  vi.spyOn(aiSettings, 'connect').mockResolvedValueOnce({ on, emit() {}, close() {} } as unknown as Socket)
  translation.toggle()
  await waitUntil(() => Boolean(translation.ai?.isComplete))
  expect(translation.ai?.detail).toBe('')
  for (let taps = 0; taps < 2; taps++) translation.toggle()
  await waitUntil(() => Boolean(translation.ai?.isComplete))
  expect(translation.ai?.detail).toContain('商品')
})

test('options that a site sends late appear, translated or not', async () => {
  const page = await pageOf(sampleNamed('规格稍后才到'))
  const firstLabel = () => [...(page.translation.spuInfo?.labels.values() ?? [])][0]
  expect(firstLabel()).toBe('颜色')
  page.translation.toggle()
  await waitUntil(() => Boolean(page.translation.description))
  expect(firstLabel()).toBe('颜色')
})
