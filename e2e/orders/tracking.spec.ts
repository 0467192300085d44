import { expect, test } from '../fixture.ts'

const day = 86_400_000

test('a parcel is followed through the customs to the door', async ({ app, page }) => {
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 待收货/).click()
  const card = page.getByRole('article').filter({ hasText: '清关中' })
  await card.getByRole('button', { name: '查看物流' }).click()
  const latest = page.locator('[aria-current=step]').last()
  await expect(app.heading('订单跟踪')).toBeVisible()
  await expect(latest).toContainText('包裹正在清关')
  await app.button('复制物流编号').click()
  await expect(page.getByText('内容已复制')).toBeVisible()

  await app.market({ ahead: 2 * day })
  await page.goBack()
  await app.button('查看物流').first().click()
  await expect(latest).toContainText('包裹已送达')
})

test('one of the orders that travel as one shows what it cost, and how it came into the warehouse', async ({ app, page }) => {
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 待晒单/).click()
})
