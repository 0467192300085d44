import { fingerOn } from '../finger.ts'
import { type App, expect, type Page, test } from '../fixture.ts'

const path = '/Page/getIndexRecommendListV1'
const goodsPage = (page: Page) => page.waitForResponse((response) => response.url().includes(path))

const scrolled = (page: Page) =>
  page.evaluate(() => Math.max(...[...document.querySelectorAll('.scroller')].map(({ scrollTop }) => scrollTop)))

async function openGoods(app: App, page: Page) {
  await app.start()
  const first = goodsPage(page)
  await app.button('大家都在买').click()
  const { data } = await (await first).json()
  await expect(page.getByText(data.list[0].pname).first()).toBeVisible()
}

test('a list whose next page fails to load can be retried', async ({ app, page }) => {
  await openGoods(app, page)
  await app.market({ faults: [{ path, kind: 'refuse', message: '稍后再试' }] })
  await page.mouse.move(200, 400)
  const retry = app.button('加载失败 点击重试')
  await expect(async () => {
    await page.mouse.wheel(0, 1500)
    await expect(retry).toBeInViewport({ timeout: 300 })
  }).toPass()
  await app.market({ faults: [] })
  const next = goodsPage(page)
  await retry.click()
  await next
  await expect(retry).toBeHidden()
})

test("loading more of a list keeps the user's place", async ({ app, page }) => {
  await app.start('vo://mall/goodsPool?source_id=newyear')
  await expect(page.locator('.page').last().getByRole('heading').nth(4)).toBeVisible()
  const jumps = await page.evaluateHandle(() => {
    const jumps: string[] = []
    let last = 0
    const note = ({ target }: Event) => {
      const { scrollTop } = target as Element
      // If rows are lower than the list estimated, it may jump by less than a screen.
      if (scrollTop < last - innerHeight) jumps.push(`from ${last} to ${scrollTop}`)
      last = scrollTop
    }
    document.addEventListener('scroll', note, true)
    return jumps
  })
  await page.mouse.move(200, 600)
  await expect(async () => {
    await page.mouse.wheel(0, 1500)
    expect(await scrolled(page)).toBeGreaterThan(10_000)
  }).toPass()
  expect(await jumps.jsonValue()).toEqual([])
})

test('sorting a list scrolls to its start', async ({ app, page }) => {
  await app.start('vo://mall/goodsPool?source_id=newyear')
  const goods = page.locator('.page').last().getByRole('heading')
  await expect(goods.nth(4)).toBeVisible()
  await page.mouse.move(200, 600)
  // Scrolls beyond the first page of items.
  await expect(async () => {
    await page.mouse.wheel(0, 1500)
    expect(await scrolled(page)).toBeGreaterThan(5000)
  }).toPass()
  const response = page.waitForResponse(/GoodsPool.search.*price_asc/)
  await page.getByRole('button', { name: '价格', exact: true }).click()
  const { data } = await (await response).json()
  await expect(page.getByText(data.list[0].pname_cn || data.list[0].pname).first()).toBeInViewport()
})

test('pulling a page down reloads it, unless the finger moves back up', async ({ app, page }) => {
  await app.start()
  await expect(app.button('大家都在买')).toBeVisible()
  await page.waitForLoadState('networkidle')
  let requestCount = 0
  page.on('request', (request) => {
    if (request.url().includes('/Page/')) requestCount++
  })
  const pull = async () => {
    await page.mouse.move(200, 200)
    await page.mouse.down()
    await page.mouse.move(200, 450, { steps: 5 })
    await expect(page.getByText('释放开始刷新')).toBeVisible()
  }
  await pull()
  await page.mouse.move(200, 250, { steps: 5 })
  await expect(page.getByText('继续下拉将开始刷新')).toBeVisible()
  await page.mouse.up()
  expect(requestCount).toBe(0)
  await pull()
  await page.mouse.up()
  await expect.poll(() => requestCount).toBeGreaterThan(0)
})

test('a page can be pulled down even by a strip that scrolls sideways', async ({ app, page }) => {
  await app.start()
  const goods = page.getByRole('listitem').filter({ hasText: '日元' }).first()
  await expect(goods).toBeVisible()
  const finger = await fingerOn(page)
  await expect(async () => {
    const { x = 0, y = 0 } = (await goods.boundingBox()) ?? {}
    await finger.press(x + 10, y + 5)
    for (let way = 20; way <= 240; way += 20) await finger.move(x + 10, y + 5 + way)
    const isPulled = await page.getByText('释放开始刷新').isVisible()
    await finger.lift()
    expect(isPulled).toBe(true)
  }).toPass()
})

test('a list scrolls right after the tap that has opened it', async ({ app, page }) => {
  await app.startSignedIn('13800003115')
  const { x = 0, y = 0 } = (await app.button(/^\d+ 已入库/).boundingBox()) ?? {}
  const finger = await fingerOn(page)
  await finger.tap(x + 20, y + 20)
  await expect(app.button('选择邮寄方式').first()).toBeVisible()
  for (let stroke = 0; stroke < 3; stroke++) {
    await finger.press(x + 20, y + 20)
    for (let way = 20; way <= 120; way += 20) await finger.move(x + 20, y + 20 - way)
    await finger.lift()
    await page.waitForTimeout(200)
  }
  expect(await scrolled(page)).toBeGreaterThan(0)
})

test('keys scroll a page that has just opened', async ({ app, page }) => {
  await app.start()
  const entry = app.button('大家都在买')
  await expect(entry).toBeVisible()
  const { y = 0 } = (await entry.boundingBox()) ?? {}
  await page.keyboard.press('PageDown')
  await expect.poll(async () => (await entry.boundingBox())?.y).toBeLessThan(y)
})

test('pictures that failed while offline load again once online', async ({ app, page, context }) => {
  await openGoods(app, page)
  await context.setOffline(true)
  await page.mouse.move(200, 400)
  const broken = page.locator('img[src*="图片加载失败"]')
  await expect(async () => {
    await page.mouse.wheel(0, 700)
    await expect(broken).not.toHaveCount(0, { timeout: 500 })
  }).toPass()
  await context.setOffline(false)
  await expect(broken).toHaveCount(0, { timeout: 15_000 })
})

test('a mouse can drag strips sideways, without clicking anything in them', async ({ app, page }) => {
  await app.start('vo://mall/card?page_id=every&target_card_id=gains')
  const coupon = page.getByRole('listitem').filter({ hasText: '手续费折扣' }).getByRole('button').first()
  await expect(coupon).toBeVisible()
  await expect(async () => {
    const boxBefore = await coupon.boundingBox()
    if (!boxBefore) throw new Error('the coupon is gone')
    await page.mouse.move(boxBefore.x + 10, boxBefore.y + 5)
    await page.mouse.down()
    await page.mouse.move(boxBefore.x - 50, boxBefore.y + 5, { steps: 5 })
    const after = await coupon.boundingBox()
    await page.mouse.up()
    expect(after?.x).toBeLessThan(boxBefore.x)
  }).toPass()
  await expect(page.getByPlaceholder('请输入手机号')).toBeHidden()
})

test('swiping a list to the left shows the next tab', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/coupon_list')
  const tabs = page.getByRole('tab')
  await expect(tabs.first()).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText('日元').filter({ visible: true }).first()).toBeVisible()
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', x: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y: 400 }] })
  await touch('touchStart', 350)
  for (let x = 330; x > 50; x -= 20) await touch('touchMove', x)
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await expect(tabs.nth(1)).toHaveAttribute('aria-selected', 'true')
})
