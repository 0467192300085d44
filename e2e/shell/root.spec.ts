import { goods } from '../../backend/catalogue/goods.ts'
import { type App, expect, test } from '../fixture.ts'

/** Popups appear a moment after the first screen. */
const soon = { timeout: 15_000 }

async function openWith(app: App, config: Record<string, unknown>) {
  await app.market({ config })
  await app.start()
}

test('a tab keeps its place, and a second tap scrolls to its start', async ({ app, page }) => {
  await app.start()
  const start = page.getByText('领券中心')
  await expect(page.locator('img').nth(3)).toBeVisible()
  await start.hover()
  // The cards further down load a moment later.
  await expect(async () => {
    await page.mouse.wheel(0, 1500)
    await expect(start).not.toBeInViewport({ timeout: 1000 })
  }).toPass()
  await app.tab('站点').click()
  await expect(page.getByText('合作站点')).toBeVisible()
  await app.tab('首页').click()
  await expect(app.tab('首页')).toHaveAttribute('aria-current', 'page')
  await expect(start).not.toBeInViewport()
  await app.tab('首页').click()
  await expect(start).toBeInViewport()
})

test('a tab that is left while pulled down returns to its normal position', async ({ app, page }) => {
  await app.start()
  const start = page.getByText('领券中心')
  await start.hover()
  const place = await start.boundingBox()
  await page.mouse.down()
  await page.mouse.move(200, 600, { steps: 5 })
  expect(await start.boundingBox()).not.toEqual(place)
  await app.open('vo://mall/cart')
  await expect(app.tab('购物袋')).toHaveAttribute('aria-current', 'page')
  await page.mouse.up()
  await app.tab('首页').click()
  await expect(async () => expect(await start.boundingBox()).toEqual(place)).toPass()
})

test('the back button leaves the app only when it is pressed twice', async ({ app, page }) => {
  await page.goto('/icon.svg')
  await app.start()
  const hint = page.getByText('再按一次退出App')
  // The back button skips a page on which the user hasn't tapped.
  await app.tab('首页').click()
  await page.goBack()
  await expect(hint).toBeVisible()
  await expect(hint).toBeHidden()
  // The page itself presses the back button. From outside, a busy machine might take longer than the two seconds in
  // which both presses count together.
  await page.evaluate(() => {
    history.back()
    setTimeout(() => history.back(), 300)
  })
  await expect(page).toHaveURL(/icon\.svg/)
})

test('an advert appears only after the offer of a new version', async ({ app, page }) => {
  await openWith(app, {
    app_upgrade: { upgrade: 1, feature_list: ['更快的搜索', '<img src="/none" onerror="document.title=1">'] },
    pop_ad: { id: 'gift', type: 1, img: '/picture/poster-welcome.svg', action: 'vo://mall/cart' },
    new_goods_pop: { pimg: '', unread_total: 3 },
  })
  const advert = app.button('查看活动')
  await expect(page.getByText('更快的搜索')).toBeVisible(soon)
  await expect(advert).toBeHidden()
  await app.button('稍后再说').click()
  await advert.click()
  await expect(app.tab('购物袋')).toHaveAttribute('aria-current', 'page')
  await expect(page.getByText('订阅新品未查看')).toBeHidden()
})

test('an advert that loads late waits until no page is open', async ({ app, page }) => {
  let arrive = () => {}
  const arrival = new Promise<void>((resolve) => (arrive = resolve))
  await page.route(/poster-welcome/, async (route) => {
    await arrival
    await route.continue()
  })
  const request = page.waitForRequest(/poster-welcome/)
  await openWith(app, { pop_ad: { id: 'news', type: 1, img: '/picture/poster-welcome.svg', action: 'vo://mall/cart' } })
  await request
  await app.open(`vo://mall/goods_detail?pid=${goods[0]?.pid}`)
  await expect(app.button('分享')).toBeVisible()
  const pictureResponse = page.waitForResponse(/poster-welcome/)
  arrive()
  await pictureResponse
  await app.button('分享').click()
  await page.goBack()
  await expect(app.button('复制链接')).toBeHidden()
  await page.goBack()
  await expect(app.button('查看活动')).toBeVisible()
})

test('an advert appears even if the browser refuses to store anything', async ({ app, page }) => {
  await page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('', 'SecurityError')
    }
    for (const storage of ['localStorage', 'indexedDB']) Object.defineProperty(window, storage, { get: refuse })
  })
  await openWith(app, { pop_ad: { id: 'news', type: 1, img: '/picture/poster-welcome.svg', action: 'vo://mall/cart' } })
  await expect(app.button('查看活动')).toBeVisible(soon)
})

test('an advert gives its coupon after a sign-in, and shows its second picture', async ({ app }) => {
  await openWith(app, {
    pop_ad: {
      id: 'gift',
      type: 2,
      img: '/picture/poster-welcome.svg',
      img2: '/picture/poster-given.svg',
      coupon_id: 'welcome-back',
      action: 'vo://mall/coupon_list',
    },
  })
  const advert = app.button('查看活动')
  await advert.click()
  await app.signIn()
  await expect(advert.locator('img[src*=given]')).toBeVisible(soon)
  await advert.click()
  await expect(app.heading('我的优惠券')).toBeVisible()
})

test('a copied link to an item is offered once, and stays on the clipboard', async ({ app, page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await app.start()
  const copy = (link: string) => page.evaluate((text) => navigator.clipboard.writeText(text), link)
  const offer = page.getByText('检查到您复制了一个商品链接')
  await copy('https://www.animate-onlineshop.jp/pd/2200123/')
  await app.reload()
  await expect(offer).toBeVisible(soon)
  await app.button('取消').click()
  await expect(offer).toBeHidden()
  const next = 'https://www.animate-onlineshop.jp/pd/2200456/'
  await copy(next)
  await app.market({ faults: [{ path: '/Goods/getGoodsByOriginUrlV1', kind: 'refuse', message: '系统繁忙', times: 1 }] })
  await app.comeBack()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await app.comeBack()
  await expect(offer).toBeVisible()
  await app.button('取消').click()
  const response = page.waitForResponse(/getConfig/)
  await app.comeBack()
  await response
  await expect(offer).toBeHidden()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(next)

  const [item] = goods
  await copy(`https://jp.mercari.com/item/${item?.pid}`)
  await app.comeBack()
  await app.button('查看商品').click()
  await expect(app.heading(item?.nameZh ?? '')).toBeVisible()

  // The user has copied this link in the app, to share it. The app must not offer to open it.
  await app.open(`vo://mall/goods_detail?pid=${goods[0]?.pid}`)
  await app.button('分享').click()
  await app.button('复制链接').click()
  const askedAgain = page.waitForResponse(/getConfig/)
  await app.comeBack()
  await askedAgain
  await expect(offer).toBeHidden()
})

test('the app says that it is reconnecting, until the back end is reachable', async ({ app, page }) => {
  await app.start()
  await expect(app.tab('首页')).toBeVisible()
  const hint = page.getByText('正在重新连接')
  await app.market({ faults: [{ kind: 'drop' }] })
  await expect(async () => {
    await app.comeBack()
    await expect(hint).toBeVisible({ timeout: 1000 })
  }).toPass()
  await app.market()
  await expect(hint).toBeHidden()
})

test('after a reload during the start, the app uses the same host', async ({ app, page }) => {
  await app.market({ faults: [{ path: '/User/getConfig', kind: 'slow', milliseconds: 3000 }] })
  const request = () => page.waitForRequest(/getConfig/)
  const [first] = await Promise.all([request(), app.start()])
  const [second] = await Promise.all([request(), app.reload()])
  expect(new URL(second.url()).pathname).toBe(new URL(first.url()).pathname)
})

test('a later start shows a working snapshot, but not that of another user', async ({ app, page }) => {
  // At this size, the first item's price is under the tab bar.
  await page.setViewportSize({ width: 390, height: 844 })
  // The next start loads failed pictures again.
  await page.route(/studio/, (route) => route.abort())
  await app.start()
  await page.waitForFunction(() => localStorage.getItem('kept_still'))
  await page.unroute(/studio/)
  let arrive = () => {}
  /** Starts the app, and stops before its code arrives. */
  const begin = async () => {
    const arrived = new Promise<void>((resolve) => {
      arrive = resolve
    })
    await page.route(/assets\/index-/, (route) => arrived.then(() => route.continue()), { times: 1 })
    await page.reload({ waitUntil: 'commit' })
    await page.waitForFunction(() => document.readyState === 'interactive')
  }
  await begin()
  // The mouse taps the item where it is. A locator would scroll to it first.
  const goods = await page.locator('li .tappable').first().boundingBox()
  await page.mouse.click((goods?.x ?? 0) + 50, (goods?.y ?? 0) + 50)
  arrive()
  await app.button('加入购物袋').waitFor()
  await page.goBack()
  await begin()
  // Keys press a button without a place on the screen, as screen readers do.
  await app.tab('我的').press('Enter')
  arrive()
  await app.button('立即登录/注册').click()
  await app.signIn()
  await expect(page.getByPlaceholder('请输入手机号')).toBeHidden()
  await begin()
  await expect(app.tab('首页')).toHaveCount(0)
  arrive()
  await expect(app.tab('首页')).toBeVisible()
})

test('the app says if its code fails to load, and starts once it has', async ({ app, page }) => {
  const code = /assets\/home-/
  for (const start of [app.start, app.reload]) {
    await page.route(code, (route) => route.abort())
    await start()
    await expect(page.getByText('网络不给力')).toBeVisible()
    await expect(page.getByText('澄岫市集')).toBeVisible()
    await page.unroute(code)
    await expect(app.tab('首页')).toBeVisible()
    // The next start begins with the snapshot of this one.
    await page.waitForFunction(() => localStorage.getItem('kept_still'))
  }
})

test('the app can be installed on the phone', async ({ app, page }) => {
  await app.start()
  const browser = await page.context().newCDPSession(page)
  const { errors, data } = await browser.send('Page.getAppManifest')
  expect(errors).toEqual([])
  const { name, display, icons } = JSON.parse(data ?? '{}')
  expect([name, display]).toEqual(['澄岫市集', 'standalone'])
  for (const { src, type } of icons) expect((await page.request.get(src)).headers()['content-type']).toBe(type)
})

test('an outdated app whose page no longer exists offers to open the new version', async ({ app, page }) => {
  await app.start()
  await expect(app.tab('首页')).toBeVisible()
  await page.route(/assets\/Search/, (route) => route.fulfill({ status: 404 }))
  await page.route(/\/$/, (route) =>
    route.fulfill({ contentType: 'text/html', body: '<script type="module" src="/assets/new.js"></script>' }),
  )
  await app.button('搜索').first().click()
  await expect(app.heading('澄岫市集已更新')).toBeVisible()
  await page.unrouteAll()
  await page.route(/\/$/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 1000))
    await route.continue()
  })
  await page.evaluate(() => document.documentElement.setAttribute('data-old', ''))
  await app.button('重新打开').click()
  await expect(page.locator('[data-old]')).toHaveCount(0)
  await app.button('搜索').first().click()
  await expect(page.getByRole('searchbox')).toBeVisible()
})

test('an outdated app without its dialog code asks through the browser, once per tap', async ({ app, page }) => {
  await page.route(/assets\/(Search|ConfirmDialog|Modal)/, (route) => route.fulfill({ status: 404 }))
  await app.start()
  await expect(app.tab('首页')).toBeVisible()
  await page.route(/\/$/, (route) => route.fulfill({ body: '<script type="module" src="/assets/new.js"></script>' }))
  const questions: string[] = []
  page.on('dialog', (question) => {
    questions.push(question.message())
    return question.dismiss()
  })
  for (const taps of [1, 2]) {
    await app.button('搜索').first().click()
    await expect.poll(() => questions.length).toBe(taps)
  }
  // By the response to this request, the app has asked all questions that it would ask by itself.
  await page.evaluate(() => fetch('/'))
  expect(questions).toEqual(Array(2).fill(expect.stringContaining('澄岫市集已更新')))
})
