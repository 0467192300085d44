import { goods } from '../../backend/catalogue/goods.ts'
import { expect, type Page, test } from '../fixture.ts'

const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')

test('the checkout accepts a pasted address, a coupon and the balance', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open(`vo://mall/goods_detail?pid=${cheap?.pid}`)
  await app.button('立即购买').click()
  await app.button('确认选择').click()

  await app.button(/13800001111/).click()
  await app.pasteAddress()
  await app.button('保存地址').dblclick()
  await app.button(/^李白$/).click()
  await expect(app.button(/李白 13912345678/)).toBeVisible()
  await expect(page.getByText('浙江省杭州市西湖区文三路259号3幢').last()).toBeVisible()

  const bar = page.locator('footer').filter({ hasText: '提交订单' })
  const due = async () => Number((await bar.textContent())?.match(/([\d,]+)日元/)?.[1]?.replace(',', ''))
  const withCoupon = await due()
  await app.button(/ -\d+日元$/).click()
  const coupon = page.getByRole('checkbox', { name: '手续费折扣' })
  // Waits until the sheet no longer moves. Otherwise the test would scroll to the coupon, and thereby to the next tab.
  const close = page.getByRole('dialog').getByRole('button', { name: '关闭' })
  await close.hover()
  await coupon.uncheck()
  await expect.poll(due).toBeGreaterThan(withCoupon)
  await coupon.check()
  await expect.poll(due).toBe(withCoupon)
  await close.click()
  await page.getByRole('switch', { name: /使用余额抵扣服务/ }).click()
  await expect.poll(due).toBeLessThan(withCoupon)

  await app.agreeToNotices()
  await app.button('提交订单').click()
  await app.button('立即支付').click()
  await expect(page.getByRole('heading', { name: '支付成功' })).toBeVisible()
  await app.open('vo://mall/coupon_list')
  await page.getByRole('tab', { name: '已使用' }).click()
  await expect(page.getByRole('heading', { name: '手续费折扣' }).filter({ visible: true })).toHaveCount(2)
})

test('a half-written address is there again after a restart, until it is saved', async ({ app, page }) => {
  await app.startSignedIn('13800001110')
  const openAddresses = async () => {
    await app.tab('我的').click()
    await app.button(/^收货地址/).click()
  }
  const street = page.getByLabel('详细地址')
  await openAddresses()
  await app.pasteAddress()
  await street.fill('文三路259号4幢')
  await app.reload()
  await openAddresses()
  await app.button('添加收货地址').click()
  await expect(street).toHaveValue('文三路259号4幢')
  await expect(page.getByLabel('收货人')).toHaveValue('李白')
  await expect(app.button(/浙江省杭州市西湖区/)).toBeVisible()
  await app.button('保存地址').click()
  await expect(page.getByText('文三路259号4幢')).toBeVisible()
  await app.button('添加收货地址').click()
  await expect(street).toHaveValue('')
})

test('a link asks before it closes a half-written address', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^收货地址/).click()
  await app.button('添加收货地址').click()
  const name = page.getByLabel('收货人')
  await name.fill('李白')
  await app.open('vo://mall/cart')
  await app.button('继续填写').click()
  await expect(name).toHaveValue('李白')
  await name.fill('')
  await app.open('vo://mall/cart')
  await expect(app.tab('购物袋')).toHaveAttribute('aria-current', 'page')
  await expect(name).toHaveCount(0)
})

/** A picture of one colour, on which a watermark is easy to find. */
const plainPicture = (page: Page) =>
  page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 856, height: 540 })
    canvas.getContext('2d')?.fillRect(0, 0, 856, 540)
    return canvas.toDataURL('image/png').split(',')[1] ?? ''
  })

const brightest = (page: Page, name: string) =>
  page.getByRole('button', { name }).evaluate(async (button) => {
    const picture = button.querySelector('img') as HTMLImageElement
    await picture.decode()
    const canvas = new OffscreenCanvas(picture.naturalWidth, picture.naturalHeight)
    const pen = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
    pen.drawImage(picture, 0, 0)
    return Math.max(...pen.getImageData(0, 0, canvas.width, 60).data.filter((_, place) => place % 4 === 0))
  })

test('an identity card needs both sides, which get a watermark before they are sent', async ({ app, page }) => {
  await app.startSignedIn('13800001110')
  await app.button(/实名认证/).click()
  await app.button('添加实名信息').click()
  await page.getByLabel('真实姓名').fill('李白')
  await page.getByLabel('身份证号').fill('110101199003077213')
  await page.getByRole('checkbox').check()

  const buffer = Buffer.from(await plainPicture(page), 'base64')
  const send = async (side: string, name: string, mimeType: string, content: Buffer) => {
    await app.button(side).click()
    const chooser = page.waitForEvent('filechooser')
    await app.button('从手机相册选择').click()
    await (await chooser).setFiles({ name, mimeType, buffer: content })
  }
  await send('上传身份证人像面', 'card.png', 'image/png', Buffer.from('no picture'))
  await expect(page.getByText('无法打开所选文件')).toBeVisible()
  await app.button('取消').click()
  await send('上传身份证人像面', 'card.png', 'image/png', buffer)
  await app.button('确定').click()
  expect(await brightest(page, '查看照片')).toBeGreaterThan(30)
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('110101199003077213')
  await app.forceClick(app.button('保存'))
  await expect(page.getByText('上传身份证需要人像面和国徽面一起上传')).toBeVisible()
  await send('上传身份证国徽面', 'card.png', 'image/png', buffer)
  await app.button('确定').click()
  await expect(app.button('查看照片')).toHaveCount(2)
  await app.button('保存').click()
  await expect(page.getByText('奖励您100积分')).toBeVisible()
  await app.button('确定').click()
  await expect(page.getByText('身份证 1101**********7213')).toBeVisible()
})
