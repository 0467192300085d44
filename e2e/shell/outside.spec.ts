import { goods } from '../../backend/catalogue/goods.ts'
import { type App, expect, type Page, test } from '../fixture.ts'

const startOnWeb = (app: App, url: string) => app.start(`vo://mall/http?url=${encodeURIComponent(url)}`)
const web = (page: Page) => page.frameLocator('iframe:not(.invisible)')

const pid = goods[3]?.pid ?? ''

test('the back button returns through the help pages one by one', async ({ app, page }) => {
  await startOnWeb(app, 'https://m.mall-web.test/Help/index')
  await expect(app.heading('帮助中心')).toBeVisible()
  await web(page).getByText('积分规则').click()
  await expect(app.heading('积分规则')).toBeVisible()
  await page.goBack()
  await expect(app.heading('帮助中心')).toBeVisible()
  await app.button('返回').click()
  await expect(app.heading('帮助中心')).toBeHidden()
  await expect(page.getByRole('navigation')).toBeVisible()
})

test('customer service responds, and lists the data that it can see', async ({ app, page }) => {
  await startOnWeb(app, 'https://m.mall-web.test/Help/index')
  await web(page).getByText('联系在线客服').click()
  await page.getByText('客服可以看到的资料').click()
  await expect(page.getByText('App版本')).toBeVisible()
  await page.getByLabel('找问题').fill('寄一箱书多少钱')
  await app.button('国际运费怎么算？').click()
  await expect(page.getByText('国际运费在入库后按重量计算')).toBeVisible()

  await app.button('返回').click()
  await expect(app.heading('帮助中心')).toBeVisible()
})

test('a web page that fails to load can be retried', async ({ app, page }) => {
  await app.market({ faults: [{ path: '/Help/price', kind: 'error' }] })
  await startOnWeb(app, 'https://m.mall-web.test/Help/price')
  await expect(app.button('点击搜救')).toBeVisible()
  await app.market()
  await app.button('点击搜救').click()
  await expect(web(page).getByText('日本国内运费', { exact: true })).toBeVisible()
})

test('a web shop of the service can submit items, after a sign-in', async ({ app, page }) => {
  await startOnWeb(app, 'https://m.mall-web.test/Site/request')
  const boxes = web(page).getByRole('checkbox')
  await boxes.nth(0).check()
  await boxes.nth(2).check()
  await web(page).getByRole('button', { name: '提交代购' }).click()
  await app.signIn()
  await expect(page.getByText('成功提交2个商品')).toBeVisible()
  await expect(app.heading('小柚娘悦拾购')).toBeVisible()
})

/** Tries everything that only the service's own pages may do, then links into the app. */
const strangersPage = `<title>便宜好货</title>
<p id="reach"></p>
<button onclick="ask({ link: 'vo://mall/goods_detail?pid=${pid}' })">查看商品</button>
<iframe srcdoc="<script>top.postMessage({ link: 'vo://mall/points_list' }, '*')</script>"></iframe>
<script>
const ask = (message) => parent.postMessage(message, '*')
const items = JSON.stringify([{ link: 'https://stranger.example/1', pname: 'x', amount: 1, price: 1 }])
ask({ handler: '_vo_freebuy', args: ['submit', items] })
const links = ['vo://mall/points_list', 'vo://mall/pay?scene=a', 'vo://mall/copy?text=a', 'vo://mall/click?method=buy', 'javascript:alert(1)', 'data:text/html,x']
links.forEach((link, turn) => setTimeout(ask, turn * 1200, { link }))
setTimeout(() => {
  try { reach.textContent = parent.document.title } catch { reach.textContent = '进不去' }
}, links.length * 1200)
</script>`

test('a foreign page can only open pages of the app, and only when tapped', async ({ app, page }) => {
  const requestedUrls: string[] = []
  page.on('request', (request) => requestedUrls.push(request.url()))
  await page.route('https://stranger.example/**', (route) =>
    route.fulfill({ contentType: 'text/html; charset=utf-8', body: strangersPage }),
  )
  await startOnWeb(app, 'https://stranger.example/')
  await expect(app.heading('stranger.example')).toBeVisible()
  await expect(web(page).getByText('进不去')).toBeVisible()
  await expect(page.locator('iframe')).toHaveCount(1)
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByPlaceholder('请输入手机号')).toHaveCount(0)
  expect(requestedUrls.filter((url) => /FreePurchase|Activity\/click/.test(url))).toEqual([])

  await web(page).getByText('查看商品').click()
  await expect(app.button('加入购物袋')).toBeVisible()
  await page.goBack()
  await expect(app.heading('stranger.example')).toBeVisible()
})

test("a tap on the app doesn't allow a foreign page to open anything", async ({ app, page }) => {
  const greedy = `<input autofocus><script>
    const ask = () => { window.focus(); parent.postMessage({ link: 'vo://mall/goods_detail?pid=${pid}' }, '*') }
    fetch('/begin').then(() => setInterval(ask, 1100))
  </script>`
  let begin = () => {}
  const begins = new Promise<void>((resolve) => {
    begin = resolve
  })
  await page.route('https://stranger.example/**', async (route) => {
    if (route.request().url().includes('begin')) await begins
    await route.fulfill({ contentType: 'text/html', body: greedy })
  })
  await startOnWeb(app, 'https://stranger.example/')
  await expect(app.heading('stranger.example')).toBeInViewport({ ratio: 1 })
  const { x = 0, y = 0 } = (await app.heading('stranger.example').boundingBox()) ?? {}
  await page.touchscreen.tap(x + 9, y + 9)
  begin()
  // A tap counts for five seconds. Any action of the test meanwhile would count as another one.
  await page.waitForTimeout(8500)
  await expect(app.button('加入购物袋')).toHaveCount(0, { timeout: 1 })
})

test('a foreign page opens what the user taps soon after it appears', async ({ app, page }) => {
  const body = `<button onclick="parent.postMessage({ link: 'vo://mall/goods_detail?pid=${pid}' }, '*')">查看商品</button>`
  await page.route('https://stranger.example/**', (route) => route.fulfill({ contentType: 'text/html; charset=utf-8', body }))
  await app.start()
  await app.tab('我的').click()
  await app.open(`vo://mall/http?url=${encodeURIComponent('https://stranger.example/')}`)
  await expect(web(page).getByText('查看商品')).toBeVisible()
  // The app ignores requests in the first second, since the user can't have read the page yet.
  await page.waitForTimeout(1200)
  await web(page).getByText('查看商品').click()
  await expect(app.button('加入购物袋')).toBeVisible()
})

const steps = "for (let step = 0; step < 20; step++) history.pushState(step, '')"
/** Web pages by what a tap on them adds to the browser's history. */
const wanderers = { 'a page': '<a href="x">weiter</a>', 'twenty steps': `<button onclick="${steps}">weiter</button>` }
for (const [way, body] of Object.entries(wanderers)) {
  test(`pressing back once leaves a foreign page that adds ${way} per tap`, async ({ app, page }) => {
    await page.route('https://stranger.example/**', (route) => route.fulfill({ contentType: 'text/html; charset=utf-8', body }))
    await app.start(`vo://mall/goods_detail?pid=${pid}`)
    await expect(app.button('加入购物袋')).toBeVisible()
    await app.open(`vo://mall/http?url=${encodeURIComponent('https://stranger.example/a')}`)
    const ownSteps = () => page.evaluate(() => history.state.level)
    for (let taps = 0; taps < 2; taps++) {
      const stepsBefore = await ownSteps()
      await web(page).getByText('weiter').click()
      await expect.poll(ownSteps).toBeGreaterThan(stepsBefore)
    }
    await page.goBack()
    await expect(app.heading(/stranger.example/)).toHaveCount(0)
    await expect(app.button('加入购物袋')).toBeVisible()
    await page.goBack()
    await expect(app.button('加入购物袋')).toBeHidden()
    await expect(page.getByRole('navigation')).toBeVisible()
  })
}

test('a foreign page that never stops navigating is closed, and pressing back leaves it', async ({ app, page }) => {
  const body = '<script>let step = 0; setInterval(() => { location.hash = step++ }, 100)</script>'
  await page.route('https://stranger.example/**', (route) => route.fulfill({ contentType: 'text/html', body }))
  await app.start(`vo://mall/goods_detail?pid=${pid}`)
  await expect(app.button('加入购物袋')).toBeVisible()
  await app.open(`vo://mall/http?url=${encodeURIComponent('https://stranger.example/')}`)
  await expect(app.heading('stranger.example')).toBeVisible()
  await expect(page.getByText('这个网页停不下来，已为您关闭')).toBeVisible()
  await page.goBack()
  await expect(app.heading('stranger.example')).toHaveCount(0)
  await expect(app.button('加入购物袋')).toBeVisible()
})

test('an item can be shared with a friend or as a link', async ({ app, page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await app.start(`vo://mall/goods_detail?pid=${pid}`)
  await app.button('分享').click()
  await page.getByText('微信好友').click()
  await expect(page.getByRole('article').filter({ hasText: goods[3]?.nameZh })).toBeVisible()
  await page.getByText('小林').click()
  await expect(page.getByText('已发送给小林')).toBeVisible()
  await expect(app.heading('微信')).toBeHidden()

  await page.getByText('复制链接').click()
  await expect(page.getByText('内容已复制')).toBeVisible()
  const link = await page.evaluate(() => navigator.clipboard.readText())
  await page.evaluate(() => navigator.clipboard.writeText(''))

  await page.goto(link)
  await page.getByText('在澄岫市集打开').click()
  await expect(app.button('加入购物袋')).toBeVisible()
})
