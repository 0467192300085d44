import { goods } from '../../backend/catalogue/goods.ts'
import { expect, test } from '../fixture.ts'
import { onPhone } from '../phone.ts'

const [known] = goods

test('a phone gets pictures into its album, shares the log, and opens its settings', async ({ app, page }) => {
  const uri = 'file:///cache/log.txt'
  const asked = await onPhone(page, {
    Album: { save: {} },
    Filesystem: { writeFile: { uri } },
    Share: { share: 'Share canceled' },
    NativeSettings: { open: { status: true } },
  })
  const last = async () => (await asked()).at(-1)?.[0]
  await app.start(`vo://mall/goods_detail?pid=${known?.pid}`)
  await app.button('第 1 张图片').click()
  await app.button('保存').click()
  await expect(page.getByText('保存成功')).toBeVisible()
  await page.goBack()
  await page.goBack()
  await app.tab('我的').click()
  await app.button(/^关于/).click()
  await page.evaluate(() => setTimeout(() => Promise.reject(new Error('a lost parcel'))))
  await app.button('日志导出').click()
  await expect.poll(last).toBe('Share.share')
  await app.button('通用').click()
  await app.button('隐私设置').click()
  await app.button('允许澄岫市集访问相机').click()
  await expect.poll(last).toBe('NativeSettings.open')
  const calls = (await asked()).filter(([call]) => !call.startsWith('App.'))
  expect(calls).toEqual([
    // In base64, a WebP picture and a log that begins with `user_id` begin so.
    ['Album.save', { image: expect.stringMatching(/^UklGR/), quality: 80 }],
    ['Filesystem.writeFile', { path: 'chengxiu-log.txt', data: expect.stringMatching(/^dXNlcl9pZ/), directory: 'CACHE' }],
    ['Share.share', { files: [uri] }],
    ['NativeSettings.open', { optionAndroid: 'application_details', optionIOS: 'app' }],
  ])
})

test('a phone tells which link was copied there, and one without an album can save nothing', async ({ app, page }) => {
  await onPhone(page, { Clipboard: { read: { type: 'text/plain', value: `https://jp.mercari.com/item/${known?.pid}` } } })
  await app.start()
  await app.button('查看商品').click()
  await app.button('第 1 张图片').click()
  await app.button('保存').click()
  await expect(page.getByText('保存失败')).toBeVisible()
})
