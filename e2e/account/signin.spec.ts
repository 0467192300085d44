import { goods } from '../../backend/catalogue/goods.ts'
import { type App, expect, type Page, test } from '../fixture.ts'

async function openCoupons(app: App, login: object = { type: 1 }) {
  await app.market({ config: { login } })
  await app.start('vo://mall/coupon_list')
}

const mobile = (page: Page) => page.getByPlaceholder('请输入手机号')
const coupons = (app: App) => app.heading('我的优惠券')

for (const [type, style, way] of [
  [1, 'a card under a picture', '关闭'],
  [2, 'a card over a picture', '关闭'],
  [3, 'a yellow page', '返回'],
  [4, 'a red page', '返回'],
] as const)
  test(`sign-in as ${style} fits above the keyboard, and then opens the wanted page`, async ({ app, page }) => {
    await openCoupons(app, { type, theme2coupon: '/picture/banner-newcomer.svg' })
    await app.button(way).click()
    await expect(mobile(page)).toBeHidden()
    await expect(coupons(app)).toBeHidden()
    await page.setViewportSize({ width: 320, height: 568 })
    await openCoupons(app, { type })
    await mobile(page).click()
    await page.setViewportSize({ width: 320, height: 315 })
    await expect(app.button(/登录/)).toBeInViewport({ ratio: 1 })
    await expect(mobile(page)).toBeInViewport({ ratio: 1 })
    await app.signIn()
    await expect(coupons(app)).toBeVisible()
    await expect(mobile(page)).toBeHidden()
  })

test('while signing in, a wrong code can be corrected and the terms be read', async ({ app, page }) => {
  await openCoupons(app)
  await mobile(page).fill('138 0000 1111')
  await app.button('获取验证码').click()
  await expect(page.getByPlaceholder('验证码', { exact: true })).toBeFocused()
  await expect(app.button(/^\d\ds$/)).toBeDisabled()

  await app.button('《用户协议》').click()
  await expect(app.heading('用户服务协议')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('checkbox')).not.toBeChecked()
  await expect(app.button('登录领专属福利')).toBeDisabled()

  await app.signIn('138 0000 1111', '1234')
  await expect(page.getByText('验证码错误')).toBeVisible()
  await expect(mobile(page)).toHaveValue('138 0000 1111')
  await mobile(page).press('Tab')
  await expect(page.getByPlaceholder('验证码', { exact: true })).toBeFocused()
  await app.signIn('+86 138-1234 5670')
  await expect(coupons(app)).toBeVisible()
})

const openGoods = (app: App) => app.open(`vo://mall/goods_detail?pid=${goods[3]?.pid}`)

test('a page that covers the sign-in can ask for a sign-in again', async ({ app, page }) => {
  await openCoupons(app, { type: 1, goods: 0 })
  await expect(mobile(page)).toBeVisible()
  await openGoods(app)
  await app.button('加入购物袋').click()
  await expect(mobile(page)).toBeVisible()
  await page.goBack()
  await expect(mobile(page)).toBeHidden()
  await page.goBack()
  await expect(page.getByRole('navigation')).toBeVisible()
  await expect(mobile(page)).toBeHidden()
})

test('an item for members asks for a sign-in, even if one is already open', async ({ app, page }) => {
  await openCoupons(app, { type: 1, goods: 2 })
  await expect(mobile(page)).toBeVisible()
  await openGoods(app)
  // The item's page is below the sign-in, so its button is hidden from screen readers.
  await expect(page.getByRole('button', { name: '返回', includeHidden: true })).toBeVisible()
  await app.signIn()
  await expect(app.button('加入购物袋')).toBeVisible()
})
