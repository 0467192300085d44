import { expect, type Page, test } from '@playwright/test'
import { signIn } from './signIn.ts'

/** What the app shows by itself comes a moment after its first screen. */
const soon = { timeout: 15_000 }

/** Opens the app with these parts of its configuration. */
async function openWith(page: Page, config: Record<string, unknown>) {
  await page.request.post('/_market', { data: { config } })
  await page.goto('/')
}

/** Leaves the app for another one, and comes back. */
const comeBack = (page: Page) =>
  page.evaluate(() => {
    for (const hidden of [true, false]) {
      Object.defineProperty(document, 'hidden', { configurable: true, value: hidden })
      document.dispatchEvent(new Event('visibilitychange'))
    }
  })

const tab = (page: Page, name: string) => page.getByRole('navigation').getByRole('button', { name })

test('a tab that is left is found again where it was, and a second tap leads back to its start', async ({ page }) => {
  await page.goto('/')
  const start = page.getByRole('heading').first()
  await expect(page.locator('img').nth(3)).toBeVisible()
  await start.hover()
  // The cards further down come a moment later.
  await expect(async () => {
    await page.mouse.wheel(0, 1500)
    await expect(start).not.toBeInViewport({ timeout: 1000 })
  }).toPass()
  await tab(page, '站点').click()
  await expect(page.getByText('这里正在精心准备中')).toBeVisible()
  await tab(page, '首页').click()
  await expect(tab(page, '首页')).toHaveAttribute('aria-current', 'page')
  await expect(start).not.toBeInViewport()
  await tab(page, '首页').click()
  await expect(start).toBeInViewport()
})

test('a tab that a link leads away from while it is pulled down lies flat again', async ({ page }) => {
  await page.goto('/')
  const start = page.getByText('领券中心')
  await start.hover()
  const place = await start.boundingBox()
  await page.mouse.down()
  await page.mouse.move(200, 600, { steps: 5 })
  expect(await start.boundingBox()).not.toEqual(place)
  await page.evaluate(() => dispatchEvent(new CustomEvent('outsidelink', { detail: 'vo://mall/cart' })))
  await expect(tab(page, '购物袋')).toHaveAttribute('aria-current', 'page')
  await page.mouse.up()
  await tab(page, '首页').click()
  await expect(async () => expect(await start.boundingBox()).toEqual(place)).toPass()
})

test('the back button leaves the app only when it is pressed twice', async ({ page }) => {
  await page.goto('/icon.svg')
  await page.goto('/')
  const hint = page.getByText('再按一次退出App')
  await expect(tab(page, '首页')).toBeVisible()
  await page.goBack()
  await expect(hint).toBeVisible()
  await expect(hint).toBeHidden()
  // The page presses by itself: a busy machine would take longer than the two seconds that belong together.
  await page.evaluate(() => {
    history.back()
    setTimeout(() => history.back(), 300)
  })
  await expect(page).toHaveURL(/icon\.svg/)
})

test('a new version is offered first, and an advert only after it', async ({ page }) => {
  await openWith(page, {
    app_upgrade: { upgrade: 1, feature_list: ['更快的搜索', '<img src="/none" onerror="document.title=1">'] },
    pop_ad: { id: 'gift', type: 1, img: '/picture/poster-welcome.svg', action: 'vo://mall/cart' },
    new_goods_pop: { pimg: '', unread_total: 3 },
  })
  const advert = page.getByRole('button', { name: '查看活动' })
  await expect(page.getByText('更快的搜索')).toBeVisible(soon)
  await expect(advert).toBeHidden()
  await page.getByRole('button', { name: '稍后再说' }).click()
  await advert.click()
  await expect(tab(page, '购物袋')).toHaveAttribute('aria-current', 'page')
  await expect(page.getByText('订阅新品未查看')).toBeHidden()
})

test('a coupon goes to whoever signs in for it, and the second picture says so', async ({ page }) => {
  await openWith(page, {
    pop_ad: {
      id: 'gift',
      type: 2,
      img: '/picture/poster-welcome.svg',
      img2: '/picture/poster-given.svg',
      coupon_id: 'welcome-back',
      action: 'vo://mall/coupon_list',
    },
  })
  const advert = page.getByRole('button', { name: '查看活动' })
  await advert.click()
  await signIn(page)
  await expect(advert.locator('img[src*=given]')).toBeVisible(soon)
  await advert.click()
  await expect(page.getByRole('heading', { name: '我的优惠券' })).toBeVisible()
})

test('a goods link copied elsewhere is offered once, and stays on the clipboard', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.goto('/')
  const copy = (link: string) => page.evaluate((text) => navigator.clipboard.writeText(text), link)
  const offer = page.getByText('检查到您复制了一个商品链接')
  await copy('https://www.animate-onlineshop.jp/pd/2200123/')
  await page.reload()
  await expect(offer).toBeVisible(soon)
  await page.getByRole('button', { name: '取消' }).click()
  await expect(offer).toBeHidden()
  const next = 'https://www.animate-onlineshop.jp/pd/2200456/'
  await copy(next)
  await comeBack(page)
  await expect(offer).toBeVisible()
  await page.getByRole('button', { name: '取消' }).click()
  const asked = page.waitForResponse(/getConfig/)
  await comeBack(page)
  await asked
  await expect(offer).toBeHidden()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(next)
})

test('while the back end is away the app says so, and goes on by itself once it answers', async ({ page }) => {
  await page.goto('/')
  await expect(tab(page, '首页')).toBeVisible()
  const hint = page.getByText('正在重新连接')
  await page.request.post('/_market', { data: { faults: [{ kind: 'drop' }] } })
  await expect(async () => {
    await comeBack(page)
    await expect(hint).toBeVisible({ timeout: 1000 })
  }).toPass()
  await page.request.post('/_market', { data: {} })
  await expect(hint).toBeHidden()
})

test('whoever leaves while the app still starts finds it with the same host', async ({ page }) => {
  await page.request.post('/_market', { data: { faults: [{ path: '/User/getConfig', kind: 'slow', milliseconds: 3000 }] } })
  const asked = () => page.waitForRequest(/getConfig/)
  const [first] = await Promise.all([asked(), page.goto('/')])
  const [second] = await Promise.all([asked(), page.reload()])
  expect(new URL(second.url()).pathname).toBe(new URL(first.url()).pathname)
})

test('an app whose code is lost on the way says so, and starts once it arrives', async ({ page }) => {
  const code = /assets\/home-/
  await page.route(code, (route) => route.abort())
  await page.goto('/')
  await expect(page.getByText('网络不给力')).toBeVisible()
  await page.unroute(code)
  await expect(tab(page, '首页')).toBeVisible()
})
