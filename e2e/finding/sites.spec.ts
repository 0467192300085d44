import { expect, test } from '../fixture.ts'

test("a search in a site's category is still there after opening an item", async ({ page, app }) => {
  await app.start()
  await app.tab('站点').click()
  // The home tab, which may still be visible, has a button of the same name.
  await expect(app.heading('站点')).toBeVisible()
  await app.button('煤炉').click()
  const goods = page.getByRole('heading', { level: 3 }).filter({ visible: true })
  await expect(goods.first()).toBeVisible()

  await app.button('展开').click()
  await app.button('乐器音响').last().click()
  const kinds = page.getByRole('navigation', { name: '分类' })
  await expect(kinds.getByRole('button', { pressed: true })).toHaveText('吉他弦乐')
  await expect(goods.first()).toBeVisible()
  const name = (await goods.first().textContent()) ?? ''
  await page.mouse.move(250, 200)
  await page.mouse.down()
  await page.mouse.move(250, 500, { steps: 8 })
  await page.mouse.up()
  const field = page.getByPlaceholder('可以搜索当前分类下的商品')
  await field.fill(name.slice(0, 4))
  await field.press('Enter')
  await expect(goods.last()).toContainText(name.slice(0, 4))

  await goods.first().click()
  await expect(app.button(/购买|加入购物袋/).first()).toBeVisible()
  await page.goBack()
  await expect(field).toHaveValue(name.slice(0, 4))
  await expect(kinds.getByRole('button', { pressed: true })).toHaveText('吉他弦乐')

  await app.button('煤炉，切换站点').click()
  await app.button('二街古着').click()
  await expect(app.button('二街古着，切换站点')).toBeVisible()
  await expect(goods.first()).toBeVisible()
})

test('a shop can be found by its name, and its items filtered by brand', async ({ page, app }) => {
  await app.start('vo://mall/shop_list?site_id=4')
  await page.getByRole('searchbox').fill('minato')
  await expect(page.getByRole('heading', { level: 2 }).filter({ visible: true })).toHaveText(['M'])
  await app.button(/^Minato/).click()
  await expect(page.getByRole('heading', { level: 2, name: /^Minato/ })).toBeVisible()
  // The filter button appears where the shop was tapped, and the app ignores a quick second tap there.
  await expect(async () => {
    await app.button(/^筛选/).click({ timeout: 2000 })
    await expect(app.button('品牌')).toBeVisible({ timeout: 3000 })
  }).toPass()
  await app.button('品牌').click()
  await app.button(/^DAIWA/).click()
  await app.button('确定').click()
  await expect(app.button('移除DAIWA')).toBeVisible()
  await app.button('确定').click()
  const goods = page.getByRole('heading', { level: 3 }).filter({ visible: true })
  await expect(goods.first()).toContainText(/ダイワ|DAIWA/)
  for (const name of await goods.allTextContents()) expect(name).toMatch(/ダイワ|DAIWA/)

  const field = page.getByRole('searchbox', { name: '搜索店铺内商品' })
  await field.fill('リール')
  await field.press('Enter')
  await app.button('移除DAIWA').click()
  await expect(field).toHaveValue('')
  await expect(page.getByRole('group', { name: '分类' })).toBeVisible()
})

test('all groups of sites can be reached, and a tap shows their start', async ({ page, app }) => {
  await app.start()
  await app.tab('站点').click()
  const groups = page.getByRole('navigation', { name: '分组' }).getByRole('button')
  const last = app.heading((await groups.last().textContent()) ?? '')
  await last.evaluate((heading) => heading.closest('.scroller')?.scrollTo(0, 100_000))
  await expect(last).toBeInViewport()

  const first = app.heading((await groups.first().textContent()) ?? '')
  await first.evaluate((heading) => heading.closest('.scroller')?.scrollTo(0, 100))
  await expect(first).not.toBeInViewport()
  await expect(groups.first()).toHaveAttribute('aria-pressed', 'true')
  await groups.first().click()
  await expect(first).toBeInViewport()
})

test('the sites tab says why it failed, and loads after a retry', async ({ page, app }) => {
  await app.market({ faults: [{ path: '/Site/getConfigList', kind: 'refuse', message: '站点维护中', times: 3 }] })
  await app.start()
  await app.tab('站点').click()
  await expect(page.getByText('站点维护中')).toBeVisible()
  await app.market()
  await app.button('重新加载').click()
  await expect(app.button('煤炉')).toBeVisible()
})
