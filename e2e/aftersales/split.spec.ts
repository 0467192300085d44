import { goods } from '../../backend/catalogue/goods.ts'
import { type App, expect, minute, type Page, test } from '../fixture.ts'

const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')

async function beginSplit(app: App, page: Page) {
  await app.startSignedIn()
  await app.open(`vo://mall/goods_detail?pid=${cheap?.pid}`)
  await app.button('立即购买').click()
  await app.button('增加').click()
  await app.button('确认选择').click()
  await app.agreeToNotices()
  await app.button('提交订单').click()
  await app.button('立即支付').click()
  await expect(app.heading('订单详情')).toBeVisible()
  await app.market({ ahead: 5 * minute })
  await page.goBack()
  await page.goBack()
  await app.button(/^\d+ 已入库/).click()
  await page
    .getByText(cheap?.nameZh ?? '')
    .first()
    .click()
  await app.button(/^增值服务/).click()
  await app.button('拆单发货').click()
  await expect(page.getByText('剩余 x2')).toBeVisible()
}

async function pay(app: App) {
  await app.button('申请拆单').click()
  await app.button('确认').click()
  await app.button('去支付').click()
  await app.button('立即支付').click()
  await expect(app.button('全部订单')).toBeVisible()
}

test('an order can be split by items, and each part shipped by itself', async ({ app, page }) => {
  await beginSplit(app, page)
  await app.forceClick(app.button('绑定为新包裹'))
  await expect(page.getByText('请选择绑定为新包裹的商品')).toBeVisible()
  await page.getByRole('checkbox').check()
  await app.button('减少').click()
  await app.button('绑定为新包裹').click()
  await expect(page.getByText('剩余 x1')).toBeVisible()
  await app.button('已拆分包裹数量：1').click()
  await expect(page.getByText('600日元', { exact: true })).toBeVisible()
  await pay(app)
  // The order's page is below the payment. The pages of the split form have closed.
  await page.goBack()
  await expect(app.heading('拆单中')).toBeVisible()

  await app.market({ ahead: 8 * minute })
  await app.open('vo://mall/message_list?type=2')
  await page.getByText('拆单完成').first().click()
  await expect(app.heading('已拆单')).toBeVisible()
  await page.getByText('订单总额：').last().click()
  await expect(app.heading('已入库')).toBeVisible()
  await app.button('选择邮寄方式').click()
  await expect(app.heading('选择物流')).toBeVisible()
})

test('a part of one item, marked on its picture, can become its own order', async ({ app, page }) => {
  await beginSplit(app, page)
  await page.getByRole('checkbox').check()
  await app.button('单商品拆分').click()
  await app.forceClick(app.button('填写包裹价格'))
  await expect(page.getByText('请先标记图片')).toBeVisible()
  await app.button('选择卖家图片标记拆单商品').click()
  await page.getByRole('img', { name: '在图片上涂画' }).click()
  await app.button('完成').click()
  await expect(app.button('查看第1张图片')).toBeVisible()
  await app.button('填写包裹价格').click()
  await page.getByRole('textbox', { name: '描述' }).fill('其中一件，单独包好')
  const price = page.getByRole('textbox', { name: '拆分新包裹整体价格' })
  await price.fill('999999')
  await app.button('保存新包裹').click()
  await expect(page.getByText('保存失败')).toBeVisible()
  await expect(price).toHaveAttribute('aria-invalid', 'true')
  await price.fill('500')
  await expect(price).toHaveAttribute('aria-invalid', 'false')
  await app.button('保存新包裹').click()

  await app.button('已拆分包裹数量：2').click()
  await expect(app.heading('其中一件，单独包好')).toBeVisible()
  await pay(app)
  await app.market({ ahead: 8 * minute })
  await app.open('vo://mall/order_list?stat=30')
  await expect(page.getByText('其中一件，单独包好')).toBeVisible()
})
