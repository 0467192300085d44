import { type App, expect, type Page, test } from '../fixture.ts'

/** What the app asks for at its first start, and gets late. */
const late = (path: string, milliseconds: number) => ({ faults: [{ path, kind: 'slow' as const, milliseconds }] })

/** Waits until the next start can begin with what this one shows. */
const keepStill = (page: Page) => page.waitForFunction(() => localStorage.getItem('kept_still'))

/** Keeps a piece of the app's code back until what it answers is called. */
async function hold(page: Page, piece: RegExp) {
  let arrive = () => {}
  const arrived = new Promise<void>((resolve) => (arrive = resolve))
  await page.route(piece, (route) => arrived.then(() => route.continue()), { times: 1 })
  return arrive
}

test('a tap on the first screen counts however late the configuration is', async ({ app }) => {
  await app.market(late('/User/getConfig', 7000))
  await app.start()
  await app.button('煤炉').click()
  await expect(app.heading('人气店铺')).toBeVisible()
})

test('a page whose code is late does not cover what was tapped after it', async ({ app, page }) => {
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

test('a home page without cards says so, and can be loaded again', async ({ app, page }) => {
  await app.changeAnswersOf('/Page/index', () => ({ card_list: [] }))
  await app.start()
  await page.getByText('活动还在准备中').waitFor()
  await page.unrouteAll()
  await app.button('重新加载').click()
  await expect(page.getByText('领券中心')).toBeVisible()
})

test('late first cards are announced, an advert comes after them, and the next start begins with them', async ({ app, page }) => {
  const pop_ad = { id: 'news', type: 1, img: '/picture/poster-welcome.svg', action: 'vo://mall/cart' }
  await app.market({ ...late('/Page/index', 4000), config: { pop_ad } })
  await app.start()
  await expect(page.getByText('加载完成')).toBeAttached()
  await app.button('查看活动').waitFor()
  expect(await page.getByText('领券中心').isVisible()).toBe(true)
  // No snapshot is taken while the advert covers the home tab, and a busy machine may show it first.
  await page.goBack()
  await keepStill(page)
})

for (const piece of [/assets\/index-.*js/, /assets\/style-/])
  test(`an app that has lost ${piece} on its way begins anew by itself, with the link that it was opened by`, async ({
    app,
    page,
  }) => {
    await page.route(piece, (route) => route.abort(), { times: 1 })
    await app.start('vo://mall/share/search')
    await expect(app.heading('全部晒单')).toBeVisible()
    await page.goBack()
    await expect(app.tab('首页')).toHaveCSS('display', 'flex')
  })

test('an app whose code Safari has given up while the user was elsewhere begins anew', async ({ app, page }) => {
  await hold(page, /assets\/index-/)
  await page.goto('/', { waitUntil: 'commit' })
  await page.locator('script[type=module]').waitFor({ state: 'attached' })
  await page.evaluate(() => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true })))
  await expect(app.tab('首页')).toBeVisible()
})

/** Starts the app once, and has the phone lose one of the answers that the next start would begin with. */
async function startAndLose(app: App, page: Page, answer: 'kept_config' | 'kept_home') {
  await app.start()
  await keepStill(page)
  await page.goto('/icon.svg')
  await page.evaluate((answer) => localStorage.removeItem(answer), answer)
}

test('a later start goes on although the configuration has been lost and is late', async ({ app, page }) => {
  await startAndLose(app, page, 'kept_config')
  await app.market(late('/User/getConfig', 20_000))
  await app.start()
  // After five seconds the app would begin in any case.
  await expect(page.locator('.snapshot')).toHaveCount(0, { timeout: 3500 })
})

test('a tap on what the last visit left counts although the cards have been lost and come a little late', async ({
  app,
  page,
}) => {
  await startAndLose(app, page, 'kept_home')
  await app.market(late('/Page/index', 500))
  const begin = await hold(page, /assets\/index-/)
  await page.goto('/', { waitUntil: 'commit' })
  await page.getByText('煤炉').click()
  begin()
  await expect(app.heading('煤炉')).toBeVisible()
})

test('a link that starts the app wins over a tap on what the last visit left', async ({ app, page }) => {
  await app.start()
  await keepStill(page)
  const begin = await hold(page, /assets\/index-/)
  await page.goto('/?link=vo://mall/cart', { waitUntil: 'commit' })
  await page.getByText('煤炉').click()
  begin()
  await expect(app.heading('购物袋')).toBeVisible()
  await page.waitForLoadState('networkidle')
  await expect(app.heading('购物袋')).toBeVisible()
})

test('who opens the app anew while a link is on its way gets there all the same', async ({ app, page }) => {
  await app.market(late('/User/getConfig', 3000))
  await app.start('vo://mall/share/search')
  await app.tab('首页').waitFor()
  await expect(page).toHaveURL('/')
  await app.reload()
  await expect(app.heading('全部晒单')).toBeVisible()
  await app.reload()
  await expect(page.getByText('大家都在买')).toBeVisible()
})

test('a later start begins with the words of the first moment, although others stood there when it was kept', async ({
  app,
  page,
}) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  const invitation = page.getByRole('button', { name: '搜索 可搜索商品' })
  const keep = await hold(page, /assets\/afterStart-/)
  await app.start()
  await invitation.waitFor()
  await expect(invitation).toHaveCount(0)
  keep()
  await keepStill(page)
  const begin = await hold(page, /assets\/index-/)
  await page.reload({ waitUntil: 'commit' })
  await page.getByText('可搜索商品').click()
  begin()
  await expect(page.getByRole('searchbox')).toBeVisible()
})

test('a later start shows the last screen before the browser may draw its first frame', async ({ app, page }) => {
  await app.start()
  await keepStill(page)
  // Where no last screen stands, the browser draws nothing until it has read the element of this name.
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

test('the next start begins with the home page of whoever has signed in and been there, with texts as large as he wants them', async ({
  app,
  page,
}) => {
  const kept = (part: 'user' | 'html') =>
    page.evaluate((part) => JSON.parse(localStorage.getItem('kept_still') ?? '{}')[part], part)
  await app.start()
  await expect.poll(() => kept('user')).toBe(null)
  await app.tab('我的').click()
  await app.button('立即登录/注册').click()
  await app.signIn()
  await expect(page.getByPlaceholder('请输入手机号')).toBeHidden()
  await app.tab('首页').click()
  await expect.poll(() => kept('user')).toBe(await page.evaluate(() => localStorage.getItem('UserId')))

  await app.tab('我的').click()
  await app.button('设置').click()
  await page.getByRole('switch', { name: '随系统字体大小一起缩放' }).click()
  await page.goBack()
  await app.tab('首页').click()
  await expect.poll(() => kept('html')).toContain('scales-text')
})
