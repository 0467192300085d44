import { expect, minute, test } from '../fixture.ts'

test('two orders can be shipped as one parcel, in a stronger box', async ({ app, page }) => {
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 已入库/).click()
  await app.button('合单发货').first().click()
  const orders = page.getByRole('checkbox')
  const count = page.getByText('订单数量').locator('..')
  await orders.nth(1).check()
  await expect(count).toContainText('1')
  await app.forceClick(app.button('申请合单发货'))
  await expect(page.getByText('请选择至少两个订单')).toBeVisible()
  await orders.nth(2).check()
  await expect(count).toContainText('2')
  await app.button('申请合单发货').click()
  await app.button(/^(确认|继续)合单$/).click()

  await expect(app.heading('选择合单发货方式')).toBeVisible()
  await expect(app.heading('订单信息')).toBeVisible()
  await app.button('普通打包').click()
  await app.button('加厚纸箱').first().click()
  await app.button('四角护角').click()
  await app.button('选择额外材料').click()
  await app.button('气泡柱').click()
  await app.button('增加').first().click()
  await app.button('确定').last().click()
  await expect(page.getByText('x2')).toBeVisible()
  // Taps a packing method by its name, which is above the materials.
  await app.button('气泡膜加固').first().click()
  await expect(page.getByText('x2')).toBeHidden()
  await app.button('加厚纸箱').first().click()
  await app.button('四角护角').click()
  await expect(page.getByText('x2')).toBeVisible()
  await app.button('确定方案').click()
  await expect(app.button('加厚纸箱、四角护角')).toBeVisible()
  await expect(page.getByText('自选材料费用').locator('..')).toContainText('80日元')

  await app.button('确认提交').click()
  // The app first asks about photos that the user hasn't looked at, and other reminders.
  await app.button('继续选择').click()
  await app.payFreight()
  await app.button('返回').click()
  await expect(app.button('打包中')).toHaveCount(2)
  await page.getByRole('tab', { name: '待收货' }).click()
  await expect(app.button('已送达')).toHaveCount(1)
  await app.market({ ahead: 8 * minute })
  await page.goBack()
  await app.button(/^\d+ 待收货/).click()
  await expect(app.button('已送达')).toHaveCount(2)
})

test('merged orders can be separated again', async ({ app, page }) => {
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 已入库/).click()
  await expect(app.button('撤销合单')).toHaveCount(2)
  await app.button('撤销合单').last().click()
  await page.getByRole('dialog').getByRole('button', { name: '撤销合单' }).click()
  await expect(app.button('撤销合单')).toHaveCount(1)
  await app.button('合单发货').first().click()
  await expect(page.getByRole('checkbox')).toHaveCount(9)
})

test('going back while a merged order is loading returns to the orders', async ({ app, page }) => {
  let bringCode = () => {}
  const code = new Promise<void>((resolve) => {
    bringCode = resolve
  })
  await page.route(/LogisticsSelectionPage-.*js/, (route) => code.then(() => route.continue()))
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 已入库/).click()
  await app.button('合单发货').first().click()
  for (const place of [1, 2, 3]) await page.getByRole('checkbox').nth(place).check()
  const risk = page.getByRole('checkbox', { name: /易碎品合单风险/ })
  await expect(async () => {
    // Only needed if one of the orders is fragile.
    if (await risk.isVisible()) await risk.check()
    await expect(app.button('申请合单发货')).toBeEnabled({ timeout: 500 })
  }).toPass()
  await app.button('申请合单发货').click()
  await app.button(/^(确认|继续)合单$/).click()
  // The user can't go back while the orders are being merged. Their page closes afterwards.
  await expect(app.heading('申请合单')).toHaveCount(0)
  await page.goBack()
  bringCode()
  await expect(app.button('撤销合单')).toHaveCount(3)
  // Even with many pictures, the other parts of the card stay on the screen.
  const count = page.getByText('共4种')
  await count.scrollIntoViewIfNeeded()
  await expect(count).toBeInViewport({ ratio: 1 })
})

test('an address that is edited while merging orders shows on their page', async ({ app, page }) => {
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 已入库/).click()
  await app.button('合单发货').first().click()
  await app.button('更改地址').click()
  await app
    .button(/^修改.*的地址$/)
    .first()
    .click()
  await page.getByLabel('详细地址').fill('花溪路99号')
  await app.button('保存').click()
  await expect(app.heading('收货地址管理')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('上海市静安区花溪路99号')).toBeVisible()
})
