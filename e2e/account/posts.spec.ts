import { type App, expect, minute, type Page, test } from '../fixture.ts'

/** Chooses so many photos from the album. */
async function addPhotos(app: App, page: Page, count: number) {
  const buffer = await page.screenshot({ clip: { x: 0, y: 0, width: 90, height: 60 } })
  const chooser = page.waitForEvent('filechooser')
  await app.button('从手机相册选择').click()
  await (await chooser).setFiles(
    Array.from({ length: count }, (_, place) => ({ name: `${place}.png`, mimeType: 'image/png', buffer })),
  )
}

test('a received order is told of, left as a draft, finished later, and read by everybody once it is reviewed', async ({
  app,
  page,
}) => {
  const story = page.getByRole('textbox', { name: '晒单体验' })
  const writeAboutOrder = async () => {
    await app.start('vo://mall/order_list?stat=60')
    await app.button('站内晒单').first().click()
    await expect(app.heading('晒单要求')).toBeVisible()
  }
  await app.startSignedIn()
  await app.open('vo://mall/order_list?stat=50')
  await app.button('确认收货').first().click()
  await app.button('确定').click()
  await expect(page.getByText('已确认收货')).toBeVisible()
  await writeAboutOrder()
  await app.button('添加图片').click()
  await addPhotos(app, page, 21)
  await expect(page.getByText('最多上传20张图片')).toBeVisible()
  await addPhotos(app, page, 3)
  await expect(app.button('查看第 3 张图片')).toBeVisible()
  await app.button('4分').click()
  await story.pressSequentially('边角一点磕碰都没有 #')
  await page.getByRole('textbox', { name: '话题' }).pressSequentially('好物')
  await expect(page.getByRole('textbox', { name: '话题' })).toHaveValue('#好物')
  await app.button('好物开箱').click()
  await expect(story).toHaveValue('边角一点磕碰都没有 #好物开箱 ')
  await page.goBack()
  await app.button('继续填写').click()
  await page.goBack()
  await page.getByRole('dialog').getByRole('button', { name: '存草稿' }).click()
  await expect(page.getByText('保存成功~')).toBeVisible()
  await expect(app.heading('晒单要求')).toBeHidden()

  await writeAboutOrder()
  await expect(app.button('查看第 3 张图片')).toBeVisible()
  await expect(story).toHaveValue('边角一点磕碰都没有 #好物开箱 ')
  await page.getByRole('textbox', { name: '标题' }).fill('等了半个月的包裹')
  await story.press('End')
  await story.pressSequentially('颜色比照片温润，装得下一本书和一把伞，背出去两次都有人问在哪里买的。')
  await expect(page.getByText(/可获得50积分哦~/)).toBeHidden()
  await app.button('发布').click()
  await expect(page.getByText('提交成功')).toBeVisible()

  await app.open('vo://mall/share/mine')
  const own = page.locator('section').filter({ hasText: '等了半个月的包裹' })
  await expect(own.getByText('审核中...')).toBeVisible()
  await app.market({ ahead: 3 * minute })
  await app.open('vo://mall/share/search')
  await expect(app.heading('全部晒单')).toBeVisible()
  await expect(app.button('等了半个月的包裹')).toBeVisible()
  await app.open('vo://mall/share/mine')
  await expect(own.getByText('已获得50积分').last()).toBeVisible()
})

test('a refused post is corrected where it says why', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/share/mine')
  await expect(app.heading('我的晒单')).toBeInViewport({ ratio: 1 })
  const refused = page.locator('section').filter({ hasText: '请勿留下联系方式' })
  await refused.getByRole('button', { name: '修改' }).click()
  await page.getByRole('textbox', { name: '晒单体验' }).fill('收到了，很喜欢。')
  await app.button('发布').click()
  await expect(page.getByText('提交成功')).toBeVisible()
  await expect(refused).toHaveCount(0)
  await expect(page.getByText('审核中...')).toHaveCount(2)
})

test('on a slow line the goods of a post can be chosen once they are known', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/share/mine')
  await app.market({ faults: [{ path: '/Comment/getOrderCommentConfig', kind: 'slow', milliseconds: 3000 }] })
  await app.button('修改').first().click()
  await expect(app.heading('晒单要求')).toBeVisible()
  await app.button('关联商品').click()
  await expect(app.heading('选择关联的商品')).toBeVisible()
  await expect(page.getByRole('checkbox').first()).toBeChecked()
})

test('a post elsewhere is handed in by its link, and once is enough', async ({ app, page }) => {
  await app.startSignedIn()
  await app.open('vo://mall/order_list?stat=60')
  await app.button('站外晒单').last().click()
  await app.button('上传晒单截图').click()
  await app.button('晒单平台').click()
  await page.getByText('小红书', { exact: true }).click()
  await page.getByPlaceholder('请复制您的晒单链接').fill('https://www.xiaohongshu.com/explore/8412093317')
  await app.button('上传截图').click()
  await addPhotos(app, page, 1)
  await expect(app.button('查看截图')).toBeVisible()
  await app.button('提交信息').click()
  await expect(app.heading('审核中')).toBeVisible()
  await page.goBack()
  await expect(app.button('上传晒单截图')).toBeVisible()
  await app.market({ ahead: 3 * minute })
  await app.open('vo://mall/share/mine?type=2')
  await expect(app.heading('已通过')).toHaveCount(2)
})
