import { expect, test } from '../fixture.ts'

const day = 86_400_000

test('a parcel can be tracked through customs until its delivery', async ({ app, page }) => {
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 待收货/).click()
  await app.button('查看物流').first().click()
  const latest = page.locator('.page').last().locator('[aria-current=step]')
  await expect(latest).toContainText('包裹正在清关')
  await app.button('复制物流编号').click()
  await expect(page.getByText('内容已复制')).toBeVisible()

  await app.market({ ahead: 2 * day })
  await page.goBack()
  await app.button('查看物流').first().click()
  await expect(latest).toContainText('包裹已送达')
})

test('an order in a parcel shows its payments and its photo from the warehouse', async ({ app, page }) => {
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 已入库/).click()
  await app.button('打包中').first().click()
  await page.getByText('订单总额：').first().click()
  await expect(app.heading('子订单详情')).toBeVisible()
  await expect(page.getByText('商户订单号').last()).toBeVisible()
  await app.button('入库快照').last().click()
  await expect(page.getByAltText('入库时拍摄的包裹')).toBeVisible()
})

test('missing freight within Japan is paid with the international freight', async ({ app, page }) => {
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 已入库/).click()
  await page
    .getByText(/^有1笔运费补差/)
    .first()
    .click()
  await app.button(/^展开/).first().click()
  await app.button('运费补差(日元)说明').click()
  await expect(page.getByText('当前订单共有1笔运费补差')).toBeVisible()
  await expect(page.locator('.skeleton')).toHaveCount(0)
  const fee = await page.getByText('补缴金额').locator('..').textContent()
  const amount = fee?.match(/\d+日元/)?.[0] ?? 'none'
  await page.goBack()

  await app.button('选择邮寄方式').last().click()
  await app.button(/^EMS$/).click()
  await app.button('确认提交').click()
  await page.getByText('我已知晓').click()
  await app.button('继续发货').click()
  await expect(app.heading('确认物流方式')).toBeVisible()
  await expect(page.getByText('运费补差').last().locator('../..')).toContainText(amount)
  await app.button('支付国际运费').click()
  await app.button('立即支付').click()
  await expect(app.heading('确认物流方式')).toBeHidden()
  const order = page.locator('.page').last()
  await expect(order.getByRole('heading', { name: '打包中' })).toBeVisible()
  await expect(order.getByText(/笔运费补差/)).toBeHidden()
})

test('an order of an oversized item can be cancelled before it is bought', async ({ app, page }) => {
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 已支付/).click()
  await app.button('查看待确认内容').click()
  await page.getByRole('textbox', { name: '请输入实际重量' }).fill('24')
  await expect(page.getByText('25,920')).toBeVisible()
  await app.button('取消下单').click()
  await expect(page.getByText('取消成功')).toBeVisible()
  await expect(app.button('查看待确认内容')).toBeHidden()
})

test('an expanded section of an order stays expanded when another appears above it', async ({ app, page }) => {
  const panel = (title: string) => ({
    key: title,
    title,
    default_show_count: 1,
    items: [1, 2].map((row) => ({ title: `${title}${row}` })),
  })
  const detail_panels = [panel('明细')]
  await app.changeResponsesOf('/Order/getDetailV2', (order) => ({ ...order, detail_panels }))
  await app.startSignedIn()
  await app.button(/^\d+ 已入库/).click()
  await app.button('打包中').first().click()
  await app.button('展开(共2项)').click()

  detail_panels.unshift(panel('清关'))
  await app.open('vo://mall/order_list?stat=10')
  await expect(page.getByText('明细2')).toBeHidden()
  await page.goBack()
  await expect(page.getByText('清关1')).toBeVisible()
  await expect(page.getByText('明细2')).toBeVisible()
  await expect(page.getByText('清关2')).toHaveCount(0)
})
