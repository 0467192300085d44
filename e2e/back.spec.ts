import { expect, type Route, test } from '@playwright/test'
import { goods } from '../backend/catalogue/goods.ts'
import { knowTheApp, signIn } from './signIn.ts'

test('back closes one page, however quickly it is tapped again', async ({ page }) => {
  await knowTheApp(page)
  await page.goto('/')
  await page.getByRole('navigation').getByRole('button', { name: '我的' }).click()
  await page.getByRole('button', { name: '立即登录/注册' }).click()
  await signIn(page)
  await page.getByRole('button', { name: '设置' }).click()
  await page.getByRole('button', { name: /^已屏蔽商品/ }).click()
  await expect(page.getByRole('heading', { name: '已屏蔽商品' })).toBeInViewport({ ratio: 1 })
  await page.getByRole('button', { name: '返回' }).last().dblclick()
  await expect(page.getByRole('heading', { name: '已屏蔽商品' })).toHaveCount(0)
  await expect(page.getByRole('heading', { name: '设置', exact: true })).toBeVisible()
})

test('a press of the back button turns back from what is still on its way, and from nothing else', async ({ page }) => {
  const code = /GoodsShareSheet-.*js/
  const press = async (route: Route) => {
    await page.goBack()
    await route.continue()
  }
  await page.route(code, press, { times: 1 })
  await page.goto(`/?link=${encodeURIComponent(`vo://mall/goods_detail?pid=${goods[3]?.pid}`)}`)
  const share = page.getByRole('button', { name: '分享', exact: true })
  const friend = page.getByRole('button', { name: '微信好友' })
  await Promise.all([page.waitForResponse(code), share.click()])
  await share.click()
  await expect(friend).toBeVisible()
  await page.goBack()
  await expect(friend).toBeHidden()
  await expect(share).toBeVisible()
})

test('Escape leaves what fills the screen, and the focus is back where it was', async ({ page }) => {
  await page.goto(`/?link=${encodeURIComponent(`vo://mall/goods_detail?pid=${goods[3]?.pid}`)}`)
  const share = page.getByRole('button', { name: '分享' })
  await share.press('Enter')
  await page.getByRole('button', { name: '微信好友' }).press('Enter')
  const friends = page.getByText('选择一个聊天')
  await expect(friends).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(friends).toBeHidden()
  await expect(share).toBeFocused()
})
