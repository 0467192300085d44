import { goods } from '../../backend/catalogue/goods.ts'
import { type App, expect, minute, test } from '../fixture.ts'

async function openCoupons(app: App) {
  await app.start('vo://mall/card?page_id=every&target_card_id=gains')
  // The home page also offers coupons, so the test waits until the coupons page covers it.
  await expect(app.heading('领券')).toBeInViewport()
}

test('a coupon that was claimed after signing in is marked on every card', async ({ app, page }) => {
  await openCoupons(app)
  const buttons = (name: string) => page.getByRole('listitem').filter({ hasText: name }).getByRole('button')
  await buttons('手续费折扣').first().click()
  await app.signIn()
  await expect(buttons('手续费折扣')).toHaveText(['已领取', '已领取'])
  await buttons('二手专享').first().click()
  await expect(buttons('二手专享')).toHaveText(['已领取', '已领取'])
  await expect(buttons('二手专享').first()).toBeDisabled()
})

test('a refused coupon says why, and can still be claimed', async ({ app, page }) => {
  await openCoupons(app)
  const button = page.getByRole('listitem').filter({ hasText: '新人专享' }).getByRole('button').first()
  await button.click()
  await app.signIn()
  await expect(page.getByText('仅限新用户领取')).toBeVisible()
  await expect(button).toHaveText('立即领取')
})

test('coupons can be claimed only during their round', async ({ app }) => {
  await openCoupons(app)
  await expect(app.button(/正在疯抢/)).toHaveAttribute('aria-pressed', 'true')
  await app.button('立即 领取').first().click()
  await app.signIn()
  await expect(app.button('已领取')).toHaveCount(1)
  await app.button('即将开始').first().click()
  await expect(app.button('即将 开始').first()).toBeDisabled()
})

test('the coupon card selects the current round, even with data from an earlier visit', async ({ app, page }) => {
  const open = () => app.start('vo://mall/card?page_id=coupons')
  await open()
  await expect.poll(() => page.evaluate(() => localStorage.getItem('kept_page_coupons in parts'))).toBeTruthy()
  const oneRound = 4 * 60 * minute
  await app.market({ ahead: oneRound })
  await page.clock.setSystemTime(Date.now() + oneRound)
  await open()
  // The page first shows the rounds of the last visit, two of which are over by now.
  await expect(app.button(/已经结束/)).toHaveCount(1)
  await expect(app.button(/正在疯抢/)).toHaveAttribute('aria-pressed', 'true')
})

test('checking in asks for a sign-in, and a double tap gives points once', async ({ app, page }) => {
  await openCoupons(app)
  const button = app.button('签到领积分')
  await button.click()
  await app.signIn()
  await expect(page.getByRole('listitem', { name: '第2天 已签到' })).toBeVisible()
  await button.dblclick()
  await expect(page.getByText('获得10积分')).toBeVisible()
  await expect(page.getByRole('listitem', { name: '今天 已签到' })).toBeVisible()
  await expect(app.button('今日已签到')).toBeDisabled()
})

test('a new user can claim a coupon in the checkout, which lowers the price', async ({ app, page }) => {
  const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')
  await app.startSignedIn('13800001110')
  await app.open(`vo://mall/goods_detail?pid=${cheap?.pid}`)
  await app.button('立即购买').click()
  await app.button('确认选择').click()
  await app.button('领券可省800日元').click()
  await page.getByRole('listitem').filter({ hasText: '新人专享' }).getByRole('button').first().click()
  await expect(page.getByText('已领取', { exact: true }).first()).toBeVisible()
  await page.goBack()
  await expect(app.button('-800日元')).toBeVisible()
})
