import type { Page } from '@playwright/test'

/** Fills in the sign-in that is open. A number ending in 0 is a newcomer's. */
export async function signIn(page: Page, mobile = '13800001111') {
  await page.getByPlaceholder('请输入手机号').fill(mobile)
  await page.getByPlaceholder('请输入验证码').fill('8888')
  await page.getByRole('button', { name: '登录', exact: true }).click()
}
