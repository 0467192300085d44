import { type App, expect, minute, type Page, test } from '../fixture.ts'

/** Raffles begin and end by the user's clock. The server may be in another time zone. */
test.use({ timezoneId: 'Asia/Shanghai' })

const balance = (page: Page) => page.getByLabel('我的柚子币', { exact: true })

async function openRaffle(app: App) {
  await app.button('昭和玩具箱').click()
  await expect(app.button(/^立即抽赏/)).toBeEnabled()
}

test('coins from an invitation pay for a draw, and the prize is delivered', async ({ app, page }) => {
  await app.startSignedIn()
  await page.getByText('柚子市场').click()
  await app.button('我的柚子币').click()
  await expect(page.getByText('开市礼')).toBeVisible()
  const before = Number(await balance(page).textContent())
  await app.button('去邀请').click()
  await app.button('试试好友接受邀请').click()
  await expect(balance(page)).toHaveText(String(before + 30))
  await app.button('返回').click()

  await app.button('兑换贴纸套装').click()
  await app.button(/^立即兑换/).click()
  await app.button('关闭').click()
  await expect(balance(page)).toHaveText(String(before + 30 - 60))
  await app.button('返回').click()

  await openRaffle(app)
  await app.button(/^立即抽赏/).click()
  await expect(app.heading('恭喜抽中')).toBeVisible()
  await app.button('选择收货地址').click()
  await page.getByRole('button', { name: '陈' }).first().click()
  await expect(page.getByRole('tab', { name: '待发货' })).toHaveAttribute('aria-selected', 'true')
  const prize = page.getByRole('heading').filter({ hasNotText: '我的奖品' }).first()
  const name = String(await prize.textContent())

  await app.market({ ahead: 3 * minute })
  await page.getByRole('tab', { name: '待收货' }).click()
  await app.button(name).click()
  await expect(page.getByText(/^SF\d{13}$/)).toBeVisible()
  await app.button('确认收货').click()
  await expect(app.button('确认收货')).toBeHidden()
  await app.button('返回').click()
  await page.getByRole('tab', { name: '已完成' }).click()
  await expect(app.heading(name)).toBeVisible()
})

test('the coin market asks for sign-in, coins and an address only when needed', async ({ app, page }) => {
  await app.start('vo://mall/card?page_id=mine-guide')
  await page.getByText('柚子市场').click()
  await page.getByRole('tab', { name: '即将开始' }).click()
  await app.button('文具盲盒').click()
  await expect(app.button('即将开始 20 柚子币')).toBeDisabled()
  await app.button('返回').click()
  await page.getByRole('tab', { name: '进行中' }).click()
  await openRaffle(app)
  await app.button(/^立即抽赏/).click()
  await app.signIn('13800001110')
  await expect(balance(page)).toHaveText('50')
  await app.button(/^立即抽赏/).click()
  await app.button('关闭').click()
  await expect(page.getByText('可在“我的奖品”选择地址')).toBeVisible()
  await expect(balance(page)).toHaveText('40')
  await app.button('返回').click()

  await app.button('兑换玻璃风铃').click()
  await app.button(/^立即兑换/).click()
  await expect(page.getByText('柚子币不足，还差80枚')).toBeVisible()
  await app.button('返回').click()
  await app.button('我的奖品').click()
  await app.button('选择地址').click()
  await expect(app.heading('收货地址管理')).toBeVisible()
  await app.button('返回').click()
  await expect(app.button('选择地址')).toBeVisible()

  await app.button('选择地址').click()
  await app.pasteAddress()
  await app.button('保存地址').click()
  await expect(app.button('选择地址')).toHaveCount(0)
  await page.getByRole('tab', { name: '待发货' }).click()
  await expect(page.getByText('单品抽赏').filter({ visible: true })).toHaveCount(1)
})

test('a prize appears although the phone goes offline right after the draw', async ({ app, page, context }) => {
  await app.startSignedIn()
  await app.open('vo://mall/activity?path=pomel-market')
  await openRaffle(app)
  const isDrawn = page.waitForEvent('requestfinished', (request) => /Pomel\/Raffle\?/.test(request.url()))
  await app.button(/^立即抽赏/).click()
  await isDrawn
  await context.setOffline(true)
  await expect(app.heading('恭喜抽中')).toBeVisible()
})

test('coins spent in one window are gone in another when the user returns', async ({ app, page, context }) => {
  await app.startSignedIn()
  await app.open('vo://mall/activity?path=pomel-market')
  await openRaffle(app)
  const second = await context.newPage()
  await second.goto('/?link=vo://mall/activity?path=pomel-market')
  await second.getByRole('button', { name: '昭和玩具箱' }).click()
  await expect(balance(second)).not.toHaveText('0')
  const before = Number(await balance(second).textContent())

  await app.button(/^立即抽赏/).click()
  await app.button('关闭').click()
  await expect(balance(page)).toHaveText(String(before - 10))
  await second.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(balance(second)).toHaveText(String(before - 10))
  await expect(second.getByText('剩余 0')).toHaveCount(await page.getByText('剩余 0').count())
})
