import { groupDigits, parseAmount } from '../../src/ui/text/price/amounts.ts'
import { type App, expect, type Page, test } from '../fixture.ts'

async function openBalance(app: App) {
  await app.startSignedIn()
  await app.button(/余额\(日元\)/).click()
  await expect(app.button('充值')).toBeVisible()
}

const balance = async (page: Page) =>
  parseAmount((await page.getByRole('status', { name: '我的余额(日元)' }).textContent()) ?? '')

test('a top-up raises the balance exactly once, when it is paid', async ({ app, page }) => {
  await openBalance(app)
  const balanceBefore = await balance(page)
  await app.button('充值').click()
  await page.getByLabel('充值金额').fill('2000')
  await expect(page.getByText('约96.40人民币')).toBeVisible()
  await page.getByText('已阅读并同意').click()

  await app.button('立即充值').click()
  await expect(page.getByText('¥96.40')).toBeVisible()
  await app.button('取消支付').click()
  await expect(app.heading('充值')).toBeVisible()

  await app.button('立即充值').click()
  await app.button(/^澄岫市集$/).click()
  await expect(page.getByText('正在检查支付结果')).toBeVisible()
  await app.button('已完成支付').click()
  await expect(page.getByText('还没有收到这笔付款')).toBeVisible()
  await app.button('知道了').click()

  await app.button('立即充值').click()
  await app.button('立即支付').click()
  await expect(app.heading('我的余额')).toBeVisible()
  await expect(page.getByText('+2,000日元')).toHaveCount(1)
  await expect.poll(() => balance(page)).toBe(balanceBefore + 2000)
  await page.goBack()
  await expect(app.button(`${groupDigits(balanceBefore + 2000)} 余额(日元)`)).toBeVisible()
})

test('after an expired session, the same user continues, and another starts at the tabs', async ({ app, page }) => {
  await openBalance(app)
  const balanceBefore = await balance(page)
  const askForRefund = async () => {
    await app.market({ faults: [{ path: '/UserBalance/applyRefund', kind: 'signedOut', times: 1 }] })
    await app.button('申请退款').click()
    await page.getByRole('dialog').getByRole('button', { name: '申请退款' }).click()
    await expect(page.getByText('登录已失效，请重新登录')).toBeVisible()
  }
  await askForRefund()
  await app.signIn()
  await expect(page.getByPlaceholder('请输入手机号')).toBeHidden()
  expect(await balance(page)).toBe(balanceBefore)
  await askForRefund()
  await app.signIn('13800001110')
  await expect(app.button('0 余额(日元)')).toBeVisible()
})

test("declining to sign in after an expired session closes the user's pages", async ({ app, page }) => {
  await app.market({ config: { login: { type: 4 } } })
  await openBalance(app)
  await app.market({ faults: [{ path: '/UserBalance/rechargeIndex', kind: 'signedOut', times: 1 }] })
  await app.button('充值').click()
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible()
  await app.button('返回').click()
  await expect(app.button('立即登录/注册')).toBeVisible()
  await expect(app.heading('我的余额')).toBeHidden()
  await expect(page.getByPlaceholder('请输入手机号')).toBeHidden()
})

const openMembership = (app: App) => app.start('vo://mall/vip_detail')

test('a member can claim a monthly coupon once, even after a failed attempt', async ({ app, page }) => {
  await openMembership(app)
  await app.signIn('13800001119')
  await expect(page.getByText('Lv10新获得3大权益')).toBeVisible()
  await app.market({
    faults: [{ path: '/UserVip/receiveMonthCoupon', kind: 'refuse', message: '系统繁忙，请稍后再试', times: 1 }],
  })
  await app.button('立即领取').first().click()
  await expect(page.getByText('系统繁忙，请稍后再试')).toBeVisible()
  await expect(page.getByText('本月福利 9 张，已领取 0 张')).toBeVisible()
  await app.button('立即领取').first().click()
  await expect(page.getByText('领取成功')).toBeVisible()
  await app.button('已领取').click()
  await expect(page.getByText('国际运费已发放到账户')).toBeVisible()
  await openMembership(app)
  await expect(page.getByText('本月福利 9 张，已领取 1 张')).toBeVisible()
})

test('the balance page shows a refund from another window when the user returns', async ({ app, page, context }) => {
  await openBalance(app)
  const balanceBefore = await balance(page)
  const second = await context.newPage()
  await second.goto('/')
  await second.getByRole('navigation').getByRole('button', { name: '我的' }).click()
  await second.getByRole('button', { name: /余额\(日元\)/ }).click()
  await second.getByRole('button', { name: '申请退款' }).click()
  await second.getByRole('dialog').getByRole('button', { name: '申请退款' }).click()
  await expect(second.getByText('退款申请已提交')).toBeVisible()
  await app.comeBack()
  await expect(async () => expect(await balance(page)).toBeLessThan(balanceBefore)).toPass()
  expect(await balance(page)).toBe(await balance(second))
})
