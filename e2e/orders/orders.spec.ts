import { goods } from '../../backend/catalogue/goods.ts'
import { type App, expect, minute, type Page, test } from '../fixture.ts'

const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')

async function openCheckout(app: App) {
  await app.open(`vo://mall/goods_detail?pid=${cheap?.pid}`)
  await app.button('立即购买').click()
  await app.button('确认选择').click()
  await app.agreeToNotices()
}

async function goToMine(app: App, page: Page) {
  while (!(await app.tab('我的').isVisible())) await page.goBack()
}

const cardOf = (page: Page) => page.getByRole('article').filter({ hasText: cheap?.nameZh ?? '' })

test('an order whose payment was cancelled can be paid from the list', async ({ app, page }) => {
  await app.startSignedIn()
  await openCheckout(app)
  await app.button('提交订单').click()
  await app.button('取消支付').click()
  await expect(app.heading('待支付')).toBeVisible()
  await goToMine(app, page)

  await app.button('全部').first().click()
  await app.button('全部订单').click()
  await app.button('待支付').last().click()
  await cardOf(page).getByRole('button', { name: '去支付' }).click()
  await page.getByRole('dialog', { name: '支付方式' }).getByRole('button', { name: '去支付' }).click()
  await app.button('立即支付').click()
  await expect(app.heading('支付成功！')).toBeVisible()
  await page.goBack()
  await expect(cardOf(page)).toHaveCount(0)
  await page.getByRole('tab', { name: '已支付' }).click()
  await expect(cardOf(page)).toHaveCount(1)
})

test('after a payment, the order page scrolls up to 支付成功！', async ({ app, page }) => {
  await app.startSignedIn()
  await openCheckout(app)
  await app.button('提交订单').click()
  await app.button('取消支付').click()
  // The page is long enough only once the items below the order have loaded.
  await expect(async () => {
    await app.heading('大家都在买').evaluate((heading) => heading.scrollIntoView())
    await expect(app.heading('待支付')).not.toBeInViewport({ timeout: 1000 })
  }).toPass()
  await app.button('去支付').click()
  await page.getByRole('dialog', { name: '支付方式' }).getByRole('button', { name: '去支付' }).click()
  await app.button('立即支付').click()
  await expect(app.heading('支付成功！')).toBeInViewport()
})

test('the list of orders opens one menu at a time, and tabs close it', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/order_list?stat=10')
  const menus = page.getByRole('dialog')
  const more = page.locator('button', { hasText: '全部订单' }).first()
  await more.click()
  await page.locator('button', { hasText: '下单时间最近' }).click()
  await expect(menus).toHaveAccessibleName('排序')
  await page.goBack()
  await expect(menus).toHaveCount(0)
  await more.click()
  await page.locator('[role=tab]', { hasText: '已入库' }).click()
  await expect(menus).toHaveCount(0)
  await expect(page.getByRole('tab', { name: '已支付' })).toHaveAttribute('aria-selected', 'true')
})

test('a payment counts as successful if the phone goes offline right after it', async ({ app, page, context }) => {
  await app.startSignedIn()
  await openCheckout(app)
  await app.button('提交订单').click()
  await page.route(/Payer\/pay/, async (route) => {
    await route.fulfill({ response: await route.fetch() })
    await context.setOffline(true)
  })
  await app.button('立即支付').click()
  await expect(page.getByText('支付成功，订单稍后显示')).toBeVisible()
  await context.setOffline(false)
  await expect(app.heading('支付成功！')).toBeVisible({ timeout: 15_000 })
})

test('a refund returns to the balance, and lists and counters are updated', async ({ app, page }) => {
  const paid = app.button(/^\d+ 已支付/)
  const balance = app.button(/余额\(日元\)/)
  await app.startSignedIn()
  const textsBefore = [await paid.innerText(), await balance.innerText()]

  await openCheckout(app)
  await page.getByRole('switch', { name: /使用余额抵扣服务/ }).click()
  await expect(app.button('提交订单')).not.toHaveAttribute('aria-busy', 'true')
  await app.button('提交订单').click()
  await app.button('立即支付').click()
  await expect(app.heading('支付成功！')).toBeVisible()
  await goToMine(app, page)
  await expect(balance).not.toHaveText(textsBefore[1] ?? '')
  await paid.click()
  await cardOf(page).getByRole('button', { name: '申请退款' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '申请退款' }).click()
  await expect(page.getByText('退款成功')).toBeVisible()
  await expect(cardOf(page)).toHaveCount(0)
  await page.goBack()
  await expect(paid).toHaveText(textsBefore[0] ?? '', { useInnerText: true })
  await expect(balance).toHaveText(textsBefore[1] ?? '', { useInnerText: true })
})

test('orders that have changed while offline are updated once online', async ({ app, page, context }) => {
  await app.startSignedIn()
  await app.open('vo://mall/order_list?stat=0')
  const cancel = app.button('取消订单')
  await expect(cancel).toHaveCount(2)
  await page.route(/cancelOrder/, async (route) => {
    await route.fetch()
    await context.setOffline(true)
    await route.abort()
  })
  await cancel.first().click()
  await app.button('确定').click()
  await expect(page.getByText('网络不给力，正在重新连接…')).toBeVisible()
  await expect(cancel).toHaveCount(2)
  await context.setOffline(false)
  await expect(cancel).toHaveCount(1)

  // While the phone is offline, the time to pay runs out. No request has said so, yet the page must no longer offer to pay.
  await context.setOffline(true)
  await expect(page.getByText('网络不给力，正在重新连接…')).toBeVisible()
  await app.market({ ahead: 25 * 60 * minute })
  await context.setOffline(false)
  await expect(cancel).toHaveCount(0)
})

test('the list of orders keeps its place, and updates an order that has changed', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/order_list?stat=all')
  const travels = page.getByRole('article').filter({ hasText: '清关中' })
  await page.mouse.move(200, 600)
  await expect(async () => {
    await page.mouse.wheel(0, 400)
    await expect(travels).toBeInViewport({ ratio: 1, timeout: 300 })
  }).toPass()
  const name = await travels.getByRole('heading').first().innerText()
  const card = page.getByRole('article').filter({ hasText: name })
  const boxBefore = await card.boundingBox()
  await travels.getByRole('heading').first().click()
  await expect(app.heading('订单详情')).toBeVisible()
  await app.market({ ahead: 10 * 24 * 60 * minute })
  await page.goBack()
  await expect(card).toContainText('待晒单')
  await expect(travels).toHaveCount(0)
  expect(Math.abs(((await card.boundingBox())?.y ?? 0) - (boxBefore?.y ?? 0))).toBeLessThan(60)
})

test('other windows follow a refund, and are updated when the user returns', async ({ app, page, context }) => {
  await app.startSignedIn()
  const second = await context.newPage()
  await second.goto('/?link=vo://mall/order_list?stat=10')
  const refundable = second.getByRole('button', { name: '申请退款' })
  await expect(refundable).toHaveCount(2)

  await app.open('vo://mall/order_list?stat=10')
  // Shows the order's payments in a second window.
  const payments = await context.newPage()
  await payments.goto('/?link=vo://mall/order_list?stat=10')
  await payments.getByRole('article').filter({ hasText: '申请退款' }).first().getByRole('heading').click()
  const number = await payments
    .getByText(/^(HD|CX)\d+$/)
    .first()
    .textContent()
  await payments.goto(`/?link=vo://mall/order/vas-detail-list?order_sn=${number}`)
  const paidBack = payments.getByText(/^0\.00元$/)
  await expect(paidBack).toHaveCount(1)
  await app.button('申请退款').first().click()
  await page.getByRole('dialog').getByRole('button', { name: '申请退款' }).click()
  await expect(refundable).toHaveCount(1)
  await expect(paidBack).toHaveCount(0)

  const bought = second.getByRole('article').filter({ hasText: '已代购' })
  await expect(bought).toHaveCount(1)
  await app.market({ ahead: 10 * 24 * 60 * minute })
  await second.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await expect(bought).toHaveCount(0)
})

test('a message leads to an order that has arrived in the warehouse', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^\d+ 已支付/).click()
  const card = page.getByRole('article').filter({ hasText: 'VIP优先代购' })
  const name = await card.getByRole('heading').innerText()
  await card.getByRole('heading').click()
  await expect(app.heading('已支付')).toBeVisible()

  await app.market({ ahead: 24 * 60 * minute })
  await goToMine(app, page)
  await app.button(/^消息/).click()
  await app.button(/^订单通知/).click()
  await app
    .button(/^商品已入库/)
    .filter({ hasText: name })
    .click()
  await expect(app.heading('已入库')).toBeVisible()
  await expect(app.heading(name)).toBeVisible()
  await expect(app.button('选择邮寄方式')).toBeVisible()
})

test('the address of an order in the warehouse can be changed', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^\d+ 已入库/).click()
  const card = page.getByRole('article').filter({ hasText: '合单发货' }).first()
  await card.getByRole('heading').click()
  await page.getByText('映月路168弄').click()
  await page.getByText('听松路500号').click()
  await expect(page.getByText('映月路168弄')).toHaveCount(0)
  await expect(page.getByText('听松路500号')).toHaveCount(1)
  await page.goBack()
  await expect(page.getByText('听松路500号')).toHaveCount(0)
  await card.getByRole('heading').click()
  await expect(page.getByText('听松路500号')).toBeVisible()
})

test('an order shows a sum of 0, and an address without a phone number', async ({ app, page }) => {
  await app.changeResponsesOf('/Order/getDetailV2', (order) => ({
    ...order,
    pay_amount_jp: '0',
    address: { ...Object(order.address), mobile: '' },
  }))
  await app.startSignedIn()
  await app.open('vo://mall/order_list?stat=0')
  await page.getByRole('article').first().getByRole('heading').click()
  await expect(page.getByText('合计0日元')).toBeVisible()
  await expect(page.getByText('映月路168弄')).toBeVisible()
})

test('an order leaves the open list when its time to pay runs out', async ({ app, page }) => {
  await app.startSignedIn()
  await page.clock.install()
  await app.open('vo://mall/order_list?stat=0')
  await expect(app.button('去支付')).toHaveCount(2)
  await app.market({ ahead: 25 * 60 * minute })
  await page.clock.fastForward(25 * 60 * minute)
  await expect(app.button('去支付')).toHaveCount(0)
})
