import { type App, expect, type Page, test } from '../fixture.ts'

const chip = (app: App, name: string) => app.button(new RegExp(`^${name}$`))
/** Looks only at the open page, since the home page below may show the same item. */
const goods = (page: Page, name: string) => page.getByRole('main').getByText(name)
const isChosen = (app: App, name: string) => expect(chip(app, name)).toHaveAttribute('aria-pressed', 'true')

/** Expects a section right below its tab, once the content after it has loaded. */
const isAtTop = (app: App, name: string) =>
  expect(async () => {
    const [above, below] = await Promise.all([chip(app, name).boundingBox(), app.heading(name).boundingBox()])
    expect((below?.y ?? 0) - (above?.y ?? 0)).toBeLessThan(90)
  }).toPass()

test('the tabs of a special page stay visible, open sections and follow scrolling', async ({ app, page }) => {
  await app.start('vo://mall/card?page_id=newyear')
  await isChosen(app, '围炉煮茶')
  await chip(app, '甜口年货').click()
  await isChosen(app, '甜口年货')
  await isAtTop(app, '甜口年货')

  await app.heading('甜口年货').hover()
  await page.mouse.wheel(0, -300)
  await isChosen(app, '年夜饭桌')
  await expect(chip(app, '年夜饭桌')).toBeInViewport()
})

test('blocking a seller removes their items from a special page, and keeps its place', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/card?page_id=newyear')
  await chip(app, '甜口年货').click()
  await isAtTop(app, '甜口年货')
  const sweet = goods(page, '栗子馒头')
  const name = (await sweet.textContent()) ?? ''
  await sweet.click()
  await app.button('进入店铺').click()
  await app.button('屏蔽卖家').click()
  await app.button('确认屏蔽').click()
  await expect(app.button('解除屏蔽')).toBeVisible()
  await page.goBack()
  await page.goBack()
  await expect(goods(page, name)).toHaveCount(0)
  await isChosen(app, '甜口年货')
})

test('a visit to a special page is reported once its content is there', async ({ app }) => {
  await app.start('vo://mall/card?page_id=tea')
  const visits = async () => (await app.market()).statistics.filter(({ mt }) => mt === 'page_visit')
  await expect.poll(visits).toEqual([expect.objectContaining({ ent: 'tea', pos: '一盏日本茶' })])
})

test('a link can open a special page at a card that loads late', async ({ app }) => {
  await app.start('vo://mall/card?page_id=newyear&target_card_id=home')
  await isAtTop(app, '张灯结彩')
  await isChosen(app, '张灯结彩')
})

test("a slow response to an earlier tab doesn't replace the page's later one", async ({ app, page }) => {
  await app.start('vo://mall/card?page_id=tea')
  await expect(goods(page, '南部铁器')).toBeVisible()
  await app.market({ faults: [{ path: '/Page/getCardPageList', kind: 'slow', milliseconds: 800, times: 1 }] })
  await chip(app, '茶点').click()
  await chip(app, '茶叶').click()
  await expect(goods(page, '宇治抹茶')).toBeVisible()
  await page.waitForTimeout(1000)
  await expect(goods(page, '宇治抹茶')).toBeVisible()
  await isChosen(app, '茶叶')
  await expect(goods(page, '栗子馒头')).toHaveCount(0)
})

test('a special page opens at the linked card after a failure and a retry', async ({ app }) => {
  await app.market({ faults: [{ path: '/Page/getCardPageList', kind: 'error', times: 1 }] })
  await app.start('vo://mall/card?page_id=newyear&target_card_id=home')
  await app.button('点击搜救').click()
  await isAtTop(app, '张灯结彩')
})

test('signing in reloads a special page at once, despite a slow earlier request', async ({ app, page }) => {
  const path = '/Page/getCardPageList'
  await app.market({ faults: [{ path, kind: 'refuse', message: '系统繁忙' }] })
  await app.start('vo://mall/card?page_id=tea')
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await app.market({ faults: [{ path, kind: 'slow', milliseconds: 60_000, times: 1 }] })
  const request = page.waitForRequest(/getCardPageList/)
  await app.button('重新加载').click()
  await request
  await app.open('vo://mall/coupon_list')
  await app.signIn()
  await expect(app.heading('我的优惠券')).toBeVisible()
  await page.goBack()
  await expect(app.heading('一盏日本茶')).toBeAttached({ timeout: 8000 })
})

test('a special page opened offline updates once online, unless the user has left it', async ({ app, page, context }) => {
  let requestCount = 0
  page.on('request', (request) => {
    if (request.url().includes('getCardPageList')) requestCount++
  })
  const visit = async () => {
    await context.setOffline(true)
    const failed = page.waitForEvent('requestfailed', (request) => request.url().includes('getCardPageList'))
    await app.open('vo://mall/card?page_id=tea')
    await failed
    await expect(app.heading('一盏日本茶')).toBeAttached()
  }
  const leave = async () => {
    await page.goBack()
    // The page still slides out for a moment.
    await expect(page.locator('main')).toHaveCount(1)
  }
  const comeBack = async () => {
    const isBack = page.waitForResponse(/getConfig/)
    await context.setOffline(false)
    await isBack
  }
  await app.start('vo://mall/card?page_id=tea')
  await expect(goods(page, '南部铁器')).toBeVisible()
  await expect.poll(() => page.evaluate(() => Object.keys(localStorage).some((name) => name.includes('tea')))).toBe(true)
  await leave()

  await visit()
  await leave()
  requestCount = 0
  await comeBack()
  await expect(page.getByText('网络不给力，正在重新连接…')).toHaveCount(0)
  expect(requestCount).toBe(0)

  await visit()
  await app.changeResponsesOf('/Page/getCardPageList', (data) => ({ ...data, page_info: { title: '今日好茶', conf: {} } }))
  await comeBack()
  await expect(app.heading('今日好茶')).toBeVisible()
})
