import { expect, test } from '@playwright/test'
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
