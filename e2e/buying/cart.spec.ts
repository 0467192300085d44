import { goods as onSale } from '../../backend/catalogue/goods.ts'
import { expect, test } from '../fixture.ts'

const [camera, book] = ['4', '2'].map((site) =>
  onSale.find(({ auction, stock, price, siteId }) => !auction && stock > 5 && price > 3000 && price < 9000 && siteId === site),
)

test('goods are put into the cart, counted, ticked and taken to the checkout', async ({ app, page }) => {
  const row = (name = '') => page.locator('.goods', { hasText: name })
  const sum = page.getByText('合计').locator('..')
  const yen = (amount = 0) => amount.toLocaleString('en')

  await app.startSignedIn('13800001110')
  for (const goods of [camera, book]) {
    await app.open(`vo://mall/goods_detail?pid=${goods?.pid}`)
    await app.button('加入购物袋').click()
    await app.button('确认选择').click()
    await expect(page.getByText('成功加入购物袋')).toBeVisible()
    await app.button('返回').click()
  }

  await app.tab('购物袋').click()
  await page.getByRole('checkbox', { name: camera?.nameZh }).uncheck()
  await row(book?.nameZh).getByRole('button', { name: '修改数量' }).click()
  await row(book?.nameZh).getByRole('button', { name: '增加' }).click()
  await app.button('明细').click()
  await expect(page.getByLabel('明细').getByText(`${yen((book?.price ?? 0) * 2)}日元`)).toBeVisible()
  await expect(app.tab('购物袋')).toContainText('3')

  const total = await sum.innerText()
  await app.button('结算').click()
  await expect(app.heading('确认订单')).toBeVisible()
  await expect(page.getByText(book?.nameZh ?? '').last()).toBeVisible()
  await expect(page.getByText(total.match(/[\d,]+日元/)?.[0] ?? '').last()).toBeVisible()
  await page.goBack()

  await app.button('编辑').click()
  await app.button('删除').last().click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(row(book?.nameZh)).toHaveCount(0)
  await expect(row(camera?.nameZh)).toBeVisible()
})
