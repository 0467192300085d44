import type { Page } from '@playwright/test'

/** Fills in the sign-in that is open, whatever it looks like. A number ending in 0 is a newcomer's. */
export async function signIn(page: Page, mobile = '13800001111', captcha = '8888') {
  await page.getByPlaceholder('请输入手机号').fill(mobile)
  await page.getByPlaceholder('验证码', { exact: true }).fill(captcha)
  await page.getByRole('checkbox').check()
  await page.getByRole('button', { name: /^(登录领专属福利|使用手机号登录)$/ }).click()
}

/** Nobody explains the app to whoever has bought on this phone before: its guides would lie over what the test taps. */
export const knowTheApp = (page: Page) =>
  page.addInitScript(() => localStorage.setItem('preference_key_is_new_user_when_first_launch', 'false'))
