import { goods } from '../../backend/catalogue/goods.ts'
import { type App, expect, minute, type Page, test } from '../fixture.ts'

const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')
const used = goods.find(({ auction, stock, isNew, price }) => !auction && stock > 0 && !isNew && price < 10_000)
const breakable = goods.find(
  ({ auction, stock, product, siteId }) => !auction && stock > 3 && siteId === '4' && product.facts.has('breakable'),
)

async function openCheckout(app: App, pid = cheap?.pid) {
  await app.open(`vo://mall/goods_detail?pid=${pid}`)
  await app.button('立即购买').click()
  await app.button('确认选择').click()
  await expect(app.heading('确认订单')).toBeVisible()
  await app.agreeToNotices()
}

test('pressing the back button again leaves the checkout despite its question', async ({ app, page }) => {
  const leave = async (pid: string | undefined, question: string, stay: () => Promise<void>) => {
    await openCheckout(app, pid)
    await expect(app.button('提交订单')).toBeEnabled()
    await page.goBack()
    await expect(page.getByText(question)).toBeVisible()
    await stay()
    await expect(page.getByText(question)).toHaveCount(0)
    await expect(app.heading('确认订单')).toBeVisible()
    await page.goBack()
    await expect(page.getByText(question)).toBeVisible()
    await page.goBack()
    await expect(app.heading('确认订单')).toHaveCount(0)
    await expect(app.button('立即购买')).toBeVisible()
  }
  await app.startSignedIn()
  await leave(cheap?.pid, '当前有以下优惠可用，确定放弃么？', () => app.button('我再想想').click())
  await app.changeResponsesOf('/Order/buyNowPreview', ({ coupon_info: _, ...preview }) => preview)
  await leave(used?.pid, '二手商品库存通常仅有1件，确定要放弃么？', () => page.keyboard.press('Escape'))
})

test.describe('on a new phone', () => {
  test.use({ coachMarks: true })
  test('no guide covers the notices once the user has begun to tick them', async ({ app, page }) => {
    await app.startSignedIn('13800001110')
    await openCheckout(app)
    await page.waitForTimeout(2000)
    await expect(page.getByRole('dialog', { name: '新手引导' })).toBeHidden()
  })
})

test('a paid item is in the warehouse minutes later', async ({ app, page }) => {
  const orders = (state: string) => app.button(new RegExp(`^\\d+.*${state}`))
  const countOf = async (state: string) => Number.parseInt(await orders(state).innerText(), 10)
  await app.startSignedIn()
  const countsBefore = { paid: await countOf('已支付'), stored: await countOf('已入库') }
  const shows = async (paid: number, stored: number) => {
    await expect(orders('已支付')).toContainText(String(countsBefore.paid + paid))
    await expect(orders('已入库')).toContainText(String(countsBefore.stored + stored))
  }

  await openCheckout(app)
  await expect(page.getByText(cheap?.nameZh ?? '').last()).toBeVisible()
  await app.button('提交订单').click()
  await app.button('立即支付').click()
  await expect(page.getByRole('heading', { name: '支付成功' })).toBeVisible()
  await expect(app.heading('订单详情')).toBeVisible()
  await page.goBack()
  await expect(app.button('立即购买')).toBeVisible()
  await page.goBack()
  await shows(1, 0)

  await app.market({ ahead: 5 * minute })
  await app.tab('首页').click()
  await app.tab('我的').click()
  await shows(0, 1)
})

test('the checkout keeps the chosen quantity if the phone goes offline before it opens', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open(`vo://mall/goods_detail?pid=${cheap?.pid}`)
  const code = page.waitForResponse(/CheckoutPage/)
  await app.button('立即购买').click()
  await app.button('增加').click()
  await code
  await page.route(/CheckoutPage/, (route) => route.abort())
  await app.market({ faults: [{ kind: 'drop' }] })
  await app.button('确认选择').click()
  await expect(app.button('点击搜救')).toBeVisible()
  await app.market()
  await expect(page.getByText('x2', { exact: true })).toBeVisible()
})

test('an order that failed offline can be submitted again, with its remark', async ({ app, page }) => {
  await app.startSignedIn()
  await openCheckout(app)
  const remark = page.getByLabel('订单备注')
  await remark.fill('请尽快')
  await app.market({ faults: [{ kind: 'drop' }] })
  await app.button('提交订单').click()
  await expect(page.getByText(/网络/).first()).toBeVisible()
  await app.market()
  await expect(remark).toHaveValue('请尽快')
  const orderRequest = page.waitForRequest(/\/Order\/buyNow\?/)
  await app.button('提交订单').click()
  expect((await orderRequest).postData()).toContain('请尽快')
  await app.button('立即支付').click()
  await expect(app.heading('订单详情')).toBeVisible()
})

test('a tap on the suggested payment method stores it and reloads the price', async ({ app, page }) => {
  const own = () => page.evaluate(() => Object.keys(localStorage).filter((key) => key.includes('default_pay_id')).length)
  await app.startSignedIn()
  await openCheckout(app)
  expect(await own()).toBe(0)
  const previewRequest = page.waitForRequest(/buyNowPreview/)
  await page.getByText('微信支付').click()
  await previewRequest
  expect(await own()).toBe(1)
})

test.describe('after a payment app that returns no result', () => {
  const comeBack = async (app: App, page: Page, ending: string) => {
    await app.startSignedIn()
    await openCheckout(app)
    await app.button('提交订单').click()
    await expect(page.getByText('收款方')).toBeVisible()
    await app.button(ending).click()
    await expect(page.getByRole('dialog', { name: '正在检查支付结果' })).toContainText('支付超时异常！')
  }

  test('the app finds a payment by itself', async ({ app, page }) => {
    await comeBack(app, page, '试试付款后没有回音')
    await expect(app.heading('支付成功！')).toBeVisible()
    await expect(app.heading('订单详情')).toBeVisible()
  })

  test('confirming a missing payment says that no money has arrived', async ({ app, page }) => {
    await comeBack(app, page, '澄岫市集')
    // The back button doesn't cancel the payment.
    await page.goBack()
    await app.button('已完成支付').click()
    await expect(page.getByText('还没有收到这笔付款')).toBeVisible()
    await app.button('知道了').click()
    await expect(app.heading('订单详情')).toBeVisible()
  })
})

for (const again of ['start', 'reload'] as const) {
  test(`after an interrupted payment, a ${again} opens the order`, async ({ app, page }) => {
    await app.startSignedIn()
    await openCheckout(app)
    await app.button('提交订单').click()
    await expect(page.getByText('收款方')).toBeVisible()
    await app[again]()
    await expect(page.getByText('还没有收到这笔付款')).toBeVisible()
    await expect(app.heading('订单详情')).toBeVisible()
    await expect(app.button('去支付')).toBeVisible()
  })

  test(`an unpaid order opens after a ${again}, and from its item's page`, async ({ app, page }) => {
    await app.startSignedIn()
    await openCheckout(app, used?.pid)
    await app.market({ faults: [{ path: '/Pay/getPayTypeListByOrderSn', kind: 'slow', milliseconds: 60_000 }] })
    const ordered = page.waitForRequest(/getPayTypeListByOrderSn/)
    await app.button('提交订单').click()
    await ordered
    await app[again]()
    await expect(page.getByText('您有一笔订单还未支付')).toBeVisible()
    await expect(app.heading('订单详情')).toBeVisible()
    await app.open(`vo://mall/goods_detail?pid=${used?.pid}`)
    await app.button('已为您保留').click()
    await expect(app.heading('订单详情')).toBeVisible()
    await expect(app.button('去支付')).toBeVisible()
  })
}

test('a second window reports a missing payment only once the user has stopped paying in the first', async ({
  app,
  page,
  context,
}) => {
  await app.startSignedIn()
  await openCheckout(app)
  await app.button('提交订单').click()
  await expect(page.getByText('收款方')).toBeVisible()
  const second = await context.newPage()
  const isChecked = second.waitForResponse(/checkOrderPayment/)
  await second.goto('/')
  await isChecked
  const report = second.getByText('还没有收到这笔付款')
  await second.waitForTimeout(1000)
  await expect(report).toBeHidden()
  await page.goto('/_market')
  await expect(report).toBeVisible()
  await expect(second.getByRole('heading', { name: '订单详情' })).toBeVisible()
})

test('marking an order as fragile requires accepting the risk, but only once', async ({ app, page }) => {
  const fragile = page.getByRole('switch', { name: /^订单是否含易碎品 \S+$/ })
  const sheet = page.getByRole('dialog')
  const knowsRisk = sheet.getByRole('checkbox', { name: /已知晓易碎品破损风险/ })
  await app.startSignedIn()
  await openCheckout(app, breakable?.pid)
  await fragile.click()
  await app.forceClick(app.button('确定'))
  await expect(page.getByText('请先确认已知晓破损风险')).toBeVisible()
  await expect(knowsRisk).not.toBeChecked()
  await knowsRisk.check()
  await app.button('取消').click()
  await expect(sheet).toHaveCount(0)
  await expect(fragile).not.toBeChecked()

  await fragile.click()
  await expect(knowsRisk).toBeChecked()
  await sheet.getByRole('checkbox').last().check()
  await app.button('确定').click()
  await expect(fragile).toBeChecked()
})

test('a link during a payment opens its page, without returning to the order', async ({ app, page }) => {
  await app.startSignedIn()
  await openCheckout(app)
  await app.button('提交订单').click()
  await expect(page.getByText('收款方')).toBeVisible()
  await app.open('vo://mall/cart')
  await expect(app.tab('购物袋')).toHaveAttribute('aria-current', 'page')
  await expect(app.heading('确认订单')).toHaveCount(0)
  await app.tab('我的').click()
  await expect(app.heading('我的订单')).toBeVisible()
  await expect(app.heading('订单详情')).toHaveCount(0)
})

test('a friend can pay for an order', async ({ app, page }) => {
  await app.startSignedIn()
  await openCheckout(app)
  await page.getByText('好友帮付').click()
  await app.button('好友帮付').click()
  await expect(app.heading('发起好友帮付')).toBeVisible()
  await page.getByLabel('想说的话').fill('生日礼物就它了')
  await app.button('发起好友帮付').click()
  await expect(page.getByRole('status').getByText('生日礼物就它了')).toBeVisible()
  await page.getByText('试试好友付款').click()
  await expect(app.heading('支付成功！')).toBeVisible()
  await expect(app.heading('订单详情')).toBeVisible()
})
