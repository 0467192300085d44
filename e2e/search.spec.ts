import { expect, test } from './fixture.ts'

test('a shopper looks for something, narrows it down, opens a goods and finds the results again', async ({ page, app }) => {
  await app.start()
  await app.button('搜索').first().click()
  const field = page.getByRole('searchbox')
  await expect(field).toBeFocused()
  await field.fill('手表')
  await field.press('Enter')
  await expect(page.getByText('已自动翻译搜索词为')).toContainText('腕時計')
  const prices = page.getByText(/\d日元/).filter({ visible: true })
  await expect(prices.first()).toBeVisible()

  await app.button('综合推荐').click()
  await app.button('价格从低到高').click()
  const amounts = async () => (await prices.allTextContents()).slice(0, 4).map((text) => Number(text.replace(/\D/g, '')))
  await expect.poll(async () => (await amounts()).every((price, at, all) => price >= (all[at - 1] ?? 0))).toBe(true)

  await page.getByRole('checkbox', { name: '全新' }).click()
  await expect(app.button('移除全新')).toBeVisible()
  await app.button('移除全新').click()
  await expect(page.getByRole('checkbox', { name: '全新' })).not.toBeChecked()

  const first = page.getByRole('heading', { level: 3 }).filter({ visible: true }).first()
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

test('several sites are searched together or one by one, and a refused word says so', async ({ page, app }) => {
  await app.start('vo://mall/search_new?keywords=手办')
  await expect(page.getByRole('tab', { name: '综合搜索' })).toHaveAttribute('aria-selected', 'true')
  await page.getByRole('tab', { name: '雅虎日拍' }).click()
  await expect(page.getByText('现价').first()).toBeVisible()

  const field = page.getByRole('searchbox')
  await field.fill('象牙')
  await field.press('Enter')
  await expect(page.getByText('检查到搜索关键字包含敏感词')).toBeVisible()
  await field.fill('抹')
  await app.button('抹茶').first().click()
  await expect(page.getByRole('heading', { level: 3 }).first()).toBeVisible()
})

test('a search that gets no answer offers to try again', async ({ page, app }) => {
  await app.market({ faults: [{ path: '/search/search', kind: 'error', times: 1 }] })
  await app.start('vo://mall/search_new?keywords=钢笔')
  await app.button('点击搜救').click()
  await expect(page.getByRole('heading', { level: 3 }).first()).toBeVisible()
})
