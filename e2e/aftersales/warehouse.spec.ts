import { type App, expect, minute, type Page, test } from '../fixture.ts'

/** Opens the latest stored order with a single item, of which the warehouse has taken photos. */
const openFromList = (page: Page) =>
  page
    .locator('section')
    .filter({ hasText: /已入库.*订单总额/s })
    .filter({ hasNotText: '共2种' })
    .first()
    .getByText('订单总额')
    .click()

async function openPhotographedOrder(app: App, page: Page) {
  await app.startSignedIn()
  await app.open('vo://mall/order_list?stat=30')
  await openFromList(page)
  await expect(app.heading('订单明细')).toBeVisible()
}

async function pickFromAlbum(page: Page) {
  const buffer = await (await page.request.get('/picture/cam_silver-oak.webp?w=800')).body()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '从手机相册选择' }).click()
  await (await chooser).setFiles({ name: 'photo.webp', mimeType: 'image/webp', buffer })
}

test('a complaint about a missing part is answered until the user closes it', async ({ app, page }) => {
  await openPhotographedOrder(app, page)
  await app.button('开箱照片 3/3 待确认').click()
  await app.button('异常问题反馈').click()
  await page.getByRole('textbox', { name: '问题描述' }).fill('皮套没有一起寄来')
  await page.getByRole('checkbox', { name: '商品与外箱' }).check()
  await app.button('添加图片').click()
  await pickFromAlbum(page)
  await expect(app.heading('其他相关图片(1/4)')).toBeVisible()
  // The half-written complaint is still there after another look at the photos.
  await page.goBack()
  await app.button('异常问题反馈').click()
  await expect(app.heading('其他相关图片(1/4)')).toBeVisible()
  await app.button('提交反馈').click()
  await expect(page.getByText('问题已提交，等待客服处理')).toBeVisible()

  await app.market({ ahead: 3 * minute })
  await app.button('添加回复').click()
  await expect(page.getByText('请问还有其他需要补充的情况吗')).toBeVisible()
  await page.getByRole('textbox', { name: '问题描述' }).fill('希望补寄皮套')
  await app.button('添加回复').click()
  await expect(page.getByText('希望补寄皮套')).toBeInViewport()
  await app.market({ ahead: 6 * minute })
  await page.goBack()
  await app.button('确认异常关闭').click()
  await app.button('确定').click()
  await expect(page.getByText('反馈已处理')).toBeVisible()
  await expect(page.getByText('已确认开箱照片')).toBeVisible()
  await page.goBack()
  await expect(app.button('开箱照片 3/3 已确认')).toBeVisible()
})

async function pay(app: App) {
  await app.button('支付弃件费用').click()
  await app.button('确认弃件').click()
  await app.button('去支付').click()
  await app.button('立即支付').click()
  await expect(app.heading('申请弃件')).toBeHidden()
}

async function beginToDiscard(app: App, page: Page) {
  await openPhotographedOrder(app, page)
  const order_sn = await page.getByText(/^CX\d+$/).textContent()
  await app.button(/^增值服务/).click()
  await app.button('申请弃件').click()
  await app.button('请选择丢弃物').click()
  return `vo://mall/order_detail?order_sn=${order_sn}`
}

test('the box of an item, marked on its picture, can be discarded', async ({ app, page }) => {
  await beginToDiscard(app, page)
  await app.button(/^丢弃配件/).click()
  const thing = page.getByRole('textbox', { name: '丢弃物品描述 1', exact: true })
  await app.forceClick(app.button('确认丢弃'))
  await expect(thing).toHaveAccessibleDescription('请填写丢弃物品描述 1')
  await app.button('关闭').click()
  await app.button('请选择丢弃物').click()
  await expect(thing).toHaveAccessibleDescription('')
  await thing.fill('外盒')
  await page.getByRole('textbox', { name: '丢弃物品描述 1 的数量' }).fill('1')
  await app.button('标记商品或上传说明图片').click()
  await app.button('标记商品图片').click()
  await app.button('选择图片').click()
  const drawing = page.getByRole('img', { name: '在图片上涂画' })
  await drawing.click()
  await app.market({ faults: [{ path: '/Upload/upload', kind: 'refuse', times: 1 }] })
  await app.button('完成').click()
  await expect(page.getByText('操作失败')).toBeVisible()
  await app.button('完成').click()
  await expect(app.button('查看第1张图片')).toBeVisible()
  await app.button('确认丢弃').click()
  await expect(page.getByText('外盒 x1')).toBeVisible()
  await pay(app)
  await expect(app.heading('弃件中')).toBeVisible()

  await app.market({ ahead: 3 * minute })
  await page.goBack()
  await openFromList(page)
  await expect(page.getByText('已弃件')).toBeVisible()
  await app.button('查看描述').click()
  await expect(page.getByText('外盒 x1件')).toBeVisible()
})

test('one of two items can be discarded, and the other stays', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/order_list?stat=30')
  const ofOneShop = page
    .locator('section')
    .filter({ hasText: /共2种.*合单发货/ })
    .filter({ hasNot: page.getByRole('img', { name: '雅虎日拍' }) })
  await ofOneShop.first().getByText('订单总额').click()
  await app.button(/^增值服务/).click()
  await app.button('申请弃件').click()
  await app.button('请选择丢弃物').first().click()
  await app.button(/^整体弃件/).click()
  await app.button('确认丢弃').click()
  await pay(app)
  await expect(app.heading('弃件中')).toBeVisible()

  await app.market({ ahead: 3 * minute })
  await page.goBack()
  await ofOneShop.first().getByText('订单总额').click()
  await expect(page.getByText('已弃件')).toHaveCount(1)
  await app.button(/^增值服务/).click()
  await app.button('申请弃件').click()
  await expect(app.button('请选择丢弃物')).toHaveCount(1)
})

test('an order ends when all of it is discarded', async ({ app, page }) => {
  const order = await beginToDiscard(app, page)
  await app.button(/^整体弃件/).click()
  await app.button('确认丢弃').click()
  await pay(app)
  await app.market({ ahead: 3 * minute })
  await app.open(order)
  await expect(app.heading('已弃件')).toBeVisible()
})

test('an order can be weighed again, and a message leads to the new weight', async ({ app, page }) => {
  await openPhotographedOrder(app, page)
  await app.button(/^增值服务/).click()
  await app.button('重新称重').click()
  await app.button('申请重新称重').click()
  await app.button('支付服务费').click()
  await app.button('立即支付').click()
  await expect(app.heading('称重中')).toBeVisible()

  await app.market({ ahead: 3 * minute })
  await app.open('vo://mall/message_list?type=2')
  await page.getByText('重新称重完成').first().click()
  await expect(page.getByText('重新称重重量')).toBeVisible()
  await page.goBack()
  await page.goBack()
  await app.button('查看明细').click()
  await expect(app.heading('重新称重')).toBeVisible()
})

test('photos of the parcel can be ordered only once', async ({ app, page }) => {
  await openPhotographedOrder(app, page)
  await app.button(/^增值服务/).click()
  await app.button('出库返图').click()
  await app.button('申请出库返图').click()
  await app.button('确定').click()
  await expect(page.getByText('申请成功，费用将随国际运费一起支付。')).toBeVisible()
  await app.button('确认').click()
  await app.button(/^增值服务/).click()
  await app.button('出库返图').click()
  await expect(page.getByText('已申请出库返图')).toBeVisible()
})

test('dragging moves a long video to any position, and a key by a hundredth', async ({ app, page }) => {
  await page.addInitScript(() => Object.defineProperty(HTMLMediaElement.prototype, 'duration', { get: () => 600 }))
  await app.changeResponsesOf('/Order/getWarehouseVideoUrl', () => '/media/sample.mp4')
  await app.startSignedIn('13800001115')
  await app.button(/^\d+ 已入库/).click()
  await app.button('入库快照').first().click()
  await expect(app.heading('入库快照')).toBeVisible()
  await app.button('查看入库快照').first().click()
  await app.button('显示或隐藏控制栏').press('Enter')
  const progress = page.getByRole('slider', { name: '播放进度' })
  await expect(progress).toHaveAttribute('step', '6')
  const thumb = await progress.boundingBox()
  const x = (thumb?.x ?? 0) + 60
  const y = (thumb?.y ?? 0) + 5
  await page.mouse.move(x, y)
  await page.mouse.down()
  for (let way = 1; way <= 5; way++) {
    const positionBefore = await progress.inputValue()
    await page.mouse.move(x + way, y)
    await expect(progress).not.toHaveValue(positionBefore)
  }
  await page.mouse.up()
  await expect(progress).toHaveAttribute('step', '6')
})
