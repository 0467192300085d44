import { sampleNamed } from '../../backend/catalogue/detail/samples/index.ts'
import { goods } from '../../backend/catalogue/goods.ts'
import { expect } from '../fixture.ts'
import { test } from './online.ts'

// Runs the tests in one worker, since each worker builds the app for itself.
test.describe.configure({ mode: 'default' })

const pid = goods[3]?.pid ?? ''

test('the app keeps its user on a host of its own', async ({ app }) => {
  await app.startSignedIn()
  await expect(app.button(/已入库/)).toBeVisible()
  await app.reload()
  await app.tab('我的').click()
  await expect(app.button(/已入库/)).toBeVisible()
})

test('pictures whose host lets nobody read them are searched with, and saved', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open(`vo://mall/goods_detail?pid=${pid}`)
  await app.button('查看相似商品').click()
  await expect(page.getByText('已为您查找相似商品')).toBeVisible()
  await page.goBack()
  await app.button('第 1 张图片').click()
  const saved = page.waitForEvent('download')
  await app.button('保存').click()
  expect((await saved).suggestedFilename()).toMatch(/\.webp$/)
})

test("the service's web pages lead from one to another, and may be silent", async ({ app, page }) => {
  const lookedAfter = page.waitForResponse(
    (reply) => /Help.score/.test(reply.url()) && reply.request().resourceType() === 'fetch',
  )
  await app.start(`vo://mall/http?url=${encodeURIComponent('https://m.example.org/Help/index')}`)
  await expect(app.heading('帮助中心')).toBeVisible()
  const shown = page.frameLocator('iframe:not(.invisible)')
  await shown.getByText('积分规则').click()
  await expect(shown.getByText('怎么获得')).toBeVisible()
  await lookedAfter
  await expect(app.button('点击搜救')).toHaveCount(0)
})

test('an open app takes a new version at the first tap', async ({ app, page, online }) => {
  // The app fetches what it asks questions with a moment after its start.
  const ready = [/ConfirmDialog/, /Modal/].map((code) => page.waitForEvent('requestfinished', (it) => code.test(it.url())))
  await app.start()
  await Promise.all(ready)
  const code = () => page.locator('script[type=module]').getAttribute('src')
  const old = await code()
  online.update()
  await app.button('搜索').first().click()
  await app.button('重新打开').click()
  await expect.poll(code).not.toBe(old)
  await app.button('搜索').first().click()
  await expect(page.getByRole('searchbox')).toBeVisible()
})

test('a user whose browser keeps no cookie of another site is told why nobody is signed in', async ({ app, page }) => {
  await page.goto('https://www.elsewhere.test')
  await app.tab('我的').click()
  await app.button('立即登录/注册').click()
  await app.signIn()
  await expect(app.heading('登录没有成功')).toBeVisible()
})

test("an auction runs by the back end's clock where the phone's is a week fast", async ({ app, page }) => {
  await page.addInitScript(() => {
    const right = Date.now
    Date.now = () => right() + 7 * 86_400_000
  })
  await app.start(`vo://mall/goods_detail?pid=${sampleNamed('竞拍中，有一口价').pid}`)
  await expect(page.getByRole('definition').filter({ hasText: '结束时间' })).toContainText(/\d\d:\d\d:\d\d/)
})
