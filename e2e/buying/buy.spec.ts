import { latestGoodsOf } from '../../backend/catalogue/offers.ts'
import { expect, test } from '../fixture.ts'

/** The items that the home page recommends for its first site. */
const recommended = latestGoodsOf('2').map(({ nameZh }) => nameZh)

test('two of an item from the home page can be added to the cart', async ({ app, page }) => {
  await app.start()
  await app.button('大家都在买').click()
  await page
    .getByText(recommended[1] ?? '')
    .last()
    .click()
  await app.button('加入购物袋').click()
  await app.signIn('13800001110')
  await app.button('增加').click()
  await app.button('确认选择').click()
  await app.button('返回').click()
  await expect(page.getByRole('navigation')).toContainText('购物袋')
  await expect(page.getByRole('navigation').getByText('2')).toBeVisible()
})

test('the back button closes one layer at a time, and lists keep their place', async ({ app, page }) => {
  await app.start()
  await app.button('大家都在买').click()
  // Hovering scrolls the page to its list of items.
  await page
    .getByText(recommended[0] ?? '')
    .last()
    .hover()
  await page.mouse.wheel(0, 900)
  const goods = page.getByText(recommended[11] ?? '').last()
  await goods.click()
  await app.button('加入购物袋').click()
  await app.signIn()
  await expect(page.getByText('不需要服务')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('不需要服务')).toHaveCount(0)
  await expect(app.button('立即购买')).toBeVisible()
  await page.goBack()
  await expect(app.button('立即购买')).toHaveCount(0)
  await expect(goods).toBeInViewport()
})
