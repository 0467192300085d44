import { expect, test } from '@playwright/test'
import { signIn } from './signIn.ts'

test('back closes one page, however quickly it is tapped again', async ({ page }) => {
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
