import { devices } from '@playwright/test'
import { expect, test } from '../fixture.ts'
import { findBrowser } from '../programs.js'

// A window with a mouse, whose scroll bars take space.
test.use({
  ...devices['Desktop Chrome'],
  viewport: { width: 1280, height: 800 },
  launchOptions: { executablePath: findBrowser(), ignoreDefaultArgs: ['--hide-scrollbars'] },
})

test('on a computer, the three steps of 三步买遍日本 are side by side', async ({ app, page }) => {
  await app.start()
  const steps = page.getByRole('button', { name: /^[123] / })
  await expect(steps).toHaveCount(3)
  const boxes = await Promise.all([0, 1, 2].map((index) => steps.nth(index).boundingBox()))
  expect(new Set(boxes.map((box) => box?.y)).size).toBe(1)
})

test('the mouse wheel scrolls the page beside the app and on its tab bar', async ({ app, page }) => {
  await app.start()
  const entry = app.button('领券中心')
  await expect(app.button('大家都在买')).toBeVisible()
  for (const [x, y] of [
    [100, 400],
    [640, 780],
  ] as const) {
    const { y: topBefore = 0 } = (await entry.boundingBox()) ?? {}
    await page.mouse.move(x, y)
    await page.mouse.wheel(0, 200)
    await expect.poll(async () => (await entry.boundingBox())?.y).toBeCloseTo(topBefore - 200, 0)
  }
})

test('the mouse wheel scrolls a list of transactions on the title above it', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/points_list')
  const entry = page.getByText('每日签到').first()
  const { y: topBefore = 0 } = (await entry.boundingBox()) ?? {}
  await app.heading('我的积分').hover()
  await page.mouse.wheel(0, 60)
  await expect.poll(async () => (await entry.boundingBox())?.y).toBeCloseTo(topBefore - 60, 0)
})

test("dragging over an order's address or name selects it, and opens nothing", async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/order_list?stat=10')
  await page.getByText('订单总额').first().click()
  await expect(app.heading('订单详情')).toBeVisible()
  const name = page.getByRole('heading', { level: 3 }).filter({ visible: true }).first()
  for (const text of [page.getByText('映月路').last(), name]) {
    // Waits until the text stands still.
    await text.hover()
    const { x = 0, y = 0 } = (await text.boundingBox()) ?? {}
    await page.mouse.move(x + 2, y + 8)
    await page.mouse.down()
    await page.mouse.move(x + 90, y + 8, { steps: 5 })
    await page.mouse.up()
    const selected = await page.evaluate(() => String(getSelection()))
    expect(selected.length).toBeGreaterThan(3)
    expect(await text.textContent()).toContain(selected)
  }
  await page.waitForTimeout(300)
  await expect(app.heading('订单详情')).toBeInViewport()
  await name.click()
  await expect(app.heading('订单详情')).toBeHidden()
})

test('pulling the messages down by their text marks them as read', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/message_list?type=2')
  const unread = page.getByRole('img', { name: '未读' })
  await expect(unread).not.toHaveCount(0)
  await page.getByText('出价被超过或竞拍结束时会通知您').first().hover()
  await page.mouse.down()
  await page.mouse.move(640, 600, { steps: 6 })
  await page.mouse.up()
  await expect(unread).toHaveCount(0)
})

test('the wheel of provinces follows the mouse', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^收货地址/).click()
  await app.button(/^(新增|添加|新建).*地址/).click()
  await app.button(/^所在地区/).click()
  const provinces = page.getByRole('listbox').first()
  await provinces.hover()
  const { x = 0, y = 0 } = (await provinces.boundingBox()) ?? {}
  // The app follows the mouse soon after its start.
  await expect(async () => {
    await page.mouse.move(x + 40, y + 150)
    await page.mouse.down()
    await page.mouse.move(x + 40, y + 30, { steps: 6 })
    await page.mouse.up()
    await expect(provinces.getByRole('option', { selected: true })).toHaveText('山西省', { timeout: 1000 })
  }).toPass()
})

test("a right click in the cart opens the browser's menu, and doesn't ask to delete the item", async ({ app, page }) => {
  await app.startSignedIn()
  await app.tab('购物袋').click()
  const goods = page.getByRole('heading', { level: 3 }).filter({ visible: true }).first()
  await expect(goods).toBeVisible()
  const opensMenu = page.evaluate(
    () => new Promise((resolve) => addEventListener('contextmenu', (event) => resolve(!event.defaultPrevented), { once: true })),
  )
  await goods.click({ button: 'right', delay: 600 })
  expect(await opensMenu).toBe(true)
  await expect(page.getByRole('dialog')).toBeHidden()
})

test('an advert stays opaque below the mouse', async ({ app }) => {
  await app.market({ config: { pop_ad: { id: 'news', type: 1, img: '/picture/poster-welcome.svg', action: 'vo://mall/cart' } } })
  await app.start()
  const advert = app.button('查看活动')
  await advert.hover()
  await expect(advert).toHaveCSS('opacity', '1')
})

test('the app stands still while the search slides in and its field gets the focus', async ({ app, page }) => {
  await app.startSignedIn()
  await app.tab('首页').click()
  const moves = await page.evaluateHandle(() => {
    const places: number[] = []
    document.querySelector('#app')?.addEventListener('scroll', ({ target }) => places.push((target as Element).scrollLeft))
    return places
  })
  await app.button('搜索').first().click()
  const field = page.getByRole('searchbox')
  await expect(field).toBeFocused()
  // Waits until the page stands still.
  await field.click()
  expect(await moves.jsonValue()).toEqual([])
})
