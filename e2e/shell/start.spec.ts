import type { Route } from '@playwright/test'
import { type App, expect, type Page, test } from '../fixture.ts'

const late = (path: string, milliseconds: number) => ({ faults: [{ path, kind: 'slow' as const, milliseconds }] })

const waitForSnapshot = (page: Page) => page.waitForFunction(() => localStorage.getItem('kept_still'))

async function hold(page: Page, piece: RegExp) {
  let arrive = () => {}
  const arrived = new Promise<void>((resolve) => (arrive = resolve))
  await page.route(piece, (route) => arrived.then(() => route.continue()), { times: 1 })
  return arrive
}

test('a tap on the first screen works even if the configuration is late', async ({ app }) => {
  await app.market(late('/User/getConfig', 7000))
  await app.start()
  await app.button('煤炉').click()
  await expect(app.heading('人气店铺')).toBeVisible()
})

test("a page that loads late doesn't cover one that was opened after it", async ({ app, page }) => {
  const arrive = await hold(page, /assets\/SearchPage-/)
  await app.start()
  await app.button(/^搜索/).click()
  await page.getByText('日元').first().click()
  await expect(app.button(/立即购买|出价竞拍/)).toBeVisible()
  arrive()
  await page.waitForLoadState('networkidle')
  await page.goBack()
  await expect(page.getByText('领券中心')).toBeVisible()
})

test('the first tap requests its item once, while the code of the item page is still loading', async ({ app, page }) => {
  const requests: string[] = []
  page.on('request', (request) => /\/Goods\/detail.*fetch_one_more=0/.test(request.url()) && requests.push(request.url()))
  const arrive = await hold(page, /assets\/goods-/)
  await app.start()
  await page.getByText('日元').first().click()
  await expect.poll(() => requests.length).toBe(1)
  arrive()
  await expect(app.button(/立即购买|出价竞拍/)).toBeVisible()
  expect(requests).toHaveLength(1)
})

test('a home page without cards says so, and can be loaded again', async ({ app, page }) => {
  await app.changeResponsesOf('/Page/index', () => ({ card_list: [] }))
  await app.start()
  await page.getByText('活动还在准备中').waitFor()
  await page.unrouteAll()
  await app.button('重新加载').click()
  await expect(page.getByText('领券中心')).toBeVisible()
})

test('late first cards are announced, precede an advert, and appear in the snapshot', async ({ app, page }) => {
  const pop_ad = { id: 'news', type: 1, img: '/picture/poster-welcome.svg', action: 'vo://mall/cart' }
  await app.market({ ...late('/Page/index', 4000), config: { pop_ad } })
  await app.start()
  await expect(page.getByText('加载完成')).toBeAttached()
  await app.button('查看活动').waitFor()
  expect(await page.getByText('领券中心').isVisible()).toBe(true)
  // No snapshot is taken while the advert covers the home tab, and a busy machine may show it first.
  await page.goBack()
  await waitForSnapshot(page)
})

const lose = (route: Route) => route.abort()
const sendPage = (route: Route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' })

for (const [piece, file, respond] of [
  ['code', /assets\/index-.*js/, lose],
  ['styles', /assets\/style-/, lose],
  ['styles, for which the host sent a page,', /assets\/style-/, sendPage],
] as const)
  test(`an app that failed to load its ${piece} restarts by itself, with its link`, async ({ app, page }) => {
    await page.route(file, respond, { times: 1 })
    await app.start('vo://mall/share/search')
    await expect(app.heading('全部晒单')).toBeVisible()
    await page.goBack()
    await expect(app.tab('首页')).toHaveCSS('display', 'flex')
  })

test('the app restarts if Safari stopped loading its code while the user was away', async ({ app, page }) => {
  await hold(page, /assets\/index-/)
  await page.goto('/', { waitUntil: 'commit' })
  await page.locator('script[type=module]').waitFor({ state: 'attached' })
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })))
  await expect(app.tab('首页')).toBeVisible()
})

/** Starts the app once, then removes a stored response that the next start would use. */
async function startAndLose(app: App, page: Page, key: 'kept_config' | 'kept_home') {
  await app.start()
  await waitForSnapshot(page)
  await page.goto('/icon.svg')
  await page.evaluate((key) => localStorage.removeItem(key), key)
}

test('a later start works without a stored configuration, however late a new one is', async ({ app, page }) => {
  await startAndLose(app, page, 'kept_config')
  await app.market(late('/User/getConfig', 20_000))
  await app.start()
  // After five seconds the app would start in any case.
  await expect(page.locator('.snapshot')).toHaveCount(0, { timeout: 3500 })
})

test('a tap on the snapshot works although the cards are lost and arrive late', async ({ app, page }) => {
  await startAndLose(app, page, 'kept_home')
  await app.market(late('/Page/index', 500))
  const begin = await hold(page, /assets\/index-/)
  await page.goto('/', { waitUntil: 'commit' })
  await page.getByText('煤炉').click()
  begin()
  await expect(app.heading('煤炉')).toBeVisible()
})

test('a link that starts the app takes precedence over a tap on the snapshot', async ({ app, page }) => {
  await app.start()
  await waitForSnapshot(page)
  const begin = await hold(page, /assets\/index-/)
  await page.goto('/?link=vo://mall/cart', { waitUntil: 'commit' })
  await page.getByText('煤炉').click()
  begin()
  await expect(app.heading('购物袋')).toBeVisible()
  await page.waitForLoadState('networkidle')
  await expect(app.heading('购物袋')).toBeVisible()
})

test('a link still opens its page after a reload during the start', async ({ app, page }) => {
  await app.market(late('/User/getConfig', 3000))
  await app.start('vo://mall/share/search')
  await app.tab('首页').waitFor()
  await expect(page).toHaveURL('/')
  await app.reload()
  await expect(app.heading('全部晒单')).toBeVisible()
  await page.goBack()
  await app.reload()
  await expect(page.getByText('大家都在买')).toBeVisible()
})

test('the snapshot stays as it was if the user taps before the next one is taken', async ({ app, page }) => {
  await app.start()
  await waitForSnapshot(page)
  const release = await hold(page, /assets\/afterStart-/)
  await app.reload()
  await app.button('价格显示为人民币').click()
  await expect(app.button('价格显示为日元')).toBeVisible()
  release()
  // By now the app has loaded the code of other pages, which it does after taking the snapshot.
  await page.waitForResponse(/assets\/otherTabs-/)
  await page.waitForLoadState('networkidle')
  await hold(page, /assets\/index-/)
  await page.reload({ waitUntil: 'commit' })
  await expect(app.button('价格显示为人民币')).toBeVisible()
})

test("a later start shows the snapshot in the browser's first frame", async ({ app, page }) => {
  await app.start()
  await waitForSnapshot(page)
  // Without a snapshot, the browser renders nothing until it has read the element `splash`.
  await page.addInitScript(() => {
    const reading = new MutationObserver(() => {
      if (!document.getElementById('splash')) return
      reading.disconnect()
      document.documentElement.dataset.began = document.querySelector('.snapshot') ? 'whole' : 'empty'
    })
    reading.observe(document, { childList: true, subtree: true })
  })
  await app.reload()
  await expect(page.locator('html')).toHaveAttribute('data-began', 'whole')
})

test('the snapshot belongs to the signed-in user, and has their text size', async ({ app, page }) => {
  const inSnapshot = (part: 'user' | 'html') =>
    page.evaluate((part) => JSON.parse(localStorage.getItem('kept_still') ?? '{}')[part], part)
  await app.start()
  await expect.poll(() => inSnapshot('user')).toBe(null)
  await app.tab('我的').click()
  await app.button('立即登录/注册').click()
  await app.signIn()
  await expect(page.getByPlaceholder('请输入手机号')).toBeHidden()
  await app.start()
  await expect.poll(() => inSnapshot('user')).toBe(await page.evaluate(() => localStorage.getItem('UserId')))

  await app.tab('我的').click()
  await app.button('设置').click()
  await page.getByRole('switch', { name: '随系统字体大小一起缩放' }).click()
  await page.goBack()
  await app.start()
  await expect.poll(() => inSnapshot('html')).toContain('scales-text')
})

test('a browser that is too old shows what to do, and nothing of the app', async ({ page }) => {
  await page.addInitScript(() => Reflect.deleteProperty(Array.prototype, 'toSorted'))
  await page.goto('/')
  await expect(page.getByText('请更新浏览器或手机系统')).toBeVisible()
  await expect(page.locator('#app, #splash')).toHaveCount(0)
})
