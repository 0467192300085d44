import { expect, type Page, test } from '../fixture.ts'

/** A camera, and a watch beside it. */
const photo = '/picture/cam_silver-w_seiko-oak.webp?w=800'

async function pickFromAlbum(page: Page, file: { name: string; mimeType: string; buffer: Buffer }) {
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: '从手机相册选择' }).click()
  await (await chooser).setFiles(file)
}

test('the picture search finds each thing on a photo, and keeps its results', async ({ page, app }) => {
  const buffer = await (await page.request.get(photo)).body()
  await app.start('vo://mall/search_pic')
  await pickFromAlbum(page, { name: 'text.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('no picture') })
  await expect(page.getByText('无法打开所选文件，请选择 JPG 或 PNG 图片')).toBeVisible()
  await pickFromAlbum(page, { name: 'camera.webp', mimeType: 'image/webp', buffer })
  await app.button('确定').click()

  const names = page.getByRole('heading', { level: 3 }).filter({ visible: true })
  await expect(names.first()).toContainText('Nikon')
  await app.button('图中第2件物品').click()
  // The first is an outside shop's, which only sells on request.
  const found = names.filter({ hasText: 'SEIKO' }).first()
  const name = (await found.textContent()) ?? ''
  await found.click()
  await expect(app.button(/加入购物袋|购买|出价/).first()).toBeVisible()
  await page.goBack()
  await expect(found).toHaveText(name)
  await expect(app.button('图中第2件物品')).toHaveAttribute('aria-pressed', 'true')

  await app.button('换一张图片').click()
  await app.button('搜索图片历史').click()
  await app.button('第1张图片').click()
  await expect(names.first()).toContainText('Nikon')
})

test('an earlier search picture is sent again if the back end has lost it', async ({ page, app }) => {
  const buffer = await (await page.request.get(photo)).body()
  const open = async () => {
    await app.start('vo://mall/search_pic')
    await expect(app.button('从手机相册选择')).toBeVisible()
  }
  await open()
  await pickFromAlbum(page, { name: 'camera.webp', mimeType: 'image/webp', buffer })
  await app.button('确定').click()
  await expect(app.button('图中第2件物品')).toBeVisible()

  await page.context().clearCookies({ name: /^market/ })
  await open()
  await app.button('搜索图片历史').click()
  await app.button('第1张图片').click()
  await expect(app.button('图中第2件物品')).toBeVisible()
  await app.button('裁剪').click()
  await app.button('确定').click()
  await expect(app.button('图中第2件物品')).toBeVisible()
  await app.button('换一张图片').click()
  await app.button('搜索图片历史').click()
  await expect(app.button('第1张图片')).toBeVisible()
})
