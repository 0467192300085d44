import { type App, expect, minute, type Page, test } from '../fixture.ts'

/** Customs have sent back the item of the oldest stored order. */
async function showSentBack(app: App, page: Page) {
  await app.startSignedIn()
  await app.button(/^\d+ 已入库/).click()
  await app.button('下单时间最近').click()
  await app.button('下单时间最早').click()
  await expect(app.button('下单时间最早')).toHaveCount(1)
  await page.getByText('存储期不足7天').click()
  await expect(app.heading('订单详情')).toBeVisible()
}

test('an item whose name was corrected for customs can use a closed shipping method', async ({ app, page }) => {
  await showSentBack(app, page)

  await app.button('备案未通过').click()
  await app.button('补充信息').click()
  const name = page.getByLabel('品名', { exact: true })
  await app.forceClick(app.button('保存'))
  await expect(name).toHaveAccessibleDescription('请输入品名')
  await expect(name).toBeFocused()
  await name.fill('COW 牛奶香皂')
  await expect(name).toHaveAccessibleDescription('')
  await app.market({ faults: [{ path: '/Express/userEditFilingInfo', kind: 'refuse', times: 1, message: '海关系统繁忙' }] })
  await app.button('保存').click()
  await expect(page.getByText('海关系统繁忙')).toBeVisible()

  await app.button('备案未通过').click()
  await app.button('补充信息').click()
  await expect(name).toHaveValue('COW 牛奶香皂')
  await app.button('保存').click()
  await expect(page.getByText('建议品名: COW 牛奶香皂')).toBeVisible()
  await app.button('我知道了').click()
  await expect(app.button('备案未通过')).toHaveCount(0)

  await app.market({ ahead: 3 * minute })
  await app.button('选择邮寄方式').last().click()
  await app.button(/^翔澜通专线$/).click()
  await expect(page.getByText('当前清关口岸')).toBeVisible()
})

test("the list of items to be filed opens each item's page", async ({ app, page }) => {
  await showSentBack(app, page)
  await app.button('选择邮寄方式').last().click()
  await app.button('申请翔澜通备案').first().click()
  await expect(app.heading('未完成备案的商品')).toBeVisible()
  const goods = page.locator('.page').last().getByRole('heading', { level: 3 }).first()
  const name = (await goods.textContent()) ?? ''
  await goods.click()
  await expect(page.locator('.page').last().getByRole('heading', { name }).first()).toBeVisible()
  await expect(app.button('立即购买')).toBeVisible()
})
