import { hotWords } from '../../backend/catalogue/search/hotWords.ts'
import { fingerOn } from '../finger.ts'
import { expect, test } from '../fixture.ts'

test('search results can be translated, sorted and filtered, and survive opening an item', async ({ page, app }) => {
  await app.start()
  await app.button('搜索').first().click()
  const field = page.getByRole('searchbox')
  await expect(field).toBeFocused()
  const chooseSite = async (name: string) => {
    await app.button('综合搜索').click()
    await page.getByRole('dialog').getByRole('button', { name }).click()
  }
  await chooseSite('骏河屋')
  await field.fill('口红')
  await field.press('Enter')
  // That site has none, but others do.
  await app.button('在其他站点找').click()
  await expect(page.getByRole('heading', { name: 'リップ' }).first()).toBeVisible()
  await chooseSite('煤炉')
  await field.fill('吉他')
  await field.press('Enter')
  // That site has only a few.
  await expect(app.button('在其他站点找')).toBeVisible()
  await field.fill('手表')
  await field.press('Enter')
  const translated = page.getByText('已自动翻译搜索词为')
  await expect(translated).toContainText('腕時計')
  const prices = page.getByText(/\d日元/).filter({ visible: true })
  await expect(prices.first()).toBeVisible()

  const first = page.getByRole('heading', { level: 3 }).filter({ visible: true }).first()
  const kana = /[ぁ-んァ-ヶ]/
  await expect(first).toHaveText(kana)
  await app.button('翻译商品名称').click()
  await expect(first).not.toHaveText(kana)

  await prices.nth(7).scrollIntoViewIfNeeded()
  await expect(translated).not.toBeInViewport()
  await app.button('综合推荐').click()
  await app.button('价格从低到高').click()
  const amounts = async () => (await prices.allTextContents()).slice(0, 4).map((text) => Number(text.replace(/\D/g, '')))
  await expect.poll(async () => (await amounts()).every((price, at, all) => price >= (all[at - 1] ?? 0))).toBe(true)
  await expect(translated).toBeInViewport()

  await page.getByRole('checkbox', { name: '全新' }).click()
  await expect(app.button('移除全新')).toBeVisible()
  await app.button('移除全新').click()
  await expect(page.getByRole('checkbox', { name: '全新' })).not.toBeChecked()

  const name = (await first.textContent()) ?? ''
  await first.click()
  await expect(
    app
      .button('加入购物袋')
      .or(app.button(/购买|出价/))
      .first(),
  ).toBeVisible()
  await page.goBack()
  await expect(first).toHaveText(name)
  await expect(field).toHaveValue('手表')
})

test('a search covers all sites or one of them, and explains a refused word', async ({ page, app }) => {
  await app.start('vo://mall/search_new?keywords=手办')
  await expect(page.getByRole('tab', { name: '综合搜索' })).toHaveAttribute('aria-selected', 'true')
  const first = page.getByRole('heading', { level: 3 }).filter({ visible: true }).first()
  const ofAllSites = String(await first.textContent())
  await page.getByRole('tab', { name: '雅虎日拍' }).click()
  await expect(page.getByText('现价').filter({ visible: true }).first()).toBeVisible()
  await expect(first).not.toHaveText(ofAllSites)

  const field = page.getByRole('searchbox')
  await field.fill('象牙')
  await field.press('Enter')
  await expect(page.getByText('检查到搜索关键字包含敏感词')).toBeVisible()
  await field.fill('抹')
  await app.button('抹茶').first().click()
  await expect(page.getByRole('heading', { level: 3 }).first()).toBeVisible()

  await app.button('清空').click()
  await expect(field).toBeFocused()
  await expect(page.getByRole('heading', { name: '历史搜索' })).toBeVisible()
  await page.goBack()
  await expect(field).toHaveValue('抹茶')
})

test('a search with only similar items says so, and can be repeated without its translation', async ({ app, page }) => {
  await app.start('vo://mall/search?site_id=all&keyword=相机包&search=1')
  await expect(page.getByText('没有“相机包”，以下为相似商品')).toBeVisible()
  const asTyped = app.button(/カメラ バッグ.*按原文重新搜索/)
  await asTyped.click()
  await expect(asTyped).toBeHidden()
  await expect(page.getByText('没有“相机包”，以下为相似商品')).toBeVisible()
})

test('a failed search can be retried', async ({ page, app }) => {
  await app.market({ faults: [{ path: '/search/search', kind: 'error', times: 1 }] })
  await app.start('vo://mall/search_new?keywords=钢笔')
  await app.button('点击搜救').click()
  await expect(page.getByRole('heading', { level: 3 }).first()).toBeVisible()
})

test('a search finds items in a network that blocks web sockets', async ({ app, page }) => {
  await page.addInitScript(() => {
    globalThis.WebSocket = class extends WebSocket {
      constructor() {
        super('wss://blocked.invalid')
      }
    }
  })
  await app.start('vo://mall/search?site_id=4')
  await page.getByRole('searchbox').fill('口红')
  await page.getByRole('searchbox').press('Enter')
  await expect(page.getByText('已自动翻译搜索词为')).toBeVisible()
  await expect(page.getByText(/\d日元/).first()).toBeVisible()
})

test('the filter sheet narrows a search, which survives opening an item', async ({ page, app }) => {
  await app.start('vo://mall/search_new?keywords=相机')
  await page.getByRole('tab', { name: '雅虎日拍' }).click()
  await app.button('综合推荐').click()
  await app.button('价格从低到高').click()

  await app.button('筛选').click()
  await app.button('一口价').first().click()
  await page.getByPlaceholder('输入最低价').fill('5000')
  await app.button(/^分类$/).click()
  await app.button(/^相机摄影/).click()
  await app.button(/^胶片相机/).click()
  await app.button('确定').click()
  await expect(app.button('移除胶片相机')).toBeVisible()
  // Brands that were ticked don't count when their panel is left without 确定.
  await app.button(/^品牌$/).click()
  await app.button(/^Canon/).click()
  await app.button('返回').click()
  await expect(app.button(/移除Canon/)).toBeHidden()
  await app.button('完成').click()
  for (const tag of ['一口价', '现价 5000以上', '胶片相机']) await expect(app.button(`移除${tag}`)).toBeVisible()

  const names = page.getByRole('heading', { level: 3 }).filter({ visible: true })
  await expect(names.first()).toBeVisible()
  const goods = names.nth(2)
  await goods.scrollIntoViewIfNeeded()
  const name = (await goods.textContent()) ?? ''
  await goods.click()
  await expect(app.button(/出价/).first()).toBeVisible()
  await page.goBack()
  await expect(page.getByText(name).filter({ visible: true }).first()).toBeInViewport()
  await expect(app.button('移除胶片相机')).toBeVisible()

  // Resetting the filters on their sheet changes nothing if the user leaves the sheet without 完成.
  await app.button('筛选').click()
  await app.button('重置').click()
  await page.goBack()
  await expect(app.button('移除胶片相机')).toBeVisible()
})

test('in the sort bar, a second tap reverses prices, and filters mark their button', async ({ page, app }) => {
  await app.market({ config: { abt: JSON.stringify({ goods_search: 'A' }) } })
  await app.start('vo://mall/search?site_id=13&keyword=手办&search=1')
  const first = page.getByText('现价').filter({ visible: true }).first().locator('..')
  const priceOfFirst = async () => Number((await first.textContent())?.replace(/\D/g, ''))
  const byPrice = app.button(/^价格(?!显示)/)
  await byPrice.click()
  await expect.poll(priceOfFirst).toBeLessThan(2000)
  await byPrice.click()
  await expect.poll(priceOfFirst).toBeGreaterThan(10_000)

  const filters = app.button('筛选')
  await expect(filters).toHaveAttribute('aria-pressed', 'false')
  await filters.click()
  await app.button('全新未使用').click()
  await app.button('完成').click()
  await expect(filters).toHaveAttribute('aria-pressed', 'true')
})

test('earlier searches can be repeated or removed', async ({ page, app }) => {
  await app.start('vo://mall/search?site_id=13')
  const field = page.getByRole('searchbox')
  await field.fill('尤克里里')
  await field.press('Enter')
  await expect(page.getByRole('heading', { level: 3 }).first()).toBeVisible()
  await field.fill('钢笔')
  await field.press('Enter')
  await expect(page.getByText('已自动翻译搜索词为')).toContainText('万年筆')
  // When the user empties the search field over the results, the results stay.
  await app.button('清空').click()
  await expect(field).toHaveValue('')
  await expect(page.getByRole('heading', { level: 3 }).first()).toBeVisible()
  await field.click()
  await app.button('编辑历史搜索').click()
  await app.button('移除钢笔').click()
  await app.button('完成').click()
  await expect(app.button('钢笔')).toBeHidden()
  await app.button('尤克里里').click()
  await expect(field).toHaveValue('尤克里里')
  await expect(page.getByRole('heading', { level: 3 }).first()).toBeVisible()
})

test("a late response to an earlier search doesn't replace newer results", async ({ page, app }) => {
  await app.market({ faults: [{ path: '/search/search', kind: 'slow', milliseconds: 1500, times: 1 }] })
  await app.start('vo://mall/search_new?keywords=吉他')
  const field = page.getByRole('searchbox')
  await field.fill('钢笔')
  await field.press('Enter')
  const translated = page.getByText('已自动翻译搜索词为')
  await expect(translated).toContainText('万年筆')
  // By now the slow response to the first search has arrived. It must not replace the newer one.
  await page.waitForTimeout(1500)
  await expect(translated).toContainText('万年筆')
})

test('dragging the search suggestions closes the keyboard and keeps them open', async ({ page, app }) => {
  await app.start('vo://mall/search_new')
  const field = page.getByRole('searchbox')
  await field.pressSequentially('抹')
  const word = app.button('抹茶').first()
  await expect(word).toBeVisible()
  const { x = 0, y = 0 } = (await word.boundingBox()) ?? {}
  const finger = await fingerOn(page)
  await finger.press(x + 20, y + 20)
  for (let way = 20; way <= 100; way += 20) await finger.move(x + 20, y + 20 + way)
  await finger.lift()
  await expect(field).not.toBeFocused()
  await word.click()
  await expect(field).toHaveValue('抹茶')
})

test('a closed coupon returns only when the search is opened again', async ({ page, app }) => {
  const [word = ''] = hotWords
  const coupon = app.button('领取优惠券')
  const field = page.getByRole('searchbox')
  await app.start(`vo://mall/search_new?keywords=${word}`)
  await coupon.waitFor()
  await app.button('关闭').click()
  await expect(coupon).toBeHidden()
  const found = page.waitForRequest(/mt=res\b/)
  await app.button('综合推荐').click()
  await app.button('价格从低到高').click()
  await found
  await expect(coupon).toBeHidden()
  const foundAgain = page.waitForRequest(/mt=res\b/)
  await field.press('Enter')
  await foundAgain
  await expect(coupon).toBeHidden()
  await app.open(`vo://mall/search_new?keywords=${word}`)
  await expect(coupon).toBeVisible()
})

test.describe('on a new phone', () => {
  test.use({ coachMarks: true })
  test('the hint at the camera leaves the search field its focus, and ends with a tap', async ({ page, app }) => {
    const hint = page.getByText('拍照找同款')
    const openSearch = () => app.button('搜索').first().click()
    await app.start()
    await openSearch()
    await expect(hint).toBeVisible()
    await expect(page.getByRole('searchbox')).toBeFocused()
    await page.goBack()
    await openSearch()
    await expect(hint).toBeVisible()
    await page.getByRole('searchbox').fill('camera')
    // The hint stays for two seconds, so that it can be read.
    await page.waitForTimeout(2200)
    await app.button('搜索').last().click()
    await expect(page.getByText('综合推荐')).toBeVisible()
    await app.start()
    await openSearch()
    await expect(page.getByRole('searchbox')).toBeFocused()
    await expect(hint).toBeHidden()
  })
})
