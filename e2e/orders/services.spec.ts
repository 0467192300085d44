import { type App, expect, type Page, test } from '../fixture.ts'

async function openServices(app: App, page: Page) {
  await app.startSignedIn()
  await app.button(/^\d+ 已入库/).click()
  await page
    .getByRole('article')
    .filter({ hasText: '合单发货' })
    .filter({ hasText: '追加增值服务' })
    .first()
    .getByRole('heading')
    .click()
  await app.button('添加增值服务').click()
}

async function chooseInsurance(app: App, page: Page) {
  await app.button(/^稳途护PLUS/).click()
  await page.getByText('稳途护PLUS', { exact: true }).last().click()
  await app.button('确认选择').last().click()
  await expect(app.heading('稳途护PLUS升级服务')).toBeHidden()
  await app.button('确认选择').click()
}

const insured = (app: App) => app.button(/^已选服务： ?稳途护PLUS,开箱拍照$/)

test('an additional service is paid, and then listed in the order', async ({ app, page }) => {
  await openServices(app, page)
  await chooseInsurance(app, page)
  await app.button('支付服务费').click()
  await app.button('立即支付').click()
  await expect(insured(app)).toBeVisible()
})

test('a payment for a service is recognised even if its response is lost', async ({ app, page }) => {
  await openServices(app, page)
  await chooseInsurance(app, page)
  await page.getByRole('switch', { name: '使用余额抵扣服务' }).check()
  await page.route('**/payValueAddServicePic*', async (route) => {
    await route.fetch()
    await route.abort()
  })
  await app.button('支付服务费').click()
  await expect(page.getByText('所选服务已经支付')).toBeVisible()
  await page.getByRole('dialog').getByRole('button', { name: '返回' }).click()
  await expect(insured(app)).toBeVisible()
})

test('the option to keep a box sealed can be changed, and survives a failure', async ({ app, page }) => {
  await openServices(app, page)
  await app.button(/^保留原箱/).click()
  const keepBox = page.getByText('保留原箱', { exact: true }).last()
  const sealed = page.getByRole('radio', { name: /^保留原快递运输箱且不可拆箱/ })
  await keepBox.click()
  await sealed.click()
  await app.button(/^确认$/).click()
  await expect(sealed).toBeChecked()
  await sealed.click()
  await expect(sealed).toBeChecked()
  await keepBox.click()
  await expect(page.getByRole('radio', { name: '保留原箱，可做入库检查' })).toBeChecked()
  await app.button('确认选择').last().click()
  await expect(app.heading('保留原箱，外部加固服务')).toBeHidden()

  await app.market({ faults: [{ path: '/ValueAddService/orderCheck', kind: 'refuse', times: 1 }] })
  await app.button('确认选择').click()
  await app.button('重新加载').click()
  await app.button('支付服务费').click()
  await app.button('立即支付').click()
  await expect(app.button(/^已选服务： ?.*保留原箱/)).toBeVisible()
})
