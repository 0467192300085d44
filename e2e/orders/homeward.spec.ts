import { goods } from '../../backend/catalogue/goods.ts'
import { expect, minute, test } from '../fixture.ts'

/** A cheap item of the site that a new user's first search covers. */
const item = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 0 && price < 10_000 && siteId === '3')

const title = '从搜索到家门口'

// `deploy/operations` takes samples from this recording.
const recordHar = {
  path: `dist/first-order-${process.env.PORT ?? 4173}.har`,
  urlFilter: /\/host\/\w+\./,
  content: 'embed',
} as const
test.use({ contextOptions: { reducedMotion: 'reduce', recordHar } })

test('a new user can find, order and receive an item, and post about it', async ({ app, page }) => {
  test.slow()
  await app.start()
  await app.button('搜索').first().click()
  await page.getByRole('searchbox').fill(item?.name ?? '')
  await page.getByRole('searchbox').press('Enter')
  await page.getByRole('heading', { level: 3, name: item?.name }).first().click()
  await app.button('立即购买').click()
  await page.getByPlaceholder('请输入手机号').fill('13800001110')
  await app.button('获取验证码').click()
  await app.signIn('13800001110')
  await app.button('确认选择').click()
  await expect(app.heading('确认订单')).toBeVisible()
  await app.button('添加地址').click()
  await page.getByLabel('收货信息').fill('李白 13912345678 浙江省杭州市西湖区文三路259号3幢')
  await app.button('识别').click()
  await app.button('保存地址').click()
  await expect(page.getByText('浙江省杭州市西湖区文三路259号3幢').last()).toBeVisible()
  await app.agreeToNotices()
  await page.getByRole('radio', { name: '支付宝' }).check()
  await app.button('提交订单').click()
  await app.button('立即支付').click()
  await expect(app.heading('支付成功！')).toBeVisible()

  await app.market({ ahead: 6 * minute })
  await app.open('vo://mall/order_list?stat=30')
  await app.chooseEms()
  await app.payFreight()

  await app.market({ ahead: 20 * minute })
  await app.open('vo://mall/order_list?stat=50')
  await app.button('确认收货').click()
  await app.button('确定').click()

  await app.open('vo://mall/order_list?stat=60')
  await app.button('站内晒单').click()
  await app.button('添加图片').click()
  const buffer = await page.screenshot({ clip: { x: 0, y: 0, width: 90, height: 60 } })
  const chooser = page.waitForEvent('filechooser')
  await app.button('从手机相册选择').click()
  await (await chooser).setFiles({ name: 'home.png', mimeType: 'image/png', buffer })
  await expect(app.button('查看第1张图片')).toBeVisible()
  await app.button('5分').click()
  await page.getByRole('textbox', { name: '标题' }).fill(title)
  await page.getByRole('textbox', { name: '晒单体验' }).fill('第一次下单，十天就到了，包得很仔细。')
  await app.button('发布').click()
  await expect(page.getByText('提交成功')).toBeVisible()

  await app.market({ ahead: 25 * minute })
  await app.open('vo://mall/share/search')
  await expect(app.button(title)).toBeVisible()
})
