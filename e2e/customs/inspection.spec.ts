import { fingerOn, middleOf } from '../finger.ts'
import { type App, expect, minute, type Page, test } from '../fixture.ts'

async function choosePhoto(app: App, page: Page, name: string) {
  await app.button(name).click()
  const chooser = page.waitForEvent('filechooser')
  await app.button('从手机相册选择').click()
  await (await chooser).setFiles('backend/media/sample.webp')
}

async function sign(page: Page) {
  const paper = page.getByRole('img', { name: '签名区域' })
  // Waits until the page no longer moves.
  await paper.hover()
  const { x = 0, y = 0 } = (await paper.boundingBox()) ?? {}
  const finger = await fingerOn(page)
  await finger.press(x + 40, y + 40)
  for (let step = 1; step < 9; step++) await finger.move(x + 40 + 20 * step, y + 40 + 15 * step)
  await finger.lift()
  return finger
}

test('a parcel held by customs continues once its owner has provided all information', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^消息/).click()
  await app.button(/^订单通知/).click()
  const message = app.button(/^请提交查验信息/)
  await expect(async () => {
    await page.mouse.wheel(0, 900)
    await expect(message).toBeInViewport({ timeout: 500 })
  }).toPass()
  await message.click()
  const fillIn = app.button(/^提交查验信息/)
  await fillIn.click()

  await choosePhoto(app, page, '上传身份证人像面')
  await app.button('确定').click()
  await choosePhoto(app, page, '上传身份证国徽面')
  await app.button('确定').click()
  await expect(app.button('查看照片')).toHaveCount(2)
  await choosePhoto(app, page, '上传微信支付账单截图')
  await app.button(/物品用途为/).click()
  await page.getByRole('button', { name: '其他', exact: true }).click()
  const purpose = page.getByRole('textbox', { name: '用途' })
  await purpose.fill('家中陈列')
  // While the user types, a tap outside the sheet only closes the keyboard.
  await page.mouse.click(200, 100)
  await expect(purpose).not.toBeFocused()
  await app.button('确定').click()
  await app.button('点击签名').click()
  await expect(app.heading('手写签名')).toBeVisible()
  await sign(page)

  // The half-filled form is still there after two steps back.
  await page.goBack()
  await page.goBack()
  await expect(app.heading('提交查验信息')).toBeHidden()
  await fillIn.click()
  await expect(app.button('查看照片')).toHaveCount(2)
  await expect(page.getByText('家中陈列')).toHaveCount(1)
  await page.getByRole('checkbox').check()
  await app.forceClick(app.button('保存'))
  await expect(page.getByText('请完成签名')).toBeVisible()
  await app.button('点击签名').click()
  const [x, y] = await middleOf(app.button('确认签名'))
  const finger = await sign(page)
  // A tap right after the last stroke counts.
  await finger.tap(x, y)
  await expect(page.getByRole('img', { name: '签名', exact: true })).toBeVisible()
  await app.button('保存').click()
  await expect(page.getByText('提交成功')).toBeVisible()
  await app.button('确定').click()
  await expect(page.getByText('查验信息已提交，海关正在核对')).toBeVisible()

  await app.market({ ahead: 3 * minute })
  await page.goBack()
  await message.click()
  await expect(app.button('确认收货')).toBeVisible()
  await expect(page.getByText('查验通过，包裹继续清关。')).toBeVisible()
  await expect(page.getByRole('listitem').filter({ hasText: '海关清关' })).toHaveAttribute('aria-current', 'step')
})
