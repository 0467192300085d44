import { type App, expect, type Page, test } from '../fixture.ts'

const countOf = async (app: App, what: string) => {
  const counter = app.button(new RegExp(`^\\d+ ${what}$`))
  await expect(counter).toBeVisible()
  return Number.parseInt((await counter.textContent()) ?? '', 10)
}
const names = (page: Page) => page.getByRole('heading', { level: 3 }).filter({ visible: true })

test('favourites can be added, searched, filtered and deleted in bulk', async ({ app, page }) => {
  await app.startSignedIn()
  const countBefore = await countOf(app, '收藏')
  await app.open('vo://mall/search?site_id=3&keyword=吉他&search=1')
  await names(page).filter({ hasText: 'ギター' }).first().click()
  const favouriteButton = app.button(/^收藏$/)
  await favouriteButton.click()
  await expect(favouriteButton).toHaveAttribute('aria-pressed', 'true')
  await page.goBack()
  await page.goBack()
  await expect(app.button(`${countBefore + 1} 收藏`)).toBeVisible()

  await app.button(`${countBefore + 1} 收藏`).click()
  await page.getByPlaceholder('搜索收藏夹').fill('吉他')
  await page.getByPlaceholder('搜索收藏夹').press('Enter')
  await expect(names(page).first()).toContainText('吉他')
  await app.button('清空').click()

  await app.button('最近收藏').click()
  await app.button('已失效').click()
  await expect(page.getByText('已售罄').first()).toBeVisible()
  const gone = await names(page).allTextContents()
  await app.button('批量操作').click()
  await page.getByRole('checkbox', { name: '全选' }).check()
  await page.getByRole('checkbox', { name: gone[0], exact: true }).uncheck()
  await expect(page.getByText(`已选${gone.length - 1}件`)).toBeVisible()
  await app.button('批量删除').click()
  await app.button('确定').click()
  await expect(names(page)).toHaveText(gone.slice(0, 1))
  await page.goBack()
  await expect(app.button(`${countBefore + 2 - gone.length} 收藏`)).toBeVisible()
})

test('deleting favourites further up keeps the place in the list', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^\d+ 收藏$/).click()
  await app.button('批量操作').click()
  const ticks = page.getByRole('listitem').getByRole('checkbox')
  for (let place = 0; place < 18; place++) await ticks.nth(place).click()
  const readText = () =>
    names(page).evaluateAll((all) => all.filter((one) => one.getBoundingClientRect().top > 400).map((one) => one.textContent)[0])
  await page.mouse.move(200, 500)
  // Scrolls so far that none of these favourites is rendered any more.
  await expect(async () => {
    await page.mouse.wheel(0, 800)
    const places = await page.locator('.scroller').evaluateAll((all) => all.map(({ scrollTop }) => scrollTop))
    expect(Math.max(...places)).toBeGreaterThan(3400)
  }).toPass()
  // The last turn of the wheel may still be scrolling.
  let textBefore: string | null | undefined
  await expect(async () => {
    const last = textBefore
    textBefore = await readText()
    expect(textBefore).toBe(last)
  }).toPass()
  await app.button('批量删除').click()
  await app.button('确定').click()
  await expect(page.getByText('已选18件')).toBeHidden()
  await expect.poll(readText).toBe(textBefore)
})

test('followed auctions can be sorted by their end, and followed shops removed', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button('关注竞拍').click()
  const latest = (await names(page).first().textContent()) ?? ''
  await app.button('最近收藏').click()
  await app.button('即将结束').click()
  await expect(names(page).first()).not.toHaveText(latest)
  const soon = (await names(page).first().textContent()) ?? ''
  await names(page).first().click()
  await expect(app.heading(soon).and(page.locator('h1'))).toBeVisible()
  await page.goBack()
  await expect(names(page).first()).toHaveText(soon)

  await page.getByRole('tab', { name: '收藏的店铺' }).click()
  const enter = app.button(/^进入店铺/)
  await expect(enter.first()).toBeVisible()
  const shops = await enter.count()
  await enter.first().click()
  await app.button('已收藏').click()
  await expect(app.button('收藏店家')).toBeVisible()
  await page.goBack()
  await expect(enter).toHaveCount(shops - 1)
})

test('the history opens an item of an earlier day, and can be cleared', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^\d+ 足迹$/).click()
  const days = page.getByRole('heading', { level: 2 }).filter({ visible: true })
  await expect(days.nth(1)).toHaveText(/^\d{4}-\d+-\d+$/)
  const seen = names(page).last()
  const name = (await seen.textContent()) ?? ''
  await seen.click()
  await expect(app.heading(name).and(page.locator('h1'))).toBeVisible()
  await page.goBack()
  await app.button('清空足迹').click()
  await app.button('确定').click()
  await expect(page.getByText('您还没有浏览过商品')).toBeVisible()
  await page.goBack()
  await expect(app.button('0 足迹')).toBeVisible()
})
