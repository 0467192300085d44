import type { Route } from '@playwright/test'
import { goods } from '../../backend/catalogue/goods.ts'
import { fingerOn, middleOf, tapTwice } from '../finger.ts'
import { expect, test } from '../fixture.ts'

test.use({ contextOptions: { reducedMotion: 'no-preference' } })

test('the back arrow closes one page at a double tap, and two at taps half a second apart', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button('设置').click()
  for (const pointer of ['mouse', 'finger'] as const) {
    await app.button(/^已屏蔽商品/).click()
    await expect(app.heading('已屏蔽商品')).toBeInViewport({ ratio: 1 })
    await tapTwice(app.button('返回').last(), pointer)
    await expect(app.heading('已屏蔽商品')).toHaveCount(0)
    await expect(app.heading('设置')).toBeVisible()
  }

  await app.button(/^已屏蔽商品/).click()
  const place = await middleOf(app.button('返回').last())
  const finger = await fingerOn(page)
  await finger.tap(...place)
  await page.waitForTimeout(500)
  await finger.tap(...place)
  await expect(app.heading('设置')).toHaveCount(0)
})

test('the back button cancels a page that is still loading, and nothing else', async ({ app, page }) => {
  const code = /GoodsShareSheet-.*js/
  const press = async (route: Route) => {
    await page.goBack()
    await route.continue()
  }
  await page.route(code, press, { times: 1 })
  await app.start(`vo://mall/goods_detail?pid=${goods[3]?.pid}`)
  const share = app.button(/^分享$/)
  const friend = app.button('微信好友')
  await Promise.all([page.waitForResponse(code), share.click()])
  await share.click()
  await expect(friend).toBeVisible()
  await page.goBack()
  await expect(friend).toBeHidden()
  await expect(share).toBeVisible()
})

test('Escape closes a full-screen layer, and returns the focus', async ({ app, page }) => {
  await app.start(`vo://mall/goods_detail?pid=${goods[3]?.pid}`)
  const share = app.button(/^分享$/)
  await share.press('Enter')
  const friend = app.button('微信好友')
  await friend.press('Enter')
  const friends = page.getByText('选择一个聊天')
  await expect(friends).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(friends).toBeHidden()
  await expect(friend).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(share).toBeFocused()
})

test("the back button still works after a web page has filled the browser's history", async ({ app, page }) => {
  const wanders = `<button onclick="for (let step = 1; step < 60; step++) history.pushState(step, '')">翻阅</button>`
  await page.route('https://stranger.example/**', (route) => route.fulfill({ contentType: 'text/html', body: wanders }))
  const wander = async () => {
    await app.open(`vo://mall/http?url=${encodeURIComponent('https://stranger.example/')}`)
    // A page that has just opened takes no taps for a moment.
    await expect(async () => {
      await page.frameLocator('iframe').getByRole('button').click()
      await expect.poll(() => page.evaluate(() => history.length), { timeout: 1000 }).toBe(50)
    }).toPass()
  }
  await app.startSignedIn()
  await app.button('设置').click()
  await expect(app.heading('设置')).toBeInViewport({ ratio: 1 })
  await wander()
  await app.button('返回').last().click()
  await expect(app.heading('stranger.example')).toHaveCount(0)
  // `page.goBack` would aim at a step that the app may be leaving just then.
  await page.evaluate(() => history.back())
  await expect(app.heading('设置')).toHaveCount(0)

  await app.button('设置').click()
  await wander()
  await app.reload()
  await app.button('返回').click()
  await app.tab('我的').click()
  await app.button('设置').click()
  await expect(app.heading('设置')).toBeVisible()
  await page.goBack()
  await expect(app.heading('设置')).toHaveCount(0)
  await page.goBack()
  await expect(page.getByText('再按一次退出App')).toBeVisible()
})
