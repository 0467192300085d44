import { type App, expect, minute, type Page, test } from '../fixture.ts'

async function openStored(app: App) {
  await app.startSignedIn('13800001112')
  await app.button(/^\d+ 已入库/).click()
  await expect(app.button('选择邮寄方式').first()).toBeVisible()
}

/** Reads the price at the bottom of the page, in yen, once it matches the choice. */
async function priceOf(page: Page, button: string) {
  await expect(page.getByRole('button', { name: button })).toBeEnabled()
  const text = await page.locator('.page').last().getByText('合计').last().locator('..').textContent()
  return Number(text?.replace(/\D/g, ''))
}

test('an order is shipped by the chosen method, at the prices shown before', async ({ app, page }) => {
  await openStored(app)
  await app.button('选择邮寄方式').first().click()
  const refusal = page.getByRole('dialog').getByText('仅限书籍和光盘')
  const tapBeside = () => page.mouse.click(195, 30)
  for (const [closed, leave] of [
    [/^书籍光盘专线/, () => app.button('我知道了').click()],
    ['天津口岸', tapBeside],
  ] as const) {
    await app.button(closed).click()
    await expect(refusal).toBeVisible()
    await leave()
    await expect(refusal).toBeHidden()
  }

  await app.forceClick(app.button('确认提交'))
  await expect(page.getByText('请选择国际物流方式')).toBeVisible()

  await app.button(/^翔澜通专线$/).click()
  const plain = await priceOf(page, '确认提交')
  await app.button(/^升级顺丰\+保价/).click()
  await expect(page.getByText('顺丰保价费用')).toBeVisible()
  expect(await priceOf(page, '确认提交')).toBeGreaterThan(plain)
  await app.button('选择其它口岸').click()
  await app
    .button(/^已备案 /)
    .last()
    .click()
  const insured = await priceOf(page, '确认提交')

  await app.button('确认提交').click()
  await expect(app.heading('确认物流方式')).toBeVisible()
  await page.getByRole('checkbox', { name: /^积分/ }).uncheck()
  await expect(page.getByText('积分抵扣')).toBeHidden()
  // The total may be lower than the price of the shipping method, since a coupon can reduce it.
  await expect(page.getByText('费用合计').locator('..')).toContainText(`${insured.toLocaleString('en')}日元`)
  await page.getByRole('radio', { name: '支付宝' }).check()
  await expect(app.button('支付国际运费')).not.toHaveAttribute('aria-busy', 'true')
  await app.payFreight()
  await app.button('返回').click()
  await expect(app.button('打包中')).toHaveCount(2)
})

test('deselecting an option removes its fee from the bill, even if listed twice', async ({ app, page }) => {
  await page.route('**/Express/getOrderInfoByOrderSn*', async (route) => {
    const response = await route.fetch()
    const twice = (name: string, value: unknown) => (name === 'charge_details' ? [value, value].flat() : value)
    await route.fulfill({ response, json: JSON.parse(await response.text(), twice) })
  })
  await openStored(app)
  await app.button('选择邮寄方式').first().click()
  await app.button(/^翔澜通专线$/).click()
  await app.button(/^升级顺丰\+保价/).click()
  await expect(page.getByText('顺丰保价费用')).toHaveCount(2)
  await app.button(/^升级顺丰\+保价/).click()
  await expect(page.getByText('顺丰保价费用')).toHaveCount(0)
})

test('a parcel can be packed first, and paid by its weight', async ({ app, page }) => {
  await openStored(app)
  await app.button('选择邮寄方式').first().click()
  await page.getByRole('button', { name: '先打包后付费' }).click()
  await app.button(/^EMS$/).click()
  const submit = app.button('先打包后付费').last()
  await expect(submit).not.toHaveAttribute('aria-busy', 'true')
  await submit.click()
  await app.button('确认').click()
  await app.forceClick(app.button('确认申请'))
  // With one reminder unticked, 确认申请 points at it instead of going on.
  await page.getByText('我已知晓').click()
  await app.button('确认申请').click()
  await expect(app.heading('订单详情')).toBeVisible()
  await app.button('返回').click()
  await expect(app.button('打包中')).toHaveCount(2)

  await app.market({ ahead: 3 * minute })
  await page.goBack()
  await app.button(/^\d+ 已入库/).click()
  await app.button('支付国际运费').first().click()
  await expect(page.getByText('已选国际物流方式')).toBeVisible()
  await app.button('确认提交').click()
  await page.getByText('我已知晓').click()
  await app.button('继续发货').click()
  await app.payFreight()
  await app.button('返回').click()
  await expect(app.button('待出库')).toHaveCount(1)
})
